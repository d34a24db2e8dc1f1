// Pages of which exactly one shows: the tabs of a panel, or the sheets of a help text. Each page can have its own button;
// "Next" and "Previous" turn them over, and stop at the ends.
#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace casino {

class PageSet : public engine::Component {
public:
    engine::Event<int> OnShown;

    void Show(int page);
    int Current() const { return current; }
    int Count() const { return static_cast<int>(pages.size()); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    std::vector<engine::Ref<engine::SceneObject>> pages;
    std::vector<engine::Ref<engine::Button>> tabs;  // the one of the page that shows cannot be pressed
    engine::Ref<engine::Button> next, previous;
    engine::Ref<engine::Label> pageNumber;  // "2 / 5"
    int current = 0;
};

}  // namespace casino
