#include <fstream>

#include <SDL.h>
#include <gmock/gmock.h>

#include "engine/WindowEvents.h"
#include "engine/devices/DeviceGallery.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/draw/ImageFile.h"
#include "engine/draw/PhotoFile.h"
#include "engine/ui/Input.h"
#include "lobby/photo/GizmoController.h"
#include "support/CasinoApp.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

using namespace casino;
using engine::Is;

namespace {

class Photo : public testing::Test {
protected:
    CasinoApp app;
    engine::Driver& driver = app.driver;
    const std::filesystem::path gallery = engine::DeviceGallery::root;

    void SetUp() override {
        create_directories(gallery);
        app.AwaitLobby();
        app.SignIn(CasinoApp::basic);
        driver.Wait(1);
    }

    // Red and green above, blue and white below. In a PNG file, the white part is transparent instead.
    std::filesystem::path Paint(const std::string& name, int width, int height) {
        engine::Bitmap picture(width, height);
        if (name.ends_with(".jpg")) picture.Fill(picture.Area(), engine::white);
        picture.Fill({0, 0, width / 2, height / 2}, {255, 0, 0});
        picture.Fill({width / 2, 0, width, height / 2}, {0, 255, 0});
        picture.Fill({0, height / 2, width / 2, height}, {0, 0, 255});
        create_directories((gallery / name).parent_path());
        if (name.ends_with(".jpg"))
            std::ofstream(gallery / name) << engine::EncodeJpeg(picture);
        else
            picture.SavePng(gallery / name);
        return gallery / name;
    }
    void Drop(const std::filesystem::path& file) {
        engine::DeviceGallery::OnFileDropped.Raise(file);
        driver.Wait(0.5);
    }
    void Wheel(float steps) {
        engine::TheInput().Wheel(driver.Find("PhotoImage").WorldPosition(), {0, steps});
        driver.Frame();
    }
    engine::Rect Frame() { return driver.Get<GizmoController>("GizmoController").Frame(); }
    std::string Avatar() { return app.service.Account("Bea")["avatar"]; }

