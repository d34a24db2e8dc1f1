#include "engine/scene/SceneReader.h"

#include <pugixml.hpp>

#include "engine/core/Fields.h"

namespace engine {

namespace {

constexpr size_t maxFileSize = 1 << 20;
constexpr int maxDepth = 64;
constexpr int maxObjects = 20'000;

const std::map<std::string_view, Vec2> anchorNames{
    {"top-left", {0, 0}},    {"top", {0.5f, 0}},       {"top-right", {1, 0}},
    {"left", {0, 0.5f}},     {"center", {0.5f, 0.5f}}, {"right", {1, 0.5f}},
    {"bottom-left", {0, 1}}, {"bottom", {0.5f, 1}},    {"bottom-right", {1, 1}},
};

Vec2 ReadPoint(std::string_view text, const SceneObject& object) {
    if (const auto named = anchorNames.find(text); named != anchorNames.end()) return named->second;
    Vec2 point;
    ReadField(point, text, object);
    return point;
}

template <class T>
void Set(T& value, std::string_view text, const SceneObject& object) {
    ReadField(value, text, object);
}

// The attributes that place an object. False for any other name.
bool PlaceObject(SceneObject& object, std::string_view name, std::string_view text) {
    using Setter = void (*)(SceneObject&, std::string_view);
    static const std::map<std::string_view, Setter> setters{
        {"name", [](SceneObject& it, std::string_view value) { it.name = value; }},
        {"at", [](SceneObject& it, std::string_view value) { Set(it.at, value, it); }},
        {"size",
         [](SceneObject& it, std::string_view value) {
             Vec2 size;
             Set(size, value, it);
             it.SetSize(size);
         }},
        {"anchor", [](SceneObject& it, std::string_view value) { it.anchor = ReadPoint(value, it); }},
        {"pivot", [](SceneObject& it, std::string_view value) { it.pivot = ReadPoint(value, it); }},
        {"scale", [](SceneObject& it, std::string_view value) { Set(it.scale, value, it); }},
        {"rotation", [](SceneObject& it, std::string_view value) { Set(it.rotation, value, it); }},
        {"stretch", [](SceneObject& it, std::string_view value) { Set(it.stretch.emplace(), value, it); }},
        {"alpha", [](SceneObject& it, std::string_view value) { Set(it.alpha, value, it); }},
        {"interactable", [](SceneObject& it, std::string_view value) { Set(it.isInteractable, value, it); }},
        {"blocks", [](SceneObject& it, std::string_view value) { Set(it.blocksTouches, value, it); }},
        {"clips", [](SceneObject& it, std::string_view value) { Set(it.clips, value, it); }},
        {"layer", [](SceneObject& it, std::string_view value) { Set(it.layer, value, it); }},
        {"active",
         [](SceneObject& it, std::string_view value) {
             bool isOn = true;
             Set(isOn, value, it);
             it.SetActive(isOn);
         }},
    };
    const auto setter = setters.find(name);
    if (setter == setters.end()) return false;
    setter->second(object, text);
    return true;
}

}  // namespace

struct SceneReader::Document {
    std::string source;
    std::string text;
    pugi::xml_document xml;
    pugi::xml_node root;

    std::string LineOf(std::ptrdiff_t offset) const {
        const auto end = text.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ssize(text));
        return source + ":" + std::to_string(1 + std::count(text.begin(), end, '\n'));
    }
};

// Where we are: the file, and what its parameters stand for.
struct SceneReader::Scope {
    const Document& document;
    std::map<std::string, std::string, std::less<>> parameters;
    const Scope* outer = nullptr;
    int depth = 0;

    [[noreturn]] void Fail(pugi::xml_node node, const std::string& what) const {
        throw SceneError(document.LineOf(node.offset_debug()) + ": " + what);
    }

    std::string Fill(pugi::xml_node node, std::string_view text) const {
        if (text.find('{') == std::string_view::npos) return std::string(text);
        std::string filled;
        while (!text.empty()) {
            const size_t open = text.find('{'), close = text.find('}', std::min(open, text.size()));
            if (close == std::string_view::npos) break;
            const std::string_view name = text.substr(open + 1, close - open - 1);
            const auto value = parameters.find(name);
            if (value == parameters.end())
                Fail(node, "there is no parameter '" + std::string(name) + "' here");
            filled.append(text.substr(0, open)).append(value->second);
            text.remove_prefix(close + 1);
        }
        return filled.append(text);
    }
};

// Values wait until all objects stand, because they may name any of them.
struct SceneReader::GivenFields {
    Component* component;
    std::string where;
    std::vector<std::pair<std::string, std::string>> values;
};

class SceneReader::Building {
public:
    explicit Building(SceneReader& reader) : reader(reader) {}

