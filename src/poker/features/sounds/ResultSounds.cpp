#include "poker/features/sounds/ResultSounds.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "foundation/Instance.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/WinClips.h"

namespace casino::poker {

REGISTER_COMPONENT(ResultSounds);

void ResultSounds::Describe(engine::Fields& fields) {
    AudioManagerBehaviour::Describe(fields);
    fields("winClips", winClipName)("winClipCount", winClipCount);
    fields("looseClip", looseClip)("allHeldClip", allHeldClip);
}

void ResultSounds::OnStart() {
    AudioManagerBehaviour::OnStart();
    if (!winClipName.empty()) winClips = Numbered(winClipName, 1, winClipCount);
    Preload(winClips);
    if (!allHeldClip.empty()) Preload({allHeldClip});
}

void ResultSounds::StopAllInternal() {
    AudioManagerBehaviour::StopAllInternal();
    engine::TheSounds().Stop(allHeldVoice);
}

void ResultSounds::PlayWinSoundFromResult(HandResultType result) {
    const ResultSounds* sounds = Instance<ResultSounds>();
    if (!sounds) return;
    const int index =
        sounds->GetClipIndex(result, GameStateManagerBehaviour::GetActivePaytable()->GetGameType());
    if (index >= 0 && index < std::ssize(sounds->winClips)) PlayUnlessJustPlayed(sounds->winClips[index]);
}

void ResultSounds::PlayLooseSound() {
    if (const ResultSounds* sounds = Instance<ResultSounds>()) PlayUnlessJustPlayed(sounds->looseClip);
}

void ResultSounds::PlayWinOrLoss(HandResultType result) {
    if (result == HandResultType::Nothing)
        PlayLooseSound();
    else
        PlayWinSoundFromResult(result);
}

void ResultSounds::PlayEvalWinSound(HandResultType result) {
    if (result == HandResultType::Nothing) return PlayEvalNoWinSound();
    PlayWinSoundFromResult(result);
}

void ResultSounds::PlayResultOf(const Hand& hand, HandResultType result) {
    if (!PlayIfAllHeld(hand, result)) PlayWinOrLoss(result);
}

void ResultSounds::PlayUnlessJustPlayed(const std::string& clip) {
    constexpr double shortestGap = 0.07;  // seconds
    ResultSounds* sounds = Instance<ResultSounds>();
    if (!sounds) return;
    const double now = engine::TheWorld().Now();
    const auto [last, isFirst] = sounds->lastPlayed.try_emplace(clip, Playing{now});
    if (!isFirst && now - last->second.since < shortestGap) return;
    last->second = {now, sounds->PlayClip(clip)};
}

bool ResultSounds::PlayIfAllHeld(const Hand& hand, HandResultType result) {
    ResultSounds* sounds = Instance<ResultSounds>();
    const bool isFinalWin =
        result != HandResultType::Nothing && GameStateManagerBehaviour::GetState() != GameStateType::Dealing;
    if (!sounds || sounds->allHeldClip.empty() || !isFinalWin || hand.HandIndex != 0 ||
        !hand.AreAllCardsHeld())
        return false;
    PlayAllHeld();
    return true;
}

void ResultSounds::PlayAllHeld() {
    if (ResultSounds* sounds = Instance<ResultSounds>())
        sounds->PlayOn(sounds->allHeldVoice, sounds->allHeldClip);
}

bool ResultSounds::IsResultPlaying() {
    const ResultSounds* sounds = Instance<ResultSounds>();
    return sounds && std::ranges::any_of(sounds->lastPlayed, [](const auto& clip) {
               return engine::TheSounds().IsPlaying(clip.second.voice);
           });
}

bool ResultSounds::IsAllHeldPlaying() {
    const ResultSounds* sounds = Instance<ResultSounds>();
    return sounds && engine::TheSounds().IsPlaying(sounds->allHeldVoice);
}

int ResultSounds::GetClipIndex(HandResultType result, GameType type) const { return WinClipOf(result, type); }

void ResultSounds::PlayForHand(int iHandIndex, HandResultType result) {
    DealingSystem& dealer = *DealingSystem::instance;
    if (iHandIndex == 0 && PlayIfAllHeld(dealer.GetHand(0), result)) return;
    if (iHandIndex >= dealer.GetHandsBet() - 1) return;
    if (dealer.bCountUpWinSounds)
        PlayWinSoundFromResult(result);
    else
        PlayLooseSound();
}

void ResultSounds::PlayWinOrLossForHand(int iHandIndex, HandResultType result) {
    if (result != HandResultType::Nothing)
        PlayForHand(iHandIndex, result);
    else if (iHandIndex < DealingSystem::instance->GetHandsBet() - 1)
        PlayLooseSound();
}

}  // namespace casino::poker
