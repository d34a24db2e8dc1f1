// The banner that names the result in a game with a single hand.
#pragma once

#include "poker/cards/HandResultType.h"
#include "poker/framework/kit/BusListener.h"

namespace engine {
class Label;
}

namespace casino::poker {

class SingleHandWinIndicator : public BusListener {
public:
    // `Nothing` changes nothing: the last result stays.
    void ShowWinIndicator(HandResultType result);
    void HideWinIndicator() { banner->SetActive(false); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::SceneObject> banner;
    engine::Ref<engine::Label> label;
};

}  // namespace casino::poker
