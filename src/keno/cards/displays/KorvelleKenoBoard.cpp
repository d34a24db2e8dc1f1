#include "keno/cards/displays/KorvelleKenoBoard.h"

#include "engine/core/Fields.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/cards/round/KorvelleKenoCardValue.h"
#include "keno/core/KenoDrawAnimation.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoBoard);

using Marks = KorvelleKenoBoardValue::Marks;

void KorvelleKenoBoard::Describe(engine::Fields& fields) {
    KenoBoard::Describe(fields);
    fields("cardHighlight", cardHighlight)("sharedColor", sharedColor);
}

void KorvelleKenoBoard::OnEnable() {
    KenoBoard::OnEnable();
    Listen(KorvelleKenoCardManager::OnCardsChanged, &KorvelleKenoBoard::Refresh);
    Listen(KenoDrawAnimation::OnBeginDrawAnimation, &KorvelleKenoBoard::Refresh);
}

KorvelleKenoBoardValue::Badge KorvelleKenoBoard::BadgeOf(const KorvelleKenoCard& card) {
    return {"cards/chip", card.GetLetter().front(), card.GetColor()};
}

KorvelleKenoBoardValue::Badge KorvelleKenoBoard::BadgeOf(const KorvelleKenoCard& card,
                                                         const KorvelleKenoCard::Ornament& ornament) {
    if (ornament.place == KorvelleKenoCard::Ornament::Place::OverNumber)
        return {.picture = ornament.cornerPicture, .scale = 1.9f};
    return {.picture = ornament.cornerPicture, .letter = card.GetLetter().front(), .scale = 1.45f};
}

void KorvelleKenoBoard::AddPick(Marks& marks, const KorvelleKenoCard& card) const {
    marks.badges.at(static_cast<size_t>(card.GetIndex())) = BadgeOf(card);
    marks.color = std::exchange(marks.isPicked, true) ? sharedColor : card.GetColor();
}

Marks KorvelleKenoBoard::GetMarksOfAll(std::span<const KorvelleKenoCard* const> cards, int number) const {
    Marks marks;
    bool isHit = false;
    for (const KorvelleKenoCard* card : cards) {
        const KorvelleKenoCardValue& value = card->GetValue(number);
        marks.isDrawn |= value.Drawn;
        isHit |= value.IsHit();
        if (value.Picked) AddPick(marks, *card);
        const KorvelleKenoCard::Ornament ornament = card->GetOrnament(number);
        // An ornament that covers a spot belongs to one card, and takes that card's corner here.
        if (ornament.CoversSpot())
            marks.badges.at(static_cast<size_t>(card->GetIndex())) = BadgeOf(*card, ornament);
        else if (!ornament.picture.empty())
            marks.ornament = ornament;
    }
    // An extra ball is drawn for some of the cards only, and is no hit on the others.
    if (marks.isPicked) marks.isDrawn = isHit;
    return marks;
}

void KorvelleKenoBoard::Refresh() {
    const KorvelleKenoCardManager& manager = *KorvelleKenoCardManager::instance;
    const KorvelleKenoCard* shown = manager.GetShownCard();
    const KorvelleKenoCard* flashing = manager.GetFlashingWinner();
    std::vector<const KorvelleKenoCard*> cards;
    for (const auto& card : manager.GetAvailableCards())
        if (manager.ShowsPicksOf(*card, KorvelleKenoCardManager::View::GameBoard))
            cards.push_back(card.Get());

    for (const auto& spot : values) {
        Marks marks;
        if (shown) {
            marks = KorvelleKenoBoardValue::MarksOf(*shown, spot->number);
        } else if (flashing && flashing->GetValue(spot->number).Picked) {
            marks = KorvelleKenoBoardValue::MarksOf(*flashing, spot->number);
            marks.isPicked = false;
            AddPick(marks, *flashing);
        } else {
            marks = GetMarksOfAll(cards, spot->number);
            if (flashing) marks.alpha = 0.7f;
        }
        static_cast<KorvelleKenoBoardValue&>(*spot).Show(marks);
    }
    if (pickingEnabled != manager.IsPickingEnabled()) pickingEnabled ? DisablePicking() : EnablePicking();
    cardHighlight->Object().SetActive(shown);
    if (shown) cardHighlight->style.tint = shown->GetColor();
}

}  // namespace casino::keno
