#include "ingame/PracticeGame.h"

#include "engine/Log.h"
#include "engine/core/ComponentType.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "foundation/bundles/SpriteAtlasLoader.h"
#include "foundation/catalogue/GameMenu.h"
#include "foundation/messages/Messenger.h"
#include "foundation/widgets/ScaledToFit.h"
#include "ingame/rounds/KenoRounds.h"
#include "ingame/rounds/PokerRounds.h"
#include "keno/core/KenoGameStateManager.h"
#include "poker/framework/help/HelpScreen.h"
#include "services/startup/StartUpObjects.h"

namespace casino {

REGISTER_COMPONENT(PracticeGame);

namespace {

RoundSource& RoundsOfScene() {
    if (keno::KenoGameStateManager::instance) return KenoRounds::Get();
    return PokerRounds::Get();
}

}  // namespace

void PracticeGame::JoinLoneGame() {
    if (GameMenu::instance && !instance && !FullGameResponder::IsFullGame())
        engine::TheScenes().CreateInActive("Standalone").Add<PracticeGame>();
}

// Gives the other parts of the scene time to set themselves up.
void PracticeGame::OnStart() {
    if (engine::SceneObject* table = engine::TheWorld().Find("Scaler")) table->Add<ScaledToFit>();
    if (doSetStandalone) After(0.1, [this] { SetupStandaloneGame(); });
}

void PracticeGame::SetupStandaloneGame() {
    SpriteAtlasLoader::PrepareScene();
    if (poker::HelpScreen::instance) poker::HelpScreen::instance->DisableStoplightPages();
    RoundsOfScene().SetTrainingMode(true);
    if (keno::KenoGameStateManager::instance) Start(WatchKenoCredits());
    Listen(Messenger::On<MessengerMessageType::CreditsAreInsufficient>(), [](bool isSo) {
        if (isSo && RoundsOfScene().IsIdle()) ResetCredits();
    });
}

// Keno does not announce when the credits run out.
engine::Routine PracticeGame::WatchKenoCredits() {
    const RoundSource& rounds = KenoRounds::Get();
    while (true) {
        if (rounds.IsIdle() &&
            keno::KenoGameStateManager::instance->GetCredits() < std::max(1, rounds.GetTotalBet()))
            ResetCredits();
        co_await engine::Seconds(0.1);
    }
}

void PracticeGame::ResetCredits() {
    RoundsOfScene().AddCredits(10'000);
    engine::log::Info("Standalone - Resetting Credits to 10000");
}

}  // namespace casino
