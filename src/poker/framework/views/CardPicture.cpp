#include "poker/framework/views/CardPicture.h"

#include <numbers>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"

namespace casino::poker {

REGISTER_COMPONENT(CardPicture);

namespace {

constexpr engine::Color dimmedCard{186, 203, 212};
constexpr float lightSeconds = 0.2f;

float PartSince(double began, float seconds) {
    if (began < 0 || seconds <= 0) return 1;
    return std::min(1.0f, static_cast<float>(engine::TheWorld().Now() - began) / seconds);
}

}  // namespace

void CardPicture::Describe(engine::Fields& fields) {
    Picture::Describe(fields);
    fields("back", backName)("light", lightName)("lightMargin", lightMargin)("turnSeconds", turnSeconds);
    fields("shade", shade);
}

void CardPicture::OnWake() {
    Picture::OnWake();
    back = engine::ThePictures().Get(backName);
    glow = engine::ThePictures().Get(lightName);
}

engine::PictureRef CardPicture::UpperSide() const {
    if (IsFaceUp()) return GetPicture();
    return isBackShown ? back : engine::PictureRef();
}

engine::PictureRef CardPicture::SideInView() const {
    return engine::TheWorld().Now() < edgeOn ? turningFrom : UpperSide();
}

void CardPicture::TurnFrom(const engine::PictureRef& seen) {
    // The card narrows with the side in view and widens with the new one, from how wide it is now. So several
    // changes in one frame are one turn, and the face of a card that is laid down hidden is never seen.
    const double now = engine::TheWorld().Now();
    const double fromEdge = std::min<double>(std::abs(now - edgeOn), turnSeconds / 2);
    edgeOn = seen == UpperSide() ? now - fromEdge : now + fromEdge;
    turningFrom = seen;
    light = Light::Plain;
}

void CardPicture::SetCard(const Card& newCard, std::string_view face) {
    const engine::PictureRef seen = SideInView();
    card = newCard;
    isFaceUp = true;
    SetName(face);
    TurnFrom(seen);
}

void CardPicture::RemoveCard() {
    SetFaceUp(false);
    card.reset();
}

void CardPicture::SetFaceUp(bool up) {
    if (isFaceUp == up) return;
    const engine::PictureRef seen = SideInView();
    isFaceUp = up;
    TurnFrom(seen);
}

void CardPicture::SetBack(std::string_view name) {
    if (backName == name) return;
    const engine::PictureRef seen = SideInView();
    backName = name;
    back = engine::ThePictures().Get(name);
    if (!IsFaceUp()) TurnFrom(seen);
}

void CardPicture::SetBackShown(bool shown) { isBackShown = shown; }

void CardPicture::SetLight(Light newLight) {
    if (std::exchange(light, newLight) != newLight) lightChanged = engine::TheWorld().Now();
}

void CardPicture::OnDraw(engine::Painter& painter, engine::Vec2 size) {
    const engine::PictureRef side = SideInView();
    if (!side) return;

    const engine::Rect place{0, 0, size.x, size.y};
    engine::PictureStyle look = style;
    if (isInShade) look.tint = look.tint * shade;
    const double sinceEdge = engine::TheWorld().Now() - edgeOn;
    if (sinceEdge < turnSeconds / 2) {
        // Seen from above, a turning card narrows, comes a little closer and catches less light.
        const float angle = static_cast<float>(sinceEdge) / turnSeconds * std::numbers::pi_v<float>;
        const engine::Vec2 scale{std::max(0.04f, std::abs(std::sin(angle))), 1 + 0.08f * std::cos(angle)};
        painter.SetTransform(Object().ToWorld() * engine::Matrix::Translation(size / 2) *
                             engine::Matrix::Scaling(scale) * engine::Matrix::Translation(-size / 2));
        look.tint = look.tint * Lerp(engine::white, dimmedCard, std::cos(angle));
        return painter.DrawPicture(side, place, look);
    }

    const float lighted =
        std::min(PartSince(lightChanged, lightSeconds), PartSince(edgeOn + turnSeconds / 2, lightSeconds));
    if (light == Light::Dimmed) look.tint = look.tint * Lerp(engine::white, dimmedCard, lighted);
    painter.DrawPicture(side, place, look);
    if (light == Light::Lit)
        painter.DrawPicture(glow, place.Grown(lightMargin),
                            {.tint = Lerp(engine::white.WithAlpha(0), engine::white, lighted)});
}

}  // namespace casino::poker
