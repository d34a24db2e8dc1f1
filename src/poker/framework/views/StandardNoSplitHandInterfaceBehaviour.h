// The view of a hand in a game with one bet for all hands. Its bet is grey while the hand does not play.
#pragma once

#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

class StandardNoSplitHandInterfaceBehaviour : public HandInterfaceBehaviour {
public:
    using HandInterfaceBehaviour::SetCurrentBet;
    void SetCurrentBet(int iBet) override;
    void Enable() override;
    void Disable() override;

protected:
    void Describe(engine::Fields& fields) override;

    engine::Ref<engine::Picture> betIndicator;
    engine::Ref<engine::Label> betIndicatorText;
};

}  // namespace casino::poker
