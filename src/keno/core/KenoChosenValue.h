// A drawn ball with its number, on its way to its place in the chute.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino::keno {

class KenoChosenValue : public engine::Component {
public:
    virtual void Init(int value, engine::Vec2 target, float duration);
    void MoveToFinalPosition(engine::Vec2 target, float duration);
    void ShowNumber(int value, bool hit);
    // Shows any text, such as a question mark while the number is not known yet. The ball looks plain unless
    // another picture is named.
    void ShowUnknown(std::string_view text, std::string_view otherPicture);

protected:
    void Describe(engine::Fields& fields) override;

private:
    void Land();

    engine::Ref<engine::Label> valueText;
    engine::Ref<engine::Picture> image;
    engine::Color textColor = engine::black, hitTextColor = engine::black;
    engine::Color unknownColor = engine::white;
    bool isHit = false;
};

}  // namespace casino::keno
