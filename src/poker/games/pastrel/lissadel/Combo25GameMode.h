// The label of the game type at a table of twenty-five hands, where Pastrel puts its mark before it.
#pragma once

#include "poker/framework/guides/CoreGameModeScript.h"

namespace casino::poker {

class Combo25GameMode : public CoreGameModeScript {
protected:
    void Describe(engine::Fields& fields) override;
    void OnPaytableSet(const Paytable& paytable) override;

private:
    bool ShowPSL = false;
};

}  // namespace casino::poker
