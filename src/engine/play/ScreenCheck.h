// Finds what is wrong with the screen as it stands: a thing to press that is partly covered or off the
// screen, a text that is cut off or too small to read on a phone, two texts that overlap.
//
// What moves or fades is passed over, so a ball may fly across the board. So is what lies behind a dialog's
// shade, and what a scroll view has moved out of sight. Only what takes or blocks touches counts as covering
// a button.
#pragma once

#include <string>
#include <vector>

namespace engine {

class Driver;

// In units of a screen that is 720 high.
inline constexpr float smallestReadableText = 13;

// One line for each fault, beginning with the object's path. Takes one frame, to see what moves.
std::vector<std::string> CheckScreen(Driver& driver);

}  // namespace engine
