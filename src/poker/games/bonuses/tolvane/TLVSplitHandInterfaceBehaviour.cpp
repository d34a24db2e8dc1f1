#include "poker/games/bonuses/tolvane/TLVSplitHandInterfaceBehaviour.h"

#include <utility>

#include "engine/animation/Animator.h"
#include "engine/core/Fields.h"
#include "poker/features/bonus/BonusManager.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/tolvane/BonusMode.h"
#include "poker/games/bonuses/tolvane/TLVAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(TLVSplitHandInterfaceBehaviour);

void TLVSplitHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    StandardSplitHandInterfaceBehaviour::Describe(fields);
    fields("bonusIndicator", bonusIndicator)("picksNumber", picksNumber)("picksWord", picksWord);
}

void TLVSplitHandInterfaceBehaviour::OnEnable() {
    StandardSplitHandInterfaceBehaviour::OnEnable();
    Listen(On<PublicMessage::RemoveBonusIndicator>(), [this](bool) { RemoveBonusIndicator(); });
}

void TLVSplitHandInterfaceBehaviour::ShowStandardEvaluation(HandResultType Result) {
    StandardSplitHandInterfaceBehaviour::ShowStandardEvaluation(Result);
    DealingSystem& dealer = *DealingSystem::instance;
    if (Bet != BonusManager::bonusStake || !dealer.IsDrawing() ||
        !BonusManager::IsFourOfAKindSpecific(GetHandIndex()))
        return;
    const int handPicks = GetNumberOfBonusPicks();
    BonusManager::instance->AddPicks(handPicks);
    dealer.LockWhile(*this, AnnounceBonus(handPicks));
}

// Goes by the cards, since a pay table may have one row for all ranks.
int TLVSplitHandInterfaceBehaviour::GetNumberOfBonusPicks() const {
    return BonusManager::GetNumberOfPicks(BonusManager::GetSpecificPaycat(GetHandIndex()));
}

engine::Routine TLVSplitHandInterfaceBehaviour::AnnounceBonus(int handPicks) {
    const auto show = [this](bool& wasHeard) {
        bonusIndicator->SetActive(true);
        if (!std::exchange(wasHeard, true) || !GameStateManagerBehaviour::IsFastestSpeed())
            TLVAudioManager::instance->PlayClip("tolvane-picks");
    };
    picksNumber->SetText(std::to_string(handPicks));
    picksWord->SetText(handPicks == 1 ? "PICK" : "PICKS");

    co_await engine::Seconds(0.5);
    show(BonusMode::instance->bonusAudioPlayed);
    co_await engine::Seconds(0.3);
    RemoveBonusIndicator();
    co_await engine::Seconds(0.5);
    show(BonusMode::instance->bonusAudioRepeat);
    co_await engine::Seconds(0.7);
}

void TLVSplitHandInterfaceBehaviour::SetBlinkIndicators(bool blink) {
    if (bonusIndicator->IsActive()) bonusIndicator->Need<engine::Animator>().Play(blink ? "Blink" : "Rest");
}

void TLVSplitHandInterfaceBehaviour::HideHandIndicator() {
    StandardSplitHandInterfaceBehaviour::HideHandIndicator();
    RemoveBonusIndicator();
}

}  // namespace casino::poker
