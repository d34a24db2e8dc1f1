// A text in one of the look's styles, within its object.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/draw/Painter.h"
#include "engine/draw/TextBlock.h"

namespace engine {

class Label : public Component {
public:
    const std::string& Text() const { return block.Text(); }
    void SetText(std::string_view text) { block.SetText(text); }
    Color GetColor() const { return block.Style().color; }
    void SetColor(Color color);
    TextStyle Style() const { return block.Style(); }
    void SetStyle(const TextStyle& style) { block.SetStyle(style); }

    // The size that the text takes up; with a width, wrapped to it.
    Vec2 Measure(float width = 0);

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnDraw(Painter& painter, Vec2 size) override;

private:
    // What the scene said, on top of the named style.
    std::string text, styleName = "body";
    Color color = transparent;
    float size = 0, minSize = 0;
    HorizontalAlign align = HorizontalAlign::Center;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    bool wraps = false;

    TextBlock block;
};

Tween TintTo(Label& label, Color color, float seconds);

}  // namespace engine
