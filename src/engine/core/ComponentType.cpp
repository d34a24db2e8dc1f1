#include "engine/core/ComponentType.h"

#include "engine/core/Component.h"

namespace engine {

void ComponentType::Describe(Component& component, Fields& fields) { component.Describe(fields); }

const ComponentType* ComponentTypes::Find(std::string_view name) const {
    const auto found = types.find(name);
    return found == types.end() ? nullptr : found->second;
}

void ComponentTypes::Add(const ComponentType& type) {
    const auto [place, isNew] = types.emplace(type.name, &type);
    if (!isNew && place->second != &type)
        throw std::logic_error("Two classes of components are called " + type.name);
}

}  // namespace engine
