// Clears the table for a feature that plays before the deal.
#pragma once

namespace casino::poker {

// Clears the last game's results and holds from the table, and disables the bet buttons. The deal does the
// same, but may begin seconds later.
void ClearLastGame();

}  // namespace casino::poker
