#include "poker/games/bonuses/jorvask/JVWinIndicators.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/bonuses/jorvask/JorvaskRule.h"

namespace casino::poker {

REGISTER_COMPONENT(JVWinIndicators);

void JVWinIndicators::Describe(engine::Fields& fields) {
    fields("badges", badges)("sum", sum)("result", result)("winIndicator", jvWinIndicator);
}

void JVWinIndicators::Show(int card1, int card2) {
    const int first = PlaceBadge(*badges.at(0), card1), second = PlaceBadge(*badges.at(1), card2);
    sum->SetText(
        fmt::format("{} + {} = {}", CreditsText(first), CreditsText(second), CreditsText(first + second)));
    sum->Object().SetActive(true);
    result->ShowInstead(engine::ThePictures().Get(jvWinIndicator));
}

int JVWinIndicators::PlaceBadge(engine::SceneObject& badge, int slot) const {
    const Hand& hand = Need<Hand>();
    const int value = JorvaskValue(*hand.GetCard(slot));
    badge.SetPosition(hand.GetInterface().GetCardSprite(slot).Object().Position() + engine::Vec2{10, 0});
    badge.Need("Value").Need<engine::Label>().SetText(CreditsText(value));
    badge.SetActive(true);
    return value;
}

void JVWinIndicators::Hide() {
    for (const auto& badge : badges) badge->SetActive(false);
    sum->Object().SetActive(false);
    result->ShowInstead({});
}

}  // namespace casino::poker
