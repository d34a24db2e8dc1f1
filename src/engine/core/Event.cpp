#include "engine/core/Event.h"

namespace engine::detail {

HandlerId NextHandlerId() {
    static HandlerId last = 0;
    return ++last;
}

}  // namespace engine::detail
