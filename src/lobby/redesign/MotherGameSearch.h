// The search field above the redesigned lobby's games. It finds the games whose titles contain what is typed.
#pragma once

#include <string>

#include "engine/core/Component.h"

namespace engine {
class TextField;
}

namespace casino {

class MotherGameSearch : public engine::Component {
public:
    engine::Event<> onUpdate;

    // Upper and lower case are treated alike, and blanks do not count.
    bool Matches(const std::string& title) const;
    void ResetSearch();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::TextField> searchField;
};

}  // namespace casino
