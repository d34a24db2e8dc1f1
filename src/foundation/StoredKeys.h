// The names under which several parts of the app find the same preference.
#pragma once

namespace casino {

struct StoredKeys {
    static constexpr const char* volume = "AudioVolume";  // the level that all games share
    static constexpr const char* reviewPrompted = "review_prompted";
    // These follow the name of a keno game, or of a family of boards.
    static constexpr const char *credits = "_Credits", *lastPaid = "_LastPaid", *lastPaidTo = "_LastPaidTo";
};

}  // namespace casino
