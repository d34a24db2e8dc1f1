#include "poker/framework/sound/LineAudioManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(LineAudioManager);

namespace {

// Which entry of the clips a result sounds; -1 for none.
int CategoryClipOf(HandResultType result, bool isDeuces) {
    using enum HandResultType;
    constexpr HandResultType withDeuces[] = {RoyalFlush_NoWild, FourW,       RoyalFlush_Wild, FiveK,
                                             StraightFlush,     FourOfAKind, FullHouse,       Flush,
                                             Straight,          ThreeOfAKind};
    constexpr std::pair<HandResultType, int> withoutDeuces[] = {{RoyalFlush, 0},
                                                                {StraightFlush, 1},
                                                                {FourOfAKind_AceKicker, 2},
                                                                {FourW, 2},
                                                                {FourOfAKind_234Kicker, 3},
                                                                {FourOfAKind_Aces, 4},
                                                                {FourOfAKind_234, 5},
                                                                {FourOfAKind_5ThruK, 6},
                                                                {FourTwoPlusAce, 6},
                                                                {FourOfAKind, 7},
                                                                {FullHouse, 8},
                                                                {Flush, 9},
                                                                {Straight, 10},
                                                                {ThreeOfAKind, 11},
                                                                {FiveOfAKind_Aces, 11},
                                                                {TwoPair, 12},
                                                                {JacksOrBetter, 13}};
    if (isDeuces) {
        const auto found = std::ranges::find(withDeuces, result);
        return found == std::end(withDeuces) ? -1 : static_cast<int>(found - withDeuces);
    }
    const auto found = std::ranges::find(withoutDeuces, result, &std::pair<HandResultType, int>::first);
    return found == std::end(withoutDeuces) ? -1 : found->second;
}

}  // namespace

void LineAudioManager::Describe(engine::Fields& fields) {
    AudioManagerBehaviour::Describe(fields);
    fields("lines", SelectLineSound)("betsPerLine", BetPerLineSound)("categories", CategorySound);
    fields("dealSpin", DealSpinReelSound)("drawSpin", DrawSpinReelSound)("reelStop", ReelStopSound);
}

void LineAudioManager::OnDisable() {
    AudioManagerBehaviour::OnDisable();
    engine::TheSounds().Stop(loopVoice);
}

void LineAudioManager::PlaySelectLineSound(int iLine) {
    if (auto* sounds = Instance<LineAudioManager>()) sounds->PlayEntry(sounds->SelectLineSound, iLine - 1);
}

void LineAudioManager::PlayBetPerLineSound(int iBet) {
    if (auto* sounds = Instance<LineAudioManager>()) sounds->PlayEntry(sounds->BetPerLineSound, iBet - 1);
}

void LineAudioManager::PlayReelStopSound() {
    if (auto* sounds = Instance<LineAudioManager>()) sounds->PlayClip(sounds->ReelStopSound);
}

void LineAudioManager::Loop(std::string LineAudioManager::*clip) {
    auto* sounds = Instance<LineAudioManager>();
    if (sounds && !(sounds->*clip).empty())
        sounds->loopVoice =
            engine::TheSounds().Play(sounds->*clip, {.loop = true, .replaces = sounds->loopVoice});
}

void LineAudioManager::StopLoopingSound() {
    if (auto* sounds = Instance<LineAudioManager>()) engine::TheSounds().Stop(sounds->loopVoice);
}

void LineAudioManager::PlayWinSoundFromResult(HandResultType result) {
    auto* sounds = Instance<LineAudioManager>();
    if (!sounds) return;
    const bool isDeuces = GameStateManagerBehaviour::GetActivePaytable()->GetGameType() == GameType::Deuces;
    sounds->PlayEntry(sounds->CategorySound, CategoryClipOf(result, isDeuces));
}

}  // namespace casino::poker
