#include <numeric>

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/guides/GameTypeSpecific.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/lorrant/LorrantBonusDisplay.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

// Lorrant's feature. At the full bet the displays follow the hold; with the draw, a ball rolls into each one
// whose result can still be made, and every hand that makes the result raises the award.
class LorrantBonusManager : public BusListener {
protected:
    void Describe(engine::Fields& fields) override { fields("displays", display)("ballSpawn", ballSpawn); }

    void OnEnable() override {
        using Self = LorrantBonusManager;
        ListenTo<Message::OnPaytableSet>(&Self::OnPaytableSet);
        ListenTo<PublicMessage::LorrantHandResult>(&Self::EvaluationReceived);
        ListenTo<PublicMessage::DealEvaluationReceived>(&Self::CheckBonusHeld);
        Listen(CreditsInPlay::OnClearLastRound, &Self::ClearAnimation);
        Listen(BettingSystem::onBetChanged, &Self::ClearAnimation);
        Listen(GameStateController::instance->OnChange, [this](GameStateType next) {
            if (next == GameStateType::Dealing) ClearAnimation();
            if (next == GameStateType::Drawing && BonusAvailable()) CheckBonus();
        });
    }

    void OnLateFrame() override {
        if (GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDraw) CheckBonusHeld();
    }

private:
    static bool BonusAvailable() {
        return BettingSystem::instance && BettingSystem::instance->EveryHandHasBonus();
    }

    static lorrant::Eligible Analyse() {
        const Hand& hand = DealingSystem::instance->GetHand(0);
        if (IsNaturalRoyal(hand.GetResult())) return {};
        unsigned hold = 0;
        for (int slot = 0; slot < cardsInHand; ++slot)
            if (const Card* card = hand.GetCard(slot); card && card->IsHeld()) hold |= 1u << slot;
        return lorrant::EligibleAfter(hand.GetCodes(), hold, hand.AreDeucesWild());
    }

    static engine::Routine WhileHitShows() { co_await engine::Seconds(1); }
    static engine::Routine WhileRolling(engine::Tween ball) { co_await ball; }

    void OnPaytableSet(const Paytable& paytable) {
        const auto data = lorrant::BonusDataFor(AreDeucesWild(paytable),
                                                static_cast<int>(DealingSystem::instance->Hands.size()));
        for (size_t index = 0; index < data.size(); ++index)
            display.at(index)->SetBonusData(data[index], lorrant::NameOf(data[index].handResult));
        ClearAnimation();
    }

    void ClearAnimation() {
        for (const auto& pocket : display) {
            pocket->ClearAnimation();
            pocket->DimDisplay(!BonusAvailable());
        }
    }

    void CheckBonusHeld() {
        if (!BonusAvailable()) return;
        const lorrant::Eligible eligible = Analyse();
        for (size_t index = 0; index < eligible.size(); ++index) display[index]->DimDisplay(!eligible[index]);
    }

    void CheckBonus() {
        CheckBonusHeld();
        std::array<int, 9> balls{};
        std::iota(balls.begin(), balls.end(), 1);
        engine::TheDecorRandom().Shuffle(std::span<int>(balls));

        const lorrant::Eligible eligible = Analyse();
        float delay = 0;
        for (size_t index = 0; index < eligible.size(); ++index) {
            if (!eligible[index]) continue;
            if (GameStateManagerBehaviour::IsTurboSpeed()) {
                display[index]->SpawnBall(balls[index]);
            } else {
                GameStateController::instance->LockWhile(
                    *this, WhileRolling(display[index]->SpawnBallRolling(balls[index], *ballSpawn, delay)));
                delay += 0.2f;
            }
        }
    }

    void EvaluationReceived(HandResultType result) {
        for (const auto& pocket : display) {
            if (!pocket->IsEligible() || pocket->GetResult() != result) continue;
            const bool isShown = !GameStateManagerBehaviour::IsTurboSpeed();
            GameStateManagerBehaviour::Ledger().AddFeatureWin(pocket->IncrementCounter(isShown));
            if (isShown) DealingSystem::instance->LockWhile(*this, WhileHitShows());
        }
    }

    std::vector<engine::Ref<LorrantBonusDisplay>> display;
    engine::Ref<engine::SceneObject> ballSpawn;
};
REGISTER_COMPONENT(LorrantBonusManager);

}  // namespace casino::poker
