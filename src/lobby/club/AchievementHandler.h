// One place on the page of achievements: pale until it is earned, with a count from the second time on.
#pragma once

#include "engine/ui/Label.h"
#include "foundation/pictures/WebPicture.h"
#include "webclient/club/ClubData.h"

namespace casino {

class AchievementHandler : public engine::Component {
public:
    void SetData(const AchievementItem& item, int awardCount);

protected:
    void Describe(engine::Fields& fields) override;

private:
    engine::Ref<WebPicture> iconImage;
    engine::Ref<engine::Label> counterText, nameText, descriptionText, detailText;
    engine::Ref<engine::SceneObject> lock;
};

}  // namespace casino
