#include "services/analytics/AnalyticsSender.h"

#include "engine/Engine.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceFacts.h"
#include "engine/devices/DeviceLife.h"
#include "foundation/catalogue/GameMenu.h"
#include "services/analytics/AnalyticsClient.h"

namespace casino {

REGISTER_COMPONENT(AnalyticsSender);

namespace {

// When each began, on the world's clock.
struct Sessions {
    std::optional<double> app, game;
    double download = 0;
};

Sessions& TheSessions() { return engine::RunState<Sessions>(); }
double Since(double start) { return engine::TheWorld().Now() - start; }
std::string RunningGameName() {
    return NameOf(GameMenu::instance ? GameMenu::instance->gameType : Game::Null);
}

}  // namespace

void AnalyticsSender::OnEnable() {
    Listen(engine::DeviceLife::OnResume, SendAppSessionStartEvent);
    Listen(engine::DeviceLife::OnPause, SendAppSessionEndEvent);
    Listen(engine::DeviceLife::OnQuit, [] {
        SendGameSessionEndEvent();
        SendAppSessionEndEvent();
    });
}

void AnalyticsSender::SendAppSessionStartEvent() {
    if (TheSessions().app) return;
    TheSessions().app = engine::TheWorld().Now();
    AnalyticsClient::Report("appSessionStart", {{"deviceMemory", engine::DeviceFacts::MegabytesOfMemory()},
                                                {"deviceType", "Desktop"},
                                                {"deviceModel", engine::DeviceFacts::Model()}});
}

void AnalyticsSender::SendAppSessionEndEvent() {
    if (const auto start = std::exchange(TheSessions().app, {}))
        AnalyticsClient::Report("appSessionEnd", {{"appSessionLength", Since(*start)}});
}

void AnalyticsSender::SendGameSessionStartEvent() {
    TheSessions().game = engine::TheWorld().Now();
    AnalyticsClient::Report("gameSessionStart", {{"gameName", RunningGameName()}});
}

void AnalyticsSender::SendGameSessionEndEvent() {
    if (const auto start = std::exchange(TheSessions().game, {}))
        AnalyticsClient::Report("gameSessionEnd",
                                {{"gameName", RunningGameName()}, {"sessionLength", Since(*start)}});
}

void AnalyticsSender::SendGameDownloadStartEvent(Game game) {
    TheSessions().download = engine::TheWorld().Now();
    AnalyticsClient::Report("gameDownload", {{"gameName", NameOf(game)}});
}

void AnalyticsSender::SendGameDownloadCompleteEvent(Game game) {
    AnalyticsClient::Report("gameDownload",
                            {{"gameName", NameOf(game)}, {"downloadTime", Since(TheSessions().download)}});
}

void AnalyticsSender::SendPaytableChangeEvent(GameFamily family) {
    AnalyticsClient::Report("paytableChanged", {{"family", std::string(engine::EnumName(family))}});
}

}  // namespace casino
