#include "poker/framework/guides/SideCatController.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(SideCatController);

void SideCatController::Describe(engine::Fields& fields) {
    HandGuidesInterfaceBehaviour::Describe(fields);
    fields("guideTemplate", guideTemplate)("leftColumn", leftColumn)("rightColumn", rightColumn)("gameName",
                                                                                                 gameName);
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

    const size_t onLeft = (results.size() + 1) / 2;
    for (size_t index = 0; index < results.size(); ++index) {
        const bool isLeft = index < onLeft;
        engine::SceneObject& column = isLeft ? *leftColumn : *rightColumn;
        const float height = column.Size().y / (isLeft ? onLeft : results.size() - onLeft);
        const float scale = std::min(height / guideTemplate->Size().y, 1.0f);

        engine::SceneObject& guide = guideTemplate->Copy(&column);
        guide.name = engine::EnumName(results[index]);
        guide.at = {0, height * (isLeft ? index : index - onLeft)};
        guide.pivot = {0, 0};
        guide.scale = {scale, scale};
        guide.SetSize(engine::Vec2{column.Size().x, height} / scale);
        guide.SetActive(true);
        HandGuides.emplace_back(guide.Need<HandGuideBehaviour>());
    }
}

}  // namespace casino::poker
