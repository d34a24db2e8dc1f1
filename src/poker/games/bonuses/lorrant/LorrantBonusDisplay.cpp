#include "poker/games/bonuses/lorrant/LorrantBonusDisplay.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "foundation/CreditsText.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(LorrantBonusDisplay);

namespace {

void PlayPoolClip(std::string_view name, int number) {
    AudioManagerBehaviour::instance->PlayClip(fmt::format("lorrant-{}-{}", name, number));
}

}  // namespace

void LorrantBonusDisplay::Describe(engine::Fields& fields) {
    fields("ball", ball)("light", light)("bonusCredits", bonusCredits)("resultName", nameLabel);
    fields("hits", hitsLabel)("award", WinningLabel)("sparkle", sparkle)("soundIndex", soundIndex);
}

void LorrantBonusDisplay::SetBonusData(const lorrant::LorrantHandResultData& data, const std::string& name) {
    handResultData = data;
    nameLabel->SetText(name);
}

void LorrantBonusDisplay::DimDisplay(bool dim) const {
    light->SetActive(!dim);
    nameLabel->Object().alpha = dim ? 0.5f : 1;
}

void LorrantBonusDisplay::ClearAnimation() {
    isEligible = false;
    ResultCounter = 0;
    rollUp.Stop();
    ball->Object().SetActive(false);
    bonusCredits->SetActive(false);
    hitsLabel->SetText("");
    WinningLabel->SetText("");
}

void LorrantBonusDisplay::SpawnBall(int number) {
    isEligible = true;
    ball->SetName(fmt::format("lorrant/ball-{}", number));
    ball->Object().SetActive(true);
    bonusCredits->SetActive(true);
    ShowCredits(0);
}

engine::Tween LorrantBonusDisplay::SpawnBallRolling(int number, const engine::SceneObject& spawn,
                                                    float delay) {
    constexpr float timeToTarget = 0.35f;
    SpawnBall(number);
    bonusCredits->SetActive(false);
    engine::SceneObject& rolling = ball->Object();
    const engine::Vec2 pocket = rolling.at;
    rolling.SetWorldPosition(spawn.WorldPosition());
    PlayPoolClip("break", engine::TheDecorRandom().Range(1, 4));
    engine::RotateBy(rolling, pocket.x < rolling.at.x ? -720 : 720, timeToTarget + 0.25f)
        .Delay(delay)
        .Ease(engine::Ease::OutQuad);
    return engine::MoveTo(rolling, pocket, timeToTarget).Delay(delay).OnDone([this] {
        PlayPoolClip("pocket", engine::TheDecorRandom().Range(1, 4));
        bonusCredits->SetActive(true);
    });
}

int LorrantBonusDisplay::IncrementCounter(bool isShown) {
    const int before = handResultData.GetWinning(ResultCounter);
    const int award = handResultData.GetWinning(++ResultCounter);
    rollUp.Stop();
    ShowCredits(isShown ? before : award);
    if (isShown) {
        PlayPoolClip("sparkle", soundIndex);
        if (handResultData.IsTopBonus(ResultCounter))
            AudioManagerBehaviour::instance->PlayClip("lorrant-top-bonus");
        sparkle->Play("Hit");
        rollUp = engine::CountTo(*this, before, award, 0.7f, [this](int counted) { ShowCredits(counted); });
    }
    return award - before;
}

void LorrantBonusDisplay::ShowCredits(int award) const {
    hitsLabel->SetText(std::to_string(ResultCounter));
    WinningLabel->SetText(award > 0 ? CreditsText(award) : "");
}

}  // namespace casino::poker
