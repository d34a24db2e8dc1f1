#include "ingame/screen/CameraZoom.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/core/World.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/messages/Messenger.h"

namespace casino {

REGISTER_COMPONENT(CameraZoom);

namespace {

constexpr float zoomSeconds = 0.2f;

float ScaleToFit(engine::Vec2 game, engine::Vec2 room) { return std::min(room.x / game.x, room.y / game.y); }

// A game's background is drawn to match its table. So it is placed where the table is, and grows only as far
// as it must to fill `seen`.
void PlaceBackground(const engine::Rect& table, const engine::Rect& seen) {
    const engine::World& world = engine::TheWorld();
    for (const auto& object : world.Outermost())
        if (object->name == "Background")
            object->stretch = {std::min(table.x, seen.x), std::min(table.y, seen.y),
                               world.screenSize.x - std::max(table.Right(), seen.Right()),
                               world.screenSize.y - std::max(table.Bottom(), seen.Bottom())};
}

template <auto... messages>
void ForEachMessage(auto use) {
    (use(Messenger::On<messages>()), ...);
}

}  // namespace

void CameraZoom::Describe(engine::Fields& fields) { fields("surroundings", surroundings); }

void CameraZoom::OnEnable() {
    using enum MessengerMessageType;
    instance = this;
    Listen(UIManagerState::OnGameLoaded, &CameraZoom::Reset);
    ForEachMessage<PPCameraZoomIn, AltPPCameraZoomIn>(
        [this](auto& message) { Listen(message, [this](bool) { Zoom(true); }); });
    ForEachMessage<PPCameraZoomOut, AltPPCameraZoomOut>(
        [this](auto& message) { Listen(message, [this](bool) { Zoom(false); }); });
    // All of the table's panels ask for the pause.
    ForEachMessage<OpenPickScreen, PauseMainScreen>(
        [this](auto& message) { Listen(message, [this](float) { ShowPanelOfGame(true); }); });
    ForEachMessage<PickScreenClosed, UnpauseMainScreen>(
        [this](auto& message) { Listen(message, [this](float) { ShowPanelOfGame(false); }); });
}

void CameraZoom::Reset() {
    isZoomed = false;
    engine::StopTweens(*this);
    SetNearness(0);
    engine::TheWorld().camera = {};
}

void CameraZoom::Zoom(bool zoomsIn) {
    isZoomed = zoomsIn;
    engine::Animate(*this, engine::TweenProperty::Other, zoomSeconds, [this] {
        return [this, from = nearness](float part) {
            SetNearness(std::lerp(from, isZoomed ? 1.0f : 0.0f, part));
        };
    });
}

void CameraZoom::ShowPanelOfGame(bool isOpen) {
    if (!isZoomed) return;
    engine::StopTweens(*this);
    SetNearness(isOpen ? 0 : 1);
}

void CameraZoom::SetNearness(float part) {
    nearness = part;
    if (!surroundings) return;
    surroundings->alpha = 1 - part;
    // Scaled to nothing, the surroundings cannot be touched either; switched off, their parts would forget
    // their state.
    surroundings->scale = part < 1 ? engine::Vec2{1, 1} : engine::Vec2{0, 0};
}

void CameraZoom::OnLayout() {
    engine::World& world = engine::TheWorld();
    if (!scaler) scaler = world.Find("Scaler");
    if (!scaler) return;
    const engine::Vec2 game = scaler->Size() - engine::Vec2{0, barStrip}, middle = Object().WorldPosition();
    const float scale = ScaleToFit(game, Object().Size());
    scaler->scale = {scale, scale};
    scaler->SetPosition(middle - engine::Vec2{0, barStrip / 2 * scale});
    PlaceBackground(scaler->ScreenArea(), Object().ScreenArea());

    world.camera = {.centre = (middle - world.screenSize * 0.5f) * nearness,
                    .zoom = std::lerp(1.0f, ScaleToFit(game, world.screenSize) / scale, nearness)};
}

}  // namespace casino
