#include <fstream>

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/draw/PhotoFile.h"
#include "engine/net/Http.h"
#include "foundation/pictures/TextureScale.h"
#include "foundation/pictures/WebImageCache.h"
#include "support/AwaitInRealTime.h"
#include "support/CasinoApp.h"

using namespace casino;

namespace {

class ImageCache : public testing::Test {
protected:
    ImageCache() {
        app.AwaitLobby();
        app.driver.Wait(1);
        WebImageCache::ClearCache();
    }
    std::string Address(const std::string& name) const {
        return app.service.Address() + "pictures/avatars/" + name + ".png";
    }
    std::vector<ImageRequestData> Fetch(const std::vector<std::string>& urls) {
        std::optional<std::vector<ImageRequestData>> results;
        WebImageCache::RequestMany(urls, [&](const auto& all) { results = all; });
        EXPECT_FALSE(results);
        app.driver.Until([&] { return results.has_value(); });
        return *results;
    }
    engine::PictureRef Show(const std::string& url) {
        std::optional<engine::PictureRef> result;
        WebImageCache::RequestPicture(url, [&](const engine::PictureRef& picture) { result = picture; });
        app.driver.Until([&] { return result.has_value(); });
        return *result;
    }

    CasinoApp app;
};

TEST_F(ImageCache, DownloadsOnceAndKeepsNoFailures) {
    const std::string fox = Address("fox") + "?" + std::string(400, '?') + "/../..";
    const auto first = Fetch({fox, Address("nobody"), fox});
    EXPECT_TRUE(first[0].Success);
    EXPECT_FALSE(first[1].Success);
    EXPECT_EQ(first[2].ImageData, first[0].ImageData);
    EXPECT_FALSE(exists(WebImageCache::GetFilePathForUrl(Address("nobody"))));
    EXPECT_TRUE(Fetch({}).empty());

    app.SwitchOff();
    app.service.AnswerNonsense({.path = "/pictures/"});
    app.SwitchOn();
    EXPECT_EQ(Fetch({fox})[0].ImageData, first[0].ImageData);
    EXPECT_FALSE(Show(Address("owl")));
    app.service.Behave();
    EXPECT_TRUE(Show(Address("owl")));
}

TEST_F(ImageCache, ShowsTheKnownPictureAndOnceARunTheOneThatHasReplacedIt) {
    const std::string fox = Address("fox");
    const auto files = Fetch({fox, Address("owl")});
    const std::string &now = files[0].ImageData, &before = files[1].ImageData;
    const auto known = [&] { return Fetch({fox})[0].ImageData; };
    const auto startAgainAndCountPictures = [&] {
        app.SwitchOff();
        app.SwitchOn();
        app.AwaitLobby();
        int pictures = 0;
        WebImageCache::RequestLatestPicture(fox, [&](const engine::PictureRef& picture) {
            EXPECT_TRUE(picture);
            ++pictures;
        });
        app.driver.Wait(1);
        return pictures;
    };
    std::ofstream(WebImageCache::GetFilePathForUrl(fox)) << before;
    app.service.AnswerNonsense({.path = "/pictures/avatars/"});
    EXPECT_EQ(startAgainAndCountPictures(), 1);
    EXPECT_EQ(known(), before);

    app.service.Behave();
    EXPECT_EQ(startAgainAndCountPictures(), 2);
    EXPECT_EQ(known(), now);
    const int outstanding = engine::TheHttp().Outstanding();
    WebImageCache::RequestLatestPicture(fox, [](const engine::PictureRef&) {});
    EXPECT_EQ(engine::TheHttp().Outstanding(), outstanding) << "once a run is enough";
}

TEST_F(ImageCache, DecodesBesideTheGame) {
    const std::string fox = Address("fox"), owl = Address("owl");
    Fetch({fox, owl});
    std::ofstream(WebImageCache::GetFilePathForUrl(owl)) << "no picture";
    engine::TheEngine().maxWebWait = {};  // as in a real run
    std::vector<engine::PictureRef> results;
    for (const std::string& url : {fox, owl, fox})
        WebImageCache::RequestPicture(url,
                                      [&](const engine::PictureRef& picture) { results.push_back(picture); });
    app.driver.Frame();
    EXPECT_TRUE(results.empty());
    AwaitInRealTime([&] { return app.driver.Frame(), results.size() == 3; }, "the pictures");
    EXPECT_TRUE(results[0]);
    EXPECT_FALSE(results[1]);
    EXPECT_EQ(results[2], results[0]) << "decoded once for all who wait";
    EXPECT_FALSE(exists(WebImageCache::GetFilePathForUrl(owl)));
}

TEST_F(ImageCache, NoPictureGivesWayToAnOlderOne) {
    const std::string fox = Address("fox");
    const engine::Vec2 newSize = Show(fox).Size();
    app.SwitchOff();
    app.SwitchOn();
    app.AwaitLobby();
    const auto keep = [](const std::string& url, int side) {
        engine::Bitmap bitmap(side, side);
        bitmap.Fill(bitmap.Area(), engine::white);
        std::ofstream(WebImageCache::GetFilePathForUrl(url)) << engine::EncodePng(bitmap);
    };
    // So large that decoding them lasts for many frames, and that they drive the others out of the memory.
    const std::vector<std::string> photos{Address("cat"), Address("bee"), Address("bear"), Address("moon")};
    for (const std::string& photo : photos) keep(photo, 1200);
    keep(fox, 1);

    engine::TheEngine().maxWebWait = {};  // as in a real run
    std::vector<std::vector<engine::Vec2>> shown(20);
    const auto isLatest = [&](const auto& sizes) { return !sizes.empty() && sizes.back() == newSize; };
    size_t photosShown = 0;
    for (size_t index = 0; index < shown.size(); ++index) {
        WebImageCache::RequestPicture(photos[index % photos.size()],
                                      [&](const engine::PictureRef&) { ++photosShown; });
        WebImageCache::RequestLatestPicture(
            fox, [&, index](const engine::PictureRef& picture) { shown[index].push_back(picture.Size()); });
        app.driver.Frame();
    }
    AwaitInRealTime(
        [&] {
            app.driver.Frame();
            return photosShown == shown.size() && std::ranges::all_of(shown, isLatest);
        },
        "the pictures");
    const auto isOld = [&](const engine::Vec2& size) { return size != newSize; };
    for (const auto& sizes : shown) EXPECT_TRUE(std::ranges::is_partitioned(sizes, isOld));
}

TEST_F(ImageCache, AsksForNoPictureUnencrypted) {
    EXPECT_FALSE(Fetch({"http://127.0.0.2:1/fox.png"})[0].Success);
    EXPECT_TRUE(engine::log::Contains("GET https://127.0.0.2:1/fox.png failed"));
}

TEST_F(ImageCache, DownloadsFewAtATimeAndGivesUpWhatHangs) {
    app.service.BeSlow(std::chrono::hours(1), {.path = "/pictures/", .next = WebImageCache::mostDownloads});
    const int before = engine::TheHttp().Outstanding();
    for (const char* name : {"fox", "owl", "bee", "cat", "bear"}) WebImageCache::Request(Address(name), {});
    EXPECT_EQ(engine::TheHttp().Outstanding() - before, WebImageCache::mostDownloads);
    EXPECT_TRUE(Fetch({Address("bear")})[0].Success) << "its turn comes all the same";
}

TEST(TextureScale, SamplesInsideTheSourceWhateverItsSize) {
    engine::Bitmap dot(1, 1);
    dot.Fill(dot.Area(), {10, 200, 30, 255});
    TextureScale::Bilinear(dot, 5, 19);
    EXPECT_EQ(dot.At(4, 18), (engine::Color{10, 200, 30, 255}));

    engine::Bitmap ramp(2, 2);
    ramp.Fill(ramp.Area(), engine::black);
    ramp.Fill({1, 0, 2, 2}, {200, 0, 0, 255});
    engine::Bitmap blocks = ramp;
    TextureScale::Bilinear(ramp, 4, 1);
    TextureScale::Point(blocks, 4, 3);
    for (int x = 0; x < 4; ++x) {
        EXPECT_EQ(ramp.At(x, 0).r, 50 * x);
        EXPECT_EQ(blocks.At(x, 2).r, x < 2 ? 0 : 200);
    }
}

}  // namespace
