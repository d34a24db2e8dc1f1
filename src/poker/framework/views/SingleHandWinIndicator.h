// The banner that names the result in a game with a single hand.
#pragma once

#include "engine/core/Component.h"
#include "poker/cards/HandResultType.h"

namespace engine {
class Label;
}

namespace casino::poker {

class SingleHandWinIndicator : public engine::Component {
public:
    static inline engine::Ref<SingleHandWinIndicator> instance;

    // `Nothing` changes nothing: the last result stays.
    void ShowWinIndicator(HandResultType result);
    void HideWinIndicator() { banner->SetActive(false); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    engine::Ref<engine::SceneObject> banner;
    engine::Ref<engine::Label> label;
};

}  // namespace casino::poker
