// The panel behind the info button: the whole pay table at a bet that can be tried out here, and the help
// pages. Its bet never changes the game's.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "foundation/Instance.h"
#include "keno/core/KenoPaytable.h"

namespace engine {
class Button;
class Label;
class ToggleGroup;
}  // namespace engine

namespace casino::keno {

// One column of the full pay table: the pays for one number of spots, a text for each number of hits.
class KenoSeePaysColumn : public engine::Component {
public:
    bool HasMarkSpot(int index) const { return index < std::ssize(markedTexts); }
    void WriteValue(int index, std::string_view text);

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::vector<engine::Ref<engine::Label>> markedTexts;
};

class KenoGameInfo : public engine::Component {
public:
    enum class GameInfoMode : uint8_t { SeePays, Help };

    static inline engine::Ref<KenoGameInfo> instance;

    virtual void Open();
    virtual void Close();
    virtual void UpdateMode(GameInfoMode newMode);
    // Shows all pays multiplied by this, as in free games.
    void SetPayFactor(int factor);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

    virtual void OnUpdatePaytable(const KenoPaytable& paytable);
    virtual void OnBetChanged(int bet);
    virtual void BetUp() { SetBet(currentBet + 1); }
    virtual void BetDown() { SetBet(currentBet - 1); }
    virtual void UpdateDisplay(int bet);
    // Called when the page of pays or the help has come to the front, by its tab or by `UpdateMode`.
    virtual void SetSeePaysMode() {}
    virtual void SetHelpMode() {}

    // Shows the pays at this bet, held between 1 and the highest bet on one card or board.
    virtual void SetBet(int bet);
    // What the table says for that many hits on that many spots. Empty for what pays nothing.
    virtual std::string TextOfPay(int spots, int hits, int bet) const;
    virtual std::string TextOfBet(int bet) const { return "BET " + std::to_string(bet); }

    const KenoPaytable* paytable = nullptr;
    int currentBet = 1;
    engine::Ref<engine::Button> betDown, betUp;

private:
    void OnModeChanged(int mode);

    engine::Ref<engine::SceneObject> container;
    engine::Ref<engine::ToggleGroup> modes;  // the tabs of the two pages
    engine::Ref<engine::Label> betLabel;
    engine::Ref<engine::Button> close;
    std::vector<engine::Ref<KenoSeePaysColumn>> columns;
    bool canChangeBet = true;
    int payFactor = 1;
};

}  // namespace casino::keno
