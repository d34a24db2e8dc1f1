#include "lobby/account/MotherUserAccessBanner.h"

#include "engine/core/Fields.h"
#include "lobby/Mother.h"

namespace casino {

REGISTER_COMPONENT(MotherUserAccessBanner);
REGISTER_COMPONENT(MotherBillboardArea);

void MotherUserAccessBanner::Describe(engine::Fields& fields) {
    ShownToLevels::Describe(fields);
    fields("joinNow", joinNow)("goGold", goGold);
}

void MotherUserAccessBanner::OnEnable() {
    ShownToLevels::OnEnable();
    Listen(joinNow->OnClick,
           [] { Mother::instance->OpenLoginInterface(Mother::LoginInterfaceType::SignUp); });
    for (const auto& button : goGold) Listen(button->OnClick, [] { Mother::instance->ShowRedeemables(); });
}

}  // namespace casino
