#include "poker/framework/pays/StoredReturns.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/content/Content.h"

namespace casino::poker {

std::string StoredReturnsPath(const std::string& scene) { return "returns/" + scene + ".json"; }

StoredReturns ReadStoredReturns(const std::string& scene) {
    const auto text = engine::TheContent().Read(StoredReturnsPath(scene));
    return text ? nlohmann::json::parse(*text).get<StoredReturns>() : StoredReturns();
}

std::string AsPercentage(double share) { return fmt::format("{:.2f}", 100 * share); }

}  // namespace casino::poker
