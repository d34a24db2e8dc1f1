// A hand that is multiplied by the row of its own result, and whose plate has the colour of that multiplier.
#include "engine/ui/Label.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"
#include "poker/games/multipliers/mirabeth/MirabethAudioManagerBehaviour.h"
#include "poker/games/multipliers/mirabeth/MirabethMultiplierManager.h"

namespace casino::poker {

class MirabethHand : public Hand {
public:
    int GetWinMultiplier() const override {
        return MirabethMultiplierManager::instance->GetMultiplier(Result);
    }
};

class MirabethHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    MirabethHandInterfaceBehaviour() { winText = WinTextForm::WinFirst; }

    void ShowStandardEvaluation(HandResultType result) override {
        StandardSplitHandInterfaceBehaviour::ShowStandardEvaluation(result);
        SetGold(bGold);
    }
    // What the dealt cards would pay stands on their guide.
    void ShowProspectiveEvaluation(int) override { winIndicatorLabel->Object().SetActive(false); }

protected:
    void SetWinningIndicator(int win) override {
        StandardSplitHandInterfaceBehaviour::SetWinningIndicator(win);
        winIndicatorLabel->Object().SetActive(true);
        const int multiplier = GetMultiplier();
        if (multiplier < 2) return SetGold(bGold);
        handIndicatorObject->Need<engine::Picture>().SetName(fmt::format("mirabeth/result-{}", multiplier));
        MirabethAudioManagerBehaviour::PlayHighestMultiplier(multiplier);
    }
};

REGISTER_COMPONENT(MirabethHand);
REGISTER_COMPONENT(MirabethHandInterfaceBehaviour);

}  // namespace casino::poker
