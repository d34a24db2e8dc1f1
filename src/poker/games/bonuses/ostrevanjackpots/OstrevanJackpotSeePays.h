// The pay table, with a line below it that says which results earn a wheel.
#pragma once

#include "poker/framework/guides/ScrollingSeePaysTable.h"

namespace casino::poker {

class OstrevanJackpotSeePays : public ScrollingSeePaysTable {
protected:
    void Describe(engine::Fields& fields) override;
    void OnPaytableSet(const Paytable& paytable) override;

private:
    engine::Ref<engine::Label> info;
};

}  // namespace casino::poker
