#include "Webhooks.h"

#include <algorithm>

#include "Secrets.h"

namespace service {

namespace {

constexpr size_t longestPost = 1 << 20;

}  // namespace

void Webhooks::AddRoutes(Router& router) {
    router.Route("POST", root, [this](const Request& request) { return Post(request); });
}

Reply Webhooks::Post(const Request& request) const {
    const auto& hooks = context.settings.webhooks;
    const std::string path = request.address.substr(std::string_view(root).size());
    const auto hook =
        std::ranges::find_if(hooks, [&](const auto& named) { return IsSecret(path, named.second); });
    if (hook == hooks.end()) return Reply::Text(404, "no_service");
    if (request.body.size() > longestPost) return Reply::Text(413, "too_long");
    const json message = json::parse(request.body, nullptr, false);
    if (!message.is_object() || !message.contains("blocks")) return Reply::Text(400, "invalid_payload");

    // Kept as it came: writing it again would take stack for every level of nesting.
    std::string line = request.body;
    std::ranges::replace(line, '\n', ' ');
    const std::filesystem::path messages = context.data / "hooks" / (hook->first + ".jsonl");
    AppendToFile(messages, line + '\n');
    WaitForDisk(messages);
    return Reply::Text(200, "ok");
}

}  // namespace service
