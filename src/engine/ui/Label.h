// A text in one of the look's styles, within its object, optionally with an icon before it.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/draw/Painter.h"
#include "engine/draw/TextBlock.h"

namespace engine {

class Label : public Component {
public:
    const std::string& Text() const { return text; }
    void SetText(std::string_view newText);
    Color GetColor() { return Style().color; }
    void SetColor(Color color);
    // Shows the text in another colour for the moment, until given none.
    void ShowInstead(std::optional<Color> other);
    const TextStyle& Style();
    void SetStyle(const TextStyle& style);
    // One of the look's styles, with what the scene said on top of it.
    void SetStyle(std::string_view name);
    // Icons take the colour of the text.
    void SetIcon(std::string_view name);

    // The size that the text takes up; with a width, wrapped to it.
    Vec2 Measure(float width = 0);
    // How the text lies in its object, and the size that it has shrunk to.
    struct Letters {
        Rect ink;
        float size;
    };
    Letters GetLetters();

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnLayout() override;
    void OnDraw(Painter& painter, Vec2 size) override;

private:
    void Dress();
    float IconSide() { return iconSize > 0 ? iconSize : 1.3f * Style().size; }
    float IconGap() { return 0.35f * Style().size; }
    struct Places {
        Rect icon, text;
    };
    Places Arrange(Vec2 ownSize);

    std::string text, styleName = "body", icon;
    // What the scene said, on top of the named style.
    Color color = transparent;
    float size = 0, minSize = 0, iconSize = 0;
    HorizontalAlign align = HorizontalAlign::Center;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    bool wraps = false;
    Insets padding;
    bool grows = false;  // its object follows the text: higher when it wraps, else wider
    float maxWidth = 0;  // how wide it may become; 0: any width

    TextBlock block;
    PictureRef iconPicture;
    std::optional<Color> ownColor;  // while another one shows
    bool isDressed = false;
    std::optional<Vec2> measured;
    float measuredFor = 0;  // the width that it was wrapped to
};

}  // namespace engine
