// One game in the lobby: a card with its title picture, and marks for what is special about it.
#pragma once

#include "engine/core/Component.h"
#include "lobby/games/AppConfig.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino {

class MotherGameItem : public engine::Component {
public:
    void Initialise(const GameConfig& config);
    Game GetGame() const { return game; }
    bool IsCached() const { return isCached; }

    void CheckIfVersionCached();
    // Hidden games show to developers only.
    void Update(Availability availability, bool isUserDev);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    virtual void LoadGame();

private:
    engine::Ref<engine::Picture> glassImg, statusImg;
    engine::Ref<engine::Label> gameNameText;
    engine::Ref<engine::SceneObject> goldImg;
    std::string devStatus, downloadedStatus;  // pictures

    Game game = Game::Null;
    bool isCached = false;
    bool isHidden = false;
};

}  // namespace casino
