// The colour of each result at a table of the Pastrel family: the pairs below this object, of which the first
// that names a result counts.
#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

class ColourPair : public engine::Component {
public:
    std::vector<HandResultType> evals;
    engine::Color colour = engine::white;

protected:
    void Describe(engine::Fields& fields) override;
};

class PSLWheelColours : public engine::Component {
public:
    // White for a result that no pair names.
    static engine::Color GetColour(HandResultType result);

protected:
    void OnWake() override;

private:
    static inline engine::Ref<PSLWheelColours> instance;

    std::vector<ColourPair*> colourPairs;
};

}  // namespace casino::poker
