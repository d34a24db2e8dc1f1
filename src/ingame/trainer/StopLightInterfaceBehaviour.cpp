#include "ingame/trainer/StopLightInterfaceBehaviour.h"

#include "engine/Engine.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Input.h"
#include "foundation/ports/Alerts.h"
#include "ingame/InGameUIManager.h"
#include "ingame/rounds/PokerRounds.h"
#include "ingame/trainer/BonusChangesHolds.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/kit/ButtonGroup.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/HoldSign.h"
#include "poker/framework/views/CardSpriteAtlasBinding.h"
#include "poker/trainer/StoplightBinding.h"
#include "webclient/APIInterface.h"

namespace casino::poker {

REGISTER_COMPONENT(StopLightInterfaceBehaviour);

namespace {

using Panel = StopLightInterfaceBehaviour;

constexpr engine::Color dimmedCard{128, 128, 128, 255};

bool StoplightAvailable(const Paytable* paytable) {
    return paytable && StoplightBinding::HasStoplightFile(paytable->family) &&
           (!paytable->useBonusFamily || StoplightBinding::HasStoplightFile(paytable->bonusFamily));
}

// If not, the player is asked to finish the hand.
bool IsBetweenHands() {
    if (InGameUIManager::instance->CanChangeGameMode()) return true;
    InGameUIManager::instance->ShowFinishHandPrompt();
    return false;
}

}  // namespace

void Panel::Describe(engine::Fields& fields) {
    fields("stoplightEnabledContent", stoplightEnabledContent);
    fields("stoplightDisabledContent", stoplightDisabledContent);
    fields("disabledStoplightPanel", disabledStoplightPanel)("disabledStoplightText", disabledStoplightText);
    fields("enableStoplightButton", enableStoplightButton);
    fields("enabledStoplightButtonText", enabledStoplightButtonText);
    fields("totalHands", totalHandsLabel)("playedCorrectly", playedCorrectlyLabel);
    fields("percentCorrect", percentCorrectLabel)("resetStatsButton", resetStatsButton)("stats", stats);
    fields("lamps", lamps)("miniCards", miniCards)("holdMarks", holdMarks)("advice", adviceText);
}

void Panel::OnEnable() {
    instance = this;
    ListenTo<PublicMessage::TrainingModeSet>(&Panel::ShowTrainingModePanel);
    ListenTo<Message::UpdateBetPreviews>(&Panel::CheckIfStoplightEnabled);
    ListenTo<Message::OnPaytableSet>(&Panel::CheckIfStoplightEnabled);
    Listen(APIInterface::onStoplightOverrideSaved, &Panel::CheckIfStoplightEnabled);
    Listen(enableStoplightButton->OnClick, &Panel::toggleStopLight);
    Listen(resetStatsButton->OnClick, &Panel::ResetStatsClicked);
    Listen(On<Message::DisplayStopLightHandsPlayed>(),
           [this](int hands) { totalHandsLabel->SetText(engine::Grouped(hands)); });
    Listen(On<Message::DisplayStopLightHandsCorrect>(),
           [this](int hands) { playedCorrectlyLabel->SetText(engine::Grouped(hands)); });
    Listen(On<Message::DisplayStopLightCorrectPercentage>(),
           [this](int percent) { percentCorrectLabel->SetText(fmt::format("{}%", percent)); });
}

bool Panel::IsAvailable() {
    return PokerRounds::Get().UseStoplight() && !BonusChangesHolds::IsDecisive() &&
           StoplightAvailable(GameStateManagerBehaviour::GetActivePaytable());
}

bool Panel::IsBetFull() {
    const BettingSystem& bets = *BettingSystem::instance;
    const int mostPerHand = bets.GetMaximumBetPerHand(false);
    if (DealingSystem::instance->LineBetting && bets.GetLinesBet() < bets.GetMaximumLinesPerHand())
        return false;
    return std::ranges::all_of(bets.GetBet().hands,
                               [mostPerHand](const HandBet& hand) { return hand.coins >= mostPerHand; });
}

bool Panel::IsOn() const { return stopLightEnabled && IsAvailable() && IsBetFull(); }

void Panel::Reset() { stopLightEnabled = true; }

void Panel::ShowTrainingModePanel() {
    CheckIfStoplightEnabled();
    Send<Message::RequestStopLightStats>();
}

void Panel::CheckIfStoplightEnabled() {
    if (!PlayMode::IsTraining()) return;
    const bool isAvailable = IsAvailable();
    stoplightEnabledContent->SetActive(isAvailable);
    stoplightDisabledContent->SetActive(!isAvailable);
    disabledStoplightText->SetText(fmt::format("Stoplight Feature is not available\non this {}.",
                                               !PokerRounds::Get().UseStoplight() ? "game"
                                               : BonusChangesHolds::IsDecisive()  ? "bet"
                                                                                  : "paytable"));
    SetShown(enableStoplightButton, isAvailable);
    enabledStoplightButtonText->SetText(stopLightEnabled ? "Disable Stoplight Feature"
                                                         : "Enable Stoplight Feature");
    const bool isBetTooLow = isAvailable && stopLightEnabled && !IsBetFull();
    disabledStoplightPanel->Object().SetActive(isBetTooLow);
    disabledStoplightPanel->SetText(fmt::format("Bet {} on every hand or line to use the lamps.",
                                                BettingSystem::instance->GetMaximumBetPerHand(false)));
    adviceText->Object().SetActive(!isBetTooLow);
    HideLights();
}

void Panel::toggleStopLight() {
    engine::TheInput().IgnoreSecondTap();
    if (!IsBetweenHands()) return;
    stopLightEnabled = !stopLightEnabled;
    CheckIfStoplightEnabled();
}

void Panel::ResetStatsClicked() {
    if (!IsBetweenHands()) return;
    Alerts::instance->Ask("Are you sure you want to reset your statistics?", {.pauseGame = true},
                          [kept = stats] {
                              if (kept) kept->Reset();
                          });
}

void Panel::HideLights() {
    for (const auto& lamp : lamps) lamp->SetActive(false);
    for (const auto& mark : holdMarks) mark->SetActive(false);
    const bool isOn = IsOn();
    for (const auto& card : miniCards) {
        card->SetName("cards/mini/Back");
        card->style.tint = isOn ? engine::white : dimmedCard;
    }
    const char* promise = BonusChangesHolds::IsLeftAside()
                              ? "The lamps judge by the pays, and ignore the bonus."
                              : "Hold your cards and draw: the lamps judge your hold.";
    adviceText->SetText(isOn ? promise : "The lamps are off.");
}

void Panel::ShowLight(const Verdict& verdict, bool isDrawRefused) {
    for (int index = 0; index < std::ssize(lamps); ++index)
        lamps[index]->SetActive(index == verdict.light - greenLight);
    constexpr std::array colors{"good", "accent", "bad"};
    constexpr std::array verdicts{"The best hold!", "The second best hold.", "There is a better hold."};
    constexpr std::array byPaysAlone{"The best, bonus aside.", "Second best, bonus aside.",
                                     "Not the best, bonus aside."};
    const int index = verdict.light - greenLight;
    const std::string words = (BonusChangesHolds::IsLeftAside() ? byPaysAlone : verdicts).at(index);
    // No mark shows that the best is to hold nothing.
    const bool isNoneBest = std::ranges::count(verdict.best.CardsHeld, true) == 0;
    const std::string choice = isNoneBest ? "\nHold none, or DRAW again." : "\nChange it, or DRAW again.";
    adviceText->SetText(
        fmt::format("<color={}>{}</color>{}", colors.at(index), words, isDrawRefused ? choice : ""));
    // Shown where the finger is, since the lamps may be far from it.
    if (isDrawRefused) HoldSign::instance->ShowVerdict(words.substr(0, words.size() - 1));
}

void Panel::ShowBestHolds(const StopLightScenario& best) {
    const bool areDeucesWild = BettingSystem::instance->doesUseWildcards();
    for (size_t slot = 0; slot < miniCards.size(); ++slot) {
        const bool isHeld = best.CardsHeld.at(slot);
        miniCards[slot]->SetName(CardFace(Card(best.Cards.at(slot)), CardType::Mini, areDeucesWild));
        miniCards[slot]->style.tint = isHeld ? engine::white : dimmedCard;
        holdMarks.at(slot)->SetActive(isHeld);
    }
}

}  // namespace casino::poker
