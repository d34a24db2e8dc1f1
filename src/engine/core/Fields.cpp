#include "engine/core/Fields.h"

#include "engine/Engine.h"
#include "engine/draw/Look.h"

namespace engine {

std::vector<std::string_view> SplitList(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        // A long list of words may continue on the next line.
        const size_t end =
            std::min(separator == ' ' ? text.find_first_of(" \n") : text.find(separator), text.size());
        if (end > 0 || separator != ' ') parts.push_back(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return parts;
}

SceneObject& ResolveReference(std::string_view text, const SceneObject& from) {
    const std::vector<SceneObject*> found = ResolveReferences(text, from);
    if (found.empty()) throw FieldError("there is no object like '" + std::string(text) + "'");
    return *found.front();
}

std::vector<SceneObject*> ResolveReferences(std::string_view text, const SceneObject& from) {
    if (text == ".") return {const_cast<SceneObject*>(&from)};
    if (text == ".." && from.Parent()) return {from.Parent()};
    for (const SceneObject* scope = &from; scope; scope = scope->Parent()) {
        if (text.ends_with('*')) {
            if (auto found = scope->FindAll(text); !found.empty()) return found;
        } else if (SceneObject* found = scope->Find(text)) {
            return {found};
        } else if (scope->name == text) {
            return {const_cast<SceneObject*>(scope)};
        }
    }
    if (text.ends_with('*')) return {};
    throw FieldError("there is no object '" + std::string(text) + "'");
}

void ReadField(bool& value, std::string_view text, const SceneObject&) {
    if (text != "true" && text != "false")
        throw FieldError("'" + std::string(text) + "' is neither true nor false");
    value = text == "true";
}

void ReadField(std::string& value, std::string_view text, const SceneObject&) { value = text; }

void ReadField(Vec2& value, std::string_view text, const SceneObject& from) {
    std::vector<float> numbers;
    ReadField(numbers, text, from);
    if (numbers.size() == 1) numbers.push_back(numbers[0]);
    if (numbers.size() != 2) throw FieldError("'" + std::string(text) + "' is not a point like \"40 96\"");
    value = {numbers[0], numbers[1]};
}

void ReadField(Insets& value, std::string_view text, const SceneObject& from) {
    std::vector<float> numbers;
    ReadField(numbers, text, from);
    if (numbers.size() == 1) numbers.assign(4, numbers[0]);
    if (numbers.size() != 4)
        throw FieldError("'" + std::string(text) + "' are not insets like \"left top right bottom\"");
    value = {numbers[0], numbers[1], numbers[2], numbers[3]};
}

void ReadField(Color& value, std::string_view text, const SceneObject&) {
    const auto color = text.starts_with('#') ? Color::FromHex(text) : TheLook().FindColor(text);
    if (!color)
        throw FieldError("'" + std::string(text) + "' is not a colour of the look, nor one like #ffcc00");
    value = *color;
}

const Fields::Field* Fields::Find(std::string_view name) const {
    // The last one wins, so that a subclass can take a name over.
    const auto found = std::ranges::find(all.rbegin(), all.rend(), name, &Field::name);
    return found == all.rend() ? nullptr : &*found;
}

void Fields::FindOwnParts(const std::vector<std::string_view>& given, const SceneObject& object) const {
    for (const Field& field : all) {
        if (!field.kind->isReference || std::ranges::find(given, field.name) != given.end()) continue;
        std::string part(field.name);
        part.front() = static_cast<char>(std::toupper(part.front()));
        if (object.Find(part)) field.kind->read(field.value, part, object);
    }
}

}  // namespace engine
