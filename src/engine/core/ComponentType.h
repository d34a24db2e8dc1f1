// What the engine knows of a class of components: its name in scenes, and how to make and describe one.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/TypeName.h"

namespace engine {

class Component;
class Fields;

class ComponentType {
public:
    template <class T>
    static const ComponentType& Of() {
        static const ComponentType type{TypeName(typeid(T)), []() -> Component* { return new T; }};
        return type;
    }

    const std::string name;
    Component* (*const make)();

    // The values of one component that scenes may set.
    static void Describe(Component& component, Fields& fields);
};

// The classes that scenes may use, by name. Each room adds its own.
class ComponentTypes {
public:
    template <class... T>
    void Add() {
        (Add(ComponentType::Of<T>()), ...);
    }
    const ComponentType* Find(std::string_view name) const;

private:
    void Add(const ComponentType& type);

    std::map<std::string, const ComponentType*, std::less<>> types;
};

}  // namespace engine
