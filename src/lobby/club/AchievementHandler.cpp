#include "lobby/club/AchievementHandler.h"

#include "engine/core/Fields.h"
#include "engine/ui/ForeignText.h"

namespace casino {

REGISTER_COMPONENT(AchievementHandler);

void AchievementHandler::Describe(engine::Fields& fields) {
    fields("iconImage", iconImage)("counterText", counterText)("lock", lock);
    fields("nameText", nameText)("descriptionText", descriptionText)("detailText", detailText);
}

void AchievementHandler::SetData(const AchievementItem& item, int awardCount) {
    engine::ForeignText::Show(*nameText, item.name);
    engine::ForeignText::Show(*descriptionText, item.desc);
    engine::ForeignText::Show(*detailText, item.detail);
    iconImage->Show(item.image);
    iconImage->Object().alpha = awardCount < 1 ? 0.5f : 1;
    lock->SetActive(awardCount < 1);
    counterText->SetText(std::to_string(awardCount));
    counterText->Object().SetActive(awardCount > 1);
}

}  // namespace casino
