// The tab and the button that were chosen last in a game's menu. The device remembers them for each game.
#pragma once

#include "engine/Engine.h"
#include "engine/store/Preferences.h"
#include "foundation/catalogue/Game.h"

namespace casino {

struct ReturnToGameInfo {
    int Tab = 0, Button = 0;

    static bool IsStored(Game game) { return engine::ThePreferences().Has(NameOf(game) + "Tab"); }
    static ReturnToGameInfo Stored(Game game) {
        return {engine::ThePreferences().GetInt(NameOf(game) + "Tab", 0),
                engine::ThePreferences().GetInt(NameOf(game) + "Button", 0)};
    }
    void Store(Game game) const {
        engine::ThePreferences().SetInt(NameOf(game) + "Tab", Tab);
        engine::ThePreferences().SetInt(NameOf(game) + "Button", Button);
    }
};

}  // namespace casino
