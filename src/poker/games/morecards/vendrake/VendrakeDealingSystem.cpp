#include "poker/games/morecards/vendrake/VendrakeDealingSystem.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/morecards/vendrake/VendrakeAudioManager.h"
#include "poker/games/morecards/vendrake/VendrakeControls.h"

namespace casino::poker {

REGISTER_COMPONENT(VendrakeDealingSystem);

void VendrakeDealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("bonusManager", bonusManager);
}

bool VendrakeDealingSystem::IsBonusOn() { return BettingSystem::instance->EveryHandHasBonus(); }

// The deal.

auto VendrakeDealingSystem::OrderSteps(const std::vector<int>& hands) const -> std::vector<Step> {
    std::vector<Step> ordered = DealingSystem::OrderSteps(hands);
    if (IsDealing()) std::ranges::stable_sort(ordered, {}, &Step::card);
    return ordered;
}

// A column takes as long as one card does elsewhere.
float VendrakeDealingSystem::GetTimePerCard() const {
    return DealingSystem::GetTimePerCard() / static_cast<float>(IsDealing() ? GetHandsToDealTo() : 1);
}

std::optional<int> VendrakeDealingSystem::FindTopAward() const {
    const bool areAcesTop =
        GameStateManagerBehaviour::GetActivePaytable()->GetGameType() != GameType::DoubleDoubleBonus;
    for (int hand = 0; hand < GetHandsToDealTo(); ++hand) {
        const HandResultType result = GetHand(hand).GetResult();
        if (IsNaturalRoyal(result) || (result == HandResultType::FourOfAKind_AceKicker && areAcesTop))
            return hand;
    }
    return std::nullopt;
}

void VendrakeDealingSystem::OnDealEnded(bool) {
    const std::optional<int> topAward = FindTopAward();
    SetRoyalFlushesDealt(topAward.has_value());
    const Hand& best = *std::ranges::max(Hands, {}, [](const auto& hand) { return hand->GetDealWinnings(); });
    if (best.GetResult() != HandResultType::Nothing)
        Instance<VendrakeAudioManager>()->PlayResult(best.GetResult(), best.HandIndex);
    if (IsBonusOn())
        Start(ChooseHand(topAward));
    else
        DealingSystem::OnDealEnded(topAward.has_value());
}

engine::Routine VendrakeDealingSystem::ChooseHand(std::optional<int> topAward) {
    if (topAward) {
        co_await bonusManager->SetVendrakeToMainPosition(*topAward);
        co_return HandIsUnbeatable();
    }
    while (ResultSounds::IsResultPlaying()) co_await engine::NextFrame();
    if (const int dealWins = GetGameWinnings(); dealWins > 0)
        co_await Instance<VendrakePlayScreenInterfaceBehaviour>()->RollUpDealWins(dealWins);
    co_await bonusManager->SetVendrakeToMainPosition(bonusManager->FindVendrake());
    bonusManager->OpenSwaps();
    DealingSystem::OnDealEnded(false);
}

void VendrakeDealingSystem::CopyDealTo(Hand& hand) {
    if (!IsBonusOn()) DealingSystem::CopyDealTo(hand);
}

void VendrakeDealingSystem::RoyalFlushDealt(HandResultType HandResult) {
    // The other deals leave the table, and so their results leave the pay list.
    Send<PublicMessage::HideAllWinIndicators>();
    DealingSystem::RoyalFlushDealt(HandResult);
    Instance<VendrakeAudioManager>()->PlayDealtWinAllHeld();
}

// The draw.

void VendrakeDealingSystem::ShowOtherHands(int iCard, const Card& card) {
    bonusManager->CopyMainHand();
    DealingSystem::ShowOtherHands(iCard, card);
}

void VendrakeDealingSystem::BeginDrawing() {
    bonusManager->CopyMainHand();
    DealingSystem::BeginDrawing();
}

bool VendrakeDealingSystem::MayStep() const {
    return IsDealing() || IsInstant() || !ResultSounds::IsResultPlaying();
}

void VendrakeDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    if (!ResultSounds::PlayIfAllHeld(GetHand(iHandIndex), Result))
        Instance<VendrakeAudioManager>()->PlayResult(Result, iHandIndex);
}

bool VendrakeDealingSystem::MayRollUp() const {
    return !ResultSounds::IsResultPlaying() && !ResultSounds::IsAllHeldPlaying();
}

void VendrakeDealingSystem::TotalWinnings() {
    constexpr int coinShowerAbove = 800;
    if (IsBonusOn())
        for (const auto& hand : Hands)
            hand->Need<VendrakeSplitHandInterfaceBehaviour>().SetDrawWinnings(hand->GetDrawWinnings());
    if (MayRollUp() && GetGameWinnings() > coinShowerAbove)
        Instance<VendrakeAudioManager>()->PlayCoinShower();
    DealingSystem::TotalWinnings();
}

}  // namespace casino::poker
