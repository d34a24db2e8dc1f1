// The roles of Zillane's table. Only its scenes name them.
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"
#include "poker/games/multipliers/zillane/ZillaneAudioManager.h"
#include "poker/games/multipliers/zillane/ZillaneBonusManager.h"
#include "webclient/RoundBook.h"

namespace casino::poker {

class ZillaneGameStateController : public GameStateController {
public:
    // A walking animal keeps the menus shut, except while a round is finished for a player who has left.
    bool CanChangeGameMode() const override {
        return RoundBook::IsPlayingUnseen() || !ZillaneBonusManager::instance->IsAnimalWalking();
    }
};
REGISTER_COMPONENT(ZillaneGameStateController);

class ZillaneDealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override {
        if (Result != HandResultType::Nothing)
            DealingSystem::PlayWinSound(iHandIndex, Result);
        else if (iHandIndex < GetHandsBet() - 1)
            ZillaneAudioManager::PlayLoseOnDrawSound();
    }

protected:
    bool MayStep() const override { return IsDealing() || DealingSystem::MayStep(); }
};
REGISTER_COMPONENT(ZillaneDealingSystem);

// Even a dealt royal flush has the sound of any other dealt win.
class ZillaneHand : public Hand {
protected:
    void PlayResultSound(HandResultType result) override {
        if (result == HandResultType::RoyalFlush && DealingSystem::instance->IsDealing())
            DealingSystem::instance->PlayDealWinSound(0, result);
        else
            Hand::PlayResultSound(result);
    }
};
REGISTER_COMPONENT(ZillaneHand);

class ZillaneHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    ZillaneHandInterfaceBehaviour() { winText = WinTextForm::WinFirst; }
};
REGISTER_COMPONENT(ZillaneHandInterfaceBehaviour);

}  // namespace casino::poker
