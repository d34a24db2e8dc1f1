// A button of the card picker that steps from "OFF" through the values which a tester can force, and round
// again. Like every forced outcome it counts only in training:
//
//     const int prize = forcedPrize->Take().value_or(DrawPrize());
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/ui/Label.h"
#include "poker/framework/kit/ForcedOutcome.h"

namespace casino::poker {

class ForcingButton : public engine::Component {
public:
    std::optional<int> Get() const;
    // Like Get, but sets the button back to "OFF".
    std::optional<int> Take();
    // Chooses the value, as if the button had been stepped to it.
    void Force(int value);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Step();
    void ShowChoice();

    std::vector<int> values;
    std::vector<std::string> texts;  // where given, one for each value
    std::string offText = "OFF";
    engine::Ref<engine::Label> label;
    ForcedOutcome<size_t> chosen;
};

}  // namespace casino::poker
