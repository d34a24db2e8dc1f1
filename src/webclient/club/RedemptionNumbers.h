// The numbers by which the service knows a redemption again. One whose answer was lost may have been booked:
// the device keeps its number until that is known, and the member's next press on that product bears it, also
// in a later run.
#pragma once

#include <string>

namespace casino {

class RedemptionNumbers {
public:
    // For sending. `redeemed` is what the member is known to have spent so far.
    static std::string Take(int member, int product, int redeemed);
    // The service has answered this one, and has taken so many points for it.
    static void OnAnswered(int member, int product, int spent);
    // Whoever has spent more than was known has redeemed what was in doubt.
    static void OnBalance(int member, int redeemed);
};

}  // namespace casino