    Objects objects;
    std::vector<SceneObject*> kept;

    // Builds what stands inside a node into a parent, or as outermost objects. Returns the new direct
    // children.
    std::vector<SceneObject*> Build(pugi::xml_node around, const Scope& scope, SceneObject* parent) {
        if (scope.depth > maxDepth) scope.Fail(around, "this nests too deep");
        std::vector<SceneObject*> built;
        for (const pugi::xml_node node : around.children()) {
            if (node.type() != pugi::node_element) continue;
            const std::string_view name = node.name();
            if (name == "object") {
                built.push_back(&BuildObject(node, scope, parent));
            } else if (name == "use") {
                for (SceneObject* object : BuildPrefab(node, scope, parent)) built.push_back(object);
            } else if (name == "grid") {
                for (SceneObject* object : BuildGrid(node, scope, parent)) built.push_back(object);
            } else if (std::isupper(static_cast<unsigned char>(name.front()))) {
                if (!parent) scope.Fail(node, "a component needs an object around it");
                AddComponent(node, scope, *parent);
            } else {
                scope.Fail(node, "there is no element '" + std::string(name) + "'");
            }
        }
        return built;
    }

    void SetFields() {
        for (const GivenFields& given : fields) {
            const SceneObject& object = given.component->Object();
            const Fields described(*given.component);
            std::vector<std::string_view> names;
            for (const auto& [name, value] : given.values) {
                names.push_back(name);
                const Fields::Field* field = described.Find(name);
                if (!field)
                    throw SceneError(given.where + ": " + given.component->Type().name + " has no field '" +
                                     name + "'");
                try {
                    field->kind->read(field->value, value, object);
                } catch (const FieldError& error) {
                    throw SceneError(given.where + ": " + name + ": " + error.what());
                }
            }
            described.FindOwnParts(names, object);
        }
    }

private:
    SceneObject& NewObject(pugi::xml_node node, const Scope& scope, SceneObject* parent) {
        if (++count > maxObjects) scope.Fail(node, "too many objects");
        auto object = std::make_unique<SceneObject>("Object");
        SceneObject& made = *object;
        if (parent)
            parent->Adopt(std::move(object));
        else
            objects.push_back(std::move(object));
        return made;
    }

    void Place(SceneObject& object, pugi::xml_node node, const Scope& scope, std::string_view name,
               const std::string& text) {
        if (name == "keep") {
            if (object.Parent()) scope.Fail(node, "only an outermost object can be kept");
            if (text == "true") kept.push_back(&object);
            return;
        }
        try {
            if (PlaceObject(object, name, text)) return;
        } catch (const FieldError& error) {
            scope.Fail(node, std::string(name) + ": " + error.what());
        }
        scope.Fail(node, "there is no attribute '" + std::string(name) + "' for this");
    }

    SceneObject& BuildObject(pugi::xml_node node, const Scope& scope, SceneObject* parent) {
        SceneObject& object = NewObject(node, scope, parent);
        for (const pugi::xml_attribute attribute : node.attributes())
            Place(object, node, scope, attribute.name(), scope.Fill(node, attribute.value()));
        Build(node, {scope.document, scope.parameters, &scope, scope.depth + 1}, &object);
        return object;
    }

    std::vector<SceneObject*> BuildPrefab(pugi::xml_node node, const Scope& scope, SceneObject* parent) {
        const std::string prefab = scope.Fill(node, node.attribute("prefab").value());
        if (prefab.empty()) scope.Fail(node, "use needs a prefab");
        const Document* document;
        try {
            document = &reader.Open("prefabs/" + prefab + ".xml", "prefab");
        } catch (const std::invalid_argument& missing) {
            scope.Fail(node, missing.what());
        }
        Scope inner{*document, {}, &scope, scope.depth + 1};
        for (const pugi::xml_attribute attribute : document->root.attributes())
            if (std::string_view(attribute.name()) != "name")
                inner.parameters[attribute.name()] = attribute.value();
        std::vector<pugi::xml_attribute> placing;
        for (const pugi::xml_attribute attribute : node.attributes()) {
            const std::string_view name = attribute.name();
            if (name == "prefab") continue;
            if (const auto parameter = inner.parameters.find(name); parameter != inner.parameters.end())
                parameter->second = scope.Fill(node, attribute.value());
            else
                placing.push_back(attribute);
        }
        std::vector<SceneObject*> built = Build(document->root, inner, parent);
        const bool hasContent = node.first_child();
        if (!placing.empty() || hasContent) {
            if (built.size() != 1)
                scope.Fail(node, "'" + prefab + "' has no parameter '" +
                                     std::string(placing.empty() ? "" : placing.front().name()) +
                                     "' and not one outermost object that could be placed");
            for (const pugi::xml_attribute attribute : placing)
                Place(*built[0], node, scope, attribute.name(), scope.Fill(node, attribute.value()));
            Build(node, {scope.document, scope.parameters, &scope, scope.depth + 1}, built[0]);
        }
        return built;
    }

