#include "poker/framework/screen/TapGuard.h"

namespace casino::poker {

REGISTER_COMPONENT(TapGuard);

void TapGuard::OnEnable() {
    ListenTo<Message::EnableDealButton>(&TapGuard::Cover);
    ListenTo<Message::EnableDrawButton>(&TapGuard::Cover);
}

void TapGuard::Cover() {
    Object().blocksTouches = true;
    uncovering.Cancel();
    uncovering = After(0.3, [this] { Object().blocksTouches = false; });
}

}  // namespace casino::poker
