#include "poker/games/bonuses/fennory/KenoViews.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/kit/ButtonGroup.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(KenoSpots);
REGISTER_COMPONENT(KenoPayTable);
REGISTER_COMPONENT(KenoBetButtons);
REGISTER_COMPONENT(KenoPanelInterface);
REGISTER_COMPONENT(KenoScreenInterface);
REGISTER_COMPONENT(KenoBoardBig);

void KenoView::OnEnable() {
    Listen(KenoManager::OnChanged, [this] { Show(*KenoManager::instance); });
    if (GameStateManagerBehaviour::GetActivePaytable()) Show(*KenoManager::instance);
}

void KenoSpots::Describe(engine::Fields& fields) {
    fields("spots", spots)("pictures", pictures)("ink", ink)("markedInk", markedInk);
}

void KenoSpots::Show(const KenoManager& keno) {
    for (int number = 1; const auto& spot : spots) {
        const bool isMarked = std::ranges::count(keno.Marks(), number) > 0;
        const bool isDrawn = std::ranges::count(keno.Balls(), number++, &KenoManager::Ball::number) > 0;
        const char* state = isMarked && isDrawn ? "hit" : isMarked ? "marked" : isDrawn ? "drawn" : "plain";
        const std::string name = pictures + state;
        if (spot->Name() == name) continue;
        spot->SetName(name);
        spot->Need<engine::Label>().SetColor(isMarked ? markedInk : ink);
        if (isMarked) engine::Punch(spot->Object(), isDrawn ? 0.5f : 0.12f, 0.3f);
    }
}

void KenoPayTable::Describe(engine::Fields& fields) { fields("lines", lines)("noLines", noLines); }

void KenoPayTable::Show(const KenoManager& keno) {
    const auto entries = keno.Config().GetPayTable(KenoManager::KenoBet(), keno.Marked());
    noLines->SetActive(entries.empty());
    for (size_t index = 0; index < lines.size(); ++index) {
        engine::SceneObject& line = *lines[index];
        line.SetActive(index < entries.size());
        if (index >= entries.size()) continue;
        const PayTableEntry& entry = entries[index];
        line.Need("Hits").Need<engine::Label>().SetText(std::to_string(entry.hits));
        line.Need("Pay").Need<engine::Label>().SetText(CreditsText(entry.pays));
        line.Need("Times").Need<engine::Label>().SetText(fmt::format("{}x", entry.multiply));
        line.Need("Flash").SetActive(&entry == keno.Reached());
        line.Need("TimesLight").SetActive(keno.GetWin().poker > 0);
    }
}

void KenoBetButtons::Describe(engine::Fields& fields) {
    fields("bets", bets)("buttons", buttons)("offer", offer)("betZero", betZero)("placed", placed);
}

void KenoBetButtons::OnEnable() {
    KenoView::OnEnable();
    for (size_t index = 0; index < buttons.size(); ++index)
        Listen(buttons[index]->OnClick, [credits = bets.at(index)] {
            if (KenoManager::MayBetOnKeno() && BettingSystem::instance->TryBet(WithKeno(credits)))
                AudioManagerBehaviour::PlayButtonClick();
        });
    Listen(On<Message::SetCash>(), [this](int) {
        if (offer->IsSwitchedOn()) Show(*KenoManager::instance);
    });
}

Bet KenoBetButtons::WithKeno(int credits) {
    Bet bet = BettingSystem::instance->GetBet();
    bet.fixedBonus = credits;
    return bet;
}

void KenoBetButtons::Show(const KenoManager&) {
    const bool isOffered = KenoManager::MayBetOnKeno();
    const int kenoBet = KenoManager::KenoBet();
    offer->SetActive(isOffered);
    betZero->SetActive(!isOffered);
    placed->SetText(std::to_string(kenoBet));
    for (size_t index = 0; index < buttons.size(); ++index) {
        SetUsable(buttons[index], WithKeno(bets[index]).Total() <= GameStateManagerBehaviour::GetCash());
        buttons[index]->Object().Need("Chosen").SetActive(bets[index] == kenoBet);
    }
}

void KenoPanelInterface::Describe(engine::Fields& fields) {
    fields("smallBoard", smallBoard)("largeBoard", largeBoard)("pressToShow", pressToShow);
    fields("initialDisplay", initialDisplay)("balls", balls)("ballHit", ballHit)("ballDrawn", ballDrawn);
    fields("markCount", markCount)("hitCount", hitCount);
    fields("timesDisplay", timesDisplay)("timesReached", timesReached);
    fields("winDisplay", winDisplay)("winNames", winNames)("winAmounts", winAmounts);
}

