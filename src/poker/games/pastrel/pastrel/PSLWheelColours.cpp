#include "poker/games/pastrel/pastrel/PSLWheelColours.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(ColourPair);
REGISTER_COMPONENT(PSLWheelColours);

void ColourPair::Describe(engine::Fields& fields) { fields("evals", evals)("colour", colour); }

void PSLWheelColours::OnWake() {
    instance = this;
    colourPairs = Object().GetAll<ColourPair>();
}

engine::Color PSLWheelColours::GetColour(HandResultType result) {
    if (!instance) {
        engine::log::Error("PSLColors not found.");
        return engine::white;
    }
    for (const ColourPair* pair : instance->colourPairs)
        if (std::ranges::count(pair->evals, result) > 0) return pair->colour.WithAlpha(255);
    return engine::white;
}

}  // namespace casino::poker
