#include "lobby/redesign/MotherGameSearch.h"

#include "engine/Letters.h"
#include "engine/core/Fields.h"
#include "engine/ui/TextField.h"

namespace casino {

REGISTER_COMPONENT(MotherGameSearch);

void MotherGameSearch::Describe(engine::Fields& fields) { fields("searchField", searchField); }

void MotherGameSearch::OnEnable() {
    Listen(searchField->OnChange, [this](const std::string&) { onUpdate.Raise(); });
}

bool MotherGameSearch::Matches(const std::string& title) const {
    // Many write "blackjack", or a blank after the name.
    const auto letters = [](std::string text) {
        std::erase(text, ' ');
        return engine::InLowerCase(text);
    };
    return letters(title).find(letters(searchField->Text())) != std::string::npos;
}

void MotherGameSearch::ResetSearch() {
    searchField->SetText({});
    onUpdate.Raise();
}

}  // namespace casino
