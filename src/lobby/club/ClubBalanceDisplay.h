// The member's balance of club points, on a label anywhere in the lobby.
#pragma once

#include "lobby/club/DataHandler.h"

namespace casino {

class ClubBalanceDisplay : public DataHandler {
protected:
    void SetData(const ClubData& data) override;
};

}  // namespace casino
