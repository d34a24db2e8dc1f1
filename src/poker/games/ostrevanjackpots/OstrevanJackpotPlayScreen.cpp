#include "poker/games/ostrevanjackpots/OstrevanJackpotPlayScreen.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/ostrevanjackpots/JackpotRules.h"
#include "poker/games/ostrevanjackpots/OstrevanJackpotAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotPlayScreen);

bool OstrevanJackpotPlayScreen::IsJammingDraw() {
    return dynamic_cast<OstrevanJackpotPlayScreen&>(*instance).isJammingDraw;
}

void OstrevanJackpotPlayScreen::Describe(engine::Fields& fields) {
    OstrevanPlayScreen::Describe(fields);
    fields("jackpotWinText", jackpotWinText);
}

void OstrevanJackpotPlayScreen::OnEnable() {
    OstrevanPlayScreen::OnEnable();
    ListenTo<PublicMessage::FinalCardDrawn>(&OstrevanJackpotPlayScreen::EndDraw);
}

void OstrevanJackpotPlayScreen::OnStart() {
    OstrevanPlayScreen::OnStart();
    jackpotWinText->SetText(engine::Grouped(jackpots::winVals.front()));
}

void OstrevanJackpotPlayScreen::ReallyDraw() {
    OstrevanPlayScreen::ReallyDraw();
    SetUsable(buttonDraw, true);
    buttonDraw->Object().alpha = 0.6f;
}

void OstrevanJackpotPlayScreen::JamDraw() {
    if (isJammingDraw || DealingSystem::instance->GetHand(0).AreAllCardsHeld()) return;
    isJammingDraw = true;
    OstrevanJackpotAudioManager::Get().PlayFastDeal();
}

void OstrevanJackpotPlayScreen::EndDraw() {
    isJammingDraw = false;
    OstrevanJackpotAudioManager::Get().StopFastDeal();
    SetUsable(buttonDraw, false);
    buttonDraw->Object().alpha = 1;
}

}  // namespace casino::poker
