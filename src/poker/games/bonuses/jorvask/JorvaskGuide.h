// A guide that prices each bet by its own table: hands with and without the sixth credit play side by side.
#pragma once

#include "poker/framework/guides/SplitBetHandGuideBehaviour.h"

namespace casino::poker {

class JorvaskGuide : public SplitBetHandGuideBehaviour {
protected:
    std::string PayText(const Paytable& paytable, int stake, PaytableType) const override;
};

}  // namespace casino::poker
