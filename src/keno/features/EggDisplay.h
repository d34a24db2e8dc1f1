// Shows the eggs of one board on their spots. Its template has an animator with the clips "Lay" and "Hatch",
// and may have a label "Number".
#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace casino::keno {

class EggDisplay : public engine::Component {
public:
    // The egg drops onto the spot and fills it.
    void Lay(int number, engine::SceneObject& spot);
    void Hatch(int number);
    void Clear();

protected:
    void Describe(engine::Fields& fields) override;

private:
    struct Shown {
        engine::Ref<engine::SceneObject> object;
        int number = 0;  // 0: waits for its next use
    };

    engine::Ref<engine::SceneObject> egg;  // the template
    std::vector<Shown> shown;
};

}  // namespace casino::keno
