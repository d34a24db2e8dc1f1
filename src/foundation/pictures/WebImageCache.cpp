#include "foundation/pictures/WebImageCache.h"

#include <deque>
#include <map>
#include <optional>
#include <set>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/FileBytes.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"
#include "engine/draw/ForeignPicture.h"
#include "engine/net/Http.h"
#include "engine/net/PartFile.h"
#include "engine/net/WebAddress.h"
#include "engine/store/Digest.h"
#include "foundation/Settings.h"

namespace casino {

using namespace engine;

namespace {

constexpr size_t largestWebImage = size_t{8} << 20;
// Otherwise a download that hangs would hold one of the few places for ever.
constexpr double webImageTimeout = 20;

struct ImageDownloads {
    // All who wait for an address share one download.
    std::map<std::string, std::vector<WebImageCache::RequestCompleteDelegate>> callbacks;
    std::deque<std::string> waiting;
    std::set<std::string> answered;  // in this run
    int running = 0;
};

// The pictures shown last, since the lobby and every table show the same few again.
struct DecodedImages {
    using Entry = std::pair<std::string, PictureRef>;
    static constexpr float mostPixels = 4 << 20;

    void Keep(const std::string& url, const PictureRef& picture) {
        Forget(url);
        latest.emplace_front(url, picture);
        float pixels = 0;
        const auto firstTooMany = std::ranges::find_if(latest, [&](const Entry& entry) {
            const Vec2 size = entry.second.Size();
            return (pixels += size.x * size.y) > mostPixels;
        });
        latest.erase(firstTooMany, latest.end());
    }
    void Forget(const std::string& url) {
        std::erase_if(latest, [&](const Entry& entry) { return entry.first == url; });
    }

