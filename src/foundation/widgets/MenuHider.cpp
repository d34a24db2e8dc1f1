#include "foundation/widgets/MenuHider.h"

#include "engine/core/Fields.h"
#include "foundation/messages/Messenger.h"

namespace casino {

REGISTER_COMPONENT(MenuHider);

void MenuHider::Describe(engine::Fields& fields) { fields("showHands", showHands); }

void MenuHider::OnEnable() {
    using enum PublicMessengerMessageType;
    const auto between = [this](engine::Event<float>& hides, engine::Event<float>& reveals) {
        Listen(hides, [this](float) { SetHidden(true); });
        Listen(reveals, [this](float) { SetHidden(false); });
    };
    between(PublicMessenger::On<TrevannePaytableOpen>(), PublicMessenger::On<TrevannePaytableClose>());
    between(PublicMessenger::On<TrevannePlayerPointsOpen>(),
            PublicMessenger::On<TrevannePlayerPointsClose>());
    between(PublicMessenger::On<TrevanneAboutGameOpen>(), PublicMessenger::On<TrevanneAboutGameClose>());
    between(PublicMessenger::On<TrevanneHide>(), PublicMessenger::On<TrevanneShow>());
    between(Messenger::On<MessengerMessageType::OpenCustomPays>(),
            Messenger::On<MessengerMessageType::CloseCustomPays>());
    Listen(PublicMessenger::On<TrevanneHelpClose>(), [this](float) { SetHidden(false); });
    if (showHands) Listen(PublicMessenger::On<TrevanneShowHands>(), [this](float) { SetHidden(false); });
}

}  // namespace casino
