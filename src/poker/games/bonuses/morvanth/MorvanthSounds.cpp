#include "poker/games/bonuses/morvanth/MorvanthSounds.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(MorvanthAudioManager);

void MorvanthAudioManager::Describe(engine::Fields& fields) {
    ResultSounds::Describe(fields);
    fields("electricityLoop", electricityLoop)("bonusIntros", bonusIntros);
    fields("transformerAppear", transformerAppear)("transformerRetract", transformerRetract);
}

void MorvanthAudioManager::StartBonusLoops(HandResultType dealt) {
    using enum HandResultType;
    PlayClip(transformerAppear);
    electricity = engine::TheSounds().Play(electricityLoop, {.loop = true, .replaces = electricity});
    if (dealt != JacksOrBetter) {
        const std::string& tune = bonusIntros.at(dealt == TwoPair ? 0 : dealt == ThreeOfAKind ? 1 : 2);
        intro = engine::TheSounds().Play(tune, {.loop = true, .replaces = intro});
    }
    fading = Start(FadeBonusLoops());
}

engine::Routine MorvanthAudioManager::FadeBonusLoops() {
    co_await engine::Seconds(2);
    for (int percent = 95; percent >= 25; percent -= 5) {
        for (const engine::Voice voice : {electricity, intro})
            engine::TheSounds().SetVolume(voice, static_cast<float>(percent) / 100);
        co_await engine::Seconds(5.0f / 60);
    }
}

void MorvanthAudioManager::StopBonusLoops() {
    StopAllLoops();
    PlayClip(transformerRetract);
}

void MorvanthAudioManager::StopAllLoops() {
    fading.Stop();
    for (const engine::Voice voice : {electricity, intro}) engine::TheSounds().Stop(voice);
}

void MorvanthAudioManager::StopAllInternal() {
    ResultSounds::StopAllInternal();
    StopAllLoops();
}

// Both kinds of deuces share their clips, and a plain four of a kind has the clip of another result.
int MorvanthAudioManager::GetClipIndex(HandResultType result, GameType type) const {
    using enum HandResultType;
    const bool isFour = result == FourOfAKind;
    if (AreDeucesWild(type)) return ResultSounds::GetClipIndex(isFour ? Flush : result, GameType::Deuces);
    return ResultSounds::GetClipIndex(isFour ? FourOfAKind_AceKicker : result, type);
}

}  // namespace casino::poker
