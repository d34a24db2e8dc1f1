// The prompt of keno on several boards. Between rounds it shows its messages in turn: bet more, mark or
// change spots, start.
#pragma once

#include <string>
#include <vector>

#include "keno/core/CyclingPrompt.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class OBSorrelinKenoBetNag : public CyclingPrompt {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnGameStateBegins(KenoGameStateManager::GameState state);
    void OnUpdatePicks(int picks);
    void OnPickRefused();
    std::vector<std::string> CreateContent() const;
    void StartFlash() { Cycle(CreateContent()); }

    // In the first a # stands for the highest bet, in the second for what to do with the spots.
    std::string nagMessageCredits, nagMessagePick, nagMessageBet;
    std::string roundMessage;  // shown alone while a round is played
    std::string winMessage;    // shown alone while a win is counted, then in turn with the others
};

}  // namespace casino::keno
