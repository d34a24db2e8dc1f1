#include "engine/ui/Label.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/draw/Look.h"

namespace engine {

REGISTER_COMPONENT(Label);

void Label::Describe(Fields& fields) {
    fields("text", text)("style", styleName)("color", color)("size", size)("minSize", minSize)(
        "align", align)("verticalAlign", verticalAlign)("wraps", wraps)("padding", padding)("grows", grows)(
        "maxWidth", maxWidth)("icon", icon)("iconSize", iconSize);
}

void Label::OnWake() {
    if (!isDressed) Dress();
    block.SetText(text);
    iconPicture = ThePictures().Get(icon);
}

void Label::Dress() {
    isDressed = true;
    const TextStyle* named = TheLook().FindText(styleName);
    if (!named) log::Error("{}: the look has no text style '{}'", Object().Path(), styleName);
    TextStyle style = named ? *named : TextStyle();
    if (color != transparent) style.color = color;
    if (size > 0) style.size = size;
    if (minSize > 0) style.minSize = minSize;
    style.align = align;
    style.verticalAlign = verticalAlign;
    style.wrap = wraps;
    SetStyle(style);
}

void Label::SetText(std::string_view newText) {
    if (text == newText) return;
    text = newText;
    block.SetText(text);
    measured.reset();
}

const TextStyle& Label::Style() {
    if (!isDressed) Dress();
    return block.Style();
}

void Label::SetStyle(const TextStyle& style) {
    isDressed = true;
    block.SetStyle(style);
    measured.reset();
}

void Label::SetStyle(std::string_view name) {
    if (isDressed && styleName == name) return;
    styleName = name;
    Dress();
}

void Label::SetColor(Color newColor) {
    if (newColor == GetColor()) return;
    TextStyle style = block.Style();
    style.color = newColor;
    block.SetStyle(style);
}

void Label::SetIcon(std::string_view name) {
    if (icon == name) return;
    icon = name;
    iconPicture = ThePictures().Get(icon);
}

void Label::ShowInstead(std::optional<Color> other) {
    if (other && !ownColor) ownColor = GetColor();
    if (!other && !ownColor) return;
    SetColor(other ? *other : *std::exchange(ownColor, std::nullopt));
}

Vec2 Label::Measure(float width) {
    if (!isDressed) Dress();
    if (!measured || measuredFor != width) {
        block.SetText(text);
        measured = block.Measure(ThePainter().GetFonts(), width);
        measuredFor = width;
    }
    return *measured;
}

void Label::OnLayout() {
    if (!grows) return Component::OnLayout();
    const Vec2 now = Object().Size(), around{padding.left + padding.right, padding.top + padding.bottom};
    if (wraps) {
        Object().SetSize({now.x, text.empty() ? 0 : std::ceil(Measure(now.x - around.x).y) + around.y});
    } else {
        const float iconWidth = iconPicture ? IconSide() + IconGap() : 0;
        const float width = std::ceil(Measure().x + iconWidth) + around.x;
        Object().SetSize({maxWidth > 0 ? std::min(width, maxWidth) : width, now.y});
    }
}

Label::Places Label::Arrange(Vec2 ownSize) {
    const Rect place{padding.left, padding.top, ownSize.x - padding.left - padding.right,
                     ownSize.y - padding.top - padding.bottom};
    if (!iconPicture) return {.text = place};
    const float side = IconSide(), gap = text.empty() ? 0 : IconGap();
    const float textWidth = text.empty() ? 0 : std::min(Measure().x + 1, place.w - side - gap);
    const float free = place.w - side - gap - textWidth;
    const float left = place.x + Indent(align, free);
    return {.icon = {left, place.y + (place.h - side) / 2, side, side},
            .text = {left + side + gap, place.y, textWidth, place.h}};
}

Label::Letters Label::GetLetters() {
    const Rect place = Arrange(Object().Size()).text;
    Fonts& fonts = ThePainter().GetFonts();
    const Rect ink = block.Ink(fonts, place.Size());
    return {{place.x + ink.x, place.y + ink.y, ink.w, ink.h}, block.FittedSize(fonts, place.Size())};
}

void Label::OnDraw(Painter& painter, Vec2 ownSize) {
    // Such a text can be of any height, and a list may have hundreds: out of sight it gives up its pixels.
    if (wraps && grows && !painter.IsVisible({0, 0, ownSize.x, ownSize.y})) {
        TextBlock undrawn;
        undrawn.SetStyle(block.Style());
        undrawn.SetText(text);
        block = std::move(undrawn);
        return;
    }
    const Places places = Arrange(ownSize);
    if (iconPicture)
        painter.DrawPicture(iconPicture, places.icon, {.tint = Style().color, .fit = Fit::Inside});
    if (!text.empty()) painter.DrawText(block, places.text);
}

}  // namespace engine
