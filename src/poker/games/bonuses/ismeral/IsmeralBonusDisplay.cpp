#include "poker/games/bonuses/ismeral/IsmeralBonusDisplay.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(IsmeralBonusDisplay);

namespace {

constexpr float screenSeconds = 0.6f, slideSeconds = 0.45f;

}  // namespace

void IsmeralBonusDisplay::Describe(engine::Fields& fields) {
    fields("lamp", lamp)("flames", flames)("startScreen", startScreen)("endScreen", endScreen);
    fields("night", night)("bonusBox", bonusBox)("trigger", trigger)("round", round);
    fields("retrigger", retrigger)("capReached", capReached)("blackBox", blackBox)("rack", rack);
    fields("freeGamesText", freeGamesText)("bonusWinText", bonusWinText)("awardText", awardText);
    fields("endTitle", endTitle)("endWin", endWin)("waiting", waiting);
}

void IsmeralBonusDisplay::OnEnable() {
    Listen(On<PublicMessage::DealEvaluationsBegin>(), [this](bool) {
        if (!BettingSystem::instance->IsBonusBetActive()) lamp->Play("Invite");
    });
}

void IsmeralBonusDisplay::OnDisable() {
    engine::TheSounds().Stop(music);
    engine::TheSounds().Stop(counting);
}

void IsmeralBonusDisplay::ShowTrigger() {
    trigger->SetActive(true);
    lamp->Play("Rub");
    engine::TheSounds().Play("ismeral-triggered");
}

engine::Routine IsmeralBonusDisplay::StartBonusRound(ismeral::FreeGames games,
                                                     std::function<void()> changeTable) {
    while (IsShowingTrigger()) co_await engine::NextFrame();
    co_await engine::Seconds(1);

    awardText->SetText(fmt::format("{} games at {}X", games.total, games.multipliers.front()));
    blackBox->SetActive(true);
    startScreen->Object().SetActive(true);
    startScreen->Play("Enter");
    music = engine::TheSounds().Play("ismeral-music", {.loop = true, .replaces = music});
    co_await engine::FadeTo(*blackBox, 1, screenSeconds);

    SetBonusDisplay(true);
    SetFreeGamesText(games);
    SetBonusWinText(0);
    shown.fill(1);
    rack->ShowCurrent(1);
    rack->ShowWaiting(shown);
    changeTable();
    co_await engine::Seconds(1.8);
    co_await engine::FadeTo(*blackBox, 0, screenSeconds);

    startScreen->Object().SetActive(false);
    blackBox->SetActive(false);
    engine::TheSounds().Play("ismeral-award");
    upgrading = Start(UpgradeMultipliers(games, false));
}

engine::Routine IsmeralBonusDisplay::EndBonusRound(int creditsWon, int totalBet,
                                                   std::function<void()> changeTable) {
    constexpr const char* titles[]{"FREE GAMES OVER", "FREE GAMES WIN", "GREAT WIN", "A WISH COME TRUE"};
    const int level = GetBonusLevelFor(creditsWon, totalBet);
    endTitle->SetText(titles[level]);
    endWin->SetText("");
    blackBox->SetActive(true);
    endScreen->Object().SetActive(true);
    endScreen->Play("Enter");
    co_await engine::FadeTo(*blackBox, 1, screenSeconds);

    if (level > 0) {
        endScreen->Play(fmt::format("Lvl{}", level));
        co_await RollUpCredits(creditsWon);
    }
    co_await engine::Seconds(1 + 0.5 * level);

    engine::TheSounds().Stop(music);
    SetBonusDisplay(false);
    changeTable();
    co_await engine::FadeTo(*blackBox, 0, screenSeconds);
    endScreen->Object().SetActive(false);
    blackBox->SetActive(false);
}

int IsmeralBonusDisplay::GetBonusLevelFor(int credits, int totalBet) {
    if (credits == 0) return 0;
    const int ratio = credits / std::max(totalBet / 2, 1);
    return ratio < 6 ? 1 : ratio <= 10 ? 2 : 3;
}

engine::Routine IsmeralBonusDisplay::RollUpCredits(int creditsWon) {
    counting = engine::TheSounds().Play("ismeral-coins", {.loop = true, .replaces = counting});
    const engine::Tween count =
        engine::CountTo(*this, 0, creditsWon, std::min(2.0f, 0.05f * static_cast<float>(creditsWon)),
                        [this](int credits) { endWin->SetText(CreditsText(credits)); });
    co_await count;
    engine::TheSounds().Stop(counting);
    engine::TheSounds().Play("ismeral-coins-end");
    engine::Punch(endWin->Object(), 0.2f, 0.4f);
}

void IsmeralBonusDisplay::ReTrigger(const ismeral::FreeGames& games) {
    engine::TheSounds().Play("ismeral-retrigger");
    upgrading.Stop();
    upgrading = Start(UpgradeMultipliers(games, true));
}

engine::Routine IsmeralBonusDisplay::UpgradeMultipliers(ismeral::FreeGames games, bool isRetrigger) {
    const Queue target = WaitingOf(games);
    retrigger->SetActive(isRetrigger);
    flames->Play(fmt::format("Fire{}", std::clamp(games.Left(), 3, 5)));
    co_await engine::Seconds(0.5);

    for (size_t place = 0; place < shown.size(); ++place)
        if (shown[place] == 1 || target[place] == 1) shown[place] = target[place];
    rack->ShowWaiting(shown);
    SetFreeGamesText(games);
    co_await engine::Seconds(1);

    retrigger->SetActive(false);
    for (int step = 0; shown != target; ++step) {
        for (size_t place = 0; place < shown.size(); ++place) {
            shown[place] = std::min(shown[place] + 1, target[place]);
            if (waiting.at(place)->Show(shown[place])) engine::Punch(waiting[place]->Object(), 0.25f, 0.3f);
        }
        engine::TheSounds().Play(fmt::format("ismeral-count-{}", std::min(step, 9)));
        co_await engine::Seconds(0.4);
    }
}

void IsmeralBonusDisplay::MoveMultipliersDown(int multiplier, const ismeral::FreeGames& games) {
    upgrading.Stop();
    retrigger->SetActive(false);
    flames->Play("Out");
    shown = WaitingOf(games);
    rack->Advance(multiplier, shown, slideSeconds);
    SetFreeGamesText(games);
    engine::TheSounds().Play("ismeral-fall");
}

IsmeralBonusDisplay::Queue IsmeralBonusDisplay::WaitingOf(const ismeral::FreeGames& games) {
    Queue left = games.multipliers;
    std::fill(left.begin() + games.Left(), left.end(), 1);
    return left;
}

void IsmeralBonusDisplay::SetBonusDisplay(bool isBonus) {
    night->SetActive(isBonus);
    round->SetActive(isBonus);
    bonusBox->SetActive(!isBonus);
    trigger->SetActive(false);
}

void IsmeralBonusDisplay::SetFreeGamesText(const ismeral::FreeGames& games) {
    freeGamesText->SetText(
        fmt::format("<i>{}</i> <size=17> of </size> <i>{}</i>", games.played, games.total));
    capReached->SetActive(games.IsCapped());
}

void IsmeralBonusDisplay::SetBonusWinText(int credits) {
    bonusWinText->SetText(credits > 0 ? CreditsText(credits) : "");
}

}  // namespace casino::poker
