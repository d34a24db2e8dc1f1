// A player's phone, on which the app starts up in full, and the operator's service somewhere else. The lobby
// and the games are empty scenes; one game is built in, another comes in a bundle.
#pragma once

#include "engine/content/Content.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "foundation/Settings.h"
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"
#include "support/ContentHost.h"
#include "webclient/Device.h"

namespace casino {

// A lobby takes a while to list its games.
class TestLobby : public engine::Component {
public:
    static inline double setUpTime = 0.1;

protected:
    void OnWake() override {
        Loader::BeginSetUp(*this);
        After(setUpTime, [this] { Loader::EndSetUp(*this); });
    }
};
REGISTER_COMPONENT(TestLobby);

class Phone : public ContentHost, public CasinoApp {
public:
    Phone() : CasinoApp({.files = Scenes(), .bundles = Bundles()}) { TestLobby::setUpTime = 0.1; }

    static const std::string& Scene() { return engine::TheScenes().Active(); }

    TestAlerts alerts;

private:
    static std::map<std::string, std::string> Scenes() {
        return {
            {"scenes/" + App::InitScene() + ".xml",
             R"(<scene><use prefab="app/services"/><use prefab="app/loader"/><use prefab="app/web-client"/>
                    <object name="StartUp"><LoadSceneManager/></object></scene>)"},
            {"scenes/" + App::MotherScene() + ".xml",
             R"(<scene><object name="Lobby"><TestLobby/></object></scene>)"},
            {"scenes/ADDITIVE_SETTINGS.xml", R"(<scene><object name="Settings"/></scene>)"},
            {"scenes/ClassicKeno.xml", R"(<scene><object name="Table"/></scene>)"},
            {"scenes/ADDITIVE_KXMUI.xml",
             R"(<scene><object name="GameUI" stretch="0"><UIManagerState uiContainerObject="Bars"/>
                    <object name="Bars" stretch="0"/></object></scene>)"}};
    }
};

}  // namespace casino
