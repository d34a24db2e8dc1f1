// A button that shows one of several texts and opens a list of them all, above everything else. The list is
// made from a template among its parts: "List", and in it "Content" with the template of a row, "Row".
#pragma once

#include "engine/ui/Button.h"

namespace engine {

class Label;

class DropDown : public Button {
public:
    // The player chose another option.
    Event<int> OnChange;

    // -1 while nothing is chosen.
    int Selected() const { return selected; }
    // Does not raise OnChange.
    void Select(int index);
    const std::vector<std::string>& Options() const { return options; }
    // Nothing is chosen afterwards.
    void SetOptions(std::vector<std::string> newOptions);

    bool IsOpen() const { return cover.Get() != nullptr; }
    void Open();
    void Close();

protected:
    void Describe(Fields& fields) override;
    void OnWake() override;
    void OnDisable() override;
    void OnPress() override { Open(); }
    bool OnKey(std::string_view name) override;

private:
    void Choose(int index);
    void PlaceList(SceneObject& opened) const;

    std::vector<std::string> options;
    int selected = -1;
    std::string prompt;  // shown while nothing is chosen
    Ref<Label> chosen;
    Ref<SceneObject> list;
    Ref<SceneObject> cover;  // over the whole screen, with the open list on it
};

}  // namespace engine
