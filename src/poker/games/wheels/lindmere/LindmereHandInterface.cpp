// The view of a hand whose plate has the colour of its result. A small wheel says that the deal has earned
// the bonus round.
#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/views/IndicatorColor.h"
#include "poker/framework/views/StandardNoSplitHandInterfaceBehaviour.h"
#include "poker/games/wheels/lindmere/LindmereBonusManager.h"
#include "poker/games/wheels/lindmere/LindmereRules.h"

namespace casino::poker {

class LindmereHandInterface : public StandardNoSplitHandInterfaceBehaviour {
public:
    std::string_view SetHandIndicatorLabel(HandResultType result) const override {
        return lindmere::IsBonusEval(result) ? FindHandResult(result)->name
                                             : HandInterfaceBehaviour::SetHandIndicatorLabel(result);
    }

protected:
    void Describe(engine::Fields& fields) override {
        StandardNoSplitHandInterfaceBehaviour::Describe(fields);
        fields("bonusIcon", handIndicatorBonusIcon);
    }
    void BaseShowStandardEvaluation(HandResultType result) override {
        StandardNoSplitHandInterfaceBehaviour::BaseShowStandardEvaluation(result);
        Decorate(result);
    }
    void BaseShowWinnings(HandResultType result, int winnings) override {
        StandardNoSplitHandInterfaceBehaviour::BaseShowWinnings(result, winnings);
        Decorate(result);
    }

private:
    static engine::Color ColourOf(HandResultType result) {
        switch (result) {
            case HandResultType::ThreeEights:
                return {252, 204, 28};
            case HandResultType::FullHouseWithThreeEights:
                return {0, 0, 252};
            case HandResultType::FourEights:
                return {0, 168, 0};
            case HandResultType::FiveEights:
                return {252, 48, 132};
            default:
                return IndicatorColor::GetColor(result);
        }
    }

    void Decorate(HandResultType result) {
        handIndicatorObject->Need<engine::Picture>().style.tint = ColourOf(result);
        if (!handIndicatorBonusIcon) return;
        const bool isDeal = GameStateManagerBehaviour::GetState() == GameStateType::Dealing;
        handIndicatorBonusIcon->SetActive(isDeal && LindmereBonusManager::DoesEvalAwardBonus(result));
    }

    engine::Ref<engine::SceneObject> handIndicatorBonusIcon;  // only the main hand has one
};

REGISTER_COMPONENT(LindmereHandInterface);

}  // namespace casino::poker
