#include "poker/games/bonuses/ismeral/IsmeralBonusManager.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "foundation/DefaultAnswer.h"
#include "foundation/Instance.h"
#include "poker/features/bonus/FeatureWin.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/guides/HandGuidesInterfaceBehaviour.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/ismeral/IsmeralPays.h"
#include "poker/games/bonuses/ismeral/IsmeralRound.h"

namespace casino::poker {

REGISTER_COMPONENT(IsmeralBonusManager);

namespace {

using Table = GameStateManagerBehaviour;

// Lets the player look at a hand that was dealt as it wins.
constexpr double dealtWinSeconds = 2;

engine::Routine LookAtDealtWin() { co_await engine::Seconds(dealtWinSeconds); }

void ClearTable(bool isInFreeGames) {
    Send<Message::HideAllHeldIndicators>();
    Send<Message::HideWinnings>();
    Send<Message::HideStopLight>();
    DealingSystem::instance->HideAllCards();
    Instance<IsmeralPlayScreen>()->SetIsInFreeGames(isInFreeGames);
    if (IsmeralSingleHandTable::instance) IsmeralSingleHandTable::instance->SetBonus(isInFreeGames);
}

}  // namespace

IsmeralBonusManager& IsmeralBonusManager::Get() { return *Instance<IsmeralBonusManager>(); }

void IsmeralBonusManager::Describe(engine::Fields& fields) {
    fields("display", display)("forcedGames", forcedGames)("forcedMultiplier", forcedMultiplier);
}

void IsmeralBonusManager::OnEnable() {
    GameStateController::OnEnable();
    ListenTo<PublicMessage::DealEvaluationsBegin>(&IsmeralBonusManager::OnDealBegins);
    Listen(DefaultAnswer::OnGoOn, [this] {
        if (!games || Table::GetState() != GameStateType::WaitingForDeal) return;
        // An open card picker would keep DRAW disabled.
        PickScreenInterfaceBehaviour::instance->Close(false);
        Send<Message::Deal>();
    });
}

bool IsmeralBonusManager::InterceptGameState(GameStateType NextState) {
    const DealingSystem& dealer = *DealingSystem::instance;
    if (NextState == GameStateType::CollectWinnings) {
        OnGameDecided();
        if (!dealer.GetRoyalFlushesDealt() && dealer.GetHand(0).AreAllCardsHeld())
            LockWhile(*this, LookAtDealtWin());
    } else if (NextState == GameStateType::WaitingForDeal && Table::Ledger().IsOpen()) {
        LockWhile(*this, AfterGame());
    }
    return false;
}

void IsmeralBonusManager::OnDealBegins() {
    const int multiplier = games ? games->Play() : 1;
    DealingSystem::instance->SetHandMultiplier(multiplier);
    if (games) display->MoveMultipliersDown(multiplier, *games);
}

void IsmeralBonusManager::OnGameDecided() {
    if (!BettingSystem::instance->IsBonusBetActive()) return;
    const std::optional<ismeral::Award> award = RollForAward();
    if (games) {
        totalBonusWin += Table::Ledger().Won();
        if (award && games->Add(*award) > 0) display->ReTrigger(*games);
    } else if (award) {
        SavePreviousGameState();
        games.emplace().Add(*award);
        totalBonusWin = 0;
        Instance<IsmeralPlayScreen>()->FreezeCredits();
        display->ShowTrigger();
    }
}

std::optional<ismeral::Award> IsmeralBonusManager::RollForAward() {
    if (const std::optional<int> forced = forcedGames->Take())
        return ismeral::Award{*forced, forcedMultiplier->Get().value_or(2)};
    engine::Random& random = engine::TheRandom();
    const bool isWon = games ? !games->IsCapped() && random.Range(0, 100) < ismeral::retriggerPercentage
                             : random.Range(0, ismeral::triggerDenominator) == 0;
    return isWon ? std::optional(ismeral::Award::Draw()) : std::nullopt;
}

engine::Routine IsmeralBonusManager::AfterGame() {
    if (games) {
        Table::Ledger().PayOut();
        display->SetBonusWinText(totalBonusWin);
    }
    if (DealingSystem::instance->GetRoyalFlushesDealt()) co_await LookAtDealtWin();
    if (!games) co_return;
    if (games->played == 0) {
        const std::function<void()> begin = [] { ClearTable(true); };
        co_await display->StartBonusRound(*games, begin);
    } else if (games->Left() == 0) {
        co_await FinishBonus();
    }
}

engine::Routine IsmeralBonusManager::FinishBonus() {
    // Without this pause, the last hands would vanish as soon as they are drawn.
    co_await engine::Seconds(1);
    games.reset();
    const std::function<void()> end = [this] {
        ClearTable(false);
        RestorePreviousGameState();
        Send<Message::ShowWinnings>(previousGameWin + totalBonusWin);
        if (totalBonusWin > 0) FeatureWin::instance->Show(totalBonusWin);
    };
    co_await display->EndBonusRound(totalBonusWin, BettingSystem::instance->GetTotalBet(), end);
    co_await Instance<IsmeralPlayScreen>()->RollUpOnlyCredits();
}

void IsmeralBonusManager::SavePreviousGameState() {
    previousGameWin = Table::Ledger().Won();
    previousHands.clear();
    for (const auto& hand : DealingSystem::instance->Hands)
        previousHands.push_back({hand->GetCards(), hand->GetResult(), hand->GetWinnings()});
}

// Only for show: the hands keep the wins of the last free game, whose round is still open.
void IsmeralBonusManager::RestorePreviousGameState() const {
    DealingSystem::instance->SetHandMultiplier(1);
    for (const auto& hand : DealingSystem::instance->Hands) {
        const SavedHand& saved = previousHands.at(hand->HandIndex);
        HandInterfaceBehaviour& view = hand->GetInterface();
        hand->ReplaceCardsInPack();
        for (int slot = 0; slot < cardsInHand; ++slot) {
            const Card& card = saved.cards[slot].value();
            hand->SilentDeal(slot, card);
            if (card.IsHeld()) view.ShowHeldIndicators(slot);
        }
        hand->ShowAllCards();
        if (saved.win == 0) {
            view.ShowNoWinnings();
        } else {
            view.ShowStandardEvaluation(saved.result);
            view.ShowWinnings(saved.result, saved.win);
            if (const auto& guides = HandGuidesInterfaceBehaviour::instance) guides->Flash(saved.result);
        }
    }
}

}  // namespace casino::poker
