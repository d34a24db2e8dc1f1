#include "lobby/redesign/MotherFooter.h"

#include "engine/core/Fields.h"

namespace casino {

REGISTER_COMPONENT(MotherFooter);

namespace {

bool ShowsAnything(const engine::SceneObject& parent) {
    return std::ranges::any_of(parent.Children(),
                               [](const auto& child) { return child->IsSwitchedOn() && !child->IsGone(); });
}

}  // namespace

void MotherFooter::Describe(engine::Fields& fields) {
    fields("footerPanel", footerPanel)("above", above);
    fields("basicPanel", basicPanel)("silverPanel", silverPanel)("goldPanel", goldPanel);
    fields("goldGamesParent", goldGamesParent)("recentlyPlayedParent", recentlyPlayedParent);
}

void MotherFooter::SetUserAccessLevel(UserAccessLevel level) const {
    using enum UserAccessLevel;
    basicPanel->SetActive(level == Basic);
    silverPanel->SetActive(level == Silver);
    goldPanel->SetActive(level == Gold);
    const bool isShown = level == Basic || (level == Silver && ShowsAnything(*recentlyPlayedParent)) ||
                         (level == Gold && ShowsAnything(*goldGamesParent));
    footerPanel->SetActive(isShown);
    above->stretch->bottom = isShown ? footerPanel->Size().y : 0;
}

}  // namespace casino
