#include "engine/Components.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Flipbook.h"
#include "engine/core/ComponentType.h"
#include "engine/sound/SoundSource.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListLayout.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"

namespace engine {

void AddEngineComponents(ComponentTypes& types) {
    types.Add<Label, Picture, Shade>();
    types.Add<Button, Toggle, ToggleGroup, Slider, TextField, DropDown>();
    types.Add<ScrollView, ListLayout, GridLayout, ProgressBar, Spinner>();
    types.Add<SoundSource, Flipbook, Animator>();
}

}  // namespace engine
