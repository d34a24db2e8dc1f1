// A hand of Hesparn. A magic card lies in it face down, with a cover in place of its back, and cannot be
// held; the card that it has become keeps a frame.
#pragma once

#include <string>
#include <vector>

#include "poker/framework/dealing/Hand.h"
#include "poker/games/bonuses/hesparn/MagicMapper.h"

namespace casino::poker {

class HesparnHand : public Hand {
public:
    // Only for a hand that has all five cards.
    MagicHand GetMagicHand() const;
    void Click(int i) override;
    bool CanTrainerJudge() const override { return !IsMagic(GetMagicHand().back()); }

    void Cover(int slot);
    // To be called once the real card lies there.
    void Uncover(int slot);

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void HideSpells();

    std::string back, cover;                               // pictures
    std::vector<engine::Ref<engine::SceneObject>> spells;  // on the last three cards
};

}  // namespace casino::poker
