#include "engine/scene/SceneReader.h"

#include <pugixml.hpp>

#include "engine/Letters.h"
#include "engine/content/Content.h"
#include "engine/core/Fields.h"

namespace engine {

namespace {

constexpr size_t maxFileSize = size_t{1} << 20;
constexpr size_t maxText = 8 * maxFileSize;  // of all values together, after filling in parameters
constexpr int maxDepth = 64;
constexpr int maxElements = 100'000;  // counted each time that they are used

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

template <auto member>
void Set(SceneObject& object, std::string_view text) {
    ReadField(object.*member, text, object);
}

// The attributes that place an object. False for any other name.
bool PlaceObject(SceneObject& object, std::string_view name, std::string_view text) {
    using Setter = void (*)(SceneObject&, std::string_view);
    static const std::map<std::string_view, Setter> setters{
        {"name", Set<&SceneObject::name>},
        {"at", Set<&SceneObject::at>},
        {"scale", Set<&SceneObject::scale>},
        {"rotation", Set<&SceneObject::rotation>},
        {"alpha", Set<&SceneObject::alpha>},
        {"interactable", Set<&SceneObject::isInteractable>},
        {"blocks", Set<&SceneObject::blocksTouches>},
        {"clips", Set<&SceneObject::clips>},
        {"layer", Set<&SceneObject::layer>},
        {"anchor", [](SceneObject& it, std::string_view value) { it.anchor = ReadPoint(value, it); }},
        {"pivot", [](SceneObject& it, std::string_view value) { it.pivot = ReadPoint(value, it); }},
        {"stretch",
         [](SceneObject& it, std::string_view value) { ReadField(it.stretch.emplace(), value, it); }},
        {"size",
         [](SceneObject& it, std::string_view value) {
             Vec2 size;
             ReadField(size, value, it);
             it.SetSize(size);
         }},
        {"width",
         [](SceneObject& it, std::string_view value) {
             Vec2 size = it.Size();
             ReadField(size.x, value, it);
             it.SetSize(size);
             it.keepsWidth = true;
         }},
        {"height",
         [](SceneObject& it, std::string_view value) {
             Vec2 size = it.Size();
             ReadField(size.y, value, it);
             it.SetSize(size);
             it.keepsHeight = true;
         }},
        {"active",
         [](SceneObject& it, std::string_view value) {
             bool isOn = true;
             ReadField(isOn, value, it);
             it.SetActive(isOn);
         }},
    };
    const auto setter = setters.find(name);
    if (setter == setters.end()) return false;
    setter->second(object, text);
    return true;
}

bool IsTag(pugi::xml_node node, std::string_view name) { return node.name() == name; }

bool ReachesIn(pugi::xml_node node) { return IsTag(node, "change") || IsTag(node, "remove"); }

Component* FindComponent(const SceneObject& object, const ComponentType& type) {
    for (const auto& component : object.Components())
        if (type.includes(*component)) return component.get();
    return nullptr;
}

// What a path means among some objects and below them: the first match, or with a final * all of them.
std::vector<Ref<SceneObject>> Matching(const std::vector<SceneObject*>& objects, std::string_view path) {
    const bool isOpen = path.ends_with('*');
    std::vector<Ref<SceneObject>> found;
    for (SceneObject* object : objects) {
        if (isOpen ? object->name.starts_with(path.substr(0, path.size() - 1)) : object->name == path)
            found.emplace_back(object);
        std::string_view below = path;
        if (below.starts_with(object->name + "/")) below.remove_prefix(object->name.size() + 1);
        if (isOpen)
            std::ranges::copy(object->FindAll(below), std::back_inserter(found));
        else if (SceneObject* one = object->Find(below))
            found.emplace_back(one);
    }
    if (!isOpen && found.size() > 1) found.resize(1);
    return found;
}

}  // namespace

struct SceneReader::Document {
    const Content& content;
    std::string path;
    std::string text;
    pugi::xml_document xml;
    pugi::xml_node root;

    std::string Source() const { return content.SourceOf(path); }
    std::string LineOf(std::ptrdiff_t offset) const {
        return fmt::format("{}:{}", Source(), LineNumber(text, offset));
    }

    bool HasParameter(const char* name) const {
        return std::string_view(name) != "name" && root.attribute(name);
    }
};

// Where we are: the file, and what its parameters stand for.
struct SceneReader::Scope {
    const Document& document;
    const Parameters& parameters;
    int depth = 0;

    Scope Inside() const { return {document, parameters, depth + 1}; }
    std::string LineOf(pugi::xml_node node) const { return document.LineOf(node.offset_debug()); }
    [[noreturn]] void Fail(pugi::xml_node node, const std::string& what) const {
        throw SceneError(LineOf(node) + ": " + what);
    }
};

// Values wait until all objects exist, because they may name any of them.
struct SceneReader::GivenFields {
    struct Value {
        std::string text;
        const Document* document;
        pugi::xml_node node;
    };

