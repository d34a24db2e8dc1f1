// A spot that belongs to a group for as long as it is picked, and shows this by its look.
#pragma once

#include "keno/core/KenoBoardValue.h"

namespace casino::keno {

class ABRWayKenoBoardValue : public KenoBoardValue {
public:
    void Pick(bool doPick, bool silent) override;
    std::optional<size_t> GetGroup() const { return abrIndex; }

private:
    std::optional<size_t> abrIndex;
};

}  // namespace casino::keno
