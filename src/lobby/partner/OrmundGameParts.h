// Components that make a scene look and behave like the partner's.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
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

// The partner's look of a game's menu: the shade beside it, and the logo.
class OrmundGameManager : public engine::Component {
public:
    static constexpr engine::Color backgroundColor{30, 30, 30, 255};

    // Null outside games.
    static Game CurrentGame();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    std::string ormundLogo;
    engine::Ref<engine::Picture> logo;
};

// In the partner's build its button shows while a game's menu is open, and leads to the lobby.
class OrmundGameMenuButton : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Show(bool isShown);

    engine::Ref<engine::Button> menuButton;
};

// Hides its object in every build.
class OrmundGameObjectHider : public engine::Component {
protected:
    void OnWake() override { Object().SetActive(false); }
};

// Swaps the picture beside it for another one in the partner's build.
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
