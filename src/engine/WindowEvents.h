// Tells the input what happens in the window: the mouse as a finger, real fingers, keys and typed text.
#pragma once

#include <functional>

#include <SDL.h>

namespace engine {

class Input;
class Window;

// False when the window is to be closed. `next` hands over one event after another.
bool TakeWindowEvents(Window& window, Input& input,
                      const std::function<int(SDL_Event*)>& next = SDL_PollEvent);

}  // namespace engine
