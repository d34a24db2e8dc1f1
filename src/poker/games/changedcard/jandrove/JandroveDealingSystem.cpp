#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/games/changedcard/jandrove/JandroveBonusFeature.h"

namespace casino::poker {

// Flips a card when the deal ends. A flip to a royal flush is paid as a dealt one.
class JandroveDealingSystem : public DealingSystem {
    void OnDealEnded(bool isTopAward) override {
        flip = isTopAward ? std::nullopt : JandroveBonusFeature::AnalyseHands();
        if (flip && EvalManagerBehaviour::instance->IsUnbeatable(flip->eval))
            Start(FlipTopAward());
        else
            DealingSystem::OnDealEnded(isTopAward);
    }

    // The card is flipped only now, when all hands have the dealt one: none of them may draw it again.
    void FinishDealing() override {
        DealingSystem::FinishDealing();
        MakeFlip();
    }

    void PlayWinSound(int, HandResultType result) override { ResultSounds::PlayWinOrLoss(result); }

    void MakeFlip() {
        if (const auto due = std::exchange(flip, std::nullopt))
            JandroveBonusFeature::instance->ActivateFlipFeature(*due);
    }

    engine::Routine FlipTopAward() {
        MakeFlip();
        co_await JandroveBonusFeature::instance->WaitForFlip();
        SetRoyalFlushesDealt(true);
        HandIsUnbeatable();
    }

    std::optional<JandroveBonusHand> flip;
};

REGISTER_COMPONENT(JandroveDealingSystem);

}  // namespace casino::poker
