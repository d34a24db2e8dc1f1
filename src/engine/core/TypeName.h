// The name of a class without its namespaces, as scenes and log lines write it.
#pragma once

#include <string>
#include <typeinfo>

namespace engine {

std::string TypeName(const std::type_info& type);
std::string QualifiedTypeName(const std::type_info& type);

}  // namespace engine
