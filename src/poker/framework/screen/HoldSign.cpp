#include "poker/framework/screen/HoldSign.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(HoldSign);

namespace {

constexpr const char* roundsKey = "RoundsWithHeldCards";
constexpr int roundsToLearn = 3;

}  // namespace

void HoldSign::Describe(engine::Fields& fields) { fields("sign", sign); }

void HoldSign::OnEnable() { ListenTo<Message::DrawBegins>(&HoldSign::OnDrawBegins); }

void HoldSign::OnDrawBegins() {
    const int rounds = engine::ThePreferences().GetInt(roundsKey);
    if (rounds < roundsToLearn && DealingSystem::instance->GetHand(0).CountHeld() > 0)
        engine::ThePreferences().SetInt(roundsKey, rounds + 1);
}

void HoldSign::OnLateFrame() {
    if (sign) sign->SetActive(IsDue());
}

bool HoldSign::IsDue() const {
    const DealingSystem& dealer = *DealingSystem::instance;
    return PlayScreenInterfaceBehaviour::instance->IsDrawAwaited() && !dealer.tapHolds.IsHeld() &&
           dealer.GetHand(0).CountHeld() == 0 && engine::ThePreferences().GetInt(roundsKey) < roundsToLearn;
}

}  // namespace casino::poker
