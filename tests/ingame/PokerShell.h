// A member at a table of the poker app, inside the real shell:
//
//     PokerShell shell(App::AppType::Lumora);
//     shell.SitDown(CasinoApp::gold);
//     shell.Deal("Js Jh 4c 8d 9h");
#pragma once

#include <gmock/gmock.h>

#include "poker/cards/Codes.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "support/CasinoApp.h"

namespace casino {

class PokerShell : public CasinoApp {
public:
    explicit PokerShell(App::AppType build, std::map<std::string, std::string> files = {})
        : CasinoApp({.app = build, .files = std::move(files)}) {}

    void SitDown(const Member& member, const std::string& scene = "SorrelinDraw_3H") {
        AwaitLobby();
        SignIn(member);
        Enter(scene);
    }

    // The bar's button for the pay tables.
    static std::string Paytables() { return App::IsMobile() ? "PaytablesBtn" : "PaytablesButton"; }

    // Chooses the next deal, as the pick screen does.
    static void Pick(std::string_view cards) {
        const poker::Codes codes = poker::CodesOf(cards);
        poker::PickScreenInterfaceBehaviour::instance->SetPickedCards({codes.begin(), codes.end()});
    }
    // The cards are forced in training only.
    void Deal(std::string_view cards, const char* button = "BetMax") {
        Pick(cards);
        driver.Tap(std::string("Scaler/") + button);
        driver.Until("PlayBar/Draw", engine::Is::Alive);
    }
    // Counted from 1.
    void TapCards(std::initializer_list<int> cards) {
        for (const int card : cards) driver.Tap(fmt::format("Hand0/Card{}", card));
    }
    // Returns whether the press has begun the draw at once.
    bool PressDraw() {
        driver.Tap("PlayBar/Draw");
        return poker::GameStateManagerBehaviour::GetState() != poker::GameStateType::WaitingForDraw;
    }
    void AwaitEnd() { driver.Until("PlayBar/Deal", engine::Is::Alive); }
};

inline std::string NameOfBuild(const testing::TestParamInfo<App::AppType>& build) {
    return std::string(engine::EnumName(build.param));
}

}  // namespace casino
