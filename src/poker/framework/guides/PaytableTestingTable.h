// The grid of the developers' viewer: what each standard row of a pay table pays at every bet.
#pragma once

#include "poker/framework/guides/PayGrid.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class PaytableTestingTable : public engine::Component {
public:
    void BuildPaytableTable(const Paytable& paytable);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<PayGrid> grid;
    engine::Ref<engine::Label> paytableInfoText;
};

}  // namespace casino::poker
