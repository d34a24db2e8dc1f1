// Brings what happens in the window to the input: the mouse as a finger, real fingers, keys and typed text.
#pragma once

namespace engine {

class Input;
class Window;

// False when the window is to be closed.
bool TakeWindowEvents(Window& window, Input& input);

}  // namespace engine
