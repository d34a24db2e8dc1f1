// A board on which each new pick joins the lowest of the groups A, B and C that has a free place.
#pragma once

#include "keno/core/KenoBoard.h"
#include "keno/core/SpotLook.h"

namespace casino::keno {

class ABRWayKenoBoard : public KenoBoard {
public:
    using ByGroup = std::array<int, 3>;

    // Takes a place in a group; none when all are full.
    std::optional<size_t> GetAvailableIndex();
    void SetAvailableIndex(size_t group) {
        remainingValues.insert(std::ranges::lower_bound(remainingValues, group), group);
    }
    SpotLook* GetGroupLook(size_t group) const { return groupLooks.at(group).Get(); }

    const ByGroup& GetGroupSizes() const { return groupSizes; }
    const ByGroup& GetIndexHitCounts() const { return hitCounts; }
    void EraseAllHits() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void Hit(int number) override;

private:
    std::vector<size_t> remainingValues;  // the group of every free place, in rising order
    std::vector<engine::Ref<SpotLook>> groupLooks;
    ByGroup groupSizes{}, hitCounts{};
};

}  // namespace casino::keno
