// The colour that the player has chosen for the app's bars and menus, as the device and the cloud keep it.
#pragma once

#include <algorithm>

#include "engine/draw/Geometry.h"
#include "webclient/records/Record.h"

namespace casino {

struct Theme {
    int backgroundIndex = 0;
    int presetIndex = -1;  // -1: mixed by hand
    int colorR = 255, colorG = 0, colorB = 0;

    void Describe(RecordFields& fields) {
        fields("backgroundIndex", backgroundIndex)("presetIndex", presetIndex);
        fields("colorR", colorR)("colorG", colorG)("colorB", colorB);
    }
    engine::Color GetColor() const {
        const auto byte = [](int value) { return static_cast<uint8_t>(std::clamp(value, 0, 255)); };
        return {byte(colorR), byte(colorG), byte(colorB)};
    }
    bool operator==(const Theme&) const = default;
};

}  // namespace casino
