// Puts a text from outside, such as another player's name, into a label: its tags mean nothing, and where it
// is too long for the label's object it ends in dots.
#pragma once

#include <optional>
#include <string>

#include "engine/ui/Label.h"

namespace engine {

class ForeignText : public Component {
public:
    // What stands before and after it is our own: it may hold tags, and is never cut.
    static void Show(Label& label, std::string_view text, std::string before = {}, std::string after = {});

protected:
    void OnLayout() override;

private:
    void Write(Label& label, size_t length);

    std::string text, before, after;
    std::string written;
    std::optional<Vec2> fittedTo;
};

}  // namespace engine
