// For developers: the pay tables of the running game type, one at a time, with what each row pays at every
// bet. It changes nothing.
#pragma once

#include <vector>

#include "foundation/Instance.h"
#include "foundation/dialogs/PanelObject.h"
#include "poker/framework/pays/Paytable.h"

namespace engine {
class Button;
}

namespace casino::poker {

class PaytableTestingInterface : public PanelObject {
public:
    static inline engine::Ref<PaytableTestingInterface> instance;

    // Opens at the first table.
    void Show();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { TakeRole(instance, *this); }
    void OnEnable() override;

private:
    // Past either end it goes on at the other.
    void LoadPaytable(int index);

    engine::Ref<engine::Button> closeBtn, nextPtBtn, lastPtBtn;

    std::vector<engine::Ref<Paytable>> currentPaytables;
    int activePaytableIndex = 0;
};

}  // namespace casino::poker
