// Drelvin's dealer. Every result has a sound of its own, on the deal and on the draw, and the guides show the
// metal of the wheel that it wins when it is dealt.
#pragma once

#include "engine/ui/Picture.h"
#include "poker/features/bonus/BonusMarkedGuide.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class DrelvinDealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;
    void PlayDealWinSound(int iHandIndex, HandResultType Result) override;
};

class DrelvinHandGuideBehaviour : public BonusMarkedGuide {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;

protected:
    void Describe(engine::Fields& fields) override;
    bool EarnsBonus(GameType type) const override;

private:
    engine::Ref<engine::Picture> metal;
    std::vector<std::string> metals;  // pictures for bronze, silver and gold
};

}  // namespace casino::poker
