// Ulvarde's feature. It puts copies of a card into the packs after a deal that earns them, and shows them
// before the player may hold: they come from the press, are spread out, show their faces, and go to the pack.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "poker/framework/round/GameStateType.h"
#include "poker/framework/views/CardPicture.h"

namespace casino::poker {

class UlvardeBonusFeature : public engine::Component {
public:
    static inline engine::Ref<UlvardeBonusFeature> instance;

    // Whether the show is running.
    bool BonusDraw() const { return show.IsRunning(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void OnStateChange(GameStateType next);
    engine::Routine ShowBonusCards(Card card, int count);
    static void SendTo(CardPicture& copy, const engine::SceneObject& place, engine::Vec2 shift = {});

    // All of these have the size of a card. The copies wait unseen, and the others mark where they are to be.
    std::vector<engine::Ref<CardPicture>> bonusCards;
    std::vector<engine::Ref<engine::SceneObject>> places;
    engine::Ref<engine::SceneObject> source, deck;

    engine::Ref<engine::SceneObject> backdrop;
    engine::Ref<engine::Label> notice;
    engine::Ref<engine::Animator> press;
    engine::RunningRoutine show;
};

}  // namespace casino::poker
