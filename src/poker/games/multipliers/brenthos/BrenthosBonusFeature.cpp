#include "poker/games/multipliers/brenthos/BrenthosBonusFeature.h"

#include <algorithm>

#include "engine/core/Fields.h"
#include "foundation/WeightedValuePicker.h"
#include "poker/features/multipliers/ClearLastGame.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/multipliers/brenthos/BrenthosAudio.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(BrenthosBonusFeature);

void BrenthosBonusFeature::Describe(engine::Fields& fields) {
    fields("stops", stops)("scenery", scenery)("bonusDisabled", bonusDisabled);
    fields("forcing", forcing)("clearButton", clearButton);
}

void BrenthosBonusFeature::OnEnable() {
    using Feature = BrenthosBonusFeature;
    ListenTo<PublicMessage::BonusBetChanges>(&Feature::Refresh);
    ListenTo<Message::OnPaytableSet>(&Feature::RetrieveSavedMultipliers);
    Listen(CreditsInPlay::OnOtherOwner, &Feature::RetrieveSavedMultipliers);
    Listen(On<Message::ResetPickedCards>(), [this](float) { forcing->Take(); });
    Listen(clearButton->OnClick, [this] { forcing->Take(); });
}

int BrenthosBonusFeature::GetMultiplier(bool useWeights) {
    return values[useWeights ? DrawByWeight(weights) : engine::TheRandom().Range(1, std::ssize(values))];
}

bool BrenthosBonusFeature::BonusEnabled() { return BettingSystem::instance->IsBonusBetActive(); }

void BrenthosBonusFeature::RetrieveSavedMultipliers() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    badges.Open(std::vector(stops.size(), 1), paytable->family);
    Refresh();
}

void BrenthosBonusFeature::Refresh() {
    ApplyMultipliers();
    ShowBadges();
}

void BrenthosBonusFeature::ApplyMultipliers() const {
    for (int hand = 0; hand < std::ssize(GetBadges()); ++hand)
        DealingSystem::instance->SetHandMultiplier(hand, BonusEnabled() ? GetBadges()[hand] : 1);
}

void BrenthosBonusFeature::ShowBadges() const {
    for (size_t hand = 0; hand < GetBadges().size(); ++hand)
        stops[hand]->Show(GetBadges()[hand], BonusEnabled());
}

void BrenthosBonusFeature::SetBadge(int hand, int multiplier) {
    badges.numbers.at(hand) = multiplier;
    ApplyMultipliers();
    stops.at(hand)->Show(multiplier, BonusEnabled());
}

engine::Routine BrenthosBonusFeature::ShiftMultipliersToNextHand() {
    const bool oneLeaves = GetBadges().back() > 1;
    std::ranges::rotate(badges.numbers, badges.numbers.end() - 1);
    badges.numbers.front() = 1;
    for (int& badge : badges.numbers)
        if (badge > 1) badge = GetValueAfterMove(badge);
    ApplyMultipliers();

    ClearLastGame();

    if (oneLeaves) {
        BrenthosAudio::Instance().PlayMultiLeave();
        stops.back()->Leave();
        co_await engine::Seconds(BrenthosAudio::Instance().GetMultiWinLength());
    }
    ShowBadges();
    if (std::ranges::max(GetBadges()) < 2) co_return;
    BrenthosAudio::Instance().PlayMultiMove();
    engine::Tween move;
    for (size_t hand = 1; hand < stops.size(); ++hand)
        if (GetBadges()[hand] > 1) move = stops[hand]->Move(*stops[hand - 1]);
    co_await move;
}

bool BrenthosBonusFeature::SpawnMultiplierIfAble() {
    const int multiplier = forcing->Take().value_or(GetMultiplier(true));
    if (multiplier < 2) return false;
    SetBadge(0, multiplier);
    BrenthosAudio::Instance().PlayMultiAppears();
    scenery->Play("Award");

    // A win on the deal is already shown, without the new multiplier.
    const Hand& hand = DealingSystem::instance->GetHand(0);
    if (const int pay = hand.PayFor(hand.GetResult()); pay > 0)
        hand.GetInterface().ShowProspectiveEvaluation(pay);
    return true;
}

void BrenthosBonusFeature::OnDealComplete(bool) {
    if (!BonusEnabled())
        engine::Punch(*bonusDisabled, 0.1f, 0.4f);
    else if (SpawnMultiplierIfAble())
        stops.front()->Appear();
}

}  // namespace casino::poker
