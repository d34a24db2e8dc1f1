// A piece of scenery that answers certain results. The Animator beside it plays "Win" when a hand ends with
// one of them, and "Rest" when the results leave the table.
#pragma once

#include "poker/cards/HandResultType.h"
#include "poker/framework/kit/BusListener.h"

namespace casino::poker {

class ResultCheer : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void Cheer(HandResultType result);
    void Rest();
    void GreetDeal();

    std::vector<HandResultType> results;  // if empty, every result that wins
    std::string dealClip;                 // where given, played at every deal
    bool isCheering = false;
};

}  // namespace casino::poker
