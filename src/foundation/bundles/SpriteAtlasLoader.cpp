#include "foundation/bundles/SpriteAtlasLoader.h"

#include <malloc.h>

#include "engine/Engine.h"
#include "engine/content/Content.h"
#include "engine/core/World.h"
#include "engine/ui/Picture.h"

namespace casino {

REGISTER_COMPONENT(SpriteAtlasLoader);

namespace {

// Rasterised between two frames: of the loading screen, and of a lobby that is being looked at. Counted in
// pixels, not time, so that runs repeat exactly.
constexpr size_t pixelsWhileLoading = 1'000'000, pixelsBesideLobby = 20'000;

// What stays of earlier scenes beside the new one's pictures. In a large window they would be most of the
// app's memory.
constexpr size_t mostKept = size_t{48} << 20;

// What their pictures leave free in the heap is used again in mid-play, where memory that is fetched anew
// costs frames. More than this is given back.
constexpr size_t mostFree = size_t{64} << 20;

// Sixty title cards do, above all. What is larger would cost a frame of the lobby.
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
    // Texts are made when they are first drawn: still behind the loading screen.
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
