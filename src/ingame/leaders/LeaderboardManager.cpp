#include "ingame/leaders/LeaderboardManager.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/ForeignText.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/dialogs/DialogPanel.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/messages/Messenger.h"
#include "ingame/InGameUIManager.h"
#include "ingame/rounds/KenoRounds.h"
#include "ingame/rounds/PokerRounds.h"
#include "webclient/APIInterface.h"
#include "webclient/GameAPI.h"

namespace casino {

REGISTER_COMPONENT(LeaderboardManager);

namespace {

bool UserLevelAllowsLeaderboard() { return APIInterface::GetUser().IsGoldOrSilver(); }

bool IsPlayingOnline() {
    return InGameUIManager::instance &&
           InGameUIManager::instance->GetConnectionMode() == InGameUIManager::ConnectionMode::Online;
}

}  // namespace

void LeaderboardManager::Describe(engine::Fields& fields) {
    fields("leaderboardSpaces", leaderboardSpaces)("spaces", spaces)("shown", shown)("drawer", drawer);
    fields("veepBox", veepBox)("veepText", veepText)("veepRoom", veepRoom)("alertText", alertText);
    fields("pauseRefreshTimeLimit", pauseRefreshTimeLimit)("refreshRate", refreshRate);
}

void LeaderboardManager::OnEnable() {
    Listen(UIManagerState::OnReset(SharedElement::Leaderboard), &LeaderboardManager::Reset);
    Listen(Messenger::On<MessengerMessageType::LeaderboardsRetrieved>(), [this](bool) {
        hasAnswer = true;
        LeaderboardRetrieved();
    });
    for (const auto& object : shown)
        if (auto* button = object->Get<engine::Button>()) Listen(button->OnClick, [this] { drawer->Open(); });
    const auto onDeal = [this] { lastDeal = engine::TheWorld().Now(); };
    Listen(KenoRounds::Get().OnRoundBegins, onDeal);
    Listen(PokerRounds::Get().OnRoundBegins, onDeal);
}

void LeaderboardManager::Reset() {
    activeLeaderboardGame = Game::Null;
    lastDeal.reset();
    refreshTracker.Stop();
    refreshTracker = Start(ManageRefreshes());
}

void LeaderboardManager::SetActiveGame(Game game) {
    activeLeaderboardGame = game;
    hasAnswer = false;
}

void LeaderboardManager::SetShown(bool isShown) {
    for (const auto& object : shown) object->SetActive(isShown);
    if (drawer && !isShown) drawer->Close();
    LeaderboardRetrieved();
}

engine::Routine LeaderboardManager::ManageRefreshes() {
    while (true) {
        co_await engine::Seconds(refreshRate);
        while (lastDeal && engine::TheWorld().Now() - *lastDeal > pauseRefreshTimeLimit)
            co_await engine::NextFrame();
        RefreshLeaderboard();
    }
}

void LeaderboardManager::RefreshLeaderboard() const {
    if (!disconnectLiveLeaders && UserLevelAllowsLeaderboard() && IsPlayingOnline())
        GameAPI::RequestLeaderboard(GameManagementInterface::GetGameId(activeLeaderboardGame));
}

void LeaderboardManager::LeaderboardRetrieved() {
    const LeaderboardResponse& list = APIInterface::GetLeaderboard();
    const bool isUsable =
        IsPlayingOnline() && UserLevelAllowsLeaderboard() && list.game == activeLeaderboardGame;
    const std::string veep = isUsable && !list.leaders.empty() ? list.leaders.front().veep : "";
    const size_t count = isUsable ? std::min(list.leaders.size(), GetMaxLeaders(!veep.empty())) : 0;

    SetVeep(veep);
    for (size_t index = 0; index < leaderboardSpaces.size(); ++index) {
        const bool isTaken = index < count && !list.leaders[index].name.empty();
        leaderboardSpaces[index]->Object().SetActive(isTaken);
        if (isTaken) leaderboardSpaces[index]->SetUserDetails(list.leaders[index]);
    }
    alertText->SetText(IsPlayingOnline() ? "NO LEADERS YET" : "YOU ARE PLAYING OFFLINE");
    alertText->Object().SetActive(count == 0 && (hasAnswer || !IsPlayingOnline()));
}

void LeaderboardManager::SetVeep(std::string text) {
    constexpr std::string_view heart = "\\u2665";
    for (size_t at = 0; (at = text.find(heart, at)) != std::string::npos;)
        text.replace(at, heart.size(), "♥");
    engine::ForeignText::Show(*veepText, text);
    veepBox->SetActive(!text.empty());
    spaces->stretch = text.empty() ? engine::Insets() : veepRoom;
}

}  // namespace casino
