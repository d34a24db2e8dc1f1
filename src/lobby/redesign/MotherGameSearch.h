// The search above the redesigned lobby's games: it looks for what is typed in their titles.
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

    // Small and capital letters are alike.
    bool Matches(const std::string& title) const;
    void ResetSearch();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Ref<engine::TextField> searchField;
};

}  // namespace casino
