#include "poker/framework/pays/StoredReturns.h"

#include <nlohmann/json.hpp>

#include "engine/Engine.h"
#include "engine/content/Content.h"

namespace casino::poker {

std::string StoredReturnsPath(const std::string& scene) { return "returns/" + scene + ".json"; }

StoredReturns ReadStoredReturns(const std::string& scene) {
    const auto text = engine::TheContent().Read(StoredReturnsPath(scene));
    return text ? nlohmann::json::parse(*text).get<StoredReturns>() : StoredReturns();
}

}  // namespace casino::poker
