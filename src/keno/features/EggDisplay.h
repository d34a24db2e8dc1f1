// Shows the eggs of one card or board on their spots. Its template has an animator with the clips "Lay",
// "Hatch", "Whole" and "Hatched", and may have a label "Number".
#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace casino::keno {

class EggDisplay : public engine::Component {
public:
    // The egg drops onto the spot and fills it.
    void Lay(int number, engine::SceneObject& spot) { Put(number, spot, "Lay"); }
    // An egg that has been lying there, as when the player turns to another card.
    void Show(int number, engine::SceneObject& spot, bool isHatched) {
        Put(number, spot, isHatched ? "Hatched" : "Whole");
    }
    void Hatch(int number);
    void Clear();

protected:
    void Describe(engine::Fields& fields) override;

private:
    struct Shown {
        engine::Ref<engine::SceneObject> object;
        int number = 0;  // 0: waits for its next use
    };

    void Put(int number, engine::SceneObject& spot, std::string_view clip);

    engine::Ref<engine::SceneObject> egg;  // the template
    std::vector<Shown> shown;
};

}  // namespace casino::keno
