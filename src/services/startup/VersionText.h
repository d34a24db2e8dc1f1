// Labels that write their own text.
#pragma once

#include "engine/core/Component.h"

namespace casino {

// "version 1.50"
class VersionText : public engine::Component {
public:
    // In full, so that builds can be told apart: "v1.50_b1455".
    static std::string Label();
    // As messages to the team write it: "v1.50b1455".
    static std::string Short();

protected:
    void OnStart() override;
};

// The copyright line, with the present year.
class CopyrightText : public engine::Component {
protected:
    void OnStart() override;
};

}  // namespace casino