void KenoPanelInterface::OnEnable() {
    KenoView::OnEnable();
    Listen(smallBoard->OnClick, [] { KenoManager::instance->SetBoardOpen(true); });
}

void KenoPanelInterface::Show(const KenoManager& keno) {
    const BettingSystem& bets = *BettingSystem::instance;
    largeBoard->SetActive(keno.IsBoardOpen());
    smallBoard->SetInteractable(KenoManager::MayBetOnKeno());
    pressToShow->SetActive(KenoManager::MayBetOnKeno());
    initialDisplay->SetActive(bets.GetCurrentBet(bets.GetNumberOfHandsAvailable() - 1) <
                              bets.MaximumBetPerHand);
    markCount->SetText(std::to_string(keno.Marked()));
    hitCount->SetText(std::to_string(keno.Hits()));
    ShowMultiplier(keno.Reached());
    ShowWin(keno.GetWin());

    for (size_t index = 0; index < balls.size(); ++index) {
        engine::Picture& ball = *balls[index];
        const bool isDrawn = index < keno.Balls().size();
        if (isDrawn == ball.Object().IsSwitchedOn()) continue;
        ball.Object().SetActive(isDrawn);
        if (!isDrawn) continue;
        const auto [number, isHit] = keno.Balls()[index];
        ball.SetName(isHit ? ballHit : ballDrawn);
        ball.Need<engine::Label>().SetText(std::to_string(number));
        ball.Need<engine::Label>().SetColor(isHit ? engine::Color{255, 240, 90} : engine::Color{10, 20, 16});
    }
}

void KenoPanelInterface::ShowMultiplier(const PayTableEntry* reached) const {
    timesDisplay->SetActive(reached != nullptr);
    const std::string text = reached ? fmt::format("{}x", reached->multiply) : "";
    if (text == timesReached->Text()) return;
    timesReached->SetText(text);
    if (reached) engine::Punch(timesReached->Object(), 0.5f, 0.4f);
}

void KenoPanelInterface::ShowWin(const KenoManager::Win& win) const {
    winDisplay->SetActive(win.poker > 0 || win.keno > 0);
    const bool isSplit = win.poker > 0 && win.keno > 0;
    const int64_t total = int64_t{win.poker} + win.keno;
    winNames->SetText(isSplit ? "Poker\n+ Keno\n= Total Win" : win.keno > 0 ? "Keno Win" : "Poker Win");
    winAmounts->SetText(
        isSplit ? fmt::format("{}\n{}\n{}", CreditsText(win.poker), CreditsText(win.keno), CreditsText(total))
                : CreditsText(total));
}

void KenoScreenInterface::Describe(engine::Fields& fields) {
    fields("prompt", prompt)("quickPick", quickPick)("erase", erase)("showPoker", showPoker);
}

void KenoScreenInterface::OnEnable() {
    KenoView::OnEnable();
    Listen(quickPick->OnClick, [] { KenoManager::instance->QuickPick(); });
    Listen(erase->OnClick, [] { KenoManager::instance->Erase(); });
    Listen(showPoker->OnClick, [] { KenoManager::instance->SetBoardOpen(false); });
}

void KenoScreenInterface::Show(const KenoManager& keno) {
    std::string text = keno.Marked() == KenoConfig::maximumSpots ? "CHANGE SPOTS" : "MARK 2 TO 10 SPOTS";
    if (keno.HasEnoughMarks()) text += KenoManager::KenoBet() > 0 ? " OR PRESS DEAL" : " AND BET";
    prompt->SetText(text);
    SetShown(erase, keno.HasEnoughMarks());
    // Only a keno bet needs marks. Without one, the player may go back at once.
    SetShown(showPoker, keno.HasEnoughMarks() || KenoManager::KenoBet() == 0);
}

void KenoBoardBig::Describe(engine::Fields& fields) {
    SwipeableObject::Describe(fields);
    fields("spots", spots);
}

void KenoBoardBig::Click(int i) {
    if (KenoManager::instance->SelectBall(i + 1)) AudioManagerBehaviour::PlayCardClick();
}

}  // namespace casino::poker
