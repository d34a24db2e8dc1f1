// The values of a component that scenes can set, by name. Components name them in Describe:
//
//     void Describe(Fields& fields) override { fields("number", number)("badge", badge); }
//
// Texts in scenes: numbers, true and false, "x y" for points, "#rrggbb" or a name from the look for colours,
// the member's name for enumerations, an object's name or path for references. Lists are split at spaces,
// lists of texts at "|". A reference is looked for below the component's object first, then below each parent
// in turn; "." is the object itself, ".." its parent, and in a list a final * stands for any ending. A
// reference that the scene does not give takes the object below that has the field's name, when there is one:
// the field "closeButton" finds the object "CloseButton". An empty text refers to nothing.
#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/EnumName.h"
#include "engine/Numbers.h"
#include "engine/core/Component.h"

namespace engine {

// A text that the field cannot take. Whoever reads the scene adds the file and the line.
class FieldError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Which new object or component stands for which old one, while a template is copied.
using CopyMap = std::unordered_map<const Living*, Living*>;

struct FieldKind {
    void (*read)(void* value, std::string_view text, const SceneObject& from);
    void (*copy)(void* to, const void* from, const CopyMap& copies);
    bool isReference;
};

std::vector<std::string_view> SplitList(std::string_view text, char separator);
// The object that a reference text means, seen from another one.
SceneObject& ResolveReference(std::string_view text, const SceneObject& from);
// All the objects that it can mean in a list; only with a final * may there be none.
std::vector<SceneObject*> ResolveReferences(std::string_view text, const SceneObject& from);

void ReadField(bool& value, std::string_view text, const SceneObject& from);
void ReadField(std::string& value, std::string_view text, const SceneObject& from);
void ReadField(Vec2& value, std::string_view text, const SceneObject& from);
void ReadField(Color& value, std::string_view text, const SceneObject& from);
void ReadField(Insets& value, std::string_view text, const SceneObject& from);

template <class T>
requires std::is_arithmetic_v<T>
void ReadField(T& value, std::string_view text, const SceneObject&) {
    const auto number = ParseNumber<T>(text);
    if (!number) throw FieldError("'" + std::string(text) + "' is not a number that fits here");
    value = *number;
}

template <class T>
requires std::is_enum_v<T>
void ReadField(T& value, std::string_view text, const SceneObject&) {
    const auto member = EnumFromName<T>(text);
    if (!member) throw FieldError("'" + std::string(text) + "' is not one of the choices: " + EnumNames<T>());
    value = *member;
}

template <class T>
Ref<T> ReferenceIn(SceneObject& object) {
    if constexpr (std::is_same_v<T, SceneObject>) {
        return object;
    } else {
        if (T* found = object.Get<T>()) return found;
        throw FieldError("'" + object.name + "' has no " + TypeName(typeid(T)));
    }
}

template <class T>
void ReadField(Ref<T>& value, std::string_view text, const SceneObject& from) {
    value = text.empty() ? Ref<T>() : ReferenceIn<T>(ResolveReference(text, from));
}

template <class T>
void ReadField(std::vector<T>& values, std::string_view text, const SceneObject& from) {
    values.clear();
    for (const std::string_view part : SplitList(text, std::is_same_v<T, std::string> ? '|' : ' ')) {
        if constexpr (requires(T item) { item.Get()->IsGone(); }) {
            for (SceneObject* object : ResolveReferences(part, from))
                values.push_back(ReferenceIn<std::remove_reference_t<decltype(*T().Get())>>(*object));
        } else {
            T value{};
            ReadField(value, part, from);
            values.push_back(std::move(value));
        }
    }
}

template <class T>
void CopyField(T& to, const T& from, const CopyMap&) {
    to = from;
}
template <class T>
void CopyField(Ref<T>& to, const Ref<T>& from, const CopyMap& copies) {
    const auto found = copies.find(from.Get());
    to = found == copies.end() ? from : Ref<T>(dynamic_cast<T*>(found->second));
}
template <class T>
void CopyField(std::vector<T>& to, const std::vector<T>& from, const CopyMap& copies) {
    to.resize(from.size());
    for (size_t index = 0; index < from.size(); ++index) CopyField(to[index], from[index], copies);
}

template <class T>
inline constexpr bool isReference = false;
template <class T>
inline constexpr bool isReference<Ref<T>> = true;

template <class T>
inline constexpr FieldKind fieldKind{[](void* value, std::string_view text, const SceneObject& from) {
                                         ReadField(*static_cast<T*>(value), text, from);
                                     },
                                     [](void* to, const void* from, const CopyMap& copies) {
                                         CopyField(*static_cast<T*>(to), *static_cast<const T*>(from),
                                                   copies);
                                     },
                                     isReference<T>};

class Fields {
public:
    struct Field {
        std::string_view name;
        void* value;
        const FieldKind* kind;
    };

    explicit Fields(Component& component) { ComponentType::Describe(component, *this); }

    template <class T>
    Fields& operator()(std::string_view name, T& value) {
        all.push_back({name, &value, &fieldKind<T>});
        return *this;
    }

    const Field* Find(std::string_view name) const;
    // Fills the references that the scene did not give, by the names of the fields.
    void FindOwnParts(const std::vector<std::string_view>& given, const SceneObject& object) const;

    std::vector<Field> all;
};

}  // namespace engine
