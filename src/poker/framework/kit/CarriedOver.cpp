#include "poker/framework/kit/CarriedOver.h"

#include <iterator>
#include <sstream>

#include <fmt/ranges.h>

#include "engine/Engine.h"
#include "engine/EnumName.h"
#include "engine/scene/Scenes.h"
#include "engine/store/SecretStore.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/RoundBook.h"

namespace casino::poker {

CarriedOver::CarriedOver() : rounds(RoundBook::OnRoundEnds.Add([this] { Keep(); })) {}
CarriedOver::~CarriedOver() { rounds.End(); }

void CarriedOver::Open(std::vector<int> atRest, std::optional<GameFamily> table) {
    const std::string& owner = CreditsInPlay::Owner();
    key = owner.empty() ? "" : fmt::format("carriedover_{}_{}", engine::TheScenes().Active(), owner);
    if (table && !key.empty()) key += fmt::format("_{}", engine::EnumName(*table));

    std::istringstream kept(engine::TheSecrets().GetText(key));
    numbers.assign(std::istream_iterator<int>(kept), {});
    if (numbers.size() != atRest.size()) numbers = std::move(atRest);
}

void CarriedOver::Keep() const {
    if (!key.empty()) engine::TheSecrets().SetText(key, fmt::format("{}", fmt::join(numbers, " ")));
}

}  // namespace casino::poker
