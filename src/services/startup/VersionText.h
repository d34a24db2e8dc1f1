// Labels that the app fills by itself.
#pragma once

#include "engine/core/Component.h"

namespace casino {

// "version 1.50"
class VersionText : public engine::Component {
public:
    // The whole of it, as the builds are told apart: "v1.50_b1455".
    static std::string Label();
    // As messages to the team write it: "v1.50b1455".
    static std::string Short();

protected:
    void OnStart() override;
};

// The maker's line, with this year.
class CopyrightText : public engine::Component {
protected:
    void OnStart() override;
};

}  // namespace casino
