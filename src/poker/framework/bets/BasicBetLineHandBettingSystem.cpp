#include "poker/framework/bets/BasicBetLineHandBettingSystem.h"

#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/sound/LineAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(BasicBetLineHandBettingSystem);

void BasicBetLineHandBettingSystem::Describe(engine::Fields& fields) {
    BasicBetHandBettingSystem::Describe(fields);
    fields("lines", MaximumLinesPerHand);
}

BetLadder BasicBetLineHandBettingSystem::Ladder() const {
    BetLadder ladder = BasicBetHandBettingSystem::Ladder();
    ladder.lines = MaximumLinesPerHand;
    ladder.bonus = 0;  // a game that has one puts it back
    ladder.initial = BetLadder::Start::FirstHand;
    ladder.betMaxCountsAsPress = true;
    return ladder;
}

void BasicBetLineHandBettingSystem::PlaySoundForBet(BetButton button) {
    if (button == BetButton::SelectLines)
        LineAudioManager::PlaySelectLineSound(GetLinesBet());
    else if (button == BetButton::BetOne)
        LineAudioManager::PlayBetPerLineSound(GetCurrentBetWithoutBonus(0));
    else
        BasicBetHandBettingSystem::PlaySoundForBet(button);
}

void BasicBetLineHandBettingSystem::PassBetOn(int index, const HandBet& stake) {
    for (int line = 0; line < MaximumLinesPerHand; ++line)
        DealingSystem::instance->SetHandBet(index, line, line < GetLinesBet() ? stake.coins : 0);
}

void BasicBetLineHandBettingSystem::OnBetSet() {
    if (std::exchange(announcedGrids, GetHandsBet()) != GetHandsBet())
        Send<PublicMessage::SpinSelectGame>(announcedGrids);
}

}  // namespace casino::poker
