// What a scene can use to look and behave as the partner's.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/draw/Painter.h"
#include "foundation/catalogue/Game.h"

namespace casino {

// The button beside it leads to the lobby and notes which game was asked for. A link to the running game is
// greyed out.
class OrmundGameLink : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;

private:
    void OnPressed();

    Game game = Game::Null;
};

// In the partner's build the picture beside it is another one.
class OrmundSpriteSwapper : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    std::string ormundSprite;
    engine::Color ormundColor = engine::white;
    bool resetScale = true;
};

}  // namespace casino
