#include "poker/features/resultsounds/ResultSounds.h"

#include <algorithm>
#include <span>

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "foundation/Instance.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

namespace {

using enum HandResultType;

// In the order of their clips.
constexpr HandResultType standardResults[]{RoyalFlush,
                                           StraightFlush,
                                           FourOfAKind_AceKicker,
                                           FourOfAKind_234Kicker,
                                           FourOfAKind_Aces,
                                           FourOfAKind_234,
                                           FourOfAKind_5ThruK,
                                           FourOfAKind,
                                           FullHouse,
                                           Flush,
                                           Straight,
                                           ThreeOfAKind,
                                           TwoPair,
                                           JacksOrBetter};
constexpr HandResultType deucesResults[]{RoyalFlush_NoWild, FourW,       RoyalFlush_Wild, FiveK,
                                         StraightFlush,     FourOfAKind, FullHouse,       Flush,
                                         Straight,          ThreeOfAKind};

}  // namespace

void ResultSounds::Describe(engine::Fields& fields) {
    AudioManagerBehaviour::Describe(fields);
    fields("winClips", winClipName)("looseClip", looseClip);
}

void ResultSounds::OnStart() {
    AudioManagerBehaviour::OnStart();
    if (!winClipName.empty()) winClips = Numbered(winClipName, 1, std::ssize(standardResults));
    Preload(winClips);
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

void ResultSounds::PlayUnlessJustPlayed(const std::string& clip) {
    constexpr double shortestGap = 0.07;  // seconds
    ResultSounds* sounds = Instance<ResultSounds>();
    if (!sounds) return;
    const double now = engine::TheWorld().Now();
    const auto [last, isFirst] = sounds->lastPlayed.try_emplace(clip, now);
    if (!isFirst && now - last->second < shortestGap) return;
    last->second = now;
    sounds->PlayClip(clip);
}

int ResultSounds::GetClipIndex(HandResultType result, GameType type) const {
    return type == GameType::Deuces ? IndexIn(deucesResults, result) : IndexIn(standardResults, result);
}

int ResultSounds::IndexIn(std::span<const HandResultType> results, HandResultType result) {
    const auto found = std::ranges::find(results, result);
    return found == results.end() ? -1 : static_cast<int>(found - results.begin());
}

void ResultSounds::PlayForHand(int iHandIndex, HandResultType result) {
    const DealingSystem& dealer = *DealingSystem::instance;
    if (iHandIndex >= dealer.GetHandsBet() - 1) return;
    if (dealer.bCountUpWinSounds)
        PlayWinSoundFromResult(result);
    else
        PlayLooseSound();
}

}  // namespace casino::poker
