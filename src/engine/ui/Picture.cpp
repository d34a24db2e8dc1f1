#include "engine/ui/Picture.h"

#include "engine/Engine.h"
#include "engine/core/Failure.h"
#include "engine/core/Fields.h"

namespace engine {

REGISTER_COMPONENT(Picture);
REGISTER_COMPONENT(Shade);

void Picture::Describe(Fields& fields) {
    fields("name", name)("tint", style.tint)("fit", style.fit)("fill", style.fill)(
        "fillFrom", style.fillFrom)("mirrorX", style.mirrorX);
}

void Picture::OnWake() {
    if (!name.empty()) picture = ThePictures().Get(name);
}

void Picture::SetName(std::string_view newName) {
    if (name == newName) return;
    name = newName;
    picture = name.empty() ? PictureRef() : ThePictures().Get(name);
}

void Picture::SetPicture(PictureRef newPicture) {
    name.clear();
    picture = std::move(newPicture);
}

void Picture::Prepare(Painter& painter) const {
    // A missing picture is reported for its own object, not for whatever prepares the scene.
    Guarded(this, [&] {
        painter.SetTransform(Object().ToWorld());
        painter.PreparePicture(picture ? picture : ThePictures().Get(name), Object().Area(), style);
    });
}

void Picture::OnDraw(Painter& painter, Vec2 size) {
    if (const PictureRef& shown = standIn ? standIn : picture)
        painter.DrawPicture(shown, {0, 0, size.x, size.y}, style);
}

Tween TintTo(Picture& picture, Color tint, float seconds) {
    return ColorTo(picture, picture.style.tint, tint, seconds,
                   [&picture](Color color) { picture.style.tint = color; });
}

Tween FillTo(Picture& picture, float fill, float seconds) {
    return Animate(picture, TweenProperty::Fill, seconds, [&picture, fill]() -> TweenApply {
        return [&picture, from = picture.style.fill, fill](float part) {
            picture.style.fill = part == 1 ? fill : Lerp(from, fill, part);
        };
    });
}

void Shade::Describe(Fields& fields) { fields("color", color); }

void Shade::OnDraw(Painter& painter, Vec2 size) { painter.FillRect({0, 0, size.x, size.y}, color); }

}  // namespace engine
