// A spot on the large board or on a small one, which shows what one card or all cards have at its number.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "engine/core/Tween.h"
#include "engine/ui/Picture.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/core/KenoBoardValue.h"

namespace casino::keno {

class KorvelleKenoBoardValue : public KenoBoardValue {
public:
    // A small sign in a corner of the spot, for one card.
    struct Badge {
        std::string_view picture;  // empty: none
        char letter = 0;
        engine::Color color = engine::white;
        float scale = 1;

        bool operator==(const Badge&) const = default;
    };
    struct Marks {
        bool isPicked = false, isDrawn = false;
        engine::Color color = engine::white;  // of a pick that has not been drawn
        KorvelleKenoCard::Ornament ornament;
        std::array<Badge, 4> badges;
        float alpha = 1;
    };

    // What one card has at a number.
    static Marks MarksOf(const KorvelleKenoCard& card, int number);
    void Show(const Marks& newMarks);
    void Shine() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnButtonPressed() override;
    void ShowLook() override;

private:
    void ShowOrnament(KorvelleKenoCard::Ornament shown, bool isAnimated);
    void ShowBadge(size_t corner, const Badge& badge, bool isAnimated);

    engine::Ref<engine::Picture> cover, pin;  // for an ornament at the number, and around it
    std::vector<engine::Ref<engine::SceneObject>> badges;
    engine::Color coveredNumberColor = engine::black;
    Marks marks;
    std::array<engine::Tween, 4> swelling;  // of each corner
};

}  // namespace casino::keno
