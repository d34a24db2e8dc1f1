// Two of Fennory's dialogs: the pay table, with a page of keno pays, and the card picker, which can force the
// keno balls too.
#pragma once

#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "poker/framework/guides/SeePaysTable.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/games/bonuses/fennory/KenoConfig.h"

namespace casino::poker {

class KenoSeePaysTable : public SeePaysTable {
public:
    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    // The keno page for this bet; for 0, the poker page.
    void ShowPage(int kenoBet);

    std::vector<engine::Ref<engine::SceneObject>> pokerPage;
    engine::Ref<engine::SceneObject> kenoPage;
    engine::Ref<PayGrid> kenoGrid;
    engine::Ref<engine::Button> nextPage, previousPage, kenoBetUp, kenoBetDown;
    engine::Ref<engine::Label> kenoBetText, totalBetText;
};

class KenoPickHandScreen : public PickScreenInterfaceBehaviour {
public:
    void Reset() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void StepNumber(int by);
    void SelectBall();
    void ClearBalls();
    void ForceBalls();

    engine::Ref<engine::Button> leftArrow, rightArrow, kenoBall;
    engine::Ref<engine::Label> pickedBalls;

    std::array<int, KenoConfig::ballsInPart> pickedNumbers{};  // 0: none
    size_t nextSlot = 0;                                       // wraps around
    int currentNumber = 1;
};

}  // namespace casino::poker
