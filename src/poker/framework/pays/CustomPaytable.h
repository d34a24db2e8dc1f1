// A pay table in which rows of the scene take the place of one of the three tables.
#pragma once

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class CustomPaytable : public Paytable {
protected:
    void Describe(engine::Fields& fields) override;
    void SetValues() override;

    bool useCustomValues = false;
    PaytableType overrideType = PaytableType::Standard;
    std::vector<PaytableValue> customValues;
};

}  // namespace casino::poker
