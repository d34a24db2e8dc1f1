// Makes a clip from its description. The same description always gives the same samples.
#pragma once

#include "engine/sound/Clip.h"
#include "engine/sound/SoundRecipe.h"

namespace engine {

Clip Synthesize(const SoundRecipe& recipe);

// How loud the loudest 0.2 s of a clip are to the ear, in decibels below full scale.
double Loudness(const Clip& clip);

}  // namespace engine
