#include "poker/framework/sound/AudioManagerBehaviour.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/ResultClips.h"

namespace casino::poker {

REGISTER_COMPONENT(AudioManagerBehaviour);

namespace {

float ActualVolume(int level, float fallback) {
    constexpr std::array volumes{0.0f, 0.3f, 0.6f, 1.0f};
    return level >= 0 && level < std::ssize(volumes) ? volumes[static_cast<size_t>(level)] : fallback;
}

}  // namespace

void AudioManagerBehaviour::Describe(engine::Fields& fields) {
    fields("press", sound_press)("cardClick", CardClickSound);
    fields("dealCard", DealCardSound)("betMax", BetMaxSound);
    fields("miss", MissSound)("noWin", evalNoWinSound);
    fields("dealWin", DealWinSound)("dealWinBonus", DealWinSoundBonus);
    fields("rollUp", RollupSound)("rollUpEnd", RollUpEndSound)("royalFlush", RoyalFlushSound);
    fields("hands", Trans)("usesBonusSounds", UseBonusSounds);
    fields("usesEvalWinSounds", useEvalWinSounds)("skipsDealSoundsInTurbo", bSkipDealSoundsIfFastestSpeed);
    fields("featureClips", featureClips);
}

std::vector<std::string> AudioManagerBehaviour::Numbered(const std::string& name, int first, int last) {
    std::vector<std::string> names;
    for (int number = first; number <= last; ++number) names.push_back(name + std::to_string(number));
    return names;
}

void AudioManagerBehaviour::OnEnable() {
    Listen(On<Message::UpdateBetPreviews>(), [](float) { SkipRoyalFlushSound(); });
}

void AudioManagerBehaviour::OnStart() {
    Preload(Trans);
    Preload({CardClickSound, DealCardSound, DealWinSound, RollupSound, RollUpEndSound, RoyalFlushSound});
    Preload(featureClips);
}

void AudioManagerBehaviour::Preload(const std::vector<std::string>& clips) {
    for (const std::string& clip : clips)
        if (!clip.empty()) loaded.push_back(engine::TheSounds().Load(clip));
}

engine::Voice AudioManagerBehaviour::PlayClip(std::string_view clip) const {
    return clip.empty() ? engine::Voice() : engine::TheSounds().Play(clip);
}

void AudioManagerBehaviour::PlayClip(std::string clip, float fDelay) {
    After(fDelay, [this, clip = std::move(clip)] { PlayClip(clip); });
}

void AudioManagerBehaviour::PlayOnce(std::string AudioManagerBehaviour::*clip) {
    if (instance) instance->PlayClip((*instance).*clip);
}

void AudioManagerBehaviour::PlayOn(engine::Voice& voice, std::string_view clip) const {
    engine::TheSounds().Stop(std::exchange(voice, PlayClip(clip)));
}

void AudioManagerBehaviour::PlayEntry(const std::vector<std::string>& clips, int index) const {
    if (index >= 0 && index < std::ssize(clips)) PlayClip(clips[static_cast<size_t>(index)]);
}

void AudioManagerBehaviour::StopAll() {
    if (instance) instance->StopAllInternal();
}

void AudioManagerBehaviour::StopAllInternal() {
    rollingUp.Stop();
    bRollingUp = false;
    for (const engine::Voice voice : {rollUpVoice, royalVoice, dealWinVoice, evalVoice})
        engine::TheSounds().Stop(voice);
}

void AudioManagerBehaviour::SetVolume(int iVol) {
    if (instance) return instance->SetActualVolume(iVol);
    engine::TheSounds().SetMasterVolume(ActualVolume(iVol, 0.3f));
}

void AudioManagerBehaviour::SetActualVolume(int level) {
    currentVolume = ActualVolume(level, GetFallbackVolume());
    engine::TheSounds().SetMasterVolume(currentVolume);
    Send<PublicMessage::VolumeChanged>(currentVolume);
    OnVolumeChanged();
}

void AudioManagerBehaviour::PlayEmptyHand() {
    if (instance) instance->PlayEntry(instance->Trans, 9);
}

void AudioManagerBehaviour::PlayDealCardSound(int handNum) {
    if (instance) instance->PlayDealCardSoundOverride(handNum);
}

void AudioManagerBehaviour::PlayDealCardSoundOverride(int hand) {
    if (hand == 0 || !bSkipDealSoundsIfFastestSpeed || !GameStateManagerBehaviour::IsTurboSpeed())
        PlayClip(DealCardSound);
}

void AudioManagerBehaviour::PlayWinSound(int i) {
    if (instance) instance->PlayWinSoundInternal(i);
}

void AudioManagerBehaviour::PlayWinSoundInternal(int i) { PlayEntry(Trans, i); }

void AudioManagerBehaviour::PlayEvalWinSound(HandResultType result) {
    if (result == HandResultType::Nothing) return PlayEvalNoWinSound();
    PlayOn(evalVoice, ResultClip(result));
}

void AudioManagerBehaviour::PlayEvalNoWinSound() { PlayOn(evalVoice, evalNoWinSound); }

void AudioManagerBehaviour::PlayDealWinSound() {
    if (!instance) return;
    AudioManagerBehaviour& sounds = *instance;
    const bool isBonus = sounds.UseBonusSounds && sounds.IsBonusDealt();
    sounds.dealWinVoice = sounds.PlayClip(isBonus ? sounds.DealWinSoundBonus : sounds.DealWinSound);
}

bool AudioManagerBehaviour::IsDealWinSoundPlaying() {
    return instance && engine::TheSounds().IsPlaying(instance->dealWinVoice);
}

void AudioManagerBehaviour::PlayRoyalFlushSound() {
    SkipRoyalFlushSound();
    if (instance) instance->royalVoice = instance->PlayClip(instance->RoyalFlushSound);
}

void AudioManagerBehaviour::SkipRoyalFlushSound() {
    if (instance) engine::TheSounds().Stop(instance->royalVoice);
}

float AudioManagerBehaviour::GetRollUpSoundLength() {
    if (!instance || instance->RollupSound.empty()) return 0;
    return static_cast<float>(engine::TheSounds().Load(instance->RollupSound)->Length());
}

void AudioManagerBehaviour::PlayCreditsRollupSound(float RollupDuration) {
    if (GetRollUpSoundLength() <= 0) return;
    instance->rollingUp.Stop();
    instance->bRollingUp = true;
    instance->rollingUp = instance->Start(instance->PlayRollup(RollupDuration));
}

engine::Routine AudioManagerBehaviour::PlayRollup(float seconds) {
    rollUpVoice = engine::TheSounds().Play(RollupSound, {.loop = true, .replaces = rollUpVoice});
    co_await engine::Seconds(seconds);
    engine::TheSounds().Stop(rollUpVoice);
}

void AudioManagerBehaviour::SkipRollUpSound() {
    if (!instance || !std::exchange(instance->bRollingUp, false)) return;
    instance->rollingUp.Stop();
    engine::TheSounds().Stop(instance->rollUpVoice);
    instance->PlayClip(instance->RollUpEndSound);
}

}  // namespace casino::poker
