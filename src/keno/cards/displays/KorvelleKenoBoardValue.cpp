#include "keno/cards/displays/KorvelleKenoBoardValue.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/cards/round/KorvelleKenoCardValue.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoBoardValue);

void KorvelleKenoBoardValue::Describe(engine::Fields& fields) {
    KenoBoardValue::Describe(fields);
    fields("cover", cover)("pin", pin)("badges", badges)("coveredNumberColor", coveredNumberColor);
}

void KorvelleKenoBoardValue::OnButtonPressed() {
    const KorvelleKenoCardManager& cards = *KorvelleKenoCardManager::instance;
    if (cards.IsPickingEnabled()) cards.ActiveCard()->Toggle(number);
}

KorvelleKenoBoardValue::Marks KorvelleKenoBoardValue::MarksOf(const KorvelleKenoCard& card, int number) {
    const KorvelleKenoCardValue& value = card.GetValue(number);
    Marks found;
    found.isPicked = value.Picked;
    found.isDrawn = value.Drawn && !(value.Picked && KorvelleKenoCardManager::instance->IsFlashDark(card));
    found.color = card.GetColor();
    found.ornament = card.GetOrnament(number);
    return found;
}

void KorvelleKenoBoardValue::Show(const Marks& newMarks) {
    // Only what happens in a round is animated, not a change of view.
    const bool isAnimated = !KenoGameStateManager::IsPicking();
    if (newMarks.ornament.picture != marks.ornament.picture) ShowOrnament(newMarks.ornament, isAnimated);
    for (size_t corner = 0; corner < std::min(badges.size(), marks.badges.size()); ++corner)
        if (newMarks.badges[corner] != marks.badges[corner])
            ShowBadge(corner, newMarks.badges[corner], isAnimated);
    marks = newMarks;
    Object().alpha = marks.alpha;
    isPicked = marks.isPicked;
    if (!isAnimated) isHit = marks.isDrawn;
    SetHit(marks.isDrawn);
}

void KorvelleKenoBoardValue::Shine() {
    // Sparks on a hidden board would wait there for the next change of view.
    if (Object().IsActive()) KenoBoardValue::Shine();
}

void KorvelleKenoBoardValue::ShowLook() {
    KenoBoardValue::ShowLook();
    if (background && isPicked && !isHit) background->style.tint = marks.color;
    if (marks.ornament.CoversSpot()) numberLabel->SetColor(coveredNumberColor);
}

void KorvelleKenoBoardValue::ShowOrnament(KorvelleKenoCard::Ornament shown, bool isAnimated) {
    ShowNumber(shown.place != KorvelleKenoCard::Ornament::Place::OverNumber);
    cover->SetName(shown.CoversSpot() ? shown.picture : "");
    pin->SetName(shown.CoversSpot() ? "" : shown.picture);
    if (isAnimated && !shown.picture.empty())
        engine::Punch((shown.CoversSpot() ? cover : pin)->Object(), 0.9f, 0.5f);
}

void KorvelleKenoBoardValue::ShowBadge(size_t corner, const Badge& badge, bool isAnimated) {
    engine::SceneObject& object = *badges[corner];
    object.SetActive(!badge.picture.empty());
    if (badge.picture.empty()) return;
    object.Need<engine::Picture>().SetName(badge.picture);
    object.Need<engine::Picture>().style.tint = badge.color;
    object.Need<engine::Label>().SetText(std::string_view(&badge.letter, badge.letter ? 1 : 0));
    swelling[corner].Stop();
    object.scale = {badge.scale, badge.scale};
    if (isAnimated && badge.scale > 1) {
        object.scale = {2 * badge.scale, 2 * badge.scale};
        swelling[corner] = engine::ScaleTo(object, badge.scale, 0.4f).Ease(engine::Ease::OutBack);
    }
}

}  // namespace casino::keno
