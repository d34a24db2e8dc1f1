#include "engine/core/Failure.h"

#include "engine/Log.h"
#include "engine/core/Component.h"

namespace engine {

void ReportFailure(std::exception_ptr failure, const Living* where) {
    std::string place = "the frame";
    if (const auto* component = dynamic_cast<const Component*>(where))
        place = component->Type().name + " of " + component->Object().Path();
    else if (const auto* object = dynamic_cast<const SceneObject*>(where))
        place = object->Path();
    try {
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        log::Error("Failure in {}: {}", place, error.what());
    } catch (...) {
        log::Error("Failure in {}", place);
    }
}

}  // namespace engine
