// The ticket of one card beside the board: its letter, bet, hits and pay, and the button that shows the card.
// A scene leaves out the parts that its game does not show.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "keno/cards/round/KorvelleKenoCard.h"

namespace casino::keno {

class CardField : public engine::Component {
public:
    enum class Face { Plain, Winning, Gold };

    engine::Ref<engine::Label> textBet, textMarked, textHits, textPays, textHint;

    // Shows the card's letter and colour, and whether the card can be shown now.
    void ShowCard(const KorvelleKenoCard& card);
    // Changes the look of the ticket, and colours the texts so that they can be read on it.
    void SetFace(Face newFace);
    void SetOutlined(bool isOutlined) { outline->SetActive(isOutlined); }
    void ShowFigures(bool shown);
    // Shows the multiplier, unless it is 1. It is dimmed after a round in which the card has won nothing.
    void ShowMultiplier(int factor, const KorvelleKenoCard& card);
    void ShowNextMultiplier(int factor) { ShowBadge(nextMultiplier, factor); }
    // The badge of the next multiplier moves to the place of the current one.
    engine::Routine FlyMultiplier(float seconds);

    // A text that changes in the middle of a round swells for a moment.
    static void Write(const engine::Ref<engine::Label>& label, const std::string& text);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    static void ShowBadge(const engine::Ref<engine::SceneObject>& badge, int factor);

    engine::Ref<engine::Picture> stub;
    engine::Ref<engine::Label> letter;
    engine::Ref<engine::SceneObject> figures, outline, multiplier, nextMultiplier;
    std::vector<engine::Ref<engine::Label>> captions;
    int cardIndex = 0;
    std::optional<Face> face;
};

}  // namespace casino::keno
