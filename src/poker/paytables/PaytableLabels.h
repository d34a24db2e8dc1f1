// What a pay table is called and what it promises: the texts of its button, for the built-in tables.
#pragma once

#include <string>
#include <string_view>

#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

// The pays that tell the tables of one base game apart, as players name them: "9/6".
std::string GetHeading(GameFamily family);

// The share of the stake that returns under best play: 0.99543904. 0 without a table.
double GetReturn(GameFamily family);
// The same as the player is shown it, without a percent sign: "99.54".
std::string GetPercentage(GameFamily family);
std::string AsPercentage(double share);

}  // namespace casino::poker
