#include "engine/core/ComponentType.h"

#include "engine/core/Component.h"

namespace engine {

namespace {

std::multimap<std::string_view, const ComponentType*>& RegisteredTypes() {
    static std::multimap<std::string_view, const ComponentType*> byName;
    return byName;
}

}  // namespace

void ComponentType::Describe(Component& component, Fields& fields) { component.Describe(fields); }

bool ComponentType::Register(const ComponentType& type) {
    RegisteredTypes().emplace(type.name, &type);
    return true;
}

std::vector<const ComponentType*> ComponentType::Named(std::string_view name) {
    std::vector<const ComponentType*> found;
    const std::string ending = "::" + std::string(name);
    for (auto [at, end] = RegisteredTypes().equal_range(name.substr(name.rfind(':') + 1)); at != end; ++at)
        if (("::" + at->second->qualifiedName).ends_with(ending)) found.push_back(at->second);
    return found;
}

}  // namespace engine
