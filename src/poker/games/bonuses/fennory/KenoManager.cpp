#include "poker/games/bonuses/fennory/KenoManager.h"

#include <numeric>

#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(KenoManager);

namespace {

bool IsDealAwaited() { return GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDeal; }

std::vector<int> ShuffledNumbers() {
    std::vector<int> numbers(KenoConfig::numBalls);
    std::iota(numbers.begin(), numbers.end(), 1);
    engine::TheRandom().Shuffle(std::span(numbers));
    return numbers;
}

float GetBallDelay() {
    const int speed = GameStateManagerBehaviour::GetGameSpeed();
    return speed == 2 ? 0.05f : speed == 1 ? 0.1f : 0.3f;
}

}  // namespace

void KenoManager::Describe(engine::Fields& fields) {
    fields("payTable", payTable)("hitClip", hitClip)("missClip", missClip)("winClip", winClip);
}

void KenoManager::OnWake() {
    instance = this;
    config = KenoConfig(engine::TheContent().Read(payTable).value_or(""));
}

void KenoManager::OnEnable() {
    ListenTo<Message::HideWinnings>(&KenoManager::ClearBoard);
    ListenTo<Message::OnPaytableSet>(&KenoManager::Erase);
    ListenTo<Message::RollUpWinnings>(&KenoManager::ShowWin);
    ListenTo<Message::ShowWinnings>(&KenoManager::ShowWin);
    Listen(On<PublicMessage::GameStateBegins>(), [](auto&&) { OnChanged.Raise(); });
    Listen(BettingSystem::onBetChanged, &KenoManager::OnBetChanged);
}

int KenoManager::KenoBet() { return BettingSystem::instance->GetBet().fixedBonus; }

bool KenoManager::MayBetOnKeno() {
    const BettingSystem& bets = *BettingSystem::instance;
    return IsDealAwaited() && !bets.Ladder().fixedBonuses.empty() &&
           bets.GetCurrentBet(bets.GetNumberOfHandsAvailable() - 1) == bets.MaximumBetPerHand;
}

void KenoManager::OnBetChanged() { SetBoardOpen(isBoardOpen && MayBetOnKeno()); }

void KenoManager::SetBoardOpen(bool isOpen) {
    isBoardOpen = isOpen;
    OnChanged.Raise();
}

bool KenoManager::SelectBall(int number) {
    if (!IsDealAwaited()) return false;
    if (std::erase(marks, number) == 0) {
        if (Marked() == KenoConfig::maximumSpots) return false;
        marks.push_back(number);
        quickPick = Marked();
    }
    OnMarksChanged();
    return true;
}

void KenoManager::QuickPick() {
    if (!IsDealAwaited()) return;
    quickPick = std::max(marks.empty() ? quickPick : Marked(), KenoConfig::minimumSpots);
    marks = ShuffledNumbers();
    marks.resize(quickPick);
    OnMarksChanged();
}

void KenoManager::OnMarksChanged() {
    areMarksPlayed = false;
    OnChanged.Raise();
}

void KenoManager::Erase() {
    marks.clear();
    ClearBoard();
}

void KenoManager::ClearBoard() {
    balls.clear();
    win = {};
    OnMarksChanged();
}

int KenoManager::Hits() const { return static_cast<int>(std::ranges::count(balls, true, &Ball::isHit)); }

const PayTableEntry* KenoManager::Reached() const {
    return areMarksPlayed ? config.Find(KenoBet(), Marked(), Hits()) : nullptr;
}

void KenoManager::FillBag() {
    bag = forcedBalls.Take().value_or(std::vector<int>());
    for (const int number : ShuffledNumbers())
        if (std::ranges::count(bag, number) == 0) bag.push_back(number);
}

engine::Routine KenoManager::DrawPart() {
    if (balls.empty()) FillBag();
    areMarksPlayed = true;
    for (int count = 0; count < KenoConfig::ballsInPart; ++count) {
        co_await engine::Seconds(GetBallDelay());
        const int number = bag.at(balls.size());
        balls.push_back({number, std::ranges::count(marks, number) > 0});
        AudioManagerBehaviour::instance->PlayClip(balls.back().isHit ? hitClip : missClip);
        OnChanged.Raise();
    }
}

void KenoManager::Pay() {
    const PayTableEntry* line = Reached();
    if (!line) return;
    DealingSystem::instance->PayAgain(line->multiply);
    GameStateManagerBehaviour::Ledger().AddFeatureWin(line->pays);
    AudioManagerBehaviour::instance->PlayClip(winClip);
}

void KenoManager::ShowWin() {
    win.keno = GameStateManagerBehaviour::GetGameSpecificWinnings();
    win.poker = DealingSystem::instance->GetGameWinnings() - win.keno;
    OnChanged.Raise();
}

}  // namespace casino::poker
