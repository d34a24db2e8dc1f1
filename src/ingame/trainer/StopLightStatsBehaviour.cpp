#include "ingame/trainer/StopLightStatsBehaviour.h"

#include "engine/Engine.h"
#include "engine/store/Preferences.h"
#include "foundation/catalogue/GameMenu.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/trainer/StoplightBinding.h"

namespace casino::poker {

REGISTER_COMPONENT(StopLightStatsBehaviour);

namespace {

std::string StatsKey(std::string_view count) {
    return fmt::format("{}{}", GameMenu::instance ? engine::EnumName(GameMenu::instance->gameType) : "",
                       count);
}
int Stored(std::string_view count) { return engine::ThePreferences().GetInt(StatsKey(count)); }
void Store(std::string_view count, int value) { engine::ThePreferences().SetInt(StatsKey(count), value); }

constexpr std::string_view handsPlayed = "HandsPlayed", handsCorrect = "HandsCorrect";

using Marks = std::array<bool, cardsInHand>;

Marks CalculateHold(int pattern) {
    Marks marks{};
    for (int slot = 0; slot < cardsInHand; ++slot) marks[slot] = pattern >> (cardsInHand - 1 - slot) & 1;
    return marks;
}

}  // namespace

void StopLightStatsBehaviour::OnEnable() {
    // The last game may have been left in the middle of a hand.
    ResetAttempts();
    ListenTo<Message::ResetStopLightAttempts>(&StopLightStatsBehaviour::ResetAttempts);
    ListenTo<Message::RequestStopLightStats>(&StopLightStatsBehaviour::StatsRequested);
}

std::optional<Verdict> StopLightStatsBehaviour::VerifyScenario(const StopLightScenario& scenario) {
    const Paytable& paytable = *GameStateManagerBehaviour::GetActivePaytable();
    const auto [a, b, c, d, e] = scenario.Cards;
    const bool isBonus = paytable.TableFor(0) == PaytableType::Bonus;
    const auto lights =
        StoplightBinding::CheckHand(isBonus ? paytable.bonusFamily : paytable.family, a, b, c, d, e);

    Verdict verdict{.best = scenario};
    for (int pattern = 0; pattern < holdCount; ++pattern) {
        if (CalculateHold(pattern) == scenario.CardsHeld) verdict.light = lights[pattern];
        if (lights[pattern] == greenLight) verdict.best.CardsHeld = CalculateHold(pattern);
    }
    if (verdict.light == 0) return std::nullopt;
    if (verdict.light == greenLight) verdict.best = scenario;

    if (std::exchange(bFirstAttempt, false)) {
        Store(handsPlayed, Stored(handsPlayed) + 1);
        if (verdict.light == greenLight) Store(handsCorrect, Stored(handsCorrect) + 1);
        StatsRequested();
    }
    return verdict;
}

void StopLightStatsBehaviour::Reset() {
    Store(handsPlayed, 0);
    Store(handsCorrect, 0);
    StatsRequested();
}

void StopLightStatsBehaviour::StatsRequested() {
    const int played = Stored(handsPlayed), correct = Stored(handsCorrect);
    Send<Message::DisplayStopLightHandsPlayed>(played);
    Send<Message::DisplayStopLightHandsCorrect>(correct);
    Send<Message::DisplayStopLightCorrectPercentage>(
        played < 1 ? 0 : static_cast<int>(int64_t{correct} * 100 / played));
}

}  // namespace casino::poker
