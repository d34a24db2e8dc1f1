#include "engine/ui/Clipboard.h"

#include <SDL.h>

namespace engine {

namespace {

std::string own;

bool HasSystemClipboard() { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }

}  // namespace

std::string ClipboardText() {
    if (!HasSystemClipboard()) return own;
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : std::string();
}

void SetClipboardText(const std::string& text) {
    if (HasSystemClipboard())
        SDL_SetClipboardText(text.c_str());
    else
        own = text;
}

}  // namespace engine
