#include "poker/games/multipliers/garrowind/GarrowindHelpMultiplier.h"

#include <cctype>

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/garrowind/MultiplierTable.h"

namespace casino::poker {

REGISTER_COMPONENT(GarrowindHelpMultiplier);

void GarrowindHelpMultiplier::Describe(engine::Fields& fields) {
    fields("range", para0)("rangeText", para0Text)("average", para3)("averageText", para3Text);
}

void GarrowindHelpMultiplier::OnEnable() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    para0->SetText(ReplaceWholeWord(para0Text, "RANGE", GetMultiplierRange(paytable->family)));
    para3->SetText(ReplaceWholeWord(para3Text, "AVERAGE", GetMultiplierAverage(paytable->family)));
}

std::string GarrowindHelpMultiplier::GetMultiplierRange(GameFamily family) {
    const auto* table = garrowind::MultiplierTable::Of(family);
    return table ? fmt::format("2X to {}X", table->GetHighest()) : "";
}

std::string GarrowindHelpMultiplier::GetMultiplierAverage(GameFamily family) {
    const auto* table = garrowind::MultiplierTable::Of(family);
    return table ? fmt::format("{:.3g}", table->GetAverage()) : "";
}

std::string GarrowindHelpMultiplier::ReplaceWholeWord(std::string text, std::string_view word,
                                                      std::string_view replacement) {
    const auto isLetterAt = [&text](size_t place) {
        return place < text.size() && std::isalnum(static_cast<unsigned char>(text[place]));
    };
    for (size_t place = text.find(word); place != std::string::npos; place = text.find(word, place)) {
        const bool isWhole = (place == 0 || !isLetterAt(place - 1)) && !isLetterAt(place + word.size());
        if (isWhole) text.replace(place, word.size(), replacement);
        place += isWhole ? replacement.size() : word.size();
    }
    return text;
}

}  // namespace casino::poker
