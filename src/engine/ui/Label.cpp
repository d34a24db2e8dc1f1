#include "engine/ui/Label.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/draw/Look.h"

namespace engine {

void Label::Describe(Fields& fields) {
    fields("text", text)("style", styleName)("color", color)("size", size)("minSize", minSize)("align", align)(
        "verticalAlign", verticalAlign)("wraps", wraps);
}

void Label::OnWake() {
    const TextStyle* named = TheLook().FindText(styleName);
    if (!named) log::Error("{}: the look has no text style '{}'", Object().Path(), styleName);
    TextStyle style = named ? *named : TextStyle();
    if (color != transparent) style.color = color;
    if (size > 0) style.size = size;
    if (minSize > 0) style.minSize = minSize;
    style.align = align;
    style.verticalAlign = verticalAlign;
    style.wrap = wraps;
    block.SetStyle(style);
    // A text that was set before the first waking stays.
    if (block.Text().empty()) block.SetText(text);
}

void Label::SetColor(Color newColor) {
    if (newColor == GetColor()) return;
    TextStyle style = block.Style();
    style.color = newColor;
    block.SetStyle(style);
}

Vec2 Label::Measure(float width) { return block.Measure(ThePainter().GetFonts(), width); }

void Label::OnDraw(Painter& painter, Vec2 place) {
    if (!block.Text().empty()) painter.DrawText(block, {0, 0, place.x, place.y});
}

Tween TintTo(Label& label, Color color, float seconds) {
    return ColorTo(label, label.GetColor(), color, seconds, [&label](Color now) { label.SetColor(now); });
}

}  // namespace engine
