// A pay table in which rows of the scene take the place of one of the three tables, in use or not.
#pragma once

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class CustomPaytable : public Paytable {
public:
    Rows GetValues(PaytableType type = PaytableType::Standard) const override {
        return IsCustom(type) ? customValues : Paytable::GetValues(type);
    }

protected:
    void Describe(engine::Fields& fields) override;
    bool IsInUse(PaytableType type) const override { return IsCustom(type) || Paytable::IsInUse(type); }
    bool IsCustom(PaytableType type) const { return useCustomValues && type == overrideType; }

    bool useCustomValues = false;
    PaytableType overrideType = PaytableType::Standard;
    std::vector<PaytableValue> customValues;
};

}  // namespace casino::poker
