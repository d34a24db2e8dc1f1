// The prompt of ZP and PSL: its messages in turn while the player picks, and nothing during a round. Without
// a bet it asks for nothing else.
#pragma once

#include "keno/core/CyclingPrompt.h"

namespace casino::keno {

class ZPKenoBetNag : public CyclingPrompt {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void StartNagMessageRoutine();

    std::string betMessage;
    std::vector<std::string> nagMessages;
};

}  // namespace casino::keno
