#include "poker/features/sixcards/SixCardTable.h"

#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/sound/WinClips.h"

namespace casino::poker {

REGISTER_COMPONENT(SixCardBettingSystem);
REGISTER_COMPONENT(SixCardSounds);

BetLadder SixCardBettingSystem::Ladder() const {
    BetLadder ladder = RisingBettingSystem::Ladder();
    ladder.betMaxCountsAsPress = true;
    ladder.fullBetPlaysMaxSound = true;
    return ladder;
}

void SixCardSounds::Describe(engine::Fields& fields) {
    ResultSounds::Describe(fields);
    fields("otherResultsClip", otherResultsClip);
}

int SixCardSounds::GetClipIndex(HandResultType result, GameType) const {
    using enum HandResultType;
    static const std::vector<std::vector<HandResultType>> byClip{
        {RoyalFlush},
        {StraightFlush},
        {FourW, FourOfAKind_AceKicker},
        {FiveK, FourOfAKind_234Kicker, FiveDeuces},
        {FourOfAKind_Aces},
        {FourOfAKind_234},
        {FourTwoPlusAce, FourOfAKind_5ThruK},
        {FourOfAKind},
        {FullHouse},
        {Flush},
        {Straight},
        {FiveOfAKind_Aces, ThreeOfAKind},
        {TwoPair},
        {JacksOrBetter},
        {SixCards_RoyalFlush, SixCards_RoyalFlush_NoWild},
        {SixCards_StraightFlush, SixCards_FourW_wPair},
        {SixCards_FourOfAKind_wPair, SixCards_SixOfAKind},
        {SixCards_RoyalFlush_Wild, SixCards_TwoThreeOfAKinds},
        {SixCards_Flush},
        {SixCards_Straight},
        {SixCards_ThreePairs}};
    const int clip = IndexIn(byClip, result);
    return clip >= 0 ? clip : otherResultsClip;
}

bool SixCardDealingSystem::IsHearingWin() const {
    const bool isLastHandDone = NextHand == GetHandsBet() - 1 && NextCard == Step::evaluation;
    return IsDrawing() && !IsInstant() && !isLastHandDone && ResultSounds::IsResultPlaying();
}

void SixCardDealingSystem::SetStateCollectWinnings() {
    if (Hands.back()->GetResult() != HandResultType::Nothing)
        GameStateController::instance->LockWhile(*this, LingerOnLastWin());
    DealingSystem::SetStateCollectWinnings();
}

engine::Routine SixCardDealingSystem::LingerOnLastWin() { co_await engine::Seconds(0.3f); }

}  // namespace casino::poker
