// The control bar, on which a second press of DRAW hurries the cards.
#pragma once

#include "poker/games/ostrevan/OstrevanPlayScreen.h"

namespace casino::poker {

class OstrevanJackpotPlayScreen : public OstrevanPlayScreen {
public:
    static bool IsJammingDraw();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void ReallyDraw() override;
    void JamDraw() override;

private:
    void EndDraw();

    engine::Ref<engine::Label> jackpotWinText;
    bool isJammingDraw = false;
};

}  // namespace casino::poker
