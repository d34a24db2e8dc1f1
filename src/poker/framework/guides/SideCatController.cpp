#include "poker/framework/guides/SideCatController.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(SideCat);
REGISTER_COMPONENT(SplitSideCat);
REGISTER_COMPONENT(SideCatController);
REGISTER_COMPONENT(SplitSideCatController);

void SideCatController::Describe(engine::Fields& fields) {
    HandGuidesInterfaceBehaviour::Describe(fields);
    fields("singleSideCat", singleSideCat)("doubleSideCat", doubleSideCat);
    fields("leftColumn", leftColumn)("rightColumn", rightColumn);
}

std::vector<HandResultType> SideCatController::ResultsOf(const Paytable& table) const {
    std::vector<HandResultType> results;
    for (const PaytableValue& row : table.GetValues()) results.push_back(row.eval);
    return results;
}

void SideCatController::OnPaytableSet(const Paytable& newPaytable) {
    const std::vector<HandResultType> results = ResultsOf(newPaytable);
    if (!paytable || results != ResultsOf(*paytable)) BuildSideCats(results);
    StopFlashing();
    for (size_t index = 0; index < results.size(); ++index)
        HandGuides[index]->Initialise(results[index], newPaytable.GetHandName(results[index]));
    HandGuidesInterfaceBehaviour::OnPaytableSet(newPaytable);
}

void SideCatController::BuildSideCats(const std::vector<HandResultType>& results) {
    for (const auto& guide : std::exchange(HandGuides, {})) guide->Object().Destroy();

    const auto [left, right] = SideCatConfigs::For(results, static_cast<bool>(rightColumn));
    const float scale =
        std::min(leftColumn->Size().y / PlacesOf(left) / singleSideCat->Size().y, largestScale);
    BuildColumn(*leftColumn, left, scale);
    if (rightColumn) BuildColumn(*rightColumn, right, scale);
}

void SideCatController::BuildColumn(engine::SceneObject& column, const Cells& cells, float scale) {
    const float height = column.Size().y / PlacesOf(cells);
    int place = 0;
    for (const SideCatConfigs::SideCatInfo& cell : cells) {
        engine::SceneObject& guide = (cell.Places() > 1 ? doubleSideCat : singleSideCat)->Copy(&column);
        guide.name = engine::EnumName(cell.eval);
        guide.at = {0, height * place};
        guide.pivot = {0, 0};
        guide.scale = {scale, scale};
        guide.SetSize(engine::Vec2{column.Size().x, cell.Places() * height} / scale);
        guide.SetActive(true);
        HandGuides.emplace_back(guide.Need<HandGuideBehaviour>());
        place += cell.Places();
    }
}

float SideCatController::PlacesOf(const Cells& cells) {
    int places = 0;
    for (const SideCatConfigs::SideCatInfo& cell : cells) places += cell.Places();
    return static_cast<float>(std::max(places, 1));
}

}  // namespace casino::poker
