#include "poker/games/pastrel/pastrel/PSLNoSplitHandInterface.h"

#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"
#include "poker/games/pastrel/pastrel/PSLWheelColours.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLNoSplitHandInterface);

void PSLNoSplitHandInterface::Describe(engine::Fields& fields) {
    StandardNoSplitHandInterfaceBehaviour::Describe(fields);
    fields("indicatorPicture", indicatorPicture);
}

void PSLNoSplitHandInterface::ShowStandardEvaluation(HandResultType result) {
    Send<PublicMessage::SelectWinIndicator>({result, GetHandIndex()});
    BaseShowStandardEvaluation(result);
}

void PSLNoSplitHandInterface::ShowFinalEvaluation(HandResultType result) {
    BaseShowFinalEvaluation(result);
    if (Winnings > 0 && SoundsItsWin()) PSLAudioManager::PlayWinSoundFromResult(result);
}

bool PSLNoSplitHandInterface::SoundsItsWin() const { return !GameStateManagerBehaviour::IsTurboSpeed(); }

void PSLNoSplitHandInterface::SetHandIndicatorColor(HandResultType result) {
    auto& indicator = handIndicatorObject->Need<engine::Picture>();
    if (!indicatorPicture.empty()) indicator.SetName(indicatorPicture);
    indicator.style.tint = PSLWheelColours::GetColour(result);
}

}  // namespace casino::poker
