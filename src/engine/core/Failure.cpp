#include "engine/core/Failure.h"

#include "engine/Log.h"
#include "engine/core/Component.h"

namespace engine {

std::string PlaceOf(const Living* where) {
    if (const auto* component = dynamic_cast<const Component*>(where))
        return component->Type().name + " of " + component->Object().Path();
    if (const auto* object = dynamic_cast<const SceneObject*>(where)) return object->Path();
    return "the frame";
}

void ReportFailure(std::exception_ptr failure, const Living* where) {
    const std::string place = PlaceOf(where);
    try {
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        log::Error("Failure in {}: {}", place, error.what());
    } catch (...) {
        log::Error("Failure in {}", place);
    }
}

}  // namespace engine
