// The numbers of one draw in the order in which they were shown, kept to put that draw back after free games.
#pragma once

#include <vector>

namespace casino::keno {

class DrawRecord {
public:
    void Clear() { numbers.clear(); }
    void Note(int number) { numbers.push_back(number); }

    const std::vector<int>& Numbers() const { return numbers; }
    int Count() const { return static_cast<int>(numbers.size()); }
    // 0 before the first ball.
    int Last() const { return numbers.empty() ? 0 : numbers.back(); }

private:
    std::vector<int> numbers;
};

}  // namespace casino::keno
