#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotPlayScreen.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "poker/games/bonuses/ostrevanjackpots/JackpotRules.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotPlayScreen);

void OstrevanJackpotPlayScreen::Describe(engine::Fields& fields) {
    AllHeldPlayScreen::Describe(fields);
    fields("jackpotWinText", jackpotWinText);
}

void OstrevanJackpotPlayScreen::OnStart() {
    AllHeldPlayScreen::OnStart();
    jackpotWinText->SetText(engine::Grouped(jackpots::winVals.front()));
}

}  // namespace casino::poker
