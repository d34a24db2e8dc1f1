#include "poker/games/multipliers/udrassin/UdrassinRound.h"

#include <cmath>

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/core/World.h"
#include "engine/draw/Pictures.h"
#include "foundation/Instance.h"
#include "poker/games/multipliers/udrassin/UdrassinGameStateController.h"

namespace casino::poker {

REGISTER_COMPONENT(UdrassinBettingSystem);
REGISTER_COMPONENT(UdrassinDealingSystem);
REGISTER_COMPONENT(UdrassinHandInterface);
REGISTER_COMPONENT(UdrassinHandGuides);
REGISTER_COMPONENT(UdrassinSeePaysTable);
REGISTER_COMPONENT(UdrassinReturnText);

// The bet.

BetLadder UdrassinBettingSystem::Ladder() const {
    BetLadder ladder = BasicBetHandBettingSystem::Ladder();
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    ladder.initial = BetLadder::Start::FirstHand;
    ladder.selectHandsRestarts = true;
    return ladder;
}

Bet UdrassinBettingSystem::NextBet(BetButton button, const Bet& from) const {
    const BetLadder ladder = Ladder();
    const Bet next = ladder.Step(button, from);
    return ladder.HasBonus(next) ? ladder.BetMax() : next;
}

void UdrassinBettingSystem::PlaySoundForBet(BetButton button) {
    AudioManagerBehaviour::instance->PlayClip(IsMaxBet() ? "udrassin-fire"
                                              : button == BetButton::SelectHands
                                                  ? fmt::format("udrassin-hand-{}", GetHandsBet())
                                                  : fmt::format("udrassin-bet-{}", GetBetPerHand()));
}

// The dealer.

void UdrassinDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    ResultSounds::PlayWinOrLossForHand(iHandIndex, Result);
}

void UdrassinDealingSystem::OnDealEnded(bool isTopAward) {
    if (isTopAward && Instance<UdrassinGameStateController>()->IsRollDue())
        Start(RollForTopAward());
    else
        DealingSystem::OnDealEnded(isTopAward);
}

engine::Routine UdrassinDealingSystem::RollForTopAward() {
    co_await Instance<UdrassinGameStateController>()->RollDice();
    HandIsUnbeatable();
}

// The flames.

void UdrassinHandInterface::OnEnable() {
    StandardNoSplitHandInterfaceBehaviour::OnEnable();
    Listen(On<PublicMessage::UdrassinSetMultiplier>(), [this](int multiplier) {
        flames = multiplier > 1 ? engine::ThePictures().Get("udrassin/hand-flames") : engine::PictureRef();
    });
}

void UdrassinHandInterface::OnDraw(engine::Painter& painter, engine::Vec2 size) {
    if (!flames) return;
    constexpr double flickersPerSecond = 5;
    const bool isMirrored = std::fmod(engine::TheWorld().Now() * flickersPerSecond + GetHandIndex(), 2) < 1;
    const float reach = size.x / 22;
    painter.DrawPicture(flames, {-reach, -reach, size.x + 2 * reach, size.y + reach},
                        {.mirrorX = isMirrored});
}

void UdrassinHandGuides::OnEnable() {
    SideCatController::OnEnable();
    Listen(On<PublicMessage::UdrassinSetMultiplier>(), [this](int multiplier) {
        SetMultiplier(multiplier);
        spreading.Stop();
        spreading = Start(SpreadFlames(multiplier > 1));
    });
}

engine::Routine UdrassinHandGuides::SpreadFlames(bool areLit) {
    for (size_t index = 0; index < HandGuides.size(); ++index) {
        HandGuides[index]->Object().Need("Flames").SetActive(areLit);
        if (areLit) co_await engine::Seconds(0.1);
    }
}

// The pays.

int UdrassinSeePaysTable::OpeningBet() const { return BettingSystem::instance->GetBetPerHand(); }

std::vector<SeePaysTable::PayColumn> UdrassinSeePaysTable::Columns() const {
    std::vector<PayColumn> columns = ScrollingSeePaysTable::Columns();
    columns.back().stake = BettingSystem::instance->MaximumBetPerHand;
    return columns;
}

}  // namespace casino::poker
