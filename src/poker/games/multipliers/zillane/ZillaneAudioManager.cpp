#include "poker/games/multipliers/zillane/ZillaneAudioManager.h"

#include <fmt/format.h>

namespace casino::poker {

REGISTER_COMPONENT(ZillaneAudioManager);

namespace {

std::string_view VoiceOf(ZillaneAnimal animal) {
    constexpr std::array voices{"goat", "sheep", "cow", "pig", "golden"};
    return voices.at(static_cast<size_t>(animal));
}

int RandomTake() { return engine::TheDecorRandom().Range(1, 3); }

}  // namespace

void ZillaneAudioManager::Play(std::string_view clip) {
    if (instance) instance->PlayClip(fmt::format("zillane-{}", clip));
}

void ZillaneAudioManager::PlayAnimalAppears(ZillaneAnimal animal) {
    Play(fmt::format("{}-appears", VoiceOf(animal)));
}

void ZillaneAudioManager::PlayAnimalGrows(ZillaneAnimal animal) {
    Play(fmt::format("{}-grows-{}", VoiceOf(animal), RandomTake()));
}

void ZillaneAudioManager::PlayAnimalBlows(ZillaneAnimal animal) {
    Play(fmt::format("{}-blows-{}", VoiceOf(animal), RandomTake()));
}

void ZillaneAudioManager::PlayMultiplierDistributed() { Play(fmt::format("tune-{}", RandomTake())); }

void ZillaneAudioManager::PlayRegisterUp(int meter) {
    constexpr std::array bands{6, 12, 20, 28};
    Play(fmt::format("register-up-{}", std::ranges::upper_bound(bands, meter) - bands.begin()));
}

}  // namespace casino::poker
