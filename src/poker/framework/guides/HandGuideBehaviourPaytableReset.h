// Turns the guide on the same object to another result when a paytable of certain families becomes active.
#pragma once

#include <string>
#include <vector>

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class HandGuideBehaviourPaytableReset : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnPaytableSet(const Paytable& paytable);

    // One rule; an object carries as many of these components as its guide needs.
    std::vector<GameFamily> families;
    HandResultType eval = HandResultType::Nothing;
    std::string evalName;
};

}  // namespace casino::poker
