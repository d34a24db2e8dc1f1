// The pages of a help text, or of anything else that is leafed through: one shows, and "Next" and "Previous"
// turn them over, as far as there are any or round and round. Tabs do not need this: see the prefab ui/tabs.
#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace casino {

class Pager : public engine::Component {
public:
    void Show(int page);
    void Remove(engine::SceneObject& page);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    std::vector<engine::Ref<engine::SceneObject>> pages;
    engine::Ref<engine::Button> next, previous;
    engine::Ref<engine::Label> pageNumber;  // "2 / 5"
    bool wraps = false;
    int current = 0;
};

}  // namespace casino
