// Guides for whatever the active paytable pays: one for each of its rows, the better half in the left column
// and the rest in the right one, made anew when a table with other rows becomes active. Without a right
// column all stand in the left one.
#pragma once

#include "poker/framework/guides/HandGuidesInterfaceBehaviour.h"
#include "poker/framework/guides/SplitBetHandGuideBehaviour.h"

namespace casino::poker {

using SideCat = SplitBetHandGuideBehaviour;

class SideCatController : public HandGuidesInterfaceBehaviour {
protected:
    void Describe(engine::Fields& fields) override;
    void OnPaytableSet(const Paytable& newPaytable) override;

    // The results that get a guide, from the top of the left column.
    virtual std::vector<HandResultType> ResultsOf(const Paytable& table) const;

private:
    void BuildSideCats(const std::vector<HandResultType>& results);

    static constexpr float largestScale = 1.15f;

    engine::Ref<engine::SceneObject> singleSideCat, doubleSideCat;  // inactive templates, scaled to fit
    engine::Ref<engine::SceneObject> leftColumn, rightColumn;
    engine::Ref<engine::Label> gameName;
};

}  // namespace casino::poker
