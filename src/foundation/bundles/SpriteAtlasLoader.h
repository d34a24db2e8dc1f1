// Gets the pictures of a new scene ready while the loading screen shows, so that none has to be rasterised in
// the middle of play, and lets go of a game's pictures before the next one comes.
#pragma once

#include <set>
#include <string>

#include "engine/core/Component.h"

namespace casino {

class SpriteAtlasLoader : public engine::Component {
public:
    static inline engine::Ref<SpriteAtlasLoader> instance;
    static inline engine::Event<> OnSpriteAtlasLoaded;

    // Those of all objects, hidden ones too, at the size that they have; then the rest of the game's bundles.
    engine::Routine LoadAtlases();
    // The pictures of all objects at once, for a scene that was opened without the loader.
    static void PrepareScene();
    bool IsLoadingAtlas() const { return isLoading; }
    void ReleaseLoadedSpriteAtlases();

protected:
    void OnWake() override { instance = this; }

private:
    std::set<std::string> loaded;  // the pictures of the game's bundles
    bool isLoading = false;
};

}  // namespace casino
