// Writes the range and the average of the active paytable's multipliers into two paragraphs of the help, in
// place of the words RANGE and AVERAGE.
#pragma once

#include <string>

#include "engine/ui/Label.h"
#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

class GarrowindHelpMultiplier : public engine::Component {
public:
    // Both are empty for a family that the game does not offer.
    static std::string GetMultiplierRange(GameFamily family);
    static std::string GetMultiplierAverage(GameFamily family);
    static std::string ReplaceWholeWord(std::string text, std::string_view word,
                                        std::string_view replacement);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    std::string para0Text, para3Text;
    engine::Ref<engine::Label> para0, para3;
};

}  // namespace casino::poker
