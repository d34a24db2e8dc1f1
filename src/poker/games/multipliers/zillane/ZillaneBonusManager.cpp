#include "poker/games/multipliers/zillane/ZillaneBonusManager.h"

#include <utility>

#include "engine/core/Fields.h"
#include "poker/features/multipliers/ClearLastGame.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(ZillaneBonusManager);

namespace {

constexpr std::array<std::string_view, 5> animalWords{"goat", "sheep", "cow", "pig", "goldPig"};

int HandsAtTable() { return static_cast<int>(DealingSystem::instance->Hands.size()); }

}  // namespace

void ZillaneBonusManager::Describe(engine::Fields& fields) {
    fields("stalls", stalls)("doors", doors)("badges", badges)("icons", icons);
    fields("forcedBurst", forcedBurst)("forceNextAnimalBonus", forceNextAnimalBonus);
}

void ZillaneBonusManager::OnEnable() {
    using Self = ZillaneBonusManager;
    ListenTo<Message::OnPaytableSet>(&Self::GetSavedMultipliers);
    ListenTo<Message::OnPaytableSet>(&Self::DestroySplitMultipliers);
    Listen(CreditsInPlay::OnOtherOwner, &Self::GetSavedMultipliers);
    Listen(CreditsInPlay::OnClearLastRound, &Self::DestroySplitMultipliers);
    ListenTo<PublicMessage::AltDealEvaluationReceived>(&Self::OnAltDealReceived);
    Listen(On<Message::ReallyDraw>(), [this](float) { RemoveSmallAnimalIcons(); });
    Listen(BettingSystem::onBetChanged, &Self::OnBetChanged);
    Listen(GameStateController::instance->OnChange, [this](GameStateType next) {
        if (next == GameStateType::Dealing) GameStateController::instance->LockWhile(*this, InterceptDeal());
    });
}

ZillaneMeters ZillaneBonusManager::GetMeters() const {
    const std::vector<int>& numbers = carried.numbers;
    return {{numbers.at(0), numbers.at(1)},
            {static_cast<ZillaneAnimal>(numbers.at(2)), static_cast<ZillaneAnimal>(numbers.at(3))},
            numbers.at(4)};
}

void ZillaneBonusManager::SetMeters(const ZillaneMeters& meters) {
    carried.numbers = {meters.values[0], meters.values[1], static_cast<int>(meters.animals[0]),
                       static_cast<int>(meters.animals[1]), meters.reserve};
}

void ZillaneBonusManager::GetSavedMultipliers() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    currentMultiplier = &ZillaneMultiplier::Of(paytable->family);
    SetMeters(ZillaneMeters::Fresh(HandsAtTable(), engine::TheRandom()));
    carried.Open(carried.numbers, paytable->family);
    PlaceAnimals();
}

void ZillaneBonusManager::ResetMultipliers() {
    SetMeters(ZillaneMeters::Fresh(HandsAtTable(), engine::TheRandom()));
    PlaceAnimals();
}

void ZillaneBonusManager::PlaceAnimals() const {
    const ZillaneMeters meters = GetMeters();
    for (const int side : {0, 1})
        stalls[side]->Place(meters.animals[side], meters.values[side],
                            bonusActive ? ZillaneStall::Entry::Walking : ZillaneStall::Entry::Standing);
    RemoveSmallAnimalIcons();
}

void ZillaneBonusManager::OnBetChanged() {
    const bool isBetMax = BettingSystem::instance->EveryHandHasBonus();
    if (std::exchange(bonusActive, isBetMax) == isBetMax) return;
    for (const int side : {0, 1}) {
        const float open = doors[side]->Size().x * (side == 0 ? -1.0f : 1.0f);
        engine::MoveTo(*doors[side], {bonusActive ? open : 0, 0}, 0.9f).Ease(engine::Ease::InOutQuad);
        if (bonusActive) stalls[side]->Call();
    }
    if (!bonusActive) DestroySplitMultipliers();
}

engine::Routine ZillaneBonusManager::InterceptDeal() {
    ClearLastGame();
    DealingSystem::instance->HideAllCards();
    DestroySplitMultipliers();
    DealingSystem::instance->SetHandMultiplier(1);
    if (bonusActive) {
        std::optional<int> side = forcedBurst->Take();
        if (!side) side = currentMultiplier->DrawBurst(GetMeters(), engine::TheRandom());
        if (side) co_await Burst(*side);
    }
    co_await engine::Seconds(0.5);
}

engine::Routine ZillaneBonusManager::Burst(int side) {
    ZillaneMeters meters = GetMeters();
    const std::vector<int> shares = ZillaneMultiplier::Spread(meters.values[side], HandsAtTable());
    for (int hand = 0; hand < HandsAtTable(); ++hand)
        DealingSystem::instance->SetHandMultiplier(hand, shares[hand]);
    meters.Restart(side, HandsAtTable(), forceNextAnimalBonus->Take().has_value(), engine::TheRandom());
    SetMeters(meters);

    co_await stalls[side]->Explode();
    for (int hand = 0; hand < HandsAtTable(); ++hand) {
        const float seconds = 0.55f + 0.05f * static_cast<float>(hand);
        if (badges[hand]->Show(shares[hand]))
            badges[hand]->FlyFrom(stalls[side]->WinningMultiplier(), seconds).Ease(engine::Ease::InOutCubic);
    }
    co_await engine::Seconds(0.3);
    stalls[side]->Place(meters.animals[side], meters.values[side], ZillaneStall::Entry::Walking);
}

void ZillaneBonusManager::OnAltDealReceived(HandResultType result) {
    if (!bonusActive) return;
    const int side = engine::TheRandom().Range(0, 2);
    const auto growth = currentMultiplier->GrowthFor(result, DealingSystem::instance->GetHand(0).GetCodes());
    ZillaneMeters meters = GetMeters();
    meters.Grow(side, growth.amount);
    SetMeters(meters);

    CreateResultCardIcons(growth.resultCards, meters.animals[side]);
    for (const int shown : {0, 1}) stalls[shown]->Grow(meters.values[shown]);
}

void ZillaneBonusManager::CreateResultCardIcons(const std::array<bool, 5>& resultCards,
                                                ZillaneAnimal animal) const {
    for (size_t card = 0; card < icons.size(); ++card) {
        icons[card]->SetName(fmt::format("zillane/{}", animalWords[static_cast<size_t>(animal)]));
        icons[card]->Object().SetActive(resultCards[card]);
        if (resultCards[card]) icons[card]->Object().Need<engine::Animator>().Play("Icon");
    }
}

void ZillaneBonusManager::RemoveSmallAnimalIcons() const {
    for (const auto& icon : icons) icon->Object().SetActive(false);
}

void ZillaneBonusManager::DestroySplitMultipliers() {
    for (const auto& badge : badges) badge->Show(0);
}

}  // namespace casino::poker
