#include "poker/games/multipliers/brenthos/BrenthosBonusFeature.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "foundation/WeightedValuePicker.h"
#include "poker/features/multipliers/ClearLastGame.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/multipliers/brenthos/BrenthosAudio.h"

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
    ListenTo<PublicMessage::TrackingModeSet>(&Feature::RetrieveSavedMultipliers);
    ListenTo<PublicMessage::TrainingModeSet>(&Feature::RetrieveSavedMultipliers);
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
    activeMultipliers.Open(fmt::format("Brenthos{}{}", stops.size(), engine::EnumName(paytable->family)),
                           static_cast<int>(stops.size()),
                           {.resting = 1, .separator = '/', .allowed = values});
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
    activeMultipliers.Set(hand, multiplier);
    ApplyMultipliers();
    stops.at(hand)->Show(activeMultipliers.Get(hand), BonusEnabled());
}

engine::Routine BrenthosBonusFeature::ShiftMultipliersToNextHand() {
    std::vector<int> badges = GetBadges();
    const bool oneLeaves = badges.back() > 1;
    badges.pop_back();
    badges.insert(badges.begin(), 1);
    for (int& badge : badges)
        if (badge > 1) badge = GetValueAfterMove(badge);
    activeMultipliers.SetAll(badges);
    ApplyMultipliers();

    ClearLastGame();

    if (oneLeaves) {
        BrenthosAudio::Instance().PlayMultiLeave();
        stops.back()->Leave();
        co_await engine::Seconds(BrenthosAudio::Instance().GetMultiWinLength());
    }
    ShowBadges();
    if (std::ranges::max(badges) < 2) co_return;
    BrenthosAudio::Instance().PlayMultiMove();
    engine::Tween move;
    for (size_t hand = 1; hand < badges.size(); ++hand)
        if (badges[hand] > 1) move = stops[hand]->Move(*stops[hand - 1]);
    co_await move;
}

bool BrenthosBonusFeature::SpawnMultiplierIfAble() {
    const int multiplier = forcing->Take().value_or(GetMultiplier(true));
    if (multiplier < 2) return false;
    SetBadge(0, multiplier);
    BrenthosAudio::Instance().PlayMultiAppears();
    scenery->Play("Award");

    // A dealt win has been written without it.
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
