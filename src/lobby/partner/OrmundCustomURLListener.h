// Discards the link that the partner's app was called back with: it launches no game from one.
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
