#include "poker/games/multipliers/udrassin/UdrassinGameStateController.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/WeightedValuePicker.h"
#include "poker/features/multipliers/ClearLastGame.h"
#include "poker/games/multipliers/udrassin/UdrassinRound.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(UdrassinGameStateController);

namespace {

constexpr float rollSeconds = 2.5f, secondDieDelay = 0.15f, moveSeconds = 0.5f, flightSeconds = 0.5f;
constexpr int lowestCheeredSum = 10;

}  // namespace

void UdrassinGameStateController::Describe(engine::Fields& fields) {
    fields("dice", dice)("multiplier", multiplier)("multiplierSpawn", multiplierSpawn);
    fields("lastGamePlayed", lastGamePlayed)("thisGame", thisGame)("logo", logo);
    fields("forcedRoll", forcedRoll)("forcedDice", forcedDice);
}

void UdrassinGameStateController::OnEnable() {
    GameStateController::OnEnable();
    ListenTo<Message::OnPaytableSet>(&UdrassinGameStateController::ClearRoll);
    Listen(CreditsInPlay::OnClearLastRound, &UdrassinGameStateController::ClearRoll);
    ListenTo<PublicMessage::AnyBetButtonPressed>(&UdrassinGameStateController::ClearRoll);
}

void UdrassinGameStateController::OnDisable() {
    GameStateController::OnDisable();
    engine::TheSounds().Stop(music);
}

bool UdrassinGameStateController::InterceptGameState(GameStateType NextState) {
    if (NextState == GameStateType::Dealing) {
        ClearRoll();
        SelectDiceRollType();
        if (rollType != DiceRollType::RollOnDeal) return false;
        ClearLastGame();
        LockWhile(*this, RollDice());
    } else if (NextState == GameStateType::Drawing && IsRollDue()) {
        Send<Message::HideAllUnheldCards>();
        LockWhile(*this, RollDice());
    } else if (NextState == GameStateType::CollectWinnings) {
        engine::TheSounds().Stop(music);
    } else if (NextState == GameStateType::WaitingForDeal && multiplier->Multiplier() > 1) {
        ShowLastGame();
    }
    return false;
}

void UdrassinGameStateController::SelectDiceRollType() {
    if (!BettingSystem::instance->IsBonusBetActive()) return;
    const std::optional<int> forced = forcedRoll->Take();
    rollType = static_cast<DiceRollType>(forced ? *forced : DrawByWeight(rollWeights));
    if (!IsRollDue()) return;
    for (size_t die = 0; die < rolled.size(); ++die)
        rolled[die] = forced ? forcedDice.at(die)->Take().value_or(1) : engine::TheRandom().Range(1, 7);
}

engine::Routine UdrassinGameStateController::RollDice() {
    const int sum = rolled[0] + rolled[1];
    rollType = DiceRollType::None;
    DealingSystem::instance->SetHandMultiplier(sum);
    Send<Message::HideAllHandIndicators>();

    engine::TheSounds().Play("udrassin-roll");
    dice.at(0)->StartRoll(rolled[0], rollSeconds);
    co_await engine::Seconds(secondDieDelay);
    co_await dice.at(1)->StartRoll(rolled[1], rollSeconds);
    co_await engine::Seconds(0.4);
    dice[0]->StartMoveToCenter(moveSeconds);
    co_await dice[1]->StartMoveToCenter(moveSeconds);

    engine::TheSounds().Play("udrassin-award");
    Send<PublicMessage::UdrassinSetMultiplier>(sum);
    auto& large = multiplierSpawn->Need<MultiplierBadge>();
    large.Show(sum);
    large.SpringUp();
    co_await engine::Seconds(0.8);
    large.Show(1);
    logo->SetActive(false);
    thisGame->SetActive(true);
    multiplier->Show(sum);
    co_await multiplier->FlyFrom(*multiplierSpawn, flightSeconds);

    if (sum < lowestCheeredSum) co_return;
    engine::TheSounds().Play("udrassin-call");
    music = engine::TheSounds().Play("udrassin-music");
}

void UdrassinGameStateController::ShowLastGame() {
    thisGame->SetActive(false);
    lastGamePlayed->SetActive(true);
    DealingSystem::instance->SetHandMultiplier(1);
    Send<PublicMessage::UdrassinSetMultiplier>(1);
}

void UdrassinGameStateController::ClearRoll() {
    if (multiplier->Multiplier() == 1) return;
    multiplier->Show(1);
    lastGamePlayed->SetActive(false);
    logo->SetActive(true);
    for (const auto& die : dice) die->Object().SetActive(false);
}

}  // namespace casino::poker
