#include "engine/core/Failure.h"

#include "engine/Log.h"
#include "engine/core/Component.h"

namespace engine {

void ReportFailure(std::exception_ptr failure, const Living* where) {
    const auto* component = dynamic_cast<const Component*>(where);
    const std::string place = component ? component->Type().name + " of " + component->Object().Path()
                              : where   ? TypeName(typeid(*where))
                                        : "the frame";
    try {
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        log::Error("Failure in {}: {}", place, error.what());
    } catch (...) {
        log::Error("Failure in {}", place);
    }
}

}  // namespace engine
