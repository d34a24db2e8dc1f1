#include "lobby/redesign/MotherGameSearch.h"

#include "engine/core/Fields.h"
#include "engine/ui/TextField.h"

namespace casino {

REGISTER_COMPONENT(MotherGameSearch);

void MotherGameSearch::Describe(engine::Fields& fields) { fields("searchField", searchField); }

void MotherGameSearch::OnEnable() {
    Listen(searchField->OnChange, [this](const std::string&) { onUpdate.Raise(); });
}

bool MotherGameSearch::Matches(const std::string& title) const {
    const auto small = [](unsigned char letter) { return std::tolower(letter); };
    const std::string& text = searchField->Text();
    return text.empty() || !std::ranges::search(title, text, {}, small, small).empty();
}

void MotherGameSearch::ResetSearch() {
    searchField->SetText({});
    onUpdate.Raise();
}

}  // namespace casino
