#include "poker/features/sounds/SoundedBettingSystem.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(SoundedBettingSystem);

void SoundedBettingSystem::Describe(engine::Fields& fields) {
    InitialSplitBetBettingSystem::Describe(fields);
    fields("clips", clips);
}

void SoundedBettingSystem::PlaySoundForBet(BetButton) {
    if (IsMaxBet()) return PlayMaxBetSound();
    const int coins = BetOf(0).coins;
    AudioManagerBehaviour::instance->PlayClip(coins == 1 ? fmt::format("{}-low-{}", clips, GetHandsBet())
                                                         : fmt::format("{}-high-{}", clips, coins));
}

}  // namespace casino::poker
