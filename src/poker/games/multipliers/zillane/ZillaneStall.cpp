#include "poker/games/multipliers/zillane/ZillaneStall.h"

#include <cmath>
#include <utility>

#include "engine/core/Fields.h"
#include "poker/games/multipliers/zillane/ZillaneAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(ZillaneStall);

void ZillaneStall::Describe(engine::Fields& fields) {
    fields("animals", animals)("walker", walker)("digits", digits)("tens", tens)("units", units);
    fields("added", added)("winning", winning)("effects", effects)("outside", outside);
}

void ZillaneStall::OnFrame() {
    if (meter > 0 && !isBursting && !Figure().IsPlaying()) Act("Static");
}

void ZillaneStall::Act(std::string_view clip) const { Figure().Play(clip); }

void ZillaneStall::Place(ZillaneAnimal newAnimal, int newMeter, Entry entry) {
    walk.Stop();
    animal = newAnimal;
    meter = newMeter;
    unswallowed = 0;
    hasGrown = false;
    for (const auto& figure : animals) figure->Object().SetActive(figure.Get() == &Figure());
    Fatten(0);
    isBankDown = std::exchange(isBursting, false);
    if (!isBankDown) ShowDigits();

    walker->at.x = entry == Entry::Walking ? outside : 0;
    Act(entry == Entry::Walking ? "Walk" : "Static");
    if (entry == Entry::Walking)
        walk = engine::MoveTo(*walker, {0, walker->at.y}, 0.9f).Ease(engine::Ease::OutSine).OnDone([this] {
            Arrive();
        });
}

void ZillaneStall::Arrive() {
    Act(animal == ZillaneAnimal::goldenPig ? "ThinToFat" : "Sound");
    ZillaneAudioManager::PlayAnimalAppears(animal);
    if (unswallowed > 0) Swallow();
}

void ZillaneStall::Call() {
    if (meter == 0 || IsWalking()) return;
    Act("Sound");
    ZillaneAudioManager::PlayAnimalAppears(animal);
}

void ZillaneStall::Grow(int newMeter) {
    unswallowed += newMeter - std::exchange(meter, newMeter);
    if (unswallowed == 0)
        RaiseBank();
    else if (!IsWalking())
        Swallow();
}

void ZillaneStall::Swallow() {
    added->SetText("+" + std::to_string(std::exchange(unswallowed, 0)));
    effects->Play("Added");
    Act(std::exchange(hasGrown, true) ? "FatToFat" : "ThinToFat");
    ZillaneAudioManager::PlayAnimalGrows(animal);
    Fatten(0.6f);
    if (isBankDown) return RaiseBank();
    isBankDown = true;
    LowerBank().OnDone([this] { RaiseBank(); });
}

void ZillaneStall::Fatten(float seconds) const {
    const float part = static_cast<float>(ZillaneMultiplier::getDistributionRangeIndex(meter)) /
                       (ZillaneMultiplier::rangeCount - 1);
    const auto resize = [seconds](engine::SceneObject& object, engine::Vec2 scale) {
        if (seconds == 0) object.scale = scale;
        engine::ScaleTo(object, scale, seconds).Ease(engine::Ease::OutBack);
    };
    const float whole = std::lerp(0.76f, 1.0f, part);
    resize(*walker, {whole, whole});
    resize(Figure().Object().Need("Belly"), {std::lerp(0.52f, 1.0f, part), std::lerp(0.66f, 1.0f, part)});
}

engine::Tween ZillaneStall::LowerBank() const {
    ZillaneAudioManager::PlayRegisterDown();
    return engine::MoveTo(*digits, {0, digits->Size().y}, 0.3f).Ease(engine::Ease::InQuad);
}

void ZillaneStall::RaiseBank() {
    if (!std::exchange(isBankDown, false)) return;
    ShowDigits();
    ZillaneAudioManager::PlayRegisterUp(meter);
}

void ZillaneStall::ShowDigits() const {
    tens->SetText(meter < 10 ? "" : std::to_string(meter / 10));
    units->SetText(std::to_string(meter % 10));
    engine::MoveTo(*digits, {0, 0}, 0.25f).Ease(engine::Ease::OutBack);
}

engine::Routine ZillaneStall::Explode() {
    while (IsWalking()) co_await engine::NextFrame();
    isBursting = true;
    Act("Explosion");
    ZillaneAudioManager::PlayAnimalBlows(animal);
    co_await engine::Seconds(0.4);
    LowerBank();
    co_await engine::Seconds(0.5);
    winning->SetText(std::to_string(meter) + "X");
    effects->Play("Burst");
    ZillaneAudioManager::PlayPop();
    ZillaneAudioManager::PlayMultiplierDistributed();
    co_await engine::Seconds(1.4);
}

}  // namespace casino::poker