    std::vector<SceneObject*> BuildGrid(pugi::xml_node node, const Scope& scope, SceneObject* parent) {
        int gridCount = 0, columns = 1, first = 1;
        Vec2 cell, at;
        const SceneObject nobody("grid");
        for (const pugi::xml_attribute attribute : node.attributes()) {
            const std::string_view name = attribute.name();
            const std::string value = scope.Fill(node, attribute.value());
            try {
                if (name == "count")
                    ReadField(gridCount, value, nobody);
                else if (name == "columns")
                    ReadField(columns, value, nobody);
                else if (name == "first")
                    ReadField(first, value, nobody);
                else if (name == "cell")
                    ReadField(cell, value, nobody);
                else if (name == "at")
                    ReadField(at, value, nobody);
                else
                    scope.Fail(node, "a grid has no '" + std::string(name) + "'");
            } catch (const FieldError& error) {
                scope.Fail(node, std::string(name) + ": " + error.what());
            }
        }
        if (columns < 1 || gridCount < 0 || gridCount > maxObjects)
            scope.Fail(node, "a grid needs a count and columns");
        std::vector<SceneObject*> built;
        for (int index = 0; index < gridCount; ++index) {
            Scope inner{scope.document, scope.parameters, &scope, scope.depth + 1};
            inner.parameters["n"] = std::to_string(first + index);
            for (SceneObject* object : Build(node, inner, parent)) {
                object->at += at + cell * Vec2{static_cast<float>(index % columns),
                                               static_cast<float>(index / columns)};
                built.push_back(object);
            }
        }
        return built;
    }

    void AddComponent(pugi::xml_node node, const Scope& scope, SceneObject& object) {
        const ComponentType* type = reader.types.Find(node.name());
        if (!type) scope.Fail(node, "there is no component '" + std::string(node.name()) + "'");
        if (node.first_child()) scope.Fail(node, "a component has fields, and nothing inside");
        GivenFields given{&object.Add(*type), scope.document.LineOf(node.offset_debug()), {}};
        for (const pugi::xml_attribute attribute : node.attributes()) {
            std::string value = scope.Fill(node, attribute.value());
            if (std::string_view(attribute.name()) == "enabled")
                given.component->SetEnabled(value == "true");
            else
                given.values.emplace_back(attribute.name(), std::move(value));
        }
        fields.push_back(std::move(given));
    }

    SceneReader& reader;
    std::vector<GivenFields> fields;
    int count = 0;
};

SceneReader::SceneReader(const ComponentTypes& types, Loader loader)
    : types(types), loader(std::move(loader)) {}
SceneReader::~SceneReader() = default;

void SceneReader::Forget() { documents.clear(); }

const SceneReader::Document& SceneReader::Open(const std::string& path, const char* rootName) {
    if (const auto known = documents.find(path); known != documents.end()) return *known->second;
    std::optional<File> file = loader(path);
    if (!file) throw std::invalid_argument("there is no " + path);
    if (file->text.size() > maxFileSize) throw SceneError(file->source + ": this file is too large");
    auto document = std::make_unique<Document>();
    document->source = std::move(file->source);
    document->text = std::move(file->text);
    const auto result = document->xml.load_buffer(document->text.data(), document->text.size(),
                                                  pugi::parse_default & ~pugi::parse_wconv_attribute);
    if (!result) throw SceneError(document->LineOf(result.offset) + ": " + result.description());
    document->root = document->xml.child(rootName);
    if (!document->root) throw SceneError(document->source + ": this is not a " + rootName);
    return *documents.emplace(path, std::move(document)).first->second;
}

SceneReader::Scene SceneReader::ReadScene(const std::string& name) {
    const Document& document = Open("scenes/" + name + ".xml", "scene");
    Building building(*this);
    building.Build(document.root, {document, {}, nullptr, 0}, nullptr);
    building.SetFields();
    return {std::move(building.objects), std::move(building.kept)};
}

SceneReader::Objects SceneReader::ReadPrefab(const std::string& name,
                                             const std::map<std::string, std::string>& parameters) {
    const Document& document = Open("prefabs/" + name + ".xml", "prefab");
    Scope scope{document, {}, nullptr, 0};
    for (const pugi::xml_attribute attribute : document.root.attributes())
        scope.parameters[attribute.name()] = attribute.value();
    for (const auto& [parameter, value] : parameters) scope.parameters[parameter] = value;
    Building building(*this);
    building.Build(document.root, scope, nullptr);
    building.SetFields();
    return std::move(building.objects);
}

}  // namespace engine
