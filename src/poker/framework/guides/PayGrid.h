// A grid of pays: a row for each result with its name and perhaps a marker, and a column of texts for each
// stake. It fits any number of both into its object, and can light a column and flash rows.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "poker/cards/HandResultType.h"

namespace engine {
class Label;
}

namespace casino::poker {

class PayGrid : public engine::Component {
public:
    struct Column {
        std::string head;
        float width = 1;  // in proportion to the others
    };
    struct Row {
        HandResultType result;
        std::string name;
        std::vector<std::string> cells;  // one for each column
        std::string marker = {};         // a short word on a badge behind the name
    };

    // Replaces everything that was shown.
    void Show(const std::vector<Column>& columns, const std::vector<Row>& rows,
              std::string_view namesHead = "");
    // Lights `count` columns as one, of which this is the last. A number that is no column lights none.
    void LightColumn(int column, int count = 1);
    // False when no row has that result.
    bool FlashRow(HandResultType result);
    void StopFlashing();

protected:
    void Describe(engine::Fields& fields) override;

private:
    struct Span {
        float left, width;
    };
    struct ShownRow {
        HandResultType result;
        engine::Ref<engine::SceneObject> object;
        std::vector<engine::Ref<engine::Label>> cells = {};
        engine::Color cellColor = {};
    };

    void ColourCells(int firstLit, int lastLit) const;
    engine::SceneObject& AddRow(const engine::SceneObject& pattern, const Row& row, float top, float height);

    // Inactive. Each has a "Name" and a "Cell"; a row also a "Stripe", a "Marker" and a FlashingRow.
    engine::Ref<engine::SceneObject> headTemplate, rowTemplate;
    engine::Ref<engine::SceneObject> columnLight;
    float nameWidth = 340;
    engine::Color litColor = engine::white;  // of the texts in the lit column

    std::vector<Span> spans;      // by column
    std::vector<ShownRow> shown;  // the head first
};

}  // namespace casino::poker