    Ref<Component> component;  // empty when it was removed again
    const Document* document;
    pugi::xml_node node;
    std::map<std::string, Value> values;
};

class SceneReader::Building {
public:
    explicit Building(SceneReader& reader) : reader(reader) {}

    // Reads a whole file. Meanwhile its outermost objects have a common parent, so that they find each other.
    Scene Read(const Document& document, Parameters parameters) {
        if (IsTag(document.root, "prefab")) AddDefaults(document, parameters);
        Build(document.root, {document, parameters}, scene);
        SetFields();
        return {scene.ReleaseChildren(), std::move(kept)};
    }

private:
    // Builds what is inside a node into a parent. Returns the new direct children.
    std::vector<SceneObject*> Build(pugi::xml_node around, const Scope& scope, SceneObject& parent) {
        if (scope.depth > maxDepth) scope.Fail(around, "this is nested too deeply");
        std::vector<SceneObject*> built;
        for (const pugi::xml_node node : around.children()) {
            if (node.type() != pugi::node_element || (IsTag(around, "use") && ReachesIn(node))) continue;
            Count(node, scope);
            const std::string_view name = node.name();
            if (name == "object") {
                built.push_back(&BuildObject(node, scope, parent));
            } else if (name == "use") {
                for (SceneObject* object : BuildPrefab(node, scope, parent)) built.push_back(object);
            } else if (name == "grid") {
                for (SceneObject* object : BuildGrid(node, scope, parent)) built.push_back(object);
            } else if (name == "component" || std::isupper(static_cast<unsigned char>(name.front()))) {
                if (&parent == &scene) scope.Fail(node, "a component needs an object around it");
                BuildComponent(node, scope, parent);
            } else {
                scope.Fail(node, ReachesIn(node) ? std::string(name) + " belongs directly inside use"
                                                 : "there is no element '" + std::string(name) + "'");
            }
        }
        return built;
    }

    void SetFields() const {
        for (const GivenFields& given : fields) {
            if (!given.component) continue;
            std::string_view current;
            const Document* document = given.document;
            pugi::xml_node node = given.node;
            try {
                const SceneObject& object = given.component->Object();
                const Fields described(*given.component);
                std::vector<std::string_view> names;
                for (const auto& [name, value] : given.values) {
                    std::tie(current, document, node) = std::tie(name, value.document, value.node);
                    names.push_back(name);
                    const Fields::Field* field = described.Find(name);
                    if (!field) throw FieldError(given.component->Type().name + " has no such field");
                    field->kind->read(field->value, value.text, object);
                }
                current = "its parts";
                described.FindOwnParts(names, object);
            } catch (const FieldError& error) {
                throw SceneError(
                    fmt::format("{}: {}: {}", document->LineOf(node.offset_debug()), current, error.what()));
            }
        }
    }

    void Count(pugi::xml_node node, const Scope& scope) {
        if (++count > maxElements) scope.Fail(node, "this is too much for one scene");
    }

    // Puts the parameters' values in place of their names in braces.
    std::string Fill(const Scope& scope, pugi::xml_node node, std::string_view text) {
        std::string filled;
        const auto append = [&](std::string_view more) {
            textSize += more.size();
            if (textSize > maxText) scope.Fail(node, "this is too much text for one scene");
            filled.append(more);
        };
        for (size_t open; (open = text.find('{')) != std::string_view::npos;) {
            const size_t close = text.find('}', open);
            if (close == std::string_view::npos) break;
            const std::string_view name = text.substr(open + 1, close - open - 1);
            const auto value = scope.parameters.find(name);
            if (value == scope.parameters.end())
                scope.Fail(node, "there is no parameter '" + std::string(name) + "' here");
            append(text.substr(0, open));
            append(value->second);
            text.remove_prefix(close + 1);
        }
        append(text);
        return filled;
    }

    // For the parameters of a prefab that were not given.
    void AddDefaults(const Document& prefab, Parameters& parameters) {
        for (const pugi::xml_attribute attribute : prefab.root.attributes())
            if (prefab.HasParameter(attribute.name()) && !parameters.contains(attribute.name()))
                parameters.emplace(attribute.name(),
                                   Fill({prefab, parameters}, prefab.root, attribute.value()));
    }

