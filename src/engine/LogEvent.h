// The log's lines as an event, for those who keep a log of their own.
#pragma once

#include "engine/Log.h"
#include "engine/core/Event.h"

namespace engine::log {

// Every line, as it is written. A handler must not write to the log.
inline Event<Level, std::string_view> OnWritten;

}  // namespace engine::log
