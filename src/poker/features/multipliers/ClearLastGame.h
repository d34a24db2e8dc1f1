// For a feature that plays before the deal.
#pragma once

namespace casino::poker {

// Takes the last game's results and holds from the table, and lets nobody change the bet. The deal does the
// same, but may be seconds in coming.
void ClearLastGame();

}  // namespace casino::poker