    void Place(SceneObject& object, pugi::xml_node node, const Scope& scope, std::string_view name,
               const std::string& text) {
        if (name == "keep") {
            if (object.Parent() != &scene) scope.Fail(node, "only an outermost object can be kept");
            if (text == "true") kept.push_back(&object);
            return;
        }
        if (name == "before") {
            const auto& siblings = object.Parent()->Children();
            const auto next = std::ranges::find(siblings, text, &SceneObject::name);
            if (next == siblings.end()) scope.Fail(node, "there is no '" + text + "' beside this");
            const int index = (*next)->Index();
            return object.SetIndex(object.Index() < index ? index - 1 : index);
        }
        try {
            if (PlaceObject(object, name, text)) return;
        } catch (const FieldError& error) {
            scope.Fail(node, std::string(name) + ": " + error.what());
        }
        scope.Fail(node, "there is no attribute '" + std::string(name) + "' for this");
    }

    SceneObject& BuildObject(pugi::xml_node node, const Scope& scope, SceneObject& parent) {
        auto made = std::make_unique<SceneObject>("Object");
        SceneObject& object = *made;
        parent.Adopt(std::move(made));
        for (const pugi::xml_attribute attribute : node.attributes())
            Place(object, node, scope, attribute.name(), Fill(scope, node, attribute.value()));
        Build(node, scope.Inside(), object);
        return object;
    }

    std::vector<SceneObject*> BuildPrefab(pugi::xml_node node, const Scope& scope, SceneObject& parent) {
        const std::string prefab = Fill(scope, node, node.attribute("prefab").value());
        if (prefab.empty()) scope.Fail(node, "use needs a prefab");
        const Document* document;
        try {
            document = &reader.Open("prefabs/" + prefab + ".xml", "prefab");
        } catch (const std::invalid_argument& missing) {
            scope.Fail(node, missing.what());
        }
        Parameters parameters;
        std::vector<pugi::xml_attribute> placing;
        for (const pugi::xml_attribute attribute : node.attributes()) {
            const std::string_view name = attribute.name();
            if (name == "prefab") continue;
            if (document->HasParameter(attribute.name()))
                parameters[attribute.name()] = Fill(scope, node, attribute.value());
            else
                placing.push_back(attribute);
        }
        AddDefaults(*document, parameters);
        std::vector<SceneObject*> built =
            Build(document->root, {*document, parameters, scope.depth + 1}, parent);
        const bool hasContent = node.find_child([](pugi::xml_node child) { return !ReachesIn(child); });
        if (!placing.empty() || hasContent) {
            if (built.size() != 1) {
                const std::string missing =
                    placing.empty() ? "" : fmt::format("no parameter '{}' and ", placing.front().name());
                scope.Fail(node, fmt::format("'{}' has {}{} outermost objects, not one", prefab, missing,
                                             built.size()));
            }
            for (const pugi::xml_attribute attribute : placing)
                Place(*built[0], node, scope, attribute.name(), Fill(scope, node, attribute.value()));
            Build(node, scope.Inside(), *built[0]);
        }
        for (const pugi::xml_node child : node.children())
            if (ReachesIn(child)) ReachIn(child, scope, built);
        return built;
    }

