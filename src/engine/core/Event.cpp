#include "engine/core/Event.h"

namespace engine {

size_t HandlerCount() { return detail::handlerCount; }

HandlerId detail::NextHandlerId() {
    static HandlerId last = 0;
    return ++last;
}

}  // namespace engine
