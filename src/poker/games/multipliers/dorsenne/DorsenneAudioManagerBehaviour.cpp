#include "poker/games/multipliers/dorsenne/DorsenneAudioManagerBehaviour.h"

#include <algorithm>
#include <string>
#include <utility>

#include "foundation/Instance.h"
#include "poker/features/pays/PlaceInPays.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(DorsenneAudioManagerBehaviour);

DorsenneAudioManagerBehaviour& DorsenneAudioManagerBehaviour::Sounds() {
    return *Instance<DorsenneAudioManagerBehaviour>();
}

void DorsenneAudioManagerBehaviour::OnEnable() {
    ResultSounds::OnEnable();
    Listen(On<Message::DrawBegins>(), [this](auto) { OnDrawBegins(); });
    Listen(On<PublicMessage::PeekDealBegins>(), [this](auto) {
        lastMultiplier = 0;
        winCardPlayed = false;
    });
}

void DorsenneAudioManagerBehaviour::PlayBoxMove() { Sounds().PlayClip("dorsenne-move"); }

void DorsenneAudioManagerBehaviour::PlayAnyWinClip() { Sounds().PlayClip("dorsenne-any-win", 0.5f); }

void DorsenneAudioManagerBehaviour::PlayMultiplier(int multiplier) {
    if (multiplier >= Sounds().lastMultiplier) PlayMultiplierMain(multiplier);
}

void DorsenneAudioManagerBehaviour::PlayMultiplierMain(int multiplier) {
    Sounds().lastMultiplier = multiplier;
    PlayUnlessJustPlayed("dorsenne-times-" + std::to_string(multiplier));
}

void DorsenneAudioManagerBehaviour::PlayLineClip(int hand) {
    Sounds().PlayClip("dorsenne-hand-" + std::to_string(hand));
}

void DorsenneAudioManagerBehaviour::PlayBetClip(int bet) {
    Sounds().PlayClip("dorsenne-bet-" + std::to_string(bet));
}

void DorsenneAudioManagerBehaviour::PlayHandCategory(HandResultType result) {
    const bool wasPlayed = std::exchange(Sounds().winCardPlayed, true);
    if (GameStateManagerBehaviour::IsTurboSpeed() &&
        (wasPlayed || DealingSystem::instance->GetHand(0).AreAllCardsHeld()))
        return;
    PlayWinSoundFromResult(result);
}

void DorsenneAudioManagerBehaviour::PlayDealCardSoundOverride(int hand) {
    if (!GameStateManagerBehaviour::IsTurboSpeed() || DealingSystem::instance->IsDealing())
        ResultSounds::PlayDealCardSoundOverride(hand);
}

void DorsenneAudioManagerBehaviour::OnDrawBegins() const {
    const DealingSystem& dealer = *DealingSystem::instance;
    if (!GameStateManagerBehaviour::IsTurboSpeed() || dealer.GetHand(0).AreAllCardsHeld()) return;
    const auto hands = std::ssize(dealer.Hands);
    PlayClip(hands * dealer.GetHand(0).CountHeld() > 9 ? "dorsenne-turbo-25"
             : hands > 5                               ? "dorsenne-turbo-15"
                                                       : "dorsenne-turbo-10");
}

// The top award has the first clip. The last row has the last clip, and the rows above it those before.
int DorsenneAudioManagerBehaviour::GetClipIndex(HandResultType result, GameType) const {
    constexpr int clips = 14;
    const Paytable& paytable = *GameStateManagerBehaviour::GetActivePaytable();
    const std::optional<int> place = PlaceInPays(paytable, result);
    if (!place) return -1;
    return *place == 0 ? 0 : std::max(clips - paytable.CountPayCats() + *place, 1);
}

}  // namespace casino::poker
