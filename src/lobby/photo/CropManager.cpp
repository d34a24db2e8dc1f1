#include "lobby/photo/CropManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "foundation/pictures/TextureScale.h"
#include "foundation/ports/LobbyForms.h"
#include "lobby/photo/GizmoController.h"
#include "lobby/photo/ImagePicker.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(CropManager);

namespace {

constexpr int longestPhotoSide = 1024;

// First averages the photo: the scaler looks at only four pixels for each one that it makes, which would make
// a large photo grainy.
engine::PictureRef ScaleTexture(const engine::Bitmap& source, const engine::PixelArea& part, int side) {
    engine::Bitmap scaled = source.Resized(part, 2 * side, 2 * side);
    TextureScale::Bilinear(scaled, side, side);
    return engine::ThePictures().Add(std::move(scaled));
}

}  // namespace

void CropManager::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("captureButton", captureButton)("selectButton", selectButton)("confirmButton", confirmButton);
    fields("rotateLButton", rotateLButton)("rotateRButton", rotateRButton)("rotateGroup", rotateGroup);
    fields("infoText", infoText)("photoImage", photoImage)("atWork", atWork);
    fields("gizmoController", gizmoController)("imagePicker", imagePicker);
}

void CropManager::OnEnable() {
    DialogPanel::OnEnable();
    Listen(captureButton->OnClick, [] {
        APIInterface::ShowUserAlert(
            "It doesn't look like we're able to access the camera(s) on this device, please take a photo "
            "outside of the app and use the photo picker.");
    });
    Listen(selectButton->OnClick, [this] { imagePicker->Open(); });
    Listen(confirmButton->OnClick, [this] {
        SetAtWork(true);
        Connection::LookAgain([this] { SendPhoto(); }, this);
    });
    Listen(rotateLButton->OnClick, [this] { ShowPhoto(photo.QuarterTurned(false)); });
    Listen(rotateRButton->OnClick, [this] { ShowPhoto(photo.QuarterTurned(true)); });
    Listen(imagePicker->OnPicked, &CropManager::OnGalleryPicked);
    Listen(engine::DeviceGallery::OnFileDropped, &CropManager::OnFileDropped);
    Listen(UserAPI::onLogout, &CropManager::Close);
    // The player has been told of a failure, and can try again.
    Listen(UserAPI::onUserImageUploaded, [this](bool isDone) {
        if (!atWork->IsSwitchedOn()) return;
        SetAtWork(false);
        if (isDone) Close();
    });
}

// A link that was followed from within a game leaves this key behind.
void CropManager::OnStart() {
    if (!engine::ThePreferences().Has(APIInterface::photoKey)) return;
    engine::ThePreferences().Delete(APIInterface::photoKey);
    Open();
}

void CropManager::Open() {
    if (!APIInterface::IsUserLoggedIn()) return LobbyForms::instance->OpenSignInSelection();
    DialogPanel::Open();
    ShowPhoto({});
}

void CropManager::Disappear() {
    imagePicker->Close();
    ShowPhoto({});
    DialogPanel::Disappear();
}

void CropManager::OnFileDropped(const std::filesystem::path& file) {
    if (!IsOpen() && !AnyActive()) Open();
    if (!IsOpen() || atWork->IsSwitchedOn()) return;
    imagePicker->Close();
    OnGalleryPicked(file);
}

void CropManager::OnGalleryPicked(const std::filesystem::path& file) try {
    ShowPhoto(engine::DeviceGallery::Load(file, longestPhotoSide));
} catch (const std::runtime_error& error) {
    APIInterface::ShowUserAlert(error.what());
}

void CropManager::ShowPhoto(engine::Bitmap newPhoto) {
    SetAtWork(false);
    photo = std::move(newPhoto);
    const bool hasPhoto = !photo.IsEmpty();
    engine::SceneObject& shown = photoImage->Object();
    shown.SetActive(hasPhoto);
    rotateGroup->SetActive(hasPhoto);
    infoText->SetActive(!hasPhoto);
    confirmButton->SetInteractable(hasPhoto);
    photoImage->SetPicture(hasPhoto ? engine::ThePictures().Add(photo) : engine::PictureRef());
    if (!hasPhoto) return;

    const engine::Vec2 pixels{static_cast<float>(photo.Width()), static_cast<float>(photo.Height())};
    const engine::Vec2 room = shown.Parent()->Size() / pixels, size = pixels * std::min(room.x, room.y);
    // In even numbers, so that its edges lie on whole units.
    shown.SetSize({2 * std::ceil(size.x / 2 - 0.01f), 2 * std::ceil(size.y / 2 - 0.01f)});
    gizmoController->ResetPosition();
}

// The way out stays open until the photo leaves.
void CropManager::SetAtWork(bool isSo) {
    atWork->SetActive(isSo);
    gizmoController->Object().SetActive(!isSo);
    closeButton->SetInteractable(true);
    for (const auto& button : {captureButton, selectButton, confirmButton, rotateLButton, rotateRButton})
        button->SetInteractable(!isSo);
}

void CropManager::SendPhoto() {
    if (!atWork->IsSwitchedOn()) return;  // the panel has been closed
    if (!Connection::IsOffline() && APIInterface::UserValid()) {
        const engine::Rect frame = gizmoController->Frame();
        const engine::Vec2 shown = photoImage->Object().Size();
        // At least one pixel, and none outside.
        const auto span = [](float from, float to, int pixels) {
            const int first = std::min(static_cast<int>(from * pixels), pixels - 1);
            return std::pair(first, std::clamp(static_cast<int>(std::round(to * pixels)), first + 1, pixels));
        };
        const auto [left, right] = span(frame.x / shown.x, frame.Right() / shown.x, photo.Width());
        const auto [top, bottom] = span(frame.y / shown.y, frame.Bottom() / shown.y, photo.Height());
        const engine::PixelArea part{left, top, right, bottom};
        closeButton->SetInteractable(false);
        UserAPI::PostUserImageUpdate(ScaleTexture(photo, part, 120), ScaleTexture(photo, part, 48));
    } else {
        APIInterface::ShowUserAlert(
            "It appears your network connection could be causing a problem. Your photo has not been "
            "updated.");
        Close();
    }
}

}  // namespace casino
