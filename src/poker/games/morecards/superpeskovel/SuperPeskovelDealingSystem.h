// Super Peskovel's dealer. The peek card leaves every pack, and the player may burn it instead of drawing it.
// Where it completes a royal flush it goes into every hand at once.
#pragma once

#include "poker/games/morecards/peskovel/PeskovelDealingSystem.h"
#include "poker/games/morecards/superpeskovel/SuperPeskovelBurn.h"

namespace casino::poker {

class SuperPeskovelDealingSystem : public PeskovelDealingSystem {
public:
    void BeginDrawing() override;
    HoldWorth::Hold ChooseHold(const HoldWorth& worth) override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnDealEnded(bool isTopAward) override;
    // The card stays in sight.
    engine::Routine DelayShowPeekCard() override;
    void ClearPack() override;

private:
    struct Placement {
        int slot;
        HandResultType result;
    };

    // The first of the places where the card pays most, if that is more than the dealt hand pays.
    std::optional<Placement> FindBestPlacement(const Card& card) const;
    void TopAwardDealtWithPeekCard(const Card& card, Placement placement);

    engine::Ref<SuperPeskovelBurn> burnController;
};

}  // namespace casino::poker
