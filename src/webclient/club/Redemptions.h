// What members have redeemed, from the first try until they have read the answer. That can hold a code that
// was paid for, and a service may tell it only once: the device keeps it, also for a later run.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace casino {

struct Redemption {
    int product;
    std::string number;
    std::optional<std::string> answer;  // what the service has granted, once it is known
};

class Redemptions {
public:
    // The number to send, by which the service recognises a redemption that it gets again. It stays the same
    // until the answer is read or the first try refused.
    static std::string Take(int member, int product);
    // Members whose gold renews itself are given a code, all others the days themselves. A code stays one if the
    // renewal ends before it is read.
    static bool HasCode(const std::string& number);
    // Those whose answer is still to be read, one for each product.
    static std::vector<Redemption> Unread(int member);
    static void SetAnswer(const std::string& number, const std::string& answer);
    static void Forget(const std::string& number);
};

}  // namespace casino
