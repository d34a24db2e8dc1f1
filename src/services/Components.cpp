#include "services/Components.h"

#include "engine/core/ComponentType.h"
#include "services/AppOrientation.h"
#include "services/AppSetup.h"
#include "services/BuildSwitches.h"
#include "services/IdleManager.h"
#include "services/LoadSceneManager.h"
#include "services/Loader.h"
#include "services/PermissionManager.h"
#include "services/StartUpObjects.h"
#include "services/VersionText.h"

namespace casino {

void AddServicesComponents(engine::ComponentTypes& types) {
    types.Add<Loader, LoaderInterface, LoadSceneManager>();
    types.Add<AppSetup, IdleManager, PermissionManager, AppOrientation>();
    types.Add<FullGameResponder, MemoryCheck, VersionUpdateController>();
    types.Add<AppSpecificObject, AppSpecificText, AppTypeActivator, ReleaseBuildDestroy>();
    types.Add<VersionText, CopyrightText>();
}

}  // namespace casino
