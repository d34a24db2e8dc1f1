#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotPlayScreen.h"

#include "engine/core/Fields.h"
#include "foundation/CreditsText.h"
#include "poker/games/bonuses/ostrevanjackpots/JackpotRules.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotPlayScreen);

void OstrevanJackpotPlayScreen::Describe(engine::Fields& fields) {
    AllHeldPlayScreen::Describe(fields);
    fields("jackpotWinText", jackpotWinText);
}

void OstrevanJackpotPlayScreen::OnStart() {
    AllHeldPlayScreen::OnStart();
    jackpotWinText->SetText(CreditsText(jackpots::winVals.front()));
}

}  // namespace casino::poker
