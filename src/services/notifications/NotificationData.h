// A notification that is to come, and the reward that it carries for the player who opens it.
#pragma once

#include <chrono>

#include "webclient/APIInterface.h"

namespace casino {

struct PayloadData {
    int rewardTypeIndex = static_cast<int>(RewardType::None);
    int rewardValue = 0;

    void Describe(RecordFields& fields) {
        fields("rewardTypeIndex", rewardTypeIndex)("rewardValue", rewardValue);
    }
    RewardType Type() const { return static_cast<RewardType>(rewardTypeIndex); }
};

struct NotificationData {
    std::string heading, message;
    std::chrono::seconds delay{};
    PayloadData payloadData;
};

}  // namespace casino
