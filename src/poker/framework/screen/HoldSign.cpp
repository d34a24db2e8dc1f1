#include "poker/framework/screen/HoldSign.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "webclient/RoundBook.h"

namespace casino::poker {

REGISTER_COMPONENT(HoldSign);

namespace {

constexpr const char* roundsKey = "RoundsWithHeldCards";
constexpr int roundsToLearn = 3;

}  // namespace

void HoldSign::Describe(engine::Fields& fields) {
    fields("sign", sign)("words", words)("asksForHolds", asksForHolds);
}

void HoldSign::OnEnable() {
    instance = this;
    ListenTo<Message::DrawBegins>(&HoldSign::OnDrawBegins);
    Listen(On<Message::HideStopLight>(), [this](auto) { refusedHolds.reset(); });
}

void HoldSign::OnStart() { request = words->Text(); }

void HoldSign::OnDrawBegins() {
    if (RoundBook::IsPlayingUnseen()) return;  // a player who has left learns nothing
    const int rounds = engine::ThePreferences().GetInt(roundsKey);
    if (rounds < roundsToLearn && DealingSystem::instance->GetHand(0).CountHeld() > 0)
        engine::ThePreferences().SetInt(roundsKey, rounds + 1);
}

void HoldSign::ShowVerdict(std::string verdict) {
    std::ranges::transform(verdict, verdict.begin(),
                           [](unsigned char letter) { return std::toupper(letter); });
    words->SetText(verdict);
    refusedHolds = DealingSystem::instance->GetHand(0).GetCardsHeld();
}

void HoldSign::OnLateFrame() { sign->SetActive(IsDue()); }

bool HoldSign::IsDue() {
    const DealingSystem& dealer = *DealingSystem::instance;
    const bool isAwaited = PlayScreenInterfaceBehaviour::instance->IsDrawAwaited();
    if (refusedHolds) return isAwaited && refusedHolds == dealer.GetHand(0).GetCardsHeld();
    words->SetText(request);
    return asksForHolds && isAwaited && !dealer.tapLocks.IsLocked() && dealer.GetHand(0).CountHeld() == 0 &&
           engine::ThePreferences().GetInt(roundsKey) < roundsToLearn;
}

}  // namespace casino::poker
