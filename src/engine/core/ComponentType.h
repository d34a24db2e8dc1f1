// What the engine knows of a class of components: its name in scenes, and how to make and describe one.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/TypeName.h"

namespace engine {

class Component;
class Fields;

class ComponentType {
public:
    template <class T>
    static const ComponentType& Of() {
        static const ComponentType type{
            TypeName(typeid(T)), QualifiedTypeName(typeid(T)), []() -> Component* { return new T; },
            [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; }};
        return type;
    }

    const std::string name;           // "KenoBoard"
    const std::string qualifiedName;  // "casino::keno::KenoBoard"
    Component* (*const make)();
    // Whether a component is of this class, or of one derived from it.
    bool (*const includes)(const Component&);

    // The values of one component that scenes may set.
    static void Describe(Component& component, Fields& fields);

    static bool Register(const ComponentType& type);
    // The registered classes that a name can mean. It may begin with as many namespaces as tell them apart.
    static std::vector<const ComponentType*> Named(std::string_view name);
};

}  // namespace engine

// Lets scenes use a class. Belongs in the class's source file, inside its namespace.
#define REGISTER_COMPONENT(Class)           \
    inline const bool isRegistered##Class = \
        ::engine::ComponentType::Register(::engine::ComponentType::Of<Class>())