    // Returns the colours in the corners of the picture that the service then has, row by row.
    std::string Confirm() {
        driver.Tap("CropDialog/ConfirmButton");
        driver.Wait(1);
        const std::string jpeg = RunningService::Fetch(app.service.Address() + Avatar()).body;
        const engine::Bitmap kept = engine::DecodePixels(std::as_bytes(std::span(jpeg)));
        EXPECT_EQ(kept.Area(), (engine::PixelArea{0, 0, 120, 120}));
        std::string corners;
        for (const int y : {10, 110})
            for (const int x : {10, 110}) {
                const engine::Color color = kept.At(x, y);
                corners += "-BG?R??W"[(color.r > 128) * 4 + (color.g > 128) * 2 + (color.b > 128)];
            }
        if (driver.Find("ThanksButton").IsActive()) driver.Tap("ThanksButton");
        return corners;
    }
};

TEST_F(Photo, IsChosenFromAFolderTurnedAndSent) {
    // All white and older than the one that is chosen.
    const auto longAgo = std::filesystem::file_time_type::clock::now() - std::chrono::hours(1);
    for (int number = 10; number < 30; ++number)
        last_write_time(Paint(fmt::format("Trip/{}.png", number), 1, 1), longAgo);
    Paint("Trip/A <b>very long name that goes on and on.PNG", 1500, 1000);
    std::ofstream(gallery / "notes.txt") << "no picture";

    driver.Tap("Avatar");
    app.Look("photo-profile");
    driver.Tap("PhotoBtn");
    driver.Expect("CropDialog/ConfirmButton", Is::Dead);
    app.Look("photo-empty");
    driver.Tap("CaptureButton");
    EXPECT_THAT(driver.Text("Alert/Status"), testing::HasSubstr("able to access the camera(s)"));
    driver.Tap("Alert/ConfirmButton");

    driver.Tap("SelectButton");
    driver.Expect("UpButton", Is::Dead);
    driver.Expect("File2", Is::Gone);
    const engine::Vec2 trip = driver.Find("'Trip'").ScreenArea().Centre();
    for (int click = 0; click < 2; ++click) driver.TapAt(trip);  // many open folders so
    driver.Tap("ImagePicker/NextButton");
    driver.Expect("ImagePicker/NextButton", Is::Dead);
    app.Look("photo-picker");
    driver.Tap("ImagePicker/PreviousButton");
    driver.Tap("File1");  // the latest
    app.Look("photo-crop");
    driver.Tap("RotateRButton");
    driver.Tap("RotateRButton");
    driver.Tap("RotateLButton");
    EXPECT_EQ(Confirm(), "BRWG");
    driver.Expect("CropDialog", Is::Gone);
    EXPECT_EQ(UserAPI::GetUserImage().Size().x, 120);
    app.Look("photo-done");
}

TEST_F(Photo, TheFrameFollowsDragAndWheelWithinThePhoto) {
    Drop(Paint("wide.png", 800, 500));
    Wheel(100);
    EXPECT_EQ(Frame().h, driver.Find("PhotoImage").Size().y);
    Wheel(-100);
    EXPECT_EQ(Frame().w, 129);
    driver.Drag("GizmoController", {600, -300});
    EXPECT_EQ(Frame().y, 0);
    EXPECT_EQ(Frame().Right(), driver.Find("PhotoImage").Size().x);
    Wheel(1);
    EXPECT_EQ(Frame().Right(), driver.Find("PhotoImage").Size().x);
    Wheel(-1);
    driver.Drag("GizmoController", {100, -100});
    EXPECT_EQ(Confirm(), "GGGG");
}

TEST_F(Photo, TwoFingersResizeTheFrameWhereItStands) {
    Drop(Paint("wide.png", 800, 500));
    const engine::Rect before = Frame();
    engine::Vec2 finger = driver.Find("PhotoImage").ScreenArea().Centre();
    engine::TheInput().Press(finger);
    // Of a window of 1280 x 720.
    const SDL_Event pinch{.mgesture = {.type = SDL_MULTIGESTURE, .dDist = -0.0004f, .numFingers = 2}};
    for (int step = 0; step < 100; ++step) {
        bool isNew = true;
        engine::TakeWindowEvents(engine::TheWindow(), engine::TheInput(), [&](SDL_Event* event) {
            *event = pinch;
            return std::exchange(isNew, false);
        });
        engine::TheInput().Move(finger += {0.4f, 0});
        driver.Frame();
    }
    EXPECT_NEAR(Frame().w, before.w - 40, 2);
    EXPECT_EQ(Frame().Centre(), before.Centre());
}

TEST_F(Photo, OfAPhoneStandsUprightAndAFaceInItCanBeFramed) {
    engine::Bitmap photo(4200, 2000);
    photo.Fill(photo.Area(), engine::white);
    photo.Fill({0, 650, 900, 1350}, {255, 0, 0});  // the face: the camera was held upright
    // The tag for "turn it clockwise".
    constexpr std::string_view notes(
        "\xff\xe1\0\x22"
        "Exif\0\0MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\0\0\0",
        36);
    std::ofstream(gallery / "phone.jpg") << engine::EncodeJpeg(photo).insert(2, notes);
    Drop(gallery / "phone.jpg");
    const engine::Vec2 shown = driver.Find("PhotoImage").Size();
    EXPECT_LT(shown.x, shown.y);
    Wheel(-100);
    driver.Drag("GizmoController", {0, -300});
    EXPECT_EQ(Confirm(), "RRRR");
}

TEST_F(Photo, TinyAndThinOnesAreFramedWithinBounds) {
    for (const auto& [width, height, corners] : {std::tuple(1, 1, "WWWW"),
                                                 {40, 40, "RGBW"},
                                                 {100, 2000, "RGBW"},
                                                 {4000, 1, "BWBW"},
                                                 {1, 4000, "GGWW"}}) {
        Drop(Paint("odd.jpg", width, height));
        Wheel(50);
        EXPECT_EQ(Confirm(), corners) << width << " x " << height;
    }
}

TEST_F(Photo, NothingIsSentFromABadFileOfflineOrAfterClosingOrSigningOut) {
    const std::string before = Avatar();
    std::ofstream(gallery / "broken.png") << "\x89PNG\r\n\x1a\n and no more";
    // Each scan is a pass over the whole picture.
    std::string endless = engine::EncodeJpeg(engine::Bitmap(64, 64));
    const size_t scan = endless.find("\xff\xda");
    endless.replace(endless.find("\xff\xc0"), 2, "\xff\xc2");
    const std::string firstPass = endless.substr(scan, 11) + std::string(3, '\0');
    endless.resize(scan);
    std::ofstream(gallery / "damaged.jpg") << endless << firstPass << "\xff\x02\x01\x01";
    for (int count = 0; count < 100; ++count) endless += firstPass;
    std::ofstream(gallery / "endless.jpg") << endless << "\xff\xd9";
    for (const auto& file : {gallery / "endless.jpg", gallery / "damaged.jpg", gallery / "broken.png",
                             gallery / "missing.jpg", gallery}) {
        Drop(file);
        EXPECT_THAT(driver.Text("Alert/Status"), testing::StartsWith("This file cannot be used."));
        driver.Tap("Alert/ConfirmButton");
        driver.Expect("CropDialog/ConfirmButton", Is::Dead);
    }

    Drop(Paint("me.png", 300, 300));
    engine::TheNetwork().isPluggedIn = false;
    driver.Tap("CropDialog/ConfirmButton");
    EXPECT_THAT(driver.Text("Alert/Status"), testing::EndsWith("Your photo has not been updated."));
    driver.Tap("Alert/ConfirmButton");
    engine::TheNetwork().isPluggedIn = true;

    // The app first looks whether the connection is back, and the player closes the dialog meanwhile.
    app.service.BeSlow(std::chrono::seconds(2));
    Drop(gallery / "me.png");
    driver.Tap("CropDialog/ConfirmButton");
    driver.Key("Escape");
    driver.Expect("CropDialog", Is::Gone);
    driver.Wait(5);
    app.service.Behave();
    EXPECT_EQ(Avatar(), before);

    Drop(gallery / "me.png");
    UserAPI::LogOut();
    Drop(gallery / "me.png");
    driver.Expect("CropDialog", Is::Gone);
    driver.Expect("SignInChoice", Is::Shown);
    EXPECT_EQ(Avatar(), before);
}

TEST_F(Photo, TheDialogIsAtWorkUntilTheServiceHasIt) {
    Drop(Paint("me.png", 300, 300));
    app.service.AnswerStatus(503, {.path = "users/pic/", .next = 1});
    driver.Tap("CropDialog/ConfirmButton");
    driver.Until("Alert/Status", "A problem occurred when uploading your new photo. Please try again later.");
    driver.Tap("Alert/ConfirmButton");
    driver.Expect("CropDialog/CancelButton", Is::Alive);

    app.service.BeSlow(std::chrono::seconds(3), {.path = "users/pic/"});
    driver.Tap("CropDialog/ConfirmButton");
    driver.Wait(1);
    driver.Key("Escape");
    for (const char* button :
         {"SelectButton", "CropDialog/ConfirmButton", "CropDialog/CancelButton", "RotateLButton"})
        driver.Expect(button, Is::Dead);
    app.Look("photo-sending");
    driver.Until("CropDialog", Is::Gone);
}

TEST_F(Photo, ItsLinkLeadsThereFromAGame) {
    app.Enter("ClassicKeno");
    APIInterface::StoreLaunchAddress("kestrava://open?web_redirect=photo");
    APIInterface::OnResume();
    app.AwaitLobby();
    driver.Until("SelectButton", Is::Alive);

    driver.Tap("CropDialog/CancelButton");
    app.Enter("ClassicKeno");
    app.GoHome();
    driver.Expect("CropDialog", Is::Gone);  // the link has been followed
}

TEST(UprightLobby, HasThePhotoAndTheBigHitInItsMenu) {
    CasinoApp app({.app = App::AppType::LumoraMobile, .usesRedesignedLobby = true});
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    app.driver.Until("UserButton", Is::Alive);
    app.driver.Tap("UserButton");
    app.driver.Until("BigHitEntry", Is::Alive);
    app.driver.Tap("BigHitEntry");
    app.driver.Expect("MenuHit", Is::Shown);
    app.Look("upright-big-hit");
    app.driver.Tap("UploadImageBtn");
    engine::DeviceGallery::OnFileDropped.Raise(SourcePath("pictures/games.jpg"));
    app.driver.Until("CropDialog/ConfirmButton", Is::Alive);
    app.Look("upright-photo");
}

}  // namespace