    std::deque<Entry> latest;
};

// One picture is decoded at a time. Whoever comes meanwhile begins anew afterwards, and goes by what is known
// by then: so no picture gives way to an older one.
struct Decoding {
    bool isUnderWay = false;
    std::deque<std::function<void()>> waiting;
};

// The service may give pictures http addresses.
std::string Secured(std::string url) {
    if (!Settings::IsPrivate(url) && url.starts_with("http:")) url.insert(4, "s");
    return url;
}

std::filesystem::path CacheFolder() {
    const std::filesystem::path& data = TheEngine().DataFolder();
    return data.empty() ? data : data / WebImageCache::CacheDirectory;
}

std::optional<std::string> ReadFromCache(const std::string& url) {
    const std::filesystem::path path = WebImageCache::GetFilePathForUrl(url);
    std::error_code error;
    if (!std::filesystem::exists(path, error)) return std::nullopt;
    try {
        return ReadFile(path, largestWebImage);
    } catch (const std::exception&) {
        log::Error("Error Loading image from cache.\nurl: {}\npath: {}", WebAddress(url).ForLog(),
                   path.string());
        return std::nullopt;
    }
}

void SaveToCache(const std::string& url, std::string_view bytes) {
    const std::filesystem::path path = WebImageCache::GetFilePathForUrl(url);
    if (path.empty()) return;
    std::error_code error;
    std::filesystem::create_directories(CacheFolder(), error);
    if (error) return log::Error("Error creating WebImageCache directory\npath: {}", CacheFolder().string());
    PartFile file(path, 0);
    file.Write(bytes);
    if (!file.Finish()) log::Error("Error saving file to cache\nPath: {}", path.string());
}

void DecodeImage(const std::string& url, std::string bytes, const WebImageCache::PictureDelegate& then) {
    RunState<Decoding>().isUnderWay = true;
    DecodeBeside(std::move(bytes), WebAddress(url).ForLog(), [=](const PictureRef& picture) {
        auto& decoding = RunState<Decoding>();
        decoding.isUnderWay = false;
        if (picture) RunState<DecodedImages>().Keep(url, picture);
        Guarded(nullptr, [&] { then(picture); });
        while (!decoding.isUnderWay && !decoding.waiting.empty()) {
            const auto next = std::move(decoding.waiting.front());
            decoding.waiting.pop_front();
            Guarded(nullptr, next);
        }
    });
}

void Decode(const std::string& url, const ImageRequestData& data,
            const WebImageCache::PictureDelegate& callback) {
    if (!data.Success) return callback({});
    const auto& decoded = RunState<DecodedImages>().latest;
    const auto known = std::ranges::find(decoded, url, &DecodedImages::Entry::first);
    if (known != decoded.end()) return callback(PictureRef(known->second));
    auto& decoding = RunState<Decoding>();
    if (decoding.isUnderWay) return decoding.waiting.push_back([=] { Decode(url, data, callback); });
    DecodeImage(url, ReadFromCache(url).value_or(data.ImageData), [=](const PictureRef& picture) {
        if (!picture) WebImageCache::RemoveFromCache(url);
        callback(picture);
    });
}

void AnswerDownload(const std::string& url, const HttpReply& reply, bool isNews) {
    auto& downloads = RunState<ImageDownloads>();
    if (reply.ok) downloads.answered.insert(url);
    if (isNews) SaveToCache(url, reply.body);
    const ImageRequestData data{isNews, isNews ? reply.body : ""};
    const auto waiters = downloads.callbacks.extract(url);
    for (const auto& callback : waiters.mapped())
        if (callback) Guarded(nullptr, [&] { callback(data); });
}

// It is no news when the device already has the same picture, or has one and the new bytes are no picture.
void TakeDownload(const std::string& url, const HttpReply& reply) {
    const auto known = reply.ok ? ReadFromCache(url) : std::nullopt;
    if (!known || *known == reply.body) return AnswerDownload(url, reply, reply.ok && !known);
    auto& decoding = RunState<Decoding>();
    if (decoding.isUnderWay) return decoding.waiting.push_back([=] { TakeDownload(url, reply); });
    DecodeImage(url, reply.body, [=](const PictureRef& picture) { AnswerDownload(url, reply, !!picture); });
}

void StartImageDownloads() {
    auto& downloads = RunState<ImageDownloads>();
    while (downloads.running < WebImageCache::mostDownloads && !downloads.waiting.empty()) {
        const std::string url = std::move(downloads.waiting.front());
        downloads.waiting.pop_front();
        ++downloads.running;
        TheHttp().Send({.address = Secured(url),
                        .headers = {{"Content-Type", "application/json"}},
                        .timeout = webImageTimeout,
                        .largestReply = largestWebImage,
                        .isRepeatable = true},
                       [&downloads, url](const HttpReply& reply) {
                           --downloads.running;
                           StartImageDownloads();
                           TakeDownload(url, reply);
                       });
    }
}

void Download(const std::string& url, WebImageCache::RequestCompleteDelegate callback) {
    auto& downloads = RunState<ImageDownloads>();
    if (!downloads.callbacks.contains(url)) downloads.waiting.push_back(url);
    downloads.callbacks[url].push_back(std::move(callback));
    StartImageDownloads();
}

void CallSoon(std::function<void()> call) { TheWorld().Delay(nullptr, 0, 0, std::move(call)); }

}  // namespace

void WebImageCache::Request(const std::string& url, RequestCompleteDelegate callback) {
    if (auto bytes = ReadFromCache(url)) {
        if (callback)
            CallSoon([callback, data = ImageRequestData{true, std::move(*bytes)}] { callback(data); });
        return;
    }
    Download(url, std::move(callback));
}

void WebImageCache::RequestMany(const std::vector<std::string>& urls, RequestManyCompleteDelegate callback) {
    if (urls.empty() && callback) return CallSoon([callback] { callback({}); });
    const auto results = std::make_shared<std::vector<ImageRequestData>>(urls.size());
    const auto missing = std::make_shared<size_t>(urls.size());
    for (size_t index = 0; index < urls.size(); ++index)
        Request(urls[index], [=](const ImageRequestData& data) {
            (*results)[index] = data;
            if (--*missing == 0 && callback) callback(*results);
        });
}

Routine WebImageCache::RequestAsync(std::string url, ImageRequestData& result) {
    std::vector<std::string> urls(1, url);
    std::vector<ImageRequestData> results;
    co_await RequestManyAsync(urls, results);
    result = std::move(results.front());
}

Routine WebImageCache::RequestManyAsync(std::vector<std::string> urls,
                                        std::vector<ImageRequestData>& results) {
    // Shared, since the routine may be stopped before the answer comes.
    const auto answer = std::make_shared<std::optional<std::vector<ImageRequestData>>>();
    RequestMany(urls, [answer](const std::vector<ImageRequestData>& all) { *answer = all; });
    co_await Until([&answer] { return answer->has_value(); });
    results = std::move(**answer);
}

void WebImageCache::RequestPicture(const std::string& url, PictureDelegate callback) {
    Request(url, [url, callback = std::move(callback)](const ImageRequestData& data) {
        Decode(url, data, callback);
    });
}

void WebImageCache::RequestLatestPicture(const std::string& url, const PictureDelegate& callback) {
    RequestPicture(url, callback);
    std::error_code error;
    if (RunState<ImageDownloads>().answered.contains(url) ||
        !std::filesystem::exists(GetFilePathForUrl(url), error))
        return;
    Download(url, [url, callback](const ImageRequestData& data) {
        if (data.Success) Decode(url, data, callback);
    });
}

void WebImageCache::RemoveFromCache(const std::string& url) {
    RunState<DecodedImages>().Forget(url);
    const std::filesystem::path path = GetFilePathForUrl(url);
    std::error_code error;
    if (!path.empty()) std::filesystem::remove(path, error);
    if (error) log::Error("Error deleting file from WebImageCache\npath {}", path.string());
}

void WebImageCache::ClearCache() {
    RunState<DecodedImages>().latest.clear();
    const std::filesystem::path folder = CacheFolder();
    std::error_code error;
    if (!folder.empty()) std::filesystem::remove_all(folder, error);
    if (error) log::Error("Error deleting WebImageCache\npath {}", folder.string());
}

std::filesystem::path WebImageCache::GetFilePathForUrl(const std::string& url) {
    const std::filesystem::path folder = CacheFolder();
    return folder.empty() ? folder : folder / MakeValidFileName(Secured(url));
}

// A digest, since an address may be of any length and hold any character.
std::string WebImageCache::MakeValidFileName(const std::string& url) { return Sha256Hex(url); }

}  // namespace casino
