#include "poker/games/bonuses/mendrix/MendrixKnightController.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(MendrixKnightController);

void MendrixKnightController::Describe(engine::Fields& fields) {
    fields("knights", knights)("knightClips", knightClips)("trumpetClips", trumpetClips);
}

void MendrixKnightController::PlayKnightAnimation(int royalCards) { goal = std::min(royalCards, top); }

void MendrixKnightController::ResetKnights() {
    if (level > atEase) Play(std::min(level, top - 1), true);
    level = goal = atEase;
    topPlayed = 0;
}

void MendrixKnightController::OnFrame() {
    if (!calls.empty() && !engine::TheSounds().IsPlaying(trumpet)) {
        trumpet = AudioManagerBehaviour::instance->PlayClip(trumpetClips + std::to_string(calls.front()));
        calls.pop_front();
    }
    if (knights.front()->IsPlaying()) return;
    if (level < goal)
        Play(++level, false);
    else if (level == top && topPlayed < topPlays)
        Play(top, false);
}

void MendrixKnightController::Play(int clipLevel, bool isReverse) {
    for (const auto& knight : knights)
        knight->Play(fmt::format("Knight_{}{}", clipLevel, isReverse ? "_rev" : ""));
    const bool isRepeat = clipLevel == top && topPlayed++ > 0;
    if (!isRepeat)
        AudioManagerBehaviour::instance->PlayClip(
            fmt::format("{}{}{}", knightClips, clipLevel, isReverse ? "-rev" : ""));
}

}  // namespace casino::poker
