#include "poker/games/multipliers/dorsenne/DorsenneMultiplyManager.h"

#include <algorithm>
#include <utility>

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameState.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/dorsenne/DorsenneAudioManagerBehaviour.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(DorsenneMultiplyManager);

void DorsenneMultiplyManager::Describe(engine::Fields& fields) {
    fields("topBoxes", topBoxes)("bottomBox", bottomBox)("bottomCaption", bottomCaption);
    fields("allHands", allHands)("movement", movement);
}

void DorsenneMultiplyManager::OnEnable() {
    using Self = DorsenneMultiplyManager;
    ListenTo<Message::OnPaytableSet>(&Self::ClearBottomBox);
    ListenTo<Message::OnPaytableSet>(&Self::GetSavedMultipliers);
    Listen(CreditsInPlay::OnOtherOwner, &Self::GetSavedMultipliers);
    Listen(CreditsInPlay::OnClearLastRound, &Self::ClearBottomBox);
    ListenTo<PublicMessage::DealEvaluationsBegin>(&Self::OnDealBegins);
    ListenTo<PublicMessage::AltDealEvaluationReceived>(&Self::DealEvaluationsReceived);
    Listen(On<PublicMessage::BonusBetChanges>(), [this](bool) { ShowBoxes(); });
    Listen(On<PublicMessage::GameStateBegins>(), [this](const GameState& state) {
        if (state.GetState() == GameStateType::Dealing) bottomCaption->SetText("THIS GAME");
        if (state.GetState() == GameStateType::WaitingForDeal) bottomCaption->SetText("LAST GAME");
    });
}

void DorsenneMultiplyManager::GetSavedMultipliers() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    topValues.Open(std::vector(topBoxes.size(), 1), paytable->family);
    ShowBoxes();
}

void DorsenneMultiplyManager::ClearBottomBox() {
    bottomValue = 1;
    allHands->SetActive(false);
    ShowBoxes();
}

void DorsenneMultiplyManager::OnDealBegins() {
    bottomValue = std::exchange(topValues.numbers.back(), 1);
    std::ranges::rotate(topValues.numbers, topValues.numbers.end() - 1);
    DealingSystem::instance->SetHandMultiplier(bottomValue);
    DealingSystem::instance->drawButtonLocks.TakeWhile(*this, AnimateMultiplier());
}

void DorsenneMultiplyManager::DealEvaluationsReceived(HandResultType result) {
    if (!BettingSystem::instance->IsBonusBetActive()) return;
    const Hand& hand = DealingSystem::instance->GetHand(0);
    unshown = dorsenne::ForDeal(result, hand.GetCodes(), hand.AreDeucesWild());
    std::ranges::reverse(unshown);  // the next game's box is the last
    std::ranges::transform(GetTopValues(), unshown, topValues.numbers.begin(), dorsenne::Raised);
    if (!isMoving) ShowAdditions();
}

engine::Routine DorsenneMultiplyManager::AnimateMultiplier() {
    isMoving = true;
    allHands->SetActive(false);
    ShowBoxes();
    movement->Play("Move");
    DorsenneAudioManagerBehaviour::PlayBoxMove();
    co_await engine::Seconds(moveSeconds);

    isMoving = false;
    if (bottomValue > 1) {
        allHands->SetActive(true);
        movement->Play("Land");
        DorsenneAudioManagerBehaviour::PlayMultiplierMain(bottomValue);
    }
    ShowAdditions();
}

void DorsenneMultiplyManager::ShowBoxes() const {
    const bool hasBonus = BettingSystem::instance->IsBonusBetActive();
    const auto shown = [hasBonus](int value) { return hasBonus || value > 1 ? value : 0; };
    for (size_t box = 0; box < GetTopValues().size(); ++box) topBoxes[box]->Show(shown(GetTopValues()[box]));
    bottomBox->Show(shown(bottomValue));
}

void DorsenneMultiplyManager::ShowAdditions() {
    const dorsenne::Additions additions = std::exchange(unshown, {});
    if (additions == dorsenne::Additions{}) return;
    DorsenneAudioManagerBehaviour::PlayAnyWinClip();
    for (size_t box = 0; box < additions.size(); ++box) {
        if (additions[box] == 0) continue;
        topBoxes[box]->AddMultiplier(additions[box], GetTopValues()[box]);
        DorsenneAudioManagerBehaviour::PlayMultiplier(GetTopValues()[box]);
    }
}

}  // namespace casino::poker
