// A row of stars, of which a given number are lit.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class StarRow : public engine::Component {
public:
    void SetStars(int count);

protected:
    void Describe(engine::Fields& fields) override;

private:
    std::vector<engine::Ref<engine::SceneObject>> lit;  // each lies over its unlit twin
};

}  // namespace casino
