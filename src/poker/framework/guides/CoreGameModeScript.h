// Writes the game type of the active paytable into the label of its object.
#pragma once

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class CoreGameModeScript : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    virtual void OnPaytableSet(const Paytable& paytable);

private:
    bool useCapitals = false;
};

}  // namespace casino::poker
