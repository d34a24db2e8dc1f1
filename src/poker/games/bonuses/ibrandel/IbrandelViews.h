// Where Ibrandel shows how far the bet lifts the pays: by the height of a balloon, and by a flame on every
// guide and result that is lifted.
#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "poker/framework/guides/SideCatController.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

// The stage indicator. The balloon climbs a mark with every credit above five, and greets each lifted win.
class IbrandelBonusBehaviour : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void UpdateBetPreviews();
    void SetStage(int newStage);
    void OnResult(HandResultType result);

    engine::Ref<engine::SceneObject> balloon, burner;
    engine::Ref<engine::Animator> flare;
    std::vector<engine::Ref<engine::SceneObject>> marks;  // their lights, from the lowest
    float groundY = 0, climb = 0;  // where the balloon rests, and how far it rises for each mark
    int stage = 0;
};

class IbrandelHandGuideBehaviour : public SplitSideCat {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;

protected:
    void Describe(engine::Fields& fields) override;

private:
    void SetStage(int newStage);

    engine::Ref<engine::SceneObject> lift, flame;  // the first holds all that shows from stage 1 on
    std::vector<engine::Ref<engine::SceneObject>> marks;
    int stage = 0;
};

class IbrandelSplitHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    void ShowHandIndicator() override;

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<engine::SceneObject> liftMark;
};

}  // namespace casino::poker
