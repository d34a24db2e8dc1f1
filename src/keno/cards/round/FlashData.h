// A winning card whose hits blink on the boards, and whether they are lit at this moment.
#pragma once

namespace casino::keno {

struct FlashData {
    int cardIndex = 0;
    bool isFlash = false;
};

}  // namespace casino::keno
