// The parts of the running engine, and how to reach them from anywhere in a game.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

namespace engine {

class ComponentTypes;
class Content;
class Http;
class Input;
class Look;
class Painter;
class Pictures;
class Preferences;
class Scenes;
class SecretStore;
class SoundMixer;
class Window;
class World;

World& TheWorld();
Scenes& TheScenes();
Content& TheContent();
Look& TheLook();
Pictures& ThePictures();
Painter& ThePainter();
Window& TheWindow();
Input& TheInput();
SoundMixer& TheSounds();
Preferences& ThePreferences();
SecretStore& TheSecrets();
Http& TheHttp();

}  // namespace engine
