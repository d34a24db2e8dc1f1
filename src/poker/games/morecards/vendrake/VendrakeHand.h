// One of Vendrake's three hands, and its view: a lane with a horse, a banner, and plates for the win on the
// deal and on the draw. Hand 0 is always the one that is played; a swap trades what two hands were dealt.
#pragma once

#include "engine/ui/Button.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class VendrakeHand : public Hand {
public:
    // Trades cards, pack, result and deal win, and the horse that runs for them.
    void TradeWith(VendrakeHand& other);

protected:
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;

private:
    void ShowDeal();
};

class VendrakeSplitHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    // In the order of the scene's banners.
    enum class Banner { Swap, Vendrake, VendrakeDefault, Own, None };

    engine::Ref<engine::Button> swapButton;  // none on hand 0
    engine::Ref<engine::Picture> horse;

    void ShowBanner(Banner banner);
    // Cards and result are at once as they will be, as if they had come over from another hand.
    void SkipAnimations();
    // A plate slides out with its win, and 0 takes it away.
    void SetDealWinnings(int win) { ShowPlate(*dealWinObject, win); }
    void SetDrawWinnings(int win) { ShowPlate(*drawWinObject, win); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void BaseShowProspectiveEvaluation(int pretendWinnings) override;
    // Not while the hand can be swapped in.
    bool CanHold() const override;

private:
    static void ShowPlate(engine::SceneObject& plate, int win);
    void ResetIndicators();

    std::vector<engine::Ref<engine::SceneObject>> banners;
    engine::Ref<engine::SceneObject> dealWinObject, drawWinObject;
};

}  // namespace casino::poker
