// Discards the link that brought the partner's app back to the front: a link cannot launch a game there.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class OrmundCustomURLListener : public engine::Component {
protected:
    void OnEnable() override;

private:
    static void CheckForURLSchemeData();
};

}  // namespace casino