    std::vector<SceneObject*> BuildGrid(pugi::xml_node node, const Scope& scope, SceneObject& parent) {
        int gridCount = 0, columns = 1, first = 1;
        Vec2 cell, at;
        const SceneObject nobody("grid");
        for (const pugi::xml_attribute attribute : node.attributes()) {
            const std::string_view name = attribute.name();
            const std::string value = Fill(scope, node, attribute.value());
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
        if (columns < 1 || gridCount < 0) scope.Fail(node, "a grid needs a count and columns");
        std::vector<SceneObject*> built;
        Parameters parameters = scope.parameters;
        for (int index = 0; index < gridCount; ++index) {
            Count(node, scope);
            parameters["n"] = std::to_string(int64_t{first} + index);
            for (SceneObject* object : Build(node, {scope.document, parameters, scope.depth + 1}, parent)) {
                object->at += at + cell * Vec2{static_cast<float>(index % columns),
                                               static_cast<float>(index / columns)};
                built.push_back(object);
            }
        }
        return built;
    }

    // Carries out a `change` or a `remove` on the objects that a prefab made.
    void ReachIn(pugi::xml_node node, const Scope& scope, std::vector<SceneObject*>& built) {
        const std::string path = Fill(scope, node, node.attribute("path").value());
        const std::vector<Ref<SceneObject>> targets = Matching(built, path);
        if (targets.empty()) scope.Fail(node, "the prefab has no '" + path + "'");
        for (const Ref<SceneObject>& target : targets) {
            Count(node, scope);
            if (!target) continue;  // removed together with an earlier one
            if (IsTag(node, "change")) {
                for (const pugi::xml_attribute attribute : node.attributes())
                    if (std::string_view(attribute.name()) != "path")
                        Place(*target, node, scope, attribute.name(), Fill(scope, node, attribute.value()));
                Build(node, scope.Inside(), *target);
            } else if (const pugi::xml_attribute component = node.attribute("component")) {
                target->Discard(NeedComponent(node, scope, *target, component));
            } else {
                std::erase(built, target.Get());
                std::erase(kept, target.Get());
                target->Parent()->Discard(*target);
            }
        }
    }

    static const ComponentType& TypeNamed(pugi::xml_node node, const Scope& scope, const std::string& name) {
        const std::vector<const ComponentType*> types = ComponentType::Named(name);
        if (types.empty()) scope.Fail(node, "there is no component '" + name + "'");
        if (types.size() > 1)
            scope.Fail(node, fmt::format("'{}' can mean {} or {}", name, types[0]->qualifiedName,
                                         types[1]->qualifiedName));
        return *types.front();
    }

    Component& NeedComponent(pugi::xml_node node, const Scope& scope, const SceneObject& object,
                             pugi::xml_attribute type) {
        const std::string name = Fill(scope, node, type.value());
        Component* found = FindComponent(object, TypeNamed(node, scope, name));
        if (!found) scope.Fail(node, "'" + object.name + "' has no " + name);
        return *found;
    }

    GivenFields& GivenTo(const Component& component) {
        return *std::ranges::find_if(fields,
                                     [&](const GivenFields& given) { return given.component == &component; });
    }

    // The fields of the component that an element stands for: a new one, or in a change the existing one.
    GivenFields& FieldsFor(pugi::xml_node node, const Scope& scope, SceneObject& object) {
        const std::string name =
            IsTag(node, "component") ? Fill(scope, node, node.attribute("type").value()) : node.name();
        const ComponentType& type = TypeNamed(node, scope, name);
        if (const pugi::xml_attribute replaces = node.attribute("replaces")) {
            GivenFields& given = GivenTo(NeedComponent(node, scope, object, replaces));
            given.component = object.Replace(*given.component, type);
            return given;
        }
        if (IsTag(node.parent(), "change"))
            if (const Component* there = FindComponent(object, type)) return GivenTo(*there);
        return fields.emplace_back(GivenFields{object.Add(type), &scope.document, node, {}});
    }

    void BuildComponent(pugi::xml_node node, const Scope& scope, SceneObject& object) {
        if (node.first_child()) scope.Fail(node, "a component has fields, and nothing inside");
        GivenFields& given = FieldsFor(node, scope, object);
        for (const pugi::xml_attribute attribute : node.attributes()) {
            const std::string name = attribute.name();
            if (name == "replaces" || (name == "type" && IsTag(node, "component"))) continue;
            std::string value = Fill(scope, node, attribute.value());
            if (name != "enabled") {
                given.values[name] = {std::move(value), &scope.document, node};
                continue;
            }
            if (value != "true" && value != "false") scope.Fail(node, "enabled is either true or false");
            given.component->SetEnabled(value == "true");
        }
    }

    SceneReader& reader;
    SceneObject scene{"the scene"};
    std::vector<SceneObject*> kept;
    std::vector<GivenFields> fields;
    int count = 0;
    size_t textSize = 0;
};

SceneReader::SceneReader(const Content& content) : content(content) {}
SceneReader::~SceneReader() = default;

void SceneReader::Forget() { documents.clear(); }

const SceneReader::Document& SceneReader::Open(const std::string& path, const char* rootName) {
    if (const auto known = documents.find(path); known != documents.end()) return *known->second;
    std::optional<std::string> text = content.Read(path);
    if (!text) throw std::invalid_argument("there is no " + path);
    auto document = std::make_unique<Document>(content, path, std::move(*text));
    if (document->text.size() > maxFileSize)
        throw SceneError(document->Source() + ": this file is too large");
    const auto result = document->xml.load_buffer(document->text.data(), document->text.size(),
                                                  pugi::parse_default & ~pugi::parse_wconv_attribute);
    if (!result) throw SceneError(document->LineOf(result.offset) + ": " + result.description());
    document->root = document->xml.child(rootName);
    if (!document->root) throw SceneError(document->Source() + ": this is not a " + rootName);
    return *documents.emplace(path, std::move(document)).first->second;
}

SceneReader::Scene SceneReader::ReadScene(const std::string& name) {
    return Building(*this).Read(Open("scenes/" + name + ".xml", "scene"), {});
}

SceneReader::Objects SceneReader::ReadPrefab(const std::string& name, const Parameters& given) {
    const Document& document = Open("prefabs/" + name + ".xml", "prefab");
    for (const auto& [parameter, value] : given)
        if (!document.HasParameter(parameter.c_str()))
            throw SceneError(document.Source() + ": there is no parameter '" + parameter + "' here");
    return Building(*this).Read(document, given).objects;
}

}  // namespace engine
