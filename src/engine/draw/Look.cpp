#include "engine/draw/Look.h"

#include <pugixml.hpp>

#include "engine/EnumName.h"
#include "engine/Letters.h"
#include "engine/Log.h"
#include "engine/Numbers.h"

namespace engine {

namespace {

struct LookError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

constexpr std::pair<std::string_view, Color> usualColors[] = {
    {"white", white},           {"black", black},           {"transparent", transparent},
    {"red", {255, 64, 64}},     {"green", {64, 220, 96}},   {"blue", {90, 160, 255}},
    {"yellow", {255, 224, 64}}, {"orange", {255, 160, 48}}, {"grey", {160, 160, 160}},
};

float ToNumber(std::string_view text) {
    const auto number = ParseNumber<float>(text);
    if (!number) throw LookError(fmt::format("'{}' is not a number", text));
    return *number;
}

bool ToBool(std::string_view text) {
    if (text != "true" && text != "false")
        throw LookError(fmt::format("'{}' is neither true nor false", text));
    return text == "true";
}

std::vector<std::string_view> Words(std::string_view text) {
    std::vector<std::string_view> words;
    while (true) {
        text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
        if (text.empty()) return words;
        const size_t end = std::min(text.find(' '), text.size());
        words.push_back(text.substr(0, end));
        text.remove_prefix(end);
    }
}

Color ToColor(const Look& look, std::string_view text) {
    const auto color = look.FindColor(text);
    if (!color) throw LookError(fmt::format("there is no colour '{}'", text));
    return *color;
}

template <class E>
E ToMember(std::string_view text) {
    const auto member = EnumFromName<E>(text);
    if (!member) throw LookError(fmt::format("'{}' is not one of the choices: {}", text, EnumNames<E>()));
    return *member;
}

void SetField(TextStyle& style, std::string_view field, std::string_view value, const Look& look) {
    if (field == "font") {
        if (!look.FindFont(value)) throw LookError(fmt::format("there is no font '{}'", value));
        style.font = value;
    } else if (field == "size") {
        style.size = ToNumber(value);
    } else if (field == "minSize") {
        style.minSize = ToNumber(value);
    } else if (field == "color") {
        style.color = ToColor(look, value);
    } else if (field == "bold") {
        style.bold = ToBool(value);
    } else if (field == "italic") {
        style.italic = ToBool(value);
    } else if (field == "outline") {
        const auto words = Words(value);
        if (words.size() != 2) throw LookError("an outline is a thickness and a colour");
        style.outline = ToNumber(words[0]);
        style.outlineColor = ToColor(look, words[1]);
    } else if (field == "shadow") {
        const auto words = Words(value);
        if (words.size() != 4) throw LookError("a shadow is two distances, a blur and a colour");
        style.shadow = {ToNumber(words[0]), ToNumber(words[1])};
        style.shadowBlur = ToNumber(words[2]);
        style.shadowColor = ToColor(look, words[3]);
    } else if (field == "align") {
        style.align = ToMember<HorizontalAlign>(value);
    } else if (field == "verticalAlign") {
        style.verticalAlign = ToMember<VerticalAlign>(value);
    } else if (field == "wrap") {
        style.wrap = ToBool(value);
    } else if (field == "lineSpacing") {
        style.lineSpacing = ToNumber(value);
    } else if (field == "letterSpacing") {
        style.letterSpacing = ToNumber(value);
    } else {
        throw LookError(fmt::format("a text has no '{}'", field));
    }
}

}  // namespace

bool Look::Load(std::string_view xml, std::string_view fileName) {
    pugi::xml_document document;
    const auto result = document.load_buffer(xml.data(), xml.size());
    bool isFine = true;
    const auto fail = [&](ptrdiff_t offset, std::string_view what) {
        log::Error("{}:{}: {}", fileName, LineNumber(xml, offset), what);
        isFine = false;
    };
    if (!result) {
        fail(result.offset, result.description());
        return false;
    }
    for (const pugi::xml_node node : document.child("look").children()) {
        if (node.type() != pugi::node_element) continue;
        const std::string_view kind = node.name(), name = node.attribute("name").value();
        try {
            if (name.empty()) throw LookError("this needs a name");
            if (kind == "color") {
                colors.insert_or_assign(std::string(name), ToColor(*this, node.attribute("value").value()));
            } else if (kind == "font") {
                const std::string_view file = node.attribute("file").value();
                if (file.empty()) throw LookError("a font needs a file");
                fonts.insert_or_assign(std::string(name),
                                       Font{std::string(file), node.attribute("bold").value()});
            } else if (kind == "text") {
                TextStyle style;
                for (const pugi::xml_attribute attribute : node.attributes())
                    if (std::string_view(attribute.name()) != "name")
                        SetField(style, attribute.name(), attribute.value(), *this);
                texts.insert_or_assign(std::string(name), std::move(style));
            } else {
                throw LookError(fmt::format("there is no element '{}'", kind));
            }
        } catch (const LookError& error) {
            fail(node.offset_debug(), error.what());
        }
    }
    return isFine;
}

std::optional<Color> Look::FindColor(std::string_view text) const {
    if (const auto found = colors.find(text); found != colors.end()) return found->second;
    for (const auto& [name, color] : usualColors)
        if (name == text) return color;
    return text.starts_with('#') ? Color::FromHex(text) : std::nullopt;
}

const TextStyle* Look::FindText(std::string_view name) const {
    const auto found = texts.find(name);
    return found == texts.end() ? nullptr : &found->second;
}

const Look::Font* Look::FindFont(std::string_view name) const {
    const auto found = fonts.find(name);
    return found == fonts.end() ? nullptr : &found->second;
}

}  // namespace engine
