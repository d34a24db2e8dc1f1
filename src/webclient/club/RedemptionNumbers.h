// The numbers by which the service recognises a repeated redemption. The device keeps each, even for a later
// run, until the player has read the answer or the service has refused the first try, and sends it with the
// member's next press on that product.
#pragma once

#include <string>

namespace casino {

class RedemptionNumbers {
public:
    // The number to send.
    static std::string Take(int member, int product);
    // The number of a redemption that may have been booked without the player knowing. Otherwise empty.
    static std::string Unread(int member, int product);
    static void Forget(const std::string& number);
};

}  // namespace casino
