// One set of pictures and sounds for keno spots, by what has happened to a spot: nothing, picked, drawn,
// both. A spot takes the nearest set among its parents, until it is given another: that of a bonus, a group
// or a card.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino::keno {

class SpotLook : public engine::Component {
public:
    // The picture on the badge of a picked spot. Empty: the badge stays as the scene made it.
    std::string badge;
    // Empty: the table's own sounds.
    std::string hitSound, missSound;

    // `number` is null for a spot that does not show its number.
    void Show(engine::Picture& background, engine::Label* number, bool isPicked, bool isHit) const;

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::vector<std::string> pictures{"keno/spot", "keno/spot-picked", "keno/spot-drawn", "keno/spot-hit"};
    std::vector<engine::Color> tints{engine::white, engine::white, engine::white, engine::white};
    std::vector<engine::Color> numberColors{engine::white, engine::black, engine::white, engine::black};
};

}  // namespace casino::keno
