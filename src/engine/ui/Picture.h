// Fills its object with a picture: one from the content, by its name, or one made at run time.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/draw/Painter.h"

namespace engine {

class Picture : public Component {
public:
    PictureStyle style;

    const std::string& Name() const { return name; }
    void SetName(std::string_view newName);
    void SetPicture(PictureRef newPicture);
    const PictureRef& GetPicture() const { return picture; }
    // Shows another one for the moment, such as the pressed look of a button; an empty one ends that.
    void ShowInstead(PictureRef other) { standIn = std::move(other); }
    // Makes its pixels ahead of their use, also while it is hidden.
    void Prepare(Painter& painter) const;

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnDraw(Painter& painter, Vec2 size) override;

private:
    std::string name;
    PictureRef picture, standIn;
};

Tween TintTo(Picture& picture, Color tint, float seconds);
Tween FillTo(Picture& picture, float fill, float seconds);

// A plain area in one colour: the shade behind a dialog, a line between two rows.
class Shade : public Component {
public:
    Color color = black;

protected:
    void Describe(Fields& fields) override;
    void OnDraw(Painter& painter, Vec2 size) override;
};

}  // namespace engine
