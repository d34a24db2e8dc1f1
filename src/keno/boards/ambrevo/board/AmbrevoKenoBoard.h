// One of Ambrevo's eight boards: its own picks, the hits of its own draw, and its multiplier.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoBoardValue.h"

namespace casino::keno {

class AmbrevoKenoBoardPays;
class AmbrevoKenoDashboard;
class AmbrevoKenoWinAnimation;

class AmbrevoKenoBoard : public engine::Component {
public:
    int BoardIndex() const { return boardIndex; }
    KenoBoardValue& GetValue(int number) const { return *values.at(static_cast<size_t>(number - 1)); }
    int NumPicked() const { return numPicked; }
    int NumHits() const { return numHits; }
    // Includes the board's multiplier, as far as that has been revealed.
    int myWinnings() const;
    bool HasWin() const { return myWinnings() > 0; }

    void SetPicking(bool enabled) const;
    void OnPickPressed(KenoBoardValue& spot);
    void EraseAllPicks();
    // Picks as many spots as a board can take, all at once.
    void QuickPick();

    void DrawValue(int number);
    void ShowWin();
    void EraseAllHits();

    const std::vector<engine::Ref<engine::SceneObject>>& GetBallPath() const { return ballPath; }
    const std::string& GetBallSprite(bool isBonus) const { return isBonus ? bonusBallSprite : ballSprite; }
    engine::SceneObject& GetMultiplierDisplay() const { return multiplierText->Object(); }
    AmbrevoKenoDashboard& GetDashboard() const;
    AmbrevoKenoWinAnimation& GetWinAnimation() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void NotifyPickChange();
    void DrawMultiplier(int board, int value);
    void ClearMultiplier();
    engine::Routine FlashMultiplier();

    int boardIndex = 0;
    std::vector<engine::Ref<KenoBoardValue>> values;
    // From the machine to where this board's balls leave the rail.
    std::vector<engine::Ref<engine::SceneObject>> ballPath;
    std::string ballSprite, bonusBallSprite;
    engine::Ref<engine::Label> multiplierText;
    engine::Color multiplierColor = engine::white, multiplierFlashColor = engine::white;
    engine::Ref<engine::SceneObject> multiplierHighlight, hitOverlay;
    engine::Ref<AmbrevoKenoWinAnimation> winOverlay;
    engine::Ref<AmbrevoKenoBoardPays> boardPaysInfo;
    engine::Ref<AmbrevoKenoDashboard> myDashboard;

    int numPicked = 0, numHits = 0;
    engine::DelayedCall hitFlash;
    engine::RunningRoutine multiplierFlash;
};

}  // namespace casino::keno
