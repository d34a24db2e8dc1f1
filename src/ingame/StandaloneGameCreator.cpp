#include "ingame/StandaloneGameCreator.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "ingame/InGameUIManager.h"
#include "ingame/rounds/KenoRounds.h"
#include "ingame/rounds/PokerRounds.h"
#include "poker/framework/help/HelpScreen.h"

namespace casino {

REGISTER_COMPONENT(StandaloneGameCreator);

namespace {

RoundSource& RoundsOfScene() {
    if (keno::KenoGameStateManager::instance) return KenoRounds::Get();
    return PokerRounds::Get();
}

}  // namespace

void StandaloneGameCreator::Describe(engine::Fields& fields) { fields("standalone", doSetStandalone); }

// The other pieces of the scene get the time to set themselves up.
void StandaloneGameCreator::OnStart() {
    if (doSetStandalone) After(0.1, SetupStandaloneGame);
}

void StandaloneGameCreator::SetupStandaloneGame() {
    if (InGameUIManager::instance) InGameUIManager::instance->DisableUIButtons();
    if (poker::HelpScreen::instance) poker::HelpScreen::instance->DisableStoplightPages();
    RoundsOfScene().SetTrainingMode(true);
}

void StandaloneGameCreator::ResetCredits() const {
    RoundsOfScene().AddCredits(10'000);
    engine::log::Info("Standalone - Resetting Credits to 10000");
}

}  // namespace casino
