// A hand that greets a win with a fanfare when all five of its cards were held.
#pragma once

#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

class OstrevanHand : public Hand {
protected:
    void PlayResultSound(HandResultType result) override;
};

}  // namespace casino::poker
