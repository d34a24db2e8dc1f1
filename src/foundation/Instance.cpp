#include "foundation/Instance.h"

#include "engine/Log.h"
#include "engine/core/Component.h"
#include "engine/core/Failure.h"

namespace casino {

void ReportSecondOwner(const engine::Component& first, const engine::Component& second) {
    engine::log::Error("{} takes the role that {} has already", engine::PlaceOf(&second),
                       engine::PlaceOf(&first));
}

}  // namespace casino
