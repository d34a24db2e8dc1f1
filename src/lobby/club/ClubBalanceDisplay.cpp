#include "lobby/club/ClubBalanceDisplay.h"

namespace casino {

REGISTER_COMPONENT(ClubBalanceDisplay);

void ClubBalanceDisplay::SetData(const ClubData& data) {
    Need<engine::Label>().SetText(data.userData.success ? Points(data.userData.GetActiveBalance()) : "");
}

}  // namespace casino
