// A button that stays on until it is pressed again: a switch, a box to tick, or a tab that shows its page.
// Below a ToggleGroup exactly one is on.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"

namespace engine {

class Toggle : public Button {
public:
    // The player switched it.
    Event<bool> OnChange;

    bool IsOn() const { return isOn; }
    // Does not raise OnChange. In a group, a toggle can only be switched on, which switches the others off.
    void SetOn(bool on);

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnPress() override;
    bool OnKey(std::string_view name) override;

private:
    friend class ToggleGroup;
    void Show(bool on);

    bool isOn = false;
    Ref<Picture> picture;  // the one on its own object unless given
    std::string onPicture, offPicture;
    float offAlpha = 1;        // of what lies on it, while it is off
    Ref<SceneObject> page;     // active while it is on
    Ref<Button> submitButton;  // of a form: Return presses it once the toggle is on
};

class ToggleGroup : public Component {
public:
    // The player chose another toggle: its place among them, from 0.
    Event<int> OnChange;

    int Selected() const;
    void Select(int index);
    std::vector<Toggle*> Toggles() const { return Object().GetAll<Toggle>(); }

protected:
    void OnStart() override;
};

}  // namespace engine
