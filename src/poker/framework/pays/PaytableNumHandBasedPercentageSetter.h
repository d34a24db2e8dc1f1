// Gives the pay table on the same object the return that it has with this game's number of hands.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace casino::poker {

class PaytableNumHandBasedPercentageSetter : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    std::vector<int> handCounts;
    std::vector<std::string> percentages;  // one for each of those
};

}  // namespace casino::poker
