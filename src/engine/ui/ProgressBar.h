// How far something has come: a part inside the object that grows from its left end to its right.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"

namespace engine {

class ProgressBar : public Component {
public:
    float Value() const { return value; }
    void SetValue(float newValue) { value = newValue; }

protected:
    void Describe(Fields& fields) override;
    void OnLayout() override;

private:
    float value = 0;  // 0 to 1
    Ref<SceneObject> fill;
};

Tween ProgressTo(ProgressBar& bar, float value, float seconds);

// Keeps turning its object, to show that something is under way.
class Spinner : public Component {
protected:
    void OnFrame() override;
};

}  // namespace engine
