// Gives the label beside it another text while a game with wild deuces or a joker is played, or Double Double
// Bonus, in which the card beside four of a kind counts.
#pragma once

#include <optional>
#include <string>

#include "engine/core/Component.h"

namespace casino::poker {

class HelpScreenDeucesTextChanger : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    std::string deucesString, jokerString, doubleDoubleString;
    std::optional<std::string> standardString;  // the label's own
};

}  // namespace casino::poker
