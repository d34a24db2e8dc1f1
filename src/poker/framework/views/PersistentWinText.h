// A label that keeps the last round's win until the next deal or change of the bet: "WIN: 250".
#pragma once

#include <string>

#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class PersistentWinText : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void DealBegins();
    void ShowWin(int amount);

    std::string prefix = "WIN";
    int win = 0;  // of this round, as announced
};

}  // namespace casino::poker
