#include "Faults.h"

#include <nlohmann/json.hpp>

namespace service {

namespace {

bool Concerns(const Fault& fault, const std::string& address) {
    return fault.path.starts_with('/') || fault.path.empty() ? address.starts_with(fault.path)
                                                             : address == "/lm_api/" + fault.path;
}

}  // namespace

void Faults::Add(const nlohmann::json& description) {
    Fault fault;
    fault.path = description.value("path", fault.path);
    fault.every = std::max(1, description.value("every", fault.every));
    fault.next = description.value("next", fault.next);
    fault.delay = description.value("delay", fault.delay);
    fault.status = description.value("status", fault.status);
    if (description.contains("body")) fault.body = description["body"].get<std::string>();
    fault.bytesPerSecond = description.value("bytesPerSecond", fault.bytesPerSecond);
    fault.stalls = description.value("stalls", fault.stalls);
    fault.drop = description.value("drop", fault.drop);
    fault.hangsUp = description.value("hangsUp", fault.hangsUp);
    fault.carriedOut = description.value("carriedOut", fault.carriedOut);
    watched.push_back({fault});
}

void Faults::Clear() { watched.clear(); }

bool Faults::AreStalling() const {
    return std::ranges::any_of(watched, [](const Watched& one) { return one.fault.stalls; });
}

// Every fault counts the requests that concern it; the first one that is due strikes.
Fault Faults::Strike(const std::string& address) {
    Watched* due = nullptr;
    for (Watched& candidate : watched) {
        if (!Concerns(candidate.fault, address)) continue;
        if (++candidate.seen % candidate.fault.every == 0 && candidate.fault.next != 0 && !due)
            due = &candidate;
    }
    if (!due) return {};
    if (due->fault.next > 0) --due->fault.next;
    return due->fault;
}

}  // namespace service
