#include "poker/games/morecards/selvane/SelvaneControls.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "foundation/widgets/ButtonText.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino::poker {

REGISTER_COMPONENT(SelvaneBettingSystem);
REGISTER_COMPONENT(SelvanePickScreenInterfaceBehaviour);

using SelvanePicker = SelvanePickScreenInterfaceBehaviour;

void SelvanePicker::Describe(engine::Fields& fields) {
    UpdatedPickScreenInterfaceBehaviour::Describe(fields);
    fields("useSelvane", useSelvaneButton);
    fields("selvaneValue", selvaneValueButton)("selvaneIndex", selvaneIndexButton);
}

void SelvanePicker::OnEnable() {
    UpdatedPickScreenInterfaceBehaviour::OnEnable();
    Listen(UserAPI::onLogin, &SelvanePicker::OnLogin);
    Listen(useSelvaneButton->OnClick, [this] {
        useSelvane = !useSelvane;
        HandOver();
    });
    Listen(selvaneValueButton->OnClick, [this] {
        split.offset = split.offset == 1 ? -1 : split.offset + 1;
        HandOver();
    });
    Listen(selvaneIndexButton->OnClick, [this] {
        split.slot = (split.slot + 1) % cardsInHand;
        HandOver();
    });
    ShowSplit();
    OnLogin();
}

void SelvanePicker::OnLogin() {
    const bool isPartner = APIInterface::GetUser().IsOrmund();
    for (const auto& button : {useSelvaneButton, selvaneValueButton, selvaneIndexButton})
        button->Object().SetActive(isPartner);
    // The dialog ends after its last column, whichever that is.
    const engine::SceneObject& last = (isPartner ? *useSelvaneButton : *clubs.back()).Object();
    pickScreenPanel->SetSize(
        {last.at.x + last.Size().x + clubs.front()->Object().at.x, pickScreenPanel->Size().y});
}

void SelvanePicker::Reset() {
    UpdatedPickScreenInterfaceBehaviour::Reset();
    useSelvane = false;
    split = {};
    HandOver();
}

void SelvanePicker::HandOver() {
    auto& forced = Instance<SelvaneDealingSystem>()->forcedSplit;
    if (useSelvane)
        forced.Force(split);
    else
        forced.Clear();
    ShowSplit();
}

void SelvanePicker::ShowSplit() {
    SetButtonText(*useSelvaneButton, useSelvane ? "Use Selvane: True" : "Use Selvane: False");
    SetButtonText(*selvaneValueButton, "Selvane Offset: " + std::to_string(split.offset));
    SetButtonText(*selvaneIndexButton, "Selvane: " + std::to_string(split.slot + 1));
}

}  // namespace casino::poker
