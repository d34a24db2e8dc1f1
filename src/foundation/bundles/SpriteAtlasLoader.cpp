#include "foundation/bundles/SpriteAtlasLoader.h"

#include <malloc.h>

#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/core/World.h"
#include "engine/ui/Picture.h"

namespace casino {

REGISTER_COMPONENT(SpriteAtlasLoader);

namespace {

// How much is rasterised between two frames: behind the loading screen, and while the player looks at a
// lobby. Counted in pixels, not time, so that runs repeat exactly.
constexpr size_t pixelsWhileLoading = 1'000'000, pixelsBesideLobby = 20'000;

// How many bytes of earlier scenes' pictures are kept beside the new scene's. In a large window they would
// otherwise take up most of the app's memory.
constexpr size_t mostKept = size_t{48} << 20;

// The heap memory that earlier scenes' pictures leave free is reused in mid-play, where asking the system for
// more costs frames. What exceeds this is given back.
constexpr size_t mostFree = size_t{64} << 20;

// Mainly for the sixty title cards on a lobby's hidden pages. A larger picture would cost the lobby a frame.
bool CanWait(const engine::Picture& picture) {
    constexpr float largest = 50'000;
    const engine::Vec2 size = picture.Object().Size();
    return !picture.Object().IsActive() && size.x * size.y < largest;
}

}  // namespace

engine::Routine SpriteAtlasLoader::LoadAtlases(bool doHiddenOnesWait) {
    isLoading = true;
    loaded = engine::TheContent().NamesBeyondCore("pictures");
    engine::Painter& painter = engine::ThePainter();
    const uint32_t drawnBefore = painter.FrameCount();
    co_await engine::NextFrame();

    // A run that draws nothing needs no pixels.
    const bool isDrawn = painter.FrameCount() != drawnBefore;
    if (isDrawn) {
        engine::ThePictures().Trim(mostKept);
        std::vector<Step> steps, later;
        for (const auto& outermost : engine::TheWorld().Outermost())
            for (const engine::Ref<engine::Picture> picture : outermost->GetAll<engine::Picture>())
                (doHiddenOnesWait && CanWait(*picture) ? later : steps).push_back([picture, &painter] {
                    if (picture) picture->Prepare(painter);
                });
        for (const std::string& name : loaded)
            steps.push_back([name, &painter] { painter.PreparePicture(engine::ThePictures().Get(name)); });
        co_await PrepareInTurn(std::move(steps), pixelsWhileLoading);
        if (mallinfo2().fordblks > mostFree) malloc_trim(0);
        Start(PrepareInTurn(std::move(later), pixelsBesideLobby));
    }
    isLoading = false;
    OnSpriteAtlasLoaded.Raise();
    // Texts are rasterised when they are first drawn: this lets that happen behind the loading screen.
    if (isDrawn) co_await engine::NextFrame();
}

engine::Routine SpriteAtlasLoader::PrepareInTurn(std::vector<Step> steps, size_t pixelsPerFrame) {
    const engine::Pictures& pictures = engine::ThePictures();
    size_t pauseAt = pictures.PixelsMade() + pixelsPerFrame;
    for (const Step& step : steps) {
        step();
        if (pictures.PixelsMade() < pauseAt) continue;
        co_await engine::NextFrame();
        pauseAt = pictures.PixelsMade() + pixelsPerFrame;
    }
}

void SpriteAtlasLoader::PrepareScene() {
    engine::Painter& painter = engine::ThePainter();
    if (painter.FrameCount() == 0) return;
    for (const auto& outermost : engine::TheWorld().Outermost())
        for (const engine::Picture* picture : outermost->GetAll<engine::Picture>()) picture->Prepare(painter);
}

void SpriteAtlasLoader::ReleaseLoadedSpriteAtlases() {
    for (const std::string& name : std::exchange(loaded, {})) engine::ThePictures().Release(name);
}

}  // namespace casino
