#include "services/support/SupportManager.h"

#include <nlohmann/json.hpp>

#include "engine/devices/DeviceFacts.h"
#include "foundation/App.h"
#include "foundation/Settings.h"
#include "services/startup/VersionText.h"
#include "webclient/APIInterface.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

constexpr const char* platformName = "Android";

// Empty when there is none, or when others could read what is sent there.
std::string HookAddress(SupportManager::DataType type) {
    constexpr const char* names[] = {"review", "support", "testData"};
    const Settings& settings = Settings::current;
    const auto hook = settings.webhooks.find(names[static_cast<size_t>(type)]);
    const std::string host = settings.Locate(settings.webhookHost);
    if (host.empty() || hook == settings.webhooks.end() || hook->second.empty()) return {};
    return host + "services/" + hook->second;
}

// In the team chat these three characters make links, and mentions of everybody.
std::string ForTeamChat(const std::string& text) {
    std::string escaped;
    for (const char letter : text) {
        if (letter == '&')
            escaped += "&amp;";
        else if (letter == '<')
            escaped += "&lt;";
        else if (letter == '>')
            escaped += "&gt;";
        else
            escaped += letter;
    }
    return escaped;
}

nlohmann::ordered_json Section(const char* id, const std::string& text) {
    return {
        {"type", "section"}, {"block_id", id}, {"text", {{"type", "mrkdwn"}, {"text", ForTeamChat(text)}}}};
}

}  // namespace

bool SupportManager::IsAvailable(DataType type) { return !HookAddress(type).empty(); }

std::string SupportManager::DescribeFailure(DataType type) {
    // The service takes everybody's requests for help but a developer's.
    const bool isForService = type == DataType::Support && !APIInterface::GetUser().dev;
    return IsAvailable(type) || isForService ? "Your message could not be sent. Please try again."
                                             : "Sending messages is not available in this app.";
}

std::string SupportManager::GetAppName() {
    if (App::IsLumora()) return "Lumora Tablet";
    if (App::IsKestrava()) return "Kestrava Tablet";
    if (App::IsLumoraMobile()) return "Lumora Mobile";
    if (App::IsKestravaMobile()) return "Kestrava Mobile";
    return "Unknown";
}

std::string SupportManager::GetAdditionalInfo() {
    return fmt::format("\n\n {}\n Platform: {}\n Device: {}\n OS: {}", VersionText::Short(), platformName,
                       engine::DeviceFacts::Model(), engine::DeviceFacts::System());
}

void SupportManager::RequestSupport(const std::string& displayName, int userId, const std::string& appName,
                                    const std::string& topic, const std::string& content, bool isAtService,
                                    RequestDelegate onDone) {
    SubmitData(
        DataType::Support,
        fmt::format("{} (LMID: {}) left the following support message via *{}*:", displayName, userId,
                    appName),
        fmt::format("*{}:* {}{}", topic, content, GetAdditionalInfo()),
        [onDone](bool isSuccess, const std::string& data) {
            if (onDone) onDone(isSuccess, data);
            OnSupportRequested.Raise();
        },
        !isAtService);
}

void SupportManager::SubmitReview(const std::string& displayName, int userId, const std::string& appName,
                                  int starCount, const std::string& content, RequestDelegate onDone) {
    const bool isAnonymous = userId == 0 || displayName.find_first_not_of(" \t\r\n") == std::string::npos;
    const std::string heading =
        fmt::format("{} left the following feedback for *{}* ({}) - {}{}",
                    isAnonymous ? "An anonymous user" : fmt::format("{} (LMID: {})", displayName, userId),
                    appName, platformName, VersionText::Short(), isAnonymous ? "::" : ":");
    std::string text;
    for (int star = 1; star <= 5; ++star) text += star <= starCount ? ":lmstara:" : ":lmstarb:";
    if (!content.empty()) text += " - " + content;
    SubmitData(DataType::Review, heading, text, std::move(onDone));
}

void SupportManager::SubmitGameData(const std::string& userName, const std::string& content,
                                    RequestDelegate onDone) {
    SubmitData(DataType::GameData, userName + " sent some test data", content, std::move(onDone));
}

void SupportManager::SubmitData(DataType type, const std::string& heading, const std::string& text,
                                RequestDelegate onDone, bool needsAnswer) {
    const auto answer = [onDone, needsAnswer](const engine::HttpReply& reply) {
        if (onDone) onDone(reply.ok || (!needsAnswer && reply.status < 400), reply.body);
    };
    // Without a team chat, what the service has taken has arrived.
    if (!IsAvailable(type)) return answer({.ok = !needsAnswer});
    const nlohmann::ordered_json message{
        {"blocks", {Section("section100", heading), Section("section101", text)}}};
    NetworkRequest::Send(
        {.method = engine::HttpMethod::Post,
         .address = HookAddress(type),
         .headers = {{"Accept", "application/json"}},
         .body = engine::JsonBody(message.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)),
         .hasSecretAddress = true},
        answer);
}

}  // namespace casino
