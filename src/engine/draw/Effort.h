// What keeps a damaged drawing from taking hours, or all memory.
#pragma once

#include <cstddef>

#include "engine/draw/ImageFile.h"

namespace engine {

// The work that one picture may still ask for, in steps of about a nanosecond. It is counted, and not timed,
// so that a drawing is refused everywhere or nowhere.
class Effort {
public:
    // A point of an outline takes memory too, and counts for more than its time.
    static constexpr size_t point = 1000;

    void Spend(size_t steps) {
        if (steps > left) throw ImageError("it takes too long to draw");
        left -= steps;
    }

private:
    size_t left = 1'000'000'000;
};

}  // namespace engine
