// The picks of a board or a card as the device keeps them: a JSON object that says for "0" to "79" whether
// that spot, counted from 0, is picked.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace casino::keno {

// The picked numbers in rising order, no more than the game allows. None where the text is damaged.
std::vector<int> LoadPicks(const std::string& key);
void StorePicks(const std::string& key, const std::function<bool(int number)>& isPicked);

}  // namespace casino::keno
