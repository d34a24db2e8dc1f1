// Posts messages to the operator's team chat: a player's request for help, a review, a developer's test
// data. Nothing is kept or tried again; the caller hears whether the message arrived.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Event.h"

namespace casino {

class SupportManager {
public:
    enum class DataType : uint8_t { Review, Support, GameData };
    // Called with the reply's text, if there is a handler at all, and at once where the settings name no hook.
    using RequestDelegate = std::function<void(bool isSuccess, const std::string& data)>;

    // Raised after the caller has heard the outcome, whichever it was.
    static inline engine::Event<> OnSupportRequested;

    static bool IsAvailable(DataType type);
    // For the player, after a post that failed.
    static std::string DescribeFailure(DataType type);

    // What the operator's service has already accepted counts as sent even without an answer: it may well
    // have arrived here too, and the team need not read it twice.
    static void RequestSupport(const std::string& displayName, int userId, const std::string& appName,
                               const std::string& topic, const std::string& content, bool isAtService,
                               RequestDelegate onDone);
    static void SubmitReview(const std::string& displayName, int userId, const std::string& appName,
                             int starCount, const std::string& content, RequestDelegate onDone);
    static void SubmitGameData(const std::string& userName, const std::string& content,
                               RequestDelegate onDone);

    // What these messages call this build.
    static std::string GetAppName();
    // Version and device, on lines of their own.
    static std::string GetAdditionalInfo();

private:
    static void SubmitData(DataType type, const std::string& heading, const std::string& text,
                           RequestDelegate onDone, bool needsAnswer = true);
};

}  // namespace casino
