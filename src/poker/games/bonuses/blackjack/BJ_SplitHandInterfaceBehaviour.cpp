#include "poker/games/bonuses/blackjack/BJ_SplitHandInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/bonuses/blackjack/BJ_Bonus.h"

namespace casino::poker {

REGISTER_COMPONENT(BJ_SplitHandInterfaceBehaviour);

void BJ_SplitHandInterfaceBehaviour::Describe(engine::Fields& fields) {
    StandardSplitHandInterfaceBehaviour::Describe(fields);
    fields("badge", bonusIndicator)("topBadge", bonusTopIndicator);
}

void BJ_SplitHandInterfaceBehaviour::OnEnable() {
    StandardSplitHandInterfaceBehaviour::OnEnable();
    Listen(On<PublicMessage::RemoveBJBugs>(), [this](bool) { RemoveBug(); });
}

void BJ_SplitHandInterfaceBehaviour::ShowStandardEvaluation(HandResultType result) {
    StandardSplitHandInterfaceBehaviour::ShowStandardEvaluation(result);
    const bool isDealt =
        GameStateManagerBehaviour::GetState() == GameStateType::Dealing || BJ_Bonus::instance->BJ_DealtBonus;
    if (BJ_Bonus::IsBlackJack(result) && !isDealt)
        (BJ_Bonus::IsTopBJ(result) ? bonusTopIndicator : bonusIndicator)->SetActive(true);
}

void BJ_SplitHandInterfaceBehaviour::HideHandIndicator() {
    StandardSplitHandInterfaceBehaviour::HideHandIndicator();
    RemoveBug();
}

void BJ_SplitHandInterfaceBehaviour::RemoveBug() {
    bonusIndicator->SetActive(false);
    bonusTopIndicator->SetActive(false);
}

}  // namespace casino::poker
