// Makes the button beside it start the game that is free for everybody, and shows which that is.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace casino {

class MotherLoadFreeGame : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void ShowPromise();

    // All may be absent.
    engine::Ref<engine::Picture> glass;
    engine::Ref<engine::Label> title, guestHint;
    std::string promise;  // to guests, who play only with a connection
};

}  // namespace casino
