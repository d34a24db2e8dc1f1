#include "engine/core/TypeName.h"

#include <cxxabi.h>

namespace engine {

std::string QualifiedTypeName(const std::type_info& type) {
    std::unique_ptr<char, decltype(&std::free)> text(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return text ? text.get() : type.name();
}

std::string TypeName(const std::type_info& type) {
    const std::string name = QualifiedTypeName(type);
    const size_t end = std::min(name.find('<'), name.size());
    const size_t colon = name.rfind(':', end);
    return name.substr(colon == std::string::npos ? 0 : colon + 1);
}

}  // namespace engine
