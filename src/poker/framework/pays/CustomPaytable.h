// A pay table whose standard, deal or bonus rows can be replaced by rows that the scene gives.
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
