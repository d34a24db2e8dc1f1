#include "services/tickets/DeviceLog.h"

#include "engine/Letters.h"
#include "foundation/LocalTime.h"
#include "foundation/Settings.h"
#include "webclient/Persistence.h"

namespace casino::BugTracker {

namespace {

void AddSecretsOfApp(std::vector<std::string>& secrets) {
    const Settings& settings = Settings::current;
    secrets.insert(secrets.end(),
                   {Persistence::Login().token, Persistence::LoginCredentials().password, Persistence::VKey(),
                    settings.storePassword, settings.storeSalt, settings.cloudToken, settings.socialToken,
                    settings.scoreWords[0], settings.scoreWords[1]});
    for (const auto& [name, path] : settings.webhooks) secrets.push_back(path);
}

const char* TypeName(engine::log::Level level) {
    if (level == engine::log::Level::Error) return "Error";
    return level == engine::log::Level::Warning ? "Warning" : "Log";
}

}  // namespace

void DeviceLog::Add(engine::log::Level level, std::string_view text) {
    text = text.substr(0, engine::StartOfLetter(text, longestLine));
    const std::time_t now = engine::DeviceClock::Seconds();
    // A service that does not answer would drive out all the rest: each of its failures is kept once a minute.
    const auto saysTheSame = [&](const Line& line) {
        return line.text == text && std::abs(now - line.time) < 60;
    };
    if (level >= engine::log::Level::Warning && std::ranges::any_of(lines, saysTheSame)) return;
    if (lines.size() == mostLines) lines.pop_front();
    lines.push_back({level, now, std::string(text)});
}

std::string DeviceLog::Text(std::vector<std::string> secrets) const {
    constexpr std::string_view blank = "***";
    AddSecretsOfApp(secrets);
    std::erase(secrets, "");
    std::string whole;
    for (Line line : lines) {
        for (const std::string& secret : secrets)
            for (size_t at = 0; (at = line.text.find(secret, at)) != std::string::npos; at += blank.size())
                line.text.replace(at, secret.size(), blank);
        whole += fmt::format("[{}][{}] {}\n", TypeName(line.level),
                             LocalTime::Text(LocalTime::timeOfDay, line.time), line.text);
    }
    return whole;
}

}  // namespace casino::BugTracker
