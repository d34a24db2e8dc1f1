// What the deal has won, or the draw: a box for each result in the order in which they came, and the total.
// While nothing is won, it lists what its table pays at the bet.
#pragma once

#include <vector>

#include "poker/framework/guides/PayGrid.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/games/bonuses/yarrowen/WinContainer.h"

namespace casino::poker {

class WinSummary : public engine::Component {
public:
    void Clear();
    // A result for which no box is left still counts in the total.
    void Add(HandResultType result, int win);
    void ShowPays(const Paytable& paytable, int stake);

protected:
    void Describe(engine::Fields& fields) override;

private:
    struct Counted {
        HandResultType result;
        int hands = 0;
    };

    PaytableType table = PaytableType::Standard;
    std::vector<engine::Ref<WinContainer>> containers;
    engine::Ref<engine::Label> totalLabel;
    engine::Ref<PayGrid> pays;
    engine::Ref<engine::SceneObject> meadow;  // grows below the wins

    std::vector<Counted> counted;
    int total = 0;
};

}  // namespace casino::poker
