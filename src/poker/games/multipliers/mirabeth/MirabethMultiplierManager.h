// Mirabeth's feature: each deal at the bonus bet draws one of ten columns, which gives every row of the pay
// table a multiplier. The column counts until the next deal or bet.
#pragma once

#include <optional>

#include "poker/framework/kit/BusListener.h"
#include "poker/framework/kit/ForcedOutcome.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class MirabethMultiplierManager : public BusListener {
public:
    static inline engine::Ref<MirabethMultiplierManager> instance;
    static constexpr int columns = 10;

    // 1 for a result that is no row of the table.
    static int GetMultiplier(const Paytable& paytable, HandResultType result, int column);
    // In the drawn column; 1 without one.
    int GetMultiplier(HandResultType result) const;
    std::optional<int> Column() const { return multiplierSelection; }

    // A column has been drawn, or is gone.
    engine::Event<> OnColumnChanged;
    ForcedOutcome<int> forcedColumn;

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void DrawColumn();
    void Clear();

    std::optional<int> multiplierSelection;
};

}  // namespace casino::poker
