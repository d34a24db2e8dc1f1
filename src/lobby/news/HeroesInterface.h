// The lobby's banners, which turn like pages. The service's own banners lead somewhere; until they are known,
// and after signing out, the built-in ones invite players to join. It is not part of the objects that it
// shows and hides, so it hears of news at any time.
#pragma once

#include "engine/core/Component.h"
#include "webclient/records/LobbyRecords.h"

namespace engine {
class Picture;
}

namespace casino {

class ScrollSnapRect;

class HeroesInterface : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnLogin();
    void SetLocalHeroes();
    void HeroesRetrieved(const std::vector<HeroData>& heroes);
    void DownloadHeroImage(size_t index);
    void ShowSlots();
    void HeroClicked(size_t index) const;

    std::vector<engine::Ref<engine::Picture>> heroImages;            // each with a button
    std::vector<engine::Ref<engine::SceneObject>> selectedGraphics;  // a page marker for each
    // Built in: for guests, and for members until the service's come.
    std::vector<std::string> anonHeroes, memberHeroes;
    engine::Ref<ScrollSnapRect> heroesScrollManager;

    struct Hero {
        HeroData data;
        engine::PictureRef picture;
    };
    std::vector<Hero> herosData;  // the service's; they show as their pictures come
    bool showsLocalHeroes = true;
    engine::DelayedCall heroesRequested;  // waits for as long as the request may take
};

}  // namespace casino
