#include "poker/framework/guides/PaytableTestingInterface.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "poker/framework/guides/PaytableTestingTable.h"
#include "poker/framework/pays/PaytableInterface.h"

namespace casino::poker {

REGISTER_COMPONENT(PaytableTestingInterface);

void PaytableTestingInterface::Describe(engine::Fields& fields) {
    PanelObject::Describe(fields);
    fields("exit", closeBtn)("next", nextPtBtn)("previous", lastPtBtn);
}

void PaytableTestingInterface::OnEnable() {
    Listen(closeBtn->OnClick, [this] { Hide(); });
    Listen(nextPtBtn->OnClick, [this] { LoadPaytable(activePaytableIndex + 1); });
    Listen(lastPtBtn->OnClick, [this] { LoadPaytable(activePaytableIndex - 1); });
}

void PaytableTestingInterface::Show() {
    PanelObject::Show();
    currentPaytables = PaytableInterface::instance->paytables;
    LoadPaytable(0);
}

void PaytableTestingInterface::LoadPaytable(int index) {
    const int count = static_cast<int>(currentPaytables.size());
    activePaytableIndex = (index + count) % count;
    Need<PaytableTestingTable>().BuildPaytableTable(*currentPaytables[activePaytableIndex]);
}

}  // namespace casino::poker
