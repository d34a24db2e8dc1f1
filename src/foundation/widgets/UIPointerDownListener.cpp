#include "foundation/widgets/UIPointerDownListener.h"

namespace casino {

REGISTER_COMPONENT(UIPointerDownListener);

}  // namespace casino
