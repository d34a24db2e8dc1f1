// A spot of the egg games with one card: the badge of a pick turns for as long as the pick is hit.
#pragma once

#include "engine/core/Tween.h"
#include "keno/core/KenoBoardValue.h"

namespace casino::keno {

class FaldornKenoBoardValue : public KenoBoardValue {
public:
    void SetHit(bool hit) override;

private:
    engine::Tween turning;
};

}  // namespace casino::keno
