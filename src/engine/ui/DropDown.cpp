#include "engine/ui/DropDown.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/ui/ForeignText.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"

namespace engine {

REGISTER_COMPONENT(DropDown);

namespace {

constexpr int listLayer = 900;

// Lies behind an open list: a press beside the list or Escape closes it.
class DropDownCover : public Touchable {
public:
    Ref<DropDown> owner;

protected:
    void OnTouchDown(const Touch&) override { owner->Close(); }
    bool OnKey(std::string_view name) override {
        if (IsBackKey(name)) owner->Close();
        return name != "Tab" && name != "Shift+Tab" && name != "Up" && name != "Down";
    }
};

}  // namespace

void DropDown::Describe(Fields& fields) {
    Button::Describe(fields);
    fields("options", options)("selected", selected)("prompt", prompt)("chosen", chosen)("list", list);
}

void DropDown::OnWake() {
    if (!list) throw std::runtime_error("a drop-down needs a template named List inside it");
    list->SetActive(false);
    Select(selected);
}

void DropDown::OnDisable() {
    Close();
    Button::OnDisable();
}

void DropDown::Select(int index) {
    selected = index >= 0 && index < std::ssize(options) ? index : -1;
    if (chosen) ForeignText::Show(*chosen, selected < 0 ? prompt : options[selected]);
}

void DropDown::SetOptions(std::vector<std::string> newOptions) {
    Close();
    options = std::move(newOptions);
    Select(-1);
}

void DropDown::Choose(int index) {
    Close();
    if (index == selected) return;
    Select(index);
    OnChange.Raise(index);
}

void DropDown::Open() {
    if (IsOpen() || options.empty()) return;
    auto sheet = std::make_unique<SceneObject>("DropDownCover");
    sheet->stretch = Insets{};
    sheet->layer = listLayer;
    cover = TheWorld().Add(std::move(sheet), nullptr, TheWorld().SceneOf(Object()));
    cover->Add<DropDownCover>().owner = this;

    SceneObject& opened = list->Copy(cover.Get());
    SceneObject& row = opened.Need("Row");
    row.SetActive(false);
    for (int index = 0; index < std::ssize(options); ++index) {
        SceneObject& made = row.Copy();
        made.name = options[index];
        for (Label* label : made.GetAll<Label>()) ForeignText::Show(*label, options[index]);
        auto& toggle = made.Need<Toggle>();
        toggle.SetOn(index == selected);
        toggle.OnClick.Add(this, std::function<void()>([this, index] { Choose(index); }));
        made.SetActive(true);
    }
    opened.SetActive(true);
    PlaceList(opened);
    const SceneObject& first = *opened.Need("Content").Children().at(1 + std::max(0, selected));
    if (auto* view = first.GetInParents<ScrollView>()) view->ScrollTo(first, true);
    TheInput().Focus(first.Get<Toggle>());
}

// Below the field where there is room for the whole list, else on the side with more of it.
void DropDown::PlaceList(SceneObject& opened) const {
    constexpr float gap = 6, margin = 12;
    const Vec2 screen = TheWorld().screenSize;
    const Rect field = Object().ScreenArea();
    const SceneObject& content = opened.Need("Content");
    opened.SetSize({field.w, opened.Size().y});
    content.LayOutNow();
    const float frame = opened.Size().y - content.Parent()->Size().y;
    const float wished = content.Size().y + frame, below = screen.y - field.Bottom() - gap - margin,
                above = field.y - gap - margin;
    const bool isBelow = below >= wished || below >= above;
    const float height = std::min(wished, isBelow ? below : above);
    opened.SetSize({field.w, height});
    opened.anchor = {};
    opened.at = {field.x, isBelow ? field.Bottom() + gap : field.y - gap - height};
}

void DropDown::Close() {
    if (!IsOpen()) return;
    cover->Destroy();
    cover = nullptr;
    if (IsActing()) TheInput().Focus(this);
}

bool DropDown::OnKey(std::string_view name) {
    if (name != "Down" && name != "Up") return Button::OnKey(name);
    Open();
    return true;
}

}  // namespace engine
