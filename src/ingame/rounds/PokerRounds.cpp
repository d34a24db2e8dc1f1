#include "ingame/rounds/PokerRounds.h"

#include "engine/Log.h"
#include "foundation/catalogue/GameMenu.h"
#include "ingame/InGameUIManager.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "webclient/APIInterface.h"

namespace casino {

namespace {

using PokerManager = poker::GameStateManagerBehaviour;
using PlayScreen = poker::PlayScreenInterfaceBehaviour;

}  // namespace

PokerRounds& PokerRounds::Get() {
    static PokerRounds rounds;
    return rounds;
}

PokerRounds::PokerRounds() {
    poker::On<poker::PublicMessage::GameStateBegins>().Add([this](const poker::GameState& state) {
        if (state.GetState() == poker::GameStateType::Dealing) {
            hasDrawn = false;
            (RoundBook::IsPlayingUnseen() ? OnUnseenDeal : OnRoundBegins).Raise();
        }
        if (state.GetState() == poker::GameStateType::Drawing) hasDrawn = true;
        if (state.GetState() == poker::GameStateType::WaitingForDeal) Tell(OnIdle);
    });
    poker::On<poker::Message::RollUpFinished>().Add([this](float) { Tell(OnWinShown); });
}

Game PokerRounds::GetGame() const {
    return PokerManager::instance ? PokerManager::instance->GetGame() : Game::Null;
}

GameSize PokerRounds::GetGameSize() const {
    if (PlayScreen::instance) return PlayScreen::instance->gameSize;
    engine::log::Debug("PLAY SCREEN IS NULL");
    return GameSize::NonWidescreen;
}

bool PokerRounds::IsIdle() const {
    const auto& controller = poker::GameStateController::instance;
    return PokerManager::GetState() == poker::GameStateType::WaitingForDeal &&
           (!controller || controller->CanChangeGameMode());
}

bool PokerRounds::IsPlayingBonus() const {
    const auto& controller = poker::GameStateController::instance;
    return controller && controller->IsPlayingBonusHands();
}

int PokerRounds::GetTotalBet() const { return poker::BettingSystem::instance->GetTotalBet(); }
int PokerRounds::GetWinnings() const { return PokerManager::Ledger().Won(); }

bool PokerRounds::IsBigWin(int screenTotal, int screenHand) const {
    if (GetWinnings() >= screenTotal) return true;
    return screenHand > 0 &&
           std::ranges::any_of(poker::DealingSystem::instance->Hands,
                               [screenHand](const auto& hand) { return hand->GetWinnings() >= screenHand; });
}

// A top award that is dealt is paid at once, while its cards are still turning.
double PokerRounds::GetRevealTime() const { return hasDrawn ? 0 : 0.3; }

void PokerRounds::AddCredits(int amount) {
    if (PokerManager::instance) PokerManager::AddCash(amount);
}

bool PokerRounds::UseStoplight() const {
    if (InGameUIManager::instance && InGameUIManager::instance->IsOrmundUser()) return false;
    if (const int game = GameMenu::GetGameIdentifier(); APIInterface::HasStoplightOverride(game))
        return APIInterface::UseStoplight(game);
    return PlayScreen::instance && PlayScreen::instance->useStoplight;
}

}  // namespace casino
