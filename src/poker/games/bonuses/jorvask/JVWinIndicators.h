// Shows on a hand why it is a Jorvask: a badge with its value on each of the two side cards, and their sum
// beside the name of the result.
#pragma once

#include <vector>

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

class JVWinIndicators : public engine::Component {
public:
    // The slots of the side cards.
    void Show(int card1, int card2);
    void Hide();

protected:
    void Describe(engine::Fields& fields) override;

private:
    // Returns the card's value.
    int PlaceBadge(engine::SceneObject& badge, int slot) const;

    std::vector<engine::Ref<engine::SceneObject>> badges;
    engine::Ref<engine::Label> sum;
    engine::Ref<engine::Picture> result;
    std::string jvWinIndicator = "jorvask/result-sum";
};

}  // namespace casino::poker
