// Gets the pictures of a new scene ready while the loading screen shows, so that none has to be rasterised in
// the middle of play, and lets go of a game's pictures before the next one comes.
#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace casino {

class SpriteAtlasLoader : public engine::Component {
public:
    static inline engine::Ref<SpriteAtlasLoader> instance;
    static inline engine::Event<> OnSpriteAtlasLoaded;

    // Rasterises the pictures of all objects, hidden ones too, at the size that they have; then the rest of
    // the game's bundles. A lobby need not wait for the small pictures on its hidden pages: they follow while
    // the player looks at it.
    engine::Routine LoadAtlases(bool doHiddenOnesWait);
    // The pictures of all objects at once, for a scene that was opened without the loader.
    static void PrepareScene();
    bool IsLoadingAtlas() const { return isLoading; }
    void ReleaseLoadedSpriteAtlases();

protected:
    void OnWake() override { instance = this; }

private:
    using Step = std::function<void()>;
    engine::Routine PrepareInTurn(std::vector<Step> steps, size_t pixelsPerFrame);

    std::set<std::string> loaded;  // the pictures of the game's bundles
    bool isLoading = false;
};

}  // namespace casino
