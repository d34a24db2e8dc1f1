#include "webclient/records/Record.h"

#include <nlohmann/json.hpp>

#include "engine/Letters.h"
#include "engine/Numbers.h"

namespace casino {

using nlohmann::json;

namespace {

// The service may send a number as text, and 1 and 0 for true and false.
std::optional<double> ReadNumber(const json& value) {
    if (value.is_number()) return value.get<double>();
    if (value.is_boolean()) return value.get<bool>();
    const auto* text = value.get_ptr<const json::string_t*>();
    if (!text) return {};
    if (*text == "true" || *text == "false") return *text == "true";
    return engine::ParseNumber<double>(*text);
}

// Money is kept in 32 bits and never wraps.
int ToInt(double number) {
    constexpr double least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
    return static_cast<int>(std::clamp(number, least, most));
}

void CutShort(json& value, int depth = 0) {
    constexpr size_t longestText = 2000, longestList = 1000;
    constexpr int deepest = 16;
    if (depth > deepest) value = nullptr;
    if (auto* text = value.get_ptr<json::string_t*>(); text && text->size() > longestText)
        text->replace(engine::StartOfLetter(*text, longestText), text->npos, "...");
    if (auto* list = value.get_ptr<json::array_t*>(); list && list->size() > longestList)
        list->resize(longestList);
    if (value.is_structured())
        for (json& part : value) CutShort(part, depth + 1);
}

}  // namespace

// Null, an empty text and an empty list say that there is nothing.
bool RecordFields::Has(const char* name) const {
    const auto found = object->find(name);
    return found != object->end() && !found->empty() && *found != "";
}

RecordFields& RecordFields::operator()(const char* name, bool& value) {
    if (!isReading)
        (*object)[name] = value;
    else if (const auto number = ReadNumber((*object)[name]))
        value = *number != 0;
    return *this;
}

RecordFields& RecordFields::operator()(const char* name, int& value) {
    if (!isReading)
        (*object)[name] = value;
    else if (const auto number = ReadNumber((*object)[name]))
        value = ToInt(*number);
    return *this;
}

RecordFields& RecordFields::operator()(const char* name, int64_t& value) {
    constexpr double most = int64_t{1} << 53;  // JSON's numbers are exact up to here
    if (!isReading)
        (*object)[name] = value;
    else if (const auto number = ReadNumber((*object)[name]))
        value = static_cast<int64_t>(std::clamp(*number, -most, most));
    return *this;
}

RecordFields& RecordFields::operator()(const char* name, float& value) {
    if (!isReading)
        (*object)[name] = value;
    else if (const auto number = ReadNumber((*object)[name]))
        value = static_cast<float>(*number);
    return *this;
}

RecordFields& RecordFields::operator()(const char* name, std::string& value) {
    if (!isReading)
        (*object)[name] = value;
    else if (Has(name) && (*object)[name].is_string())
        value = (*object)[name].get<std::string>();
    else if (Has(name) && (*object)[name].is_number())
        value = (*object)[name].dump();
    return *this;
}

RecordFields& RecordFields::operator()(const char* name, std::vector<int>& values) {
    if (!isReading) {
        (*object)[name] = values;
    } else if (Has(name) && (*object)[name].is_array()) {
        values.clear();
        for (const json& value : (*object)[name])
            if (const auto number = ReadNumber(value)) values.push_back(ToInt(*number));
    }
    return *this;
}

RecordFields& RecordFields::operator()(const char* name, std::vector<std::string>& values) {
    if (!isReading) {
        (*object)[name] = values;
    } else if (Has(name)) {
        const json& field = (*object)[name];
        values.clear();
        for (const json& value : field.is_array() ? field : json::array({field}))
            if (value.is_string() && value != "") values.push_back(value);
    }
    return *this;
}

size_t RecordFields::CountOf(const char* name) const {
    return Has(name) && (*object)[name].is_array() ? (*object)[name].size() : 0;
}

// The service wraps some records in a list, whose first entry counts.
RecordFields RecordFields::Part(const char* name) {
    json& part = (*object)[name];
    if (part.is_array() && !part.empty()) part = json(std::move(part.front()));
    if (!part.is_object()) part = json::object();
    return {part, isReading};
}

RecordFields RecordFields::Item(const char* name, size_t index) {
    json& item = (*object)[name][index];
    if (!item.is_object()) item = json::object();
    return {item, isReading};
}

RecordText::RecordText() : object(std::make_unique<json>(json::object())) {}
RecordText::RecordText(std::string_view text, Origin origin)
    : object(std::make_unique<json>(json::parse(text, nullptr, false))) {
    if (origin == Origin::Net) CutShort(*object);
}
RecordText::~RecordText() = default;

bool RecordText::IsObject() const { return object->is_object(); }

std::string RecordText::Text() const { return object->dump(-1, ' ', false, json::error_handler_t::replace); }

}  // namespace casino
