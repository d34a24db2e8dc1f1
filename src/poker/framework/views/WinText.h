// How a win is written when a multiplier applies to it.
#pragma once

#include <fmt/format.h>

#include "engine/Numbers.h"
#include "foundation/CreditsText.h"

namespace casino::poker {

// With a win of 8 and a multiplier of 3:
enum class WinTextForm : uint8_t {
    Win,                 // 8
    Product,             // 24
    WinFirst,            // 8 x 3 = 24
    MultiplierFirst,     // 3 x 8 = 24
    MultiplierTimesWin,  // 3 x 8
};

// Below a multiplier of 2 every form is the win alone.
inline std::string WinText(int win, int multiplier, WinTextForm form) {
    const std::string single = CreditsText(win),
                      product = CreditsText(engine::ToMoney(int64_t{win} * multiplier));
    switch (multiplier < 2 ? WinTextForm::Win : form) {
        case WinTextForm::Product:
            return product;
        case WinTextForm::WinFirst:
            return fmt::format("{} x {} = {}", single, multiplier, product);
        case WinTextForm::MultiplierFirst:
            return fmt::format("{} x {} = {}", multiplier, single, product);
        case WinTextForm::MultiplierTimesWin:
            return fmt::format("{} x {}", multiplier, single);
        case WinTextForm::Win:
            break;
    }
    return single;
}

}  // namespace casino::poker
