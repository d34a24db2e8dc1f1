#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_AudioManagerBehaviour);

void KM100_AudioManagerBehaviour::Describe(engine::Fields& fields) {
    AudioManagerBehaviour::Describe(fields);
    fields("winClips", winClips)("looseClip", looseClip)("betPerHandClips", BetPerHandClips);
    fields("handsOneClip", HandsOneClip)("handsOtherClip", HandsOtherClip);
}

void KM100_AudioManagerBehaviour::OnStart() {
    AudioManagerBehaviour::OnStart();
    Preload(winClips);
}

KM100_AudioManagerBehaviour* KM100_AudioManagerBehaviour::Sounds() {
    return dynamic_cast<KM100_AudioManagerBehaviour*>(instance.Get());
}

void KM100_AudioManagerBehaviour::PlayBetPerHand(int bet) {
    if (const auto* sounds = Sounds()) sounds->PlayEntry(sounds->BetPerHandClips, bet - 1);
}

void KM100_AudioManagerBehaviour::PlaySelectHands(int hands) {
    if (const auto* sounds = Sounds())
        sounds->PlayClip(hands == 1 ? sounds->HandsOneClip : sounds->HandsOtherClip);
}

void KM100_AudioManagerBehaviour::PlayLooseSound() {
    if (const auto* sounds = Sounds()) PlayUnlessJustPlayed(sounds->looseClip);
}

void KM100_AudioManagerBehaviour::PlayWinSoundFromResult(HandResultType result) {
    const auto* sounds = Sounds();
    if (!sounds) return;
    const int index =
        sounds->GetClipIndex(result, GameStateManagerBehaviour::GetActivePaytable()->GetGameType());
    if (index >= 0 && index < std::ssize(sounds->winClips)) PlayUnlessJustPlayed(sounds->winClips[index]);
}

void KM100_AudioManagerBehaviour::PlayUnlessJustPlayed(const std::string& clip) {
    constexpr double shortestGap = 0.07;  // seconds
    auto* sounds = Sounds();
    if (!sounds) return;
    const double now = engine::TheWorld().Now();
    const auto [last, isFirst] = sounds->lastPlayed.try_emplace(clip, now);
    if (!isFirst && now - last->second < shortestGap) return;
    last->second = now;
    sounds->PlayClip(clip);
}

int KM100_AudioManagerBehaviour::IndexIn(std::span<const HandResultType> results, HandResultType result) {
    const auto found = std::ranges::find(results, result);
    return found == results.end() ? -1 : static_cast<int>(found - results.begin());
}

int KM100_AudioManagerBehaviour::GetClipIndex(HandResultType result, GameType type) const {
    using enum HandResultType;
    static constexpr HandResultType standard[]{RoyalFlush,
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
    static constexpr HandResultType wild[]{RoyalFlush_NoWild, FourW,       RoyalFlush_Wild, FiveK,
                                           StraightFlush,     FourOfAKind, FullHouse,       Flush,
                                           Straight,          ThreeOfAKind};
    const bool isWild = type == GameType::Deuces || type == GameType::DeucesWildBonus;
    return isWild ? IndexIn(wild, result) : IndexIn(standard, result);
}

}  // namespace casino::poker
