// A pay table with rows of the scene in front of the built-in ones, so that hands are tested against them
// first. Its rows may always reserve their top award for the bonus bet.
#pragma once

#include "poker/framework/pays/CustomPaytable.h"

namespace casino::poker {

class CustomPaytableWithInsertions : public CustomPaytable {
protected:
    void Describe(engine::Fields& fields) override;
    void SetValues() override;

    std::vector<PaytableValue> standardPaytableInsertions, dealPaytableInsertions, bonusPaytableInsertions;
};

}  // namespace casino::poker
