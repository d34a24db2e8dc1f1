// Hands and guides in the colours of their results. A hand that has nothing says so with a sound.
#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"
#include "poker/framework/dealing/Hand.h"
#include "poker/framework/guides/SideCatController.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"
#include "poker/games/pastrel/pastrel/PSLNoSplitHandInterface.h"
#include "poker/games/pastrel/pastrel/PSLWheelColours.h"

namespace casino::poker {

class PSLWheelHand : public Hand {
protected:
    void PlayResultSound(HandResultType result) override {
        Hand::PlayResultSound(result);
        if (result == HandResultType::Nothing) PSLAudioManager::PlayLooseSound();
    }
};

class PSLWheelHandInterface : public PSLNoSplitHandInterface {
public:
    void ShowStandardEvaluation(HandResultType result) override {
        PSLNoSplitHandInterface::ShowStandardEvaluation(result);
        SetHandIndicatorColor(result);
    }
    void ShowWinnings(HandResultType result, int winnings) override {
        PSLNoSplitHandInterface::ShowWinnings(result, winnings);
        SetHandIndicatorColor(result);
    }
};

class PSLWheelSideCat : public SideCat {
public:
    void Initialise(HandResultType result, std::string_view name) override {
        SideCat::Initialise(result, name);
        swatch->style.tint = PSLWheelColours::GetColour(result);
    }
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override {
        SideCat::UpdatePaytable(bets, paytable, table);
        raised->SetActive(multiplier > 1);
    }

protected:
    void Describe(engine::Fields& fields) override {
        SideCat::Describe(fields);
        fields("swatch", swatch)("raised", raised);
    }

private:
    engine::Ref<engine::Picture> swatch;
    engine::Ref<engine::SceneObject> raised;  // shows while its pay is multiplied
};

REGISTER_COMPONENT(PSLWheelHand);
REGISTER_COMPONENT(PSLWheelHandInterface);
REGISTER_COMPONENT(PSLWheelSideCat);

}  // namespace casino::poker
