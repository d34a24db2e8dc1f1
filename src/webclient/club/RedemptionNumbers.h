// The numbers by which the service recognises a repeated redemption. One whose answer was lost may have been
// booked: the device keeps its number until that is known, and sends it with the member's next press on that
// product, even in a later run.
#pragma once

#include <string>

namespace casino {

class RedemptionNumbers {
public:
    // The number to send. `redeemed` is what the member is known to have spent so far.
    static std::string Take(int member, int product, int redeemed);
    // The service has answered this redemption, and has taken `spent` points for it.
    static void OnAnswered(int member, int product, int spent);
    // Called when the service has said what the member has spent. If that is more than was known, the
    // redemption in doubt was booked.
    static void OnBalance(int member, int redeemed);
};

}  // namespace casino
