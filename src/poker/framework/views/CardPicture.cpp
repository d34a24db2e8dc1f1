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

void CardPicture::BeginTurn() {
    // Several changes in one frame are one turn, so that a card that is laid down hidden is never seen.
    const double now = engine::TheWorld().Now();
    if (std::exchange(turnBegan, now) != now) turningFrom = UpperSide();
    light = Light::Plain;
}

void CardPicture::SetCard(const Card& newCard, std::string_view face) {
    BeginTurn();
    card = newCard;
    isFaceUp = true;
    SetName(face);
}

void CardPicture::RemoveCard() {
    SetFaceUp(false);
    card.reset();
}

void CardPicture::SetFaceUp(bool up) {
    if (isFaceUp == up) return;
    BeginTurn();
    isFaceUp = up;
}

void CardPicture::SetBack(std::string_view name) {
    if (backName == name) return;
    if (!IsFaceUp()) BeginTurn();
    backName = name;
    back = engine::ThePictures().Get(name);
}

void CardPicture::SetBackShown(bool shown) { isBackShown = shown; }

void CardPicture::SetLight(Light newLight) {
    if (std::exchange(light, newLight) != newLight) lightChanged = engine::TheWorld().Now();
}

void CardPicture::OnDraw(engine::Painter& painter, engine::Vec2 size) {
    engine::PictureRef side = UpperSide();
    const float turned = side == turningFrom ? 1 : PartSince(turnBegan, turnSeconds);
    if (turned < 0.5f) side = turningFrom;
    if (!side) return;

    const engine::Rect place{0, 0, size.x, size.y};
    engine::PictureStyle look = style;
    if (isInShade) look.tint = look.tint * shade;
    if (turned < 1) {
        // Seen from above, a turning card narrows, comes a little closer and catches less light.
        const float angle = turned * std::numbers::pi_v<float>;
        const engine::Vec2 scale{std::max(0.04f, std::abs(std::cos(angle))), 1 + 0.08f * std::sin(angle)};
        painter.SetTransform(Object().ToWorld() * engine::Matrix::Translation(size / 2) *
                             engine::Matrix::Scaling(scale) * engine::Matrix::Translation(-size / 2));
        look.tint = look.tint * Lerp(engine::white, dimmedCard, std::sin(angle));
        return painter.DrawPicture(side, place, look);
    }

    const float lighted =
        std::min(PartSince(lightChanged, lightSeconds), PartSince(turnBegan + turnSeconds, lightSeconds));
    if (light == Light::Dimmed) look.tint = look.tint * Lerp(engine::white, dimmedCard, lighted);
    painter.DrawPicture(side, place, look);
    if (light == Light::Lit)
        painter.DrawPicture(glow, place.Grown(lightMargin),
                            {.tint = Lerp(engine::white.WithAlpha(0), engine::white, lighted)});
}

}  // namespace casino::poker
