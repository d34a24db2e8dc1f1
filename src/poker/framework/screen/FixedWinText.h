// A label that reads "WIN", and names the amount from the end of its roll-up until the next deal or bet.
#pragma once

#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class FixedWinText : public BusListener {
public:
    static inline engine::Ref<FixedWinText> instance;

    void SetWin(int amount);
    void ResetWinText();

protected:
    void OnWake() override;
    void OnEnable() override;
    virtual void OnRollUpFinished();
};

}  // namespace casino::poker
