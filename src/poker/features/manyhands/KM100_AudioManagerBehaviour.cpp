#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"

#include "foundation/Instance.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_AudioManagerBehaviour);

KM100_AudioManagerBehaviour::KM100_AudioManagerBehaviour() {
    winClipName = "many-win-";
    looseClip = "many-miss";
}

void KM100_AudioManagerBehaviour::PlayBetPerHand(int bet) {
    if (const auto* sounds = Instance<KM100_AudioManagerBehaviour>())
        sounds->PlayEntry(sounds->BetPerHandClips, bet - 1);
}

void KM100_AudioManagerBehaviour::PlaySelectHands(int hands) {
    if (const auto* sounds = Instance<KM100_AudioManagerBehaviour>())
        sounds->PlayClip(hands == 1 ? sounds->HandsOneClip : sounds->HandsOtherClip);
}

}  // namespace casino::poker
