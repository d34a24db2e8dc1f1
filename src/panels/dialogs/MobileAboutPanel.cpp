#include "panels/dialogs/MobileAboutPanel.h"

namespace casino {

REGISTER_COMPONENT(MobileAboutPanel);

}  // namespace casino
