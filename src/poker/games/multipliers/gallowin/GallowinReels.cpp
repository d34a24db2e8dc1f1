#include "poker/games/multipliers/gallowin/GallowinReels.h"

#include <algorithm>

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "poker/games/multipliers/gallowin/GallowinOdds.h"

namespace casino::poker {

REGISTER_COMPONENT(GallowinReels);

void GallowinReels::Describe(engine::Fields& fields) {
    fields("leftDoor", leftDoor)("rightDoor", rightDoor)("wheel", wheel)("numbers", numbers);
    fields("lights", lights)("arrows", arrows);
}

engine::Routine GallowinReels::Open(int multiplier) {
    using engine::Ease;
    constexpr float unlocking = 0.3f;  // seconds
    const float doorWay = leftDoor->Size().x + wheel->Size().x / 2;
    // Both lists are counted from their ends: the reel begins with numbers that only roll past.
    const auto& all = GallowinOdds::multipliers;
    const auto& number = *numbers->Children().end()[std::ranges::find(all, multiplier) - all.end()];

    numbers->at = {};
    engine::RotateBy(*wheel, 180, unlocking + 0.1f).Ease(Ease::InOutQuad);
    engine::MoveTo(*leftDoor, {-doorWay, 0}, 0.35f).Ease(Ease::InOutQuad).Delay(unlocking);
    engine::MoveTo(*rightDoor, {doorWay, 0}, 0.35f).Ease(Ease::InOutQuad).Delay(unlocking);
    co_await engine::MoveTo(*numbers, {0, -number.at.y}, 0.7f).Ease(Ease::OutQuad).Delay(unlocking);
    Light(GradeOf(multiplier));
    engine::Punch(Object(), 0.08f, 0.3f);
}

void GallowinReels::Close() {
    Light(-1);
    engine::StopTweens(*numbers);
    engine::MoveTo(*leftDoor, {}, 0.35f).Ease(engine::Ease::InQuad);
    engine::MoveTo(*rightDoor, {}, 0.35f).Ease(engine::Ease::InQuad);
    engine::RotateBy(*wheel, -180, 0.5f).Ease(engine::Ease::InOutQuad).Delay(0.35f);
}

void GallowinReels::Light(int grade) const {
    for (int index = 0; index < std::ssize(lights); ++index) {
        engine::FadeTo(*lights[index], index == grade ? 1 : 0, 0.2f);
        arrows[index]->SetActive(index == grade);
    }
}

}  // namespace casino::poker
