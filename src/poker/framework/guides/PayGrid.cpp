#include "poker/framework/guides/PayGrid.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/framework/guides/FlashingRow.h"
#include "poker/framework/guides/ResultName.h"

namespace casino::poker {

REGISTER_COMPONENT(PayGrid);

namespace {

constexpr float widestLoneColumn = 160;

}  // namespace

void PayGrid::Describe(engine::Fields& fields) {
    fields("headTemplate", headTemplate)("rowTemplate", rowTemplate)("columnLight", columnLight);
    fields("nameWidth", nameWidth)("litColor", litColor);
}

void PayGrid::Show(const std::vector<Column>& columns, const std::vector<Row>& rows,
                   std::string_view namesHead) {
    for (const ShownRow& row : std::exchange(shown, {})) row.object->Destroy();

    const engine::Vec2 size = Object().Size();
    float shares = 0;
    for (const Column& column : columns) shares += column.width;
    Row head{HandResultType::Nothing, std::string(namesHead), {}};
    spans.clear();
    // A single column stays where the last of several would be.
    const float room =
        columns.size() == 1 ? std::min(size.x - nameWidth, widestLoneColumn) : size.x - nameWidth;
    for (const Column& column : columns) {
        const float left = spans.empty() ? size.x - room : spans.back().left + spans.back().width;
        spans.push_back({left, room * column.width / shares});
        head.cells.push_back(column.head);
    }

    const float headHeight = headTemplate->Size().y;
    const float rowHeight =
        std::min(rowTemplate->Size().y, (size.y - headHeight) / std::max<size_t>(rows.size(), 1));
    AddRow(*headTemplate, head, 0, headHeight);
    for (size_t index = 0; index < rows.size(); ++index) {
        engine::SceneObject& object =
            AddRow(*rowTemplate, rows[index], headHeight + rowHeight * index, rowHeight);
        object.Need("Stripe").SetActive(index % 2 == 0);
        engine::SceneObject& marker = object.Need("Marker");
        marker.SetActive(!rows[index].marker.empty());
        marker.Need<engine::Label>().SetText(rows[index].marker);
        marker.at.x = nameWidth - marker.Size().x;
        if (marker.IsSwitchedOn()) {
            engine::SceneObject& name = object.Need("Name");
            name.SetSize(name.Size() - engine::Vec2{marker.Size().x + 8, 0});
        }
    }
    columnLight->SetSize({0, headHeight + rowHeight * rows.size()});
    columnLight->SetActive(false);
}

engine::SceneObject& PayGrid::AddRow(const engine::SceneObject& pattern, const Row& row, float top,
                                     float height) {
    engine::SceneObject& object = pattern.Copy();
    object.name = &pattern == headTemplate.Get() ? "Head" : engine::EnumName(row.result);
    object.at = {0, top};
    object.SetSize({Object().Size().x, height});
    object.SetActive(true);
    shown.push_back({row.result, object});

    const auto Place = [height](engine::SceneObject& place, Span span) -> engine::Label& {
        place.at = {span.left, 0};
        place.SetSize({span.width, height});
        engine::Label& label = place.Need<engine::Label>();
        engine::TextStyle style = label.Style();
        style.size = std::min(style.size, height * 0.66f);
        label.SetStyle(style);
        return label;
    };
    engine::SceneObject& cellPattern = object.Need("Cell");
    ShowResultName(Place(object.Need("Name"), {0, nameWidth}), row.name);
    for (size_t column = 0; column < spans.size(); ++column) {
        engine::SceneObject& cell = cellPattern.Copy();
        cell.name = "Cell" + std::to_string(column + 1);
        Place(cell, spans[column]).SetText(row.cells.at(column));
        shown.back().cells.emplace_back(cell.Need<engine::Label>());
    }
    shown.back().cellColor = cellPattern.Need<engine::Label>().GetColor();
    cellPattern.Destroy();
    return object;
}

void PayGrid::LightColumn(int column, int count) {
    const bool wasLit = columnLight->IsSwitchedOn(), isLit = column >= 0 && column < std::ssize(spans);
    columnLight->SetActive(isLit);
    const int first = column - count + 1;
    ColourCells(first, column);
    if (!isLit) return;
    const float left = spans[first].left, right = spans[column].left + spans[column].width;
    columnLight->SetSize({right - left, columnLight->Size().y});
    engine::Tween slide = engine::MoveTo(*columnLight, {left, 0}, 0.15f).Ease(engine::Ease::OutCubic);
    if (!wasLit) slide.Complete();
}

void PayGrid::ColourCells(int firstLit, int lastLit) const {
    for (const ShownRow& row : shown) {
        // A flashing row would put the old colours back when it stops.
        auto* flashing = row.object->Get<FlashingRow>();
        const bool wasFlashing = flashing && flashing->IsFlashing();
        if (wasFlashing) flashing->StopFlashing();
        for (int column = 0; column < std::ssize(row.cells); ++column)
            row.cells[column]->SetColor(column >= firstLit && column <= lastLit ? litColor : row.cellColor);
        if (wasFlashing) flashing->Flash();
    }
}

bool PayGrid::FlashRow(HandResultType result) {
    const auto row = std::ranges::find(shown, result, &ShownRow::result);
    if (result == HandResultType::Nothing || row == shown.end()) return false;
    row->object->Need<FlashingRow>().Flash();
    return true;
}

void PayGrid::StopFlashing() {
    for (const ShownRow& row : shown)
        if (auto* flashing = row.object->Get<FlashingRow>()) flashing->StopFlashing();
}

}  // namespace casino::poker
