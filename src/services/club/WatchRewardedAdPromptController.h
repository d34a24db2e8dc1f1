// Offers points for watching an advert, over the game, in place of one that would have come unasked.
#pragma once

#include "engine/ui/Label.h"
#include "services/loading/AdditiveSceneController.h"

namespace casino {

class WatchRewardedAdPromptController : public AdditiveSceneController {
public:
    StreamingSceneController::AdditiveSceneType AdditiveType() const override {
        return StreamingSceneController::AdditiveSceneType::WatchRewardedAdPrompt;
    }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::Button> watchAdBtn;
    engine::Ref<engine::Label> pointsText;
};

}  // namespace casino
