// Fennory's keno card on the screen: the panel beside the hands, the large board, and what they share.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "poker/framework/bets/Bet.h"
#include "poker/framework/views/SwipeableObject.h"
#include "poker/games/bonuses/fennory/KenoManager.h"

namespace casino::poker {

// The base of the keno views. It shows the manager's state whenever that changes, and when the view appears.
class KenoView : public engine::Component {
protected:
    void OnEnable() override;
    virtual void Show(const KenoManager& keno) = 0;
};

// The eighty spots, large or small. Each has a picture and a label.
class KenoSpots : public KenoView {
protected:
    void Describe(engine::Fields& fields) override;
    void Show(const KenoManager& keno) override;

private:
    std::vector<engine::Ref<engine::Picture>> spots;
    std::string pictures;  // followed by "plain", "marked", "drawn" or "hit"
    engine::Color ink, markedInk;
};

// The pays for the current keno bet and number of marks. The line that the hits have reached blinks, and so
// does its multiplier once there is a poker win.
class KenoPayTable : public KenoView {
protected:
    void Describe(engine::Fields& fields) override;
    void Show(const KenoManager& keno) override;

private:
    std::vector<engine::Ref<engine::SceneObject>> lines;
    engine::Ref<engine::SceneObject> noLines;
};

// A button for each keno bet, while one can be placed.
class KenoBetButtons : public KenoView {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void Show(const KenoManager& keno) override;

private:
    static Bet WithKeno(int credits);

    std::vector<int> bets;
    std::vector<engine::Ref<engine::Button>> buttons;  // each has a mark "Chosen"
    engine::Ref<engine::SceneObject> offer, betZero;
    engine::Ref<engine::Label> placed;
};

// The panel beside the hands: the balls, the counts, the multiplier that they have reached, and the win. A
// tap on its small board opens the large one.
class KenoPanelInterface : public KenoView {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void Show(const KenoManager& keno) override;

private:
    void ShowMultiplier(const PayTableEntry* reached) const;
    void ShowWin(const KenoManager::Win& win) const;

    engine::Ref<engine::Button> smallBoard;
    engine::Ref<engine::SceneObject> largeBoard, pressToShow, initialDisplay, timesDisplay, winDisplay;
    std::vector<engine::Ref<engine::Picture>> balls;
    std::string ballHit, ballDrawn;
    engine::Ref<engine::Label> markCount, hitCount, timesReached, winNames, winAmounts;
};

// The screen of the large board, with its prompt and buttons.
class KenoScreenInterface : public KenoView {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void Show(const KenoManager& keno) override;

private:
    engine::Ref<engine::Label> prompt;
    engine::Ref<engine::Button> quickPick, erase, showPoker;
};

// The large board itself, whose spots are marked by taps and swipes.
class KenoBoardBig : public SwipeableObject {
public:
    void Click(int i) override;

protected:
    void Describe(engine::Fields& fields) override;
    Buttons GetSwipeZones() const override { return spots; }

private:
    Buttons spots;
};

}  // namespace casino::poker
