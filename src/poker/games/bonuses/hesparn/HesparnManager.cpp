#include "poker/games/bonuses/hesparn/HesparnManager.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Button.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "poker/games/bonuses/hesparn/HesparnHand.h"
#include "poker/games/bonuses/hesparn/HesparnMagicTable.h"

namespace casino::poker {

REGISTER_COMPONENT(HesparnManager);

void HesparnManager::Describe(engine::Fields& fields) {
    fields("magicButton", magicButton)("hat", hat)("flyingCovers", flyingCovers);
    fields("countSigns", countSigns)("magicWords", magicWords);
}

void HesparnManager::OnEnable() {
    ListenTo<PublicMessage::DealEvaluationsBegin>(&HesparnManager::CheckMagicCards);
    ListenTo<Message::HideAllHeldIndicators>(&HesparnManager::Clear);
    for (int slot = cardsInHand - HesparnMagicTable::mostMagicCards; const auto& word : magicWords)
        Listen(word->Need<engine::Button>().OnClick, [this, below = slot++] { MagicWordBounce(below); });
}

void HesparnManager::CheckMagicCards() {
    std::optional<int> count = magicButton->Take();
    if (!count) count = debugNumberOfMagics.Take();
    if (!BettingSystem::instance->EveryHandHasBonus()) return;
    const GameFamily family = GameStateManagerBehaviour::GetActivePaytable()->family;
    SetMagicCards(count ? *count : HesparnMagicTable::Of(family).CheckForMagicCard());
    if (numberOfMagics > 0) hat->Play("Conjure");
}

void HesparnManager::SetMagicCards(int count) {
    numberOfMagics = count;
    for (int index = 0; index < std::ssize(countSigns); ++index) countSigns[index]->SetActive(index == count);
    for (const auto& word : magicWords) word->SetActive(false);
}

engine::Routine HesparnManager::AnimateMagicCards() {
    const auto playLanding = [](int number) {
        AudioManagerBehaviour::instance->PlayClip(fmt::format("hesparn-land-{}", number));
    };
    for (int slot = cardsInHand - 1; slot >= FirstMagicSlot(); --slot) {
        co_await FlyTo(slot);
        playLanding(cardsInHand - slot);
    }
    co_await engine::Seconds(0.15);
    playLanding(numberOfMagics + 1);
    for (const auto& hand : DealingSystem::instance->Hands)
        for (int slot = FirstMagicSlot(); slot < cardsInHand; ++slot) hand->Need<HesparnHand>().Cover(slot);
}

engine::Routine HesparnManager::FlyTo(int slot) {
    constexpr float seconds = 0.6f;
    auto& hand = DealingSystem::instance->GetHand(0).Need<HesparnHand>();
    engine::SceneObject& cover = *flyingCovers.at(cardsInHand - 1 - slot);
    cover.SetWorldPosition(hand.GetInterface().GetCardSprite(slot).Object().WorldPosition());
    const engine::Vec2 end = cover.Position();
    cover.SetWorldPosition(hat->Object().WorldPosition());
    const engine::Vec2 middle = (cover.Position() + end) / 2 + engine::Vec2{70, -80};
    cover.scale = {0.2f, 0.2f};
    cover.rotation = 0;
    cover.alpha = 1;
    engine::ScaleTo(cover, 1, seconds).Ease(engine::Ease::OutQuad);
    engine::RotateBy(cover, 360, seconds).Ease(engine::Ease::OutQuad);
    const engine::Tween flight = engine::MoveAlong(cover, {middle, end}, seconds);
    co_await flight;

    // The card below turns unseen, and only then does the flying one leave.
    hand.Cover(slot);
    After(0.2, [&cover] { cover.alpha = 0; });
    magicWords.end()[slot - cardsInHand]->SetActive(true);
    MagicWordBounce(slot);
}

void HesparnManager::MagicWordBounce(int slot) {
    engine::Punch(*magicWords.end()[slot - cardsInHand], 0.5f, 0.3f);
}

}  // namespace casino::poker
