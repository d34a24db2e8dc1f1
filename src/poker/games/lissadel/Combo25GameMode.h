// Writes the game type of the active paytable into the label of its object.
#pragma once

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class Combo25GameMode : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override { ListenTo<Message::OnPaytableSet>(&Combo25GameMode::OnPaytableSet); }

private:
    void OnPaytableSet(const Paytable& paytable);

    bool ShowPSL = false;
};

}  // namespace casino::poker
