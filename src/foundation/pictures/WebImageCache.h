// Pictures from the web, by their address. Each is downloaded once, a few at a time, and read from its file
// on the device ever after; one that may be replaced on the web is asked for again in each run. To show one
// in a scene, use a WebPicture.
#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Routine.h"
#include "engine/draw/Pictures.h"

namespace casino {

struct ImageRequestData {
    bool Success = false;
    std::string ImageData;  // as the server sent it
};

class WebImageCache {
public:
    using RequestCompleteDelegate = std::function<void(const ImageRequestData&)>;
    using RequestManyCompleteDelegate = std::function<void(const std::vector<ImageRequestData>&)>;
    using PictureDelegate = std::function<void(const engine::PictureRef&)>;

    static constexpr const char* CacheDirectory = "WebImageCache";
    static constexpr int mostDownloads = 3;

    // A callback is called once, never from within the request. It may come after the scene has gone.
    static void Request(const std::string& url, RequestCompleteDelegate callback);
    // The results are in the order of the addresses.
    static void RequestMany(const std::vector<std::string>& urls, RequestManyCompleteDelegate callback);
    // For routines: co_await WebImageCache::RequestAsync(url, result);
    static engine::Routine RequestAsync(std::string url, ImageRequestData& result);
    static engine::Routine RequestManyAsync(std::vector<std::string> urls,
                                            std::vector<ImageRequestData>& results);

    // Decoded; empty after a failure. What is not a picture is removed from the cache, so that the next
    // request downloads it again.
    static void RequestPicture(const std::string& url, PictureDelegate callback);
    // The same, and the callback is called once more when the web turns out to have another picture by now.
    static void RequestLatestPicture(const std::string& url, const PictureDelegate& callback);

    static void RemoveFromCache(const std::string& url);
    static void ClearCache();

    // Empty when the app keeps nothing on the device.
    static std::filesystem::path GetFilePathForUrl(const std::string& url);
    static std::string MakeValidFileName(const std::string& url);
};

}  // namespace casino
