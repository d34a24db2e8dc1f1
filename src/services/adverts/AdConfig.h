// The pace of adverts, as the remote configuration names it.
#pragma once

#include "webclient/records/Record.h"

namespace casino {

struct AdConfig {
    int adStart = 0, adFrequency = 0, rewardedAdPromptDelta = 0;
    int adDeltaMins = 0, adDeltaSecs = 0;

    void Describe(RecordFields& fields) {
        fields("adStart", adStart)("adFrequency", adFrequency);
        fields("rewardedAdPromptDelta", rewardedAdPromptDelta);
        fields("adDeltaMins", adDeltaMins)("adDeltaSecs", adDeltaSecs);
    }
};

}  // namespace casino
