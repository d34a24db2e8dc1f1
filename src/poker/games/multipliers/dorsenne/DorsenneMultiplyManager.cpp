#include "poker/games/multipliers/dorsenne/DorsenneMultiplyManager.h"

#include <algorithm>
#include <utility>

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/dorsenne/DorsenneAudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(DorsenneMultiplyManager);

void DorsenneMultiplyManager::Describe(engine::Fields& fields) {
    fields("topBoxes", topBoxes)("bottomBox", bottomBox)("allHands", allHands)("movement", movement);
}

void DorsenneMultiplyManager::OnEnable() {
    using Self = DorsenneMultiplyManager;
    ListenTo<Message::OnPaytableSet>(&Self::GetSavedMultipliers);
    ListenTo<PublicMessage::TrackingModeSet>(&Self::GetSavedMultipliers);
    ListenTo<PublicMessage::TrainingModeSet>(&Self::GetSavedMultipliers);
    ListenTo<PublicMessage::DealEvaluationsBegin>(&Self::OnDealBegins);
    ListenTo<PublicMessage::AltDealEvaluationReceived>(&Self::DealEvaluationsReceived);
    Listen(On<PublicMessage::BonusBetChanges>(), [this](bool) { ShowBoxes(); });
}

void DorsenneMultiplyManager::GetSavedMultipliers() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    topValues.Open(fmt::format("{}_", engine::EnumName(paytable->family)), static_cast<int>(topBoxes.size()),
                   {.resting = 1, .form = CarriedOver::Form::Numbers, .allowed = dorsenne::boxValues});
    bottomValue = 1;
    allHands->SetActive(false);
    ShowBoxes();
}

void DorsenneMultiplyManager::OnDealBegins() {
    const std::vector<int> before = GetTopValues();
    bottomValue = before[2];
    topValues.SetAll({1, before[0], before[1]});
    DealingSystem::instance->SetHandMultiplier(bottomValue);
    DealingSystem::instance->drawButtonHolds.TakeWhile(*this, AnimateMultiplier());
}

void DorsenneMultiplyManager::DealEvaluationsReceived(HandResultType result) {
    if (!BettingSystem::instance->IsBonusBetActive()) return;
    const Hand& hand = DealingSystem::instance->GetHand(0);
    unshown = dorsenne::ForDeal(result, hand.GetCodes(), hand.AreDeucesWild());
    std::ranges::reverse(unshown);  // the next game's box is the last
    std::vector<int> raised = GetTopValues();
    std::ranges::transform(raised, unshown, raised.begin(), dorsenne::Raised);
    topValues.SetAll(raised);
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
