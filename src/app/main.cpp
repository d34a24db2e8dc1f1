// The casino: starts the engine with all components of all rooms, and opens the first scene.
#include "engine/Components.h"
#include "engine/Engine.h"
#include "engine/core/ComponentType.h"
#include "engine/draw/Window.h"
#include "engine/scene/Scenes.h"

int main(int count, char** words) {
    engine::ComponentTypes types;
    engine::AddEngineComponents(types);
    engine::Engine engine(types, {.title = "Kestrava Keno", .content = SOURCES "/content"});
    engine::TheScenes().Load(count > 1 ? words[1] : "Gallery");
    for (int frame = 0; frame < 30; ++frame) engine.Frame(1 / 60.0);
    engine::TheWindow().SavePng("/tmp/shot.png");
}
