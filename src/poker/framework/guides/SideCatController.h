// Guides for whatever the active paytable pays: one for each of its rows, the better half in the left column
// and the rest in the right one, rebuilt when a table with other rows becomes active. Without a right column,
// all stand in the left one.
#pragma once

#include "poker/framework/guides/HandGuidesInterfaceBehaviour.h"
#include "poker/framework/guides/SideCatConfigs.h"
#include "poker/framework/guides/SplitBetHandGuideBehaviour.h"

namespace casino::poker {

// The guide in one cell of a column. It shows two pays where its template has room for them, as that of a
// SplitSideCat has.
class SideCat : public SplitBetHandGuideBehaviour {};
class SplitSideCat : public SideCat {};

class SideCatController : public HandGuidesInterfaceBehaviour {
protected:
    void Describe(engine::Fields& fields) override;
    void OnPaytableSet(const Paytable& newPaytable) override;

    // The results that get a guide, from the top of the left column.
    virtual std::vector<HandResultType> ResultsOf(const Paytable& table) const;

private:
    using Cells = std::vector<SideCatConfigs::SideCatInfo>;

    void BuildSideCats(const std::vector<HandResultType>& results);
    void BuildColumn(engine::SceneObject& column, const Cells& cells, float scale);
    static float PlacesOf(const Cells& cells);

    static constexpr float largestScale = 1.15f;

    engine::Ref<engine::SceneObject> singleSideCat, doubleSideCat;  // inactive templates, scaled to fit
    engine::Ref<engine::SceneObject> leftColumn, rightColumn;
};

// The guides of a table whose hands each have their own bet: split cells, under headers with two numbers.
class SplitSideCatController : public SideCatController {};

}  // namespace casino::poker
