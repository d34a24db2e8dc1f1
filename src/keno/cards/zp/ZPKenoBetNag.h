// The prompt of ZP and PSL: what to do next and a tip in turn while the player picks, and nothing during a
// round. Until there is a bet, it asks only for that.
#pragma once

#include "keno/core/CyclingPrompt.h"

namespace casino::keno {

class ZPKenoBetNag : public CyclingPrompt {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnCardsChanged();
    std::vector<std::string> GetMessages() const;

    std::string betMessage;
    std::string markMessage;   // while a card lacks spots
    std::string readyMessage;  // when START would play
    std::string tip;
    std::string multiplierTip;  // while a multiplier waits for the next round
    std::vector<std::string> shownMessages;
};

}  // namespace casino::keno
