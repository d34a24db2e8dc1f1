#include "engine/core/Failure.h"

#include "engine/Log.h"
#include "engine/core/Component.h"

namespace engine {

void ReportFailure(std::exception_ptr failure, const Component* where) {
    const std::string place = where ? where->Type().name + " of " + where->Object().Path() : "the frame";
    try {
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        log::Error("Failure in {}: {}", place, error.what());
    } catch (...) {
        log::Error("Failure in {}", place);
    }
}

}  // namespace engine
