#include "poker/games/multipliers/zephrin/ZephrinEventListener.h"

#include "engine/core/Fields.h"
#include "poker/features/multipliers/ClearLastGame.h"
#include "poker/features/multipliers/NextGameMultipliers.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/multipliers/zephrin/ZephrinGameStateController.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(ZephrinEventListener);

void ZephrinEventListener::Describe(engine::Fields& fields) {
    fields("controller", GSController)("racks", racks)("highestMultiplier", highestMultiplier);
    fields("activeLogo", activeLogo)("inactiveLogo", inactiveLogo);
    fields("lowClip", multiplierClip1)("middleClip", multiplierClip2)("highClip", multiplierClip3);
}

void ZephrinEventListener::OnEnable() {
    using Listener = ZephrinEventListener;
    Listen(On<PublicMessage::EvaluationsBegin>(), [this](bool) { currentHandIndex = 0; });
    ListenTo<PublicMessage::FinalEvaluationReceived>(&Listener::onFinalEvaluationReceived);
    ListenTo<PublicMessage::BonusBetChanges>(&Listener::onBonusBetChanges);
    Listen(On<PublicMessage::HandActivated>(), [this](int hand) { OnHandInPlay(hand, true); });
    Listen(On<PublicMessage::HandDeactivated>(), [this](int hand) { OnHandInPlay(hand, false); });
    ListenTo<PublicMessage::SelectWinIndicator>(&Listener::SelectWinIndicator);
    ListenTo<Message::OnPaytableSet>(&Listener::OnPaytableSet);
    // Both clear the last game from the table; a spent multiplier would look like one for the next.
    ListenTo<PublicMessage::AnyBetButtonPressed>(&Listener::RemoveCurrentMultipliers);
    Listen(CreditsInPlay::OnClearLastRound, &Listener::RemoveCurrentMultipliers);
    Listen(CreditsInPlay::OnOtherOwner, [this] {
        if (hands > 0) GetSavedMultipliers();
    });
}

// What waits.

void ZephrinEventListener::OnPaytableSet(const Paytable& paytable) {
    family = paytable.family;
    hands = static_cast<int>(racks.size());
    RemoveCurrentMultipliers();
    GetSavedMultipliers();
}

void ZephrinEventListener::GetSavedMultipliers() {
    multipliers.Open(std::vector(hands * GetGamesAhead(), 1), family);
    for (int hand = 0; hand < hands; ++hand) RackOf(hand).ShowWaiting(WaitingFor(hand));
}

std::span<int> ZephrinEventListener::WaitingFor(int hand) {
    return std::span(multipliers.numbers).subspan(hand * GetGamesAhead(), GetGamesAhead());
}

MultiplierRack& ZephrinEventListener::RackOf(int hand) const { return *racks.at(static_cast<size_t>(hand)); }

void ZephrinEventListener::RemoveCurrentMultipliers() {
    DealingSystem::instance->SetHandMultiplier(1);
    for (const auto& rack : racks) rack->ShowCurrent(1);
}

// The round.

void ZephrinEventListener::onDealIntercepted() {
    ClearLastGame();
    Start(continueDeal());
}

engine::Routine ZephrinEventListener::continueDeal() {
    co_await engine::Seconds(0.1);
    dealMultipliers();
    GSController->Deal();
}

void ZephrinEventListener::dealMultipliers() {
    RemoveCurrentMultipliers();
    int largest = 1;
    for (int hand = 0, count = BettingSystem::instance->GetHandsBet(); hand < count; ++hand) {
        const int multiplier = WaitingFor(hand).front();
        DealingSystem::instance->SetHandMultiplier(hand, multiplier);
        RackOf(hand).Advance(multiplier, {}, 1);
        largest = std::max(largest, multiplier);
    }
    if (largest < 2) return;
    AudioManagerBehaviour::instance->PlayClip(largest >= 10  ? multiplierClip3
                                              : largest >= 5 ? multiplierClip2
                                                             : multiplierClip1);
}

void ZephrinEventListener::onFinalEvaluationReceived(HandResultType result) {
    const bool earns = BettingSystem::instance->IsBonusBetActive() && ResultCanActivateMultiplier(result);
    displayNextHandMultipliers(currentHandIndex++, earns ? getMultiplier(hands, result) : 1);
}

int ZephrinEventListener::getMultiplier(int handCount, HandResultType handType) const {
    return ZephrinMultiplier(family, handCount, handType);
}

void ZephrinEventListener::displayNextHandMultipliers(int index, int multiplier) {
    WaitingFor(index).front() = multiplier;
    RackOf(index).ShowWaiting(WaitingFor(index));
}

// The look.

void ZephrinEventListener::onBonusBetChanges(bool beEnabled) {
    activeLogo->SetActive(beEnabled);
    inactiveLogo->SetActive(!beEnabled);
}

void ZephrinEventListener::SelectWinIndicator(const HandResultInfo& info) {
    const auto rows = WinIndicators();
    const auto row = std::ranges::find_if(rows, [&](const WinIndicatorRow& one) {
        return one.result == info.Result &&
               (one.onlyIn == GameType::None || one.onlyIn == GetGameType(family));
    });
    HandInterfaceBehaviour& view = DealingSystem::instance->GetHand(info.HandIndex).GetInterface();
    view.SetCurrentHandIndicator(row == rows.end() ? 1 : row->number);
}

}  // namespace casino::poker
