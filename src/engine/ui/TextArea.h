// A text field for more than a few words: its text wraps into lines, and moves up as far as the caret needs, or
// with the wheel.
// A label "Counter" among its parts shows how much of its length is used.
#pragma once

#include "engine/ui/TextField.h"

namespace engine {

class TextArea : public TextField {
protected:
    void Describe(Fields& fields) override;
    bool OnKey(std::string_view name) override;
    bool WantsDrag(const Touch&) const override { return true; }
    bool OnWheel(Vec2 steps) override;
    bool HasLines() const override { return true; }

    void Refresh() override;
    size_t PlaceAt(Vec2 screenPoint) override;

private:
    void BreakIntoLines(float width);
    size_t LineOf(size_t place) const;
    size_t EndOf(size_t line) const {
        return line + 1 < lineStarts.size() ? lineStarts[line + 1] : text.size();
    }
    size_t LastPlaceIn(size_t line) const;
    float XInLine(size_t place);
    float TopOf(size_t line) const { return lineHeight * static_cast<float>(line); }
    size_t PlaceInLine(size_t line, float x);
    void ScrollTo(float offset);

    Ref<Label> counter;
    std::vector<size_t> lineStarts{0};
    float lineHeight = 0;
};

}  // namespace engine
