// Shows to every player what is meant for their membership level, and keeps up with signing in and out. It
// stands above the objects that it shows; one of them may be meant for several levels.
//
//     <ShownToLevels anon="JoinNow" basic="Upgrade Name" silver="Upgrade Name" gold="Name"/>
#pragma once

#include <array>
#include <vector>

#include "engine/core/Component.h"
#include "webclient/records/UserDetailsResponse.h"

namespace casino {

class ShownToLevels : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    using Objects = std::vector<engine::Ref<engine::SceneObject>>;

    Objects& For(UserAccessLevel level) { return objects[static_cast<size_t>(level)]; }
    void UpdateUI();

    std::array<Objects, 4> objects;
};

}  // namespace casino
