#include "foundation/Components.h"

#include "engine/core/ComponentType.h"
#include "foundation/AlertPanel.h"
#include "foundation/AssetBundleManager.h"
#include "foundation/CoreButtonState.h"
#include "foundation/DragController.h"
#include "foundation/GameMenu.h"
#include "foundation/ObjectPoolManager.h"
#include "foundation/Pager.h"
#include "foundation/ScaledToFit.h"
#include "foundation/UIManagerState.h"
#include "foundation/UIPointerDownListener.h"
#include "foundation/WindowController.h"

namespace casino {

void AddFoundationComponents(engine::ComponentTypes& types) {
    types.Add<AssetBundleManager, AlertPanel, UIManagerState, UIPointerDownListener, GameMenu,
              ObjectPoolManager, CoreButtonState, Pager, ScaledToFit, DragController, WindowController>();
}

}  // namespace casino
