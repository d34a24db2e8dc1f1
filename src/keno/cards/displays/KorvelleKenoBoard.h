// The large board of a game with several cards. It shows one card, on which the player picks, or as the game
// board the picks of all cards, each with the letters of the cards that have it.
#pragma once

#include <span>

#include "engine/ui/Picture.h"
#include "keno/cards/displays/KorvelleKenoBoardValue.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/core/KenoBoard.h"

namespace casino::keno {

class KorvelleKenoBoard : public KenoBoard {
public:
    void Refresh();
    // Marks a number that is drawn after the twenty.
    void ValueDrawn(int number) { OnChosenDrawn(number); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    // The cards keep their own picks, and Refresh opens the board for picking.
    void OnStart() override { DisablePicking(); }
    void OnDestroy() override {}

    // Adds one card's pick to what the game board shows at a number.
    virtual void AddPick(KorvelleKenoBoardValue::Marks& marks, const KorvelleKenoCard& card) const;
    static KorvelleKenoBoardValue::Badge BadgeOf(const KorvelleKenoCard& card);
    static KorvelleKenoBoardValue::Badge BadgeOf(const KorvelleKenoCard& card,
                                                 const KorvelleKenoCard::Ornament& ornament);

    engine::Color sharedColor = engine::white;  // of a number that several cards have picked

private:
    KorvelleKenoBoardValue::Marks GetMarksOfAll(std::span<const KorvelleKenoCard* const> cards,
                                                int number) const;

    engine::Ref<engine::Picture> cardHighlight;
};

}  // namespace casino::keno
