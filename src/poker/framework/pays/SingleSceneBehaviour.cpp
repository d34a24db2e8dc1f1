#include "poker/framework/pays/SingleSceneBehaviour.h"

#include "engine/core/RunState.h"
#include "foundation/dialogs/UIManagerState.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/CustomPaytableRequest.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(SingleSceneBehaviour);

namespace {

struct WantedGameType {
    GameType type = GameType::None;
};

}  // namespace

int SingleSceneBehaviour::ActiveHandCount() {
    const DealingSystem& dealer = *DealingSystem::instance;
    return static_cast<int>(dealer.Hands.size()) / dealer.HandsPerBet();
}

GameType SingleSceneBehaviour::ActiveGameType() { return engine::RunState<WantedGameType>().type; }

void SingleSceneBehaviour::SetNextGameType(GameType gameType) {
    engine::RunState<WantedGameType>().type = gameType;
}

void SingleSceneBehaviour::OnStart() {
    // A table picked from custom pays is the more recent choice.
    if (const auto& request = CustomPaytableRequest::Waiting()) SetNextGameType(GetGameType(request->family));
    if (ActiveGameType() == GameType::None) return;
    PaytableConfig::instance->LoadFamily(ActiveGameType());
    Send<Message::CloseInGameMenu>();
}

void SingleSceneBehaviour::LoadPaytable(GameType gameType, std::function<void()> callback) {
    Start(LoadGameType(gameType, std::move(callback)));
}

engine::Routine SingleSceneBehaviour::LoadGameType(GameType gameType, std::function<void()> callback) {
    PaytableConfig& config = *PaytableConfig::instance;
    const PaytableInterface* previous = config.ActiveInterface();
    config.LoadFamily(gameType);
    if (config.Offers(gameType)) SetNextGameType(gameType);
    const bool isOtherType = config.ActiveInterface() != previous;

    for (int frame = 0; frame < 2; ++frame) co_await engine::NextFrame();
    ResetGame(isOtherType);
    GameLoaded.Raise();
    if (UIManagerState::instance) UIManagerState::instance->GameWasLoaded();

    // By then the new type's paytable is the active one.
    for (int frame = 0; frame < 3; ++frame) co_await engine::NextFrame();
    if (callback) callback();
}

void SingleSceneBehaviour::ResetGame(bool isOtherType) {
    CreditsInPlay::OnClearLastRound.Raise();
    if (isOtherType) BettingSystem::instance->SetInitialBet();
}

}  // namespace casino::poker
