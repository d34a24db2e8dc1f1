// One slice of a jackpot wheel, with its prize.
#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace casino::poker {

enum class WheelColor : uint8_t { Blue, Red, LBlue, Orange, Green, Yellow, Gold };

class OstrevanJackpotWheelSegment : public engine::Component {
public:
    WheelColor wheelColor = WheelColor::Blue;
    int winValue = 0;

    bool IsJackpot() const { return wheelColor == WheelColor::Gold; }
    void SetValue(int value, WheelColor color);

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::string slices;  // the names of their pictures, without the colour
    engine::Ref<engine::Picture> slice;
    engine::Ref<engine::Label> valueLabel;
};

}  // namespace casino::poker
