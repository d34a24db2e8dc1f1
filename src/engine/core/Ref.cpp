#include "engine/core/Ref.h"

#include "engine/core/TypeName.h"

namespace engine {

EmptyRef::EmptyRef(const std::type_info& type)
    : std::logic_error(TypeName(type) +
                       " was asked for something after it had gone, or before it was there") {}

Living::~Living() {
    if (!life) return;
    life->isThere = false;
    life->isFreed = true;
    if (life->refs == 0) delete life;
}

void Living::SetGone(bool isGone) {
    gone = isGone;
    if (life) life->isThere = !isGone;
}

Living::Life* Living::Share() const {
    if (!life) life = new Life{.isThere = !gone};
    return life;
}

}  // namespace engine
