#include "keno/single/ways/ABRWayKenoBoard.h"

#include "engine/core/Fields.h"
#include "keno/single/ways/ABRWayKenoBoardValue.h"

namespace casino::keno {

REGISTER_COMPONENT(ABRWayKenoBoard);

void ABRWayKenoBoard::Describe(engine::Fields& fields) {
    KenoBoard::Describe(fields);
    fields("remainingValues", remainingValues)("groupLooks", groupLooks);
}

void ABRWayKenoBoard::OnWake() {
    KenoBoard::OnWake();
    for (const size_t group : remainingValues) ++groupSizes.at(group);
}

std::optional<size_t> ABRWayKenoBoard::GetAvailableIndex() {
    if (remainingValues.empty()) return std::nullopt;
    const size_t group = remainingValues.front();
    remainingValues.erase(remainingValues.begin());
    return group;
}

void ABRWayKenoBoard::Hit(int number) {
    if (const auto group = dynamic_cast<ABRWayKenoBoardValue&>(*GetBoardValue(number)).GetGroup())
        ++hitCounts.at(*group);
    KenoBoard::Hit(number);
}

void ABRWayKenoBoard::EraseAllHits() {
    KenoBoard::EraseAllHits();
    hitCounts = {};
}

}  // namespace casino::keno
