#include "poker/games/multipliers/garrowind/GarrowindHelpMultiplier.h"

#include <cctype>

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/multipliers/garrowind/MultiplierTable.h"

namespace casino::poker {

REGISTER_COMPONENT(GarrowindHelpMultiplier);

namespace {

// As they are published. F10SF3's table averages 4.2.
constexpr std::pair<GameFamily, std::string_view> printedAverages[]{
    {GameFamily::F0SF2, "3.9"},         {GameFamily::F0SF3, "3.94"},       {GameFamily::F0SF4, "3.98"},
    {GameFamily::F1SF1, "3.8"},         {GameFamily::F1SF2, "3.87"},       {GameFamily::F2SF2, "3.99"},
    {GameFamily::F2SF3, "3.99"},        {GameFamily::F3SF2, "3.73"},       {GameFamily::F3SF3, "3.75"},
    {GameFamily::F4SF2, "3.54"},        {GameFamily::F4SF3, "3.54"},       {GameFamily::F4SF4, "3.54"},
    {GameFamily::F7SF2_400800, "3.42"}, {GameFamily::F7SF3_400800, "3.4"}, {GameFamily::F9SF3, "4.36"},
    {GameFamily::F9SF5, "4.36"},        {GameFamily::F9SF6, "4.36"},       {GameFamily::F10SF2, "4.2"},
    {GameFamily::F10SF3, "4.25"}};

}  // namespace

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
    for (const auto& [printedFor, text] : printedAverages)
        if (printedFor == family) return std::string(text);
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
