#include "poker/games/multipliers/garrowind/GarrowindMultiplierManager.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/garrowind/GarrowindAudioManagerBehaviour.h"
#include "poker/games/multipliers/garrowind/MultiplierTable.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(GarrowindMultiplierManager);

namespace {

constexpr int firstHighMultiplier = 6;
constexpr int countedMultipliers[]{2, 3, 4, 5, 6, 7, 10};
constexpr double countStepSeconds = 0.25;

}  // namespace

void GarrowindMultiplierManager::Describe(engine::Fields& fields) {
    fields("medal", medal)("allHands", allHands)("handBadges", handBadges)("aceLamps", aceLamps);
}

void GarrowindMultiplierManager::OnEnable() {
    using Manager = GarrowindMultiplierManager;
    ListenTo<PublicMessage::AltDealEvaluationReceived>(&Manager::DealEvaluationsReceived);
    ListenTo<Message::NewTotalBet>(&Manager::HideMultiplier);
    ListenTo<PublicMessage::DealEvaluationsBegin>(&Manager::HideMultiplier);
    Listen(CreditsInPlay::OnClearLastRound, &Manager::HideMultiplier);
}

int GarrowindMultiplierManager::CalculateMultiplier(int iNumAces, int iHighAce, GameFamily Family) {
    const garrowind::MultiplierTable* table = garrowind::MultiplierTable::Of(Family);
    if (table) return table->GetCell(iNumAces, iHighAce).GetValue();
    engine::log::Error("Family Not Found!");
    return -1;
}

void GarrowindMultiplierManager::DealEvaluationsReceived() {
    const Hand& hand = DealingSystem::instance->GetHand(0);
    int multiplier = 1;
    if (BettingSystem::instance->EveryHandHasBonus() && hand.CountAces() > 0)
        multiplier = CalculateMultiplier(hand.CountAces(), hand.GetHighestAce(),
                                         GameStateManagerBehaviour::GetActivePaytable()->family);
    DealingSystem::instance->SetHandMultiplier(multiplier);
    if (multiplier < 2) return;
    for (int suit = 0; suit < std::ssize(aceLamps); ++suit)
        aceLamps[suit]->SetActive(hand.GetHighestAcePos(suit) >= 0);
    AnimateMultiplier(multiplier);
}

void GarrowindMultiplierManager::AnimateMultiplier(int multiplier) {
    const int first = multiplier < firstHighMultiplier ? multiplier : countedMultipliers[0];
    Send<PublicMessage::HideMaxBetMultiplier>();
    GarrowindAudioManagerBehaviour::PlayMultiplierAppearSound(first - 1);
    allHands->SetActive(true);
    ShowMultiplier(first);
    if (first != multiplier) Start(RampMultiplier(multiplier));
}

engine::Routine GarrowindMultiplierManager::RampMultiplier(int highMult) {
    currentlyActive = true;
    GarrowindAudioManagerBehaviour::PlayMultiplierIncrease(0);
    for (int step = 1; countedMultipliers[step - 1] < highMult; ++step) {
        co_await engine::Seconds(countStepSeconds);
        GarrowindAudioManagerBehaviour::PlayMultiplierIncrease(step);
        ShowMultiplier(countedMultipliers[step]);
    }
    AnimFinished();
}

void GarrowindMultiplierManager::AnimFinished() {
    currentlyActive = false;
    Send<PublicMessage::ResumeStandardEvaluation>();
    Send<PublicMessage::ResumeProspectiveEvaluation>();
    if (!DealingSystem::instance->GetRoyalFlushesDealt()) Send<Message::EnableDrawButton>();
    GameStateController::instance->Continue();
}

void GarrowindMultiplierManager::ShowMultiplier(int multiplier) {
    medal->Show(multiplier);
    engine::Punch(medal->Object(), 0.22f, 0.22f);
    for (const auto& badge : handBadges) badge->Show(multiplier);
}

void GarrowindMultiplierManager::HideMultiplier() {
    medal->Show(1);
    allHands->SetActive(false);
    for (const auto& lamp : aceLamps) lamp->SetActive(false);
    Send<PublicMessage::ShowMaxBetMultiplier>();
}

}  // namespace casino::poker
