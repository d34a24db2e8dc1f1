#include "keno/cards/displays/CardField.h"

#include <fmt/format.h>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/draw/Look.h"
#include "engine/ui/Button.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

namespace {

struct FaceLook {
    std::string_view picture, text, caption, pays;
};

constexpr FaceLook faceLooks[] = {
    {"cards/ticket", "text", "text-soft", "accent-light"},
    {"cards/ticket-win", "text", "accent-light", "accent-light"},
    {"cards/ticket-gold", "text-dark", "text-on-accent", "#A8140E"},
};

}  // namespace

REGISTER_COMPONENT(CardField);

void CardField::Describe(engine::Fields& fields) {
    fields("bet", textBet)("marked", textMarked)("hits", textHits)("pays", textPays)("hint", textHint);
    fields("stub", stub)("letter", letter)("figures", figures)("outline", outline);
    fields("multiplier", multiplier)("nextMultiplier", nextMultiplier)("captions", captions);
}

void CardField::OnEnable() {
    Listen(Need<engine::Button>().OnClick,
           [this] { KorvelleKenoCardManager::instance->SwitchCard(cardIndex); });
}

void CardField::ShowCard(const KorvelleKenoCard& card) {
    const KorvelleKenoCardManager& manager = *KorvelleKenoCardManager::instance;
    cardIndex = card.GetIndex();
    letter->SetText(card.GetLetter());
    stub->style.tint = card.GetColor();
    const bool isUsable = Need<engine::Button>().IsInteractable();
    Object().alpha = (manager.AcceptsInput() ? isUsable : card.IsPlaying()) ? 1 : 0.45f;
    SetOutlined(manager.GetShownCard() == &card);
}

void CardField::SetFace(Face newFace) {
    if (face == newFace) return;
    if (face == Face::Plain && !KenoGameStateManager::IsPicking()) engine::Punch(Object(), 0.08f, 0.4f);
    face = newFace;
    const FaceLook& look = faceLooks[static_cast<size_t>(newFace)];
    const auto paint = [](const engine::Ref<engine::Label>& label, std::string_view color) {
        if (label) label->SetColor(engine::TheLook().FindColor(color).value());
    };
    Need<engine::Picture>().SetName(look.picture);
    for (const auto& label : {textMarked, textHits}) paint(label, look.text);
    for (const auto& label : captions) paint(label, look.caption);
    paint(textPays, look.pays);
}

void CardField::ShowFigures(bool shown) {
    if (figures) figures->SetActive(shown);
}

void CardField::Write(const engine::Ref<engine::Label>& label, const std::string& text) {
    if (!label || label->Text() == text) return;
    label->SetText(text);
    if (KenoDrawAnimation::instance->IsDrawing()) engine::Punch(label->Object(), 0.25f, 0.35f);
}

void CardField::ShowBadge(const engine::Ref<engine::SceneObject>& badge, int factor) {
    if (factor > 1) {
        badge->Need("Factor").Need<engine::Label>().SetText(fmt::format("×{}", factor));
        if (!badge->IsSwitchedOn() && !KenoGameStateManager::IsPicking()) engine::Punch(*badge, 0.6f, 0.5f);
    }
    badge->SetActive(factor > 1);
}

void CardField::ShowMultiplier(int factor, const KorvelleKenoCard& card) {
    ShowBadge(multiplier, factor);
    multiplier->alpha = KenoGameStateManager::IsPicking() && card.GetPayout() == 0 ? 0.5f : 1;
}

engine::Routine CardField::FlyMultiplier(float seconds) {
    const engine::Vec2 home = nextMultiplier->at;
    engine::SceneObject& caption = nextMultiplier->Need("Caption");
    caption.SetActive(false);
    engine::ScaleTo(*nextMultiplier, multiplier->Size() / nextMultiplier->Size(), seconds);
    engine::MovePositionTo(*nextMultiplier, multiplier->Position(), seconds).Ease(engine::Ease::InOutBack);
    co_await engine::Seconds(seconds);
    engine::StopTweens(*nextMultiplier);
    caption.SetActive(true);
    nextMultiplier->at = home;
    nextMultiplier->scale = {1, 1};
}

}  // namespace casino::keno
