#include "poker/framework/guides/SideCatController.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(SideCatController);

void SideCatController::Describe(engine::Fields& fields) {
    HandGuidesInterfaceBehaviour::Describe(fields);
    fields("singleSideCat", singleSideCat)("doubleSideCat", doubleSideCat);
    fields("leftColumn", leftColumn)("rightColumn", rightColumn)("gameName", gameName);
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
    if (gameName) gameName->SetText(newPaytable.GetGameName());
    HandGuidesInterfaceBehaviour::OnPaytableSet(newPaytable);
}

void SideCatController::BuildSideCats(const std::vector<HandResultType>& results) {
    for (const auto& guide : std::exchange(HandGuides, {})) guide->Object().Destroy();

    // The first guide, that of the top award, takes two places.
    const size_t places = results.size() + 1,
                 placesOnLeft = rightColumn ? std::max<size_t>((places + 1) / 2, 2) : places;
    const float scale = std::min(leftColumn->Size().y / placesOnLeft / singleSideCat->Size().y, largestScale);
    size_t place = 0;
    for (const HandResultType result : results) {
        const bool isDouble = place == 0, isLeft = place < placesOnLeft;
        engine::SceneObject& column = isLeft ? *leftColumn : *rightColumn;
        const float height = column.Size().y / (isLeft ? placesOnLeft : places - placesOnLeft);

        engine::SceneObject& guide = (isDouble ? doubleSideCat : singleSideCat)->Copy(&column);
        guide.name = engine::EnumName(result);
        guide.at = {0, height * (isLeft ? place : place - placesOnLeft)};
        guide.pivot = {0, 0};
        guide.scale = {scale, scale};
        guide.SetSize(engine::Vec2{column.Size().x, isDouble ? 2 * height : height} / scale);
        guide.SetActive(true);
        HandGuides.emplace_back(guide.Need<HandGuideBehaviour>());
        place += isDouble ? 2 : 1;
    }
}

}  // namespace casino::poker
