#include "keno/cards/faldorn/KorvelleFaldornKenoCard.h"

#include "keno/core/KenoGameStateManager.h"
#include "keno/features/faldorn/FaldornKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornKenoCard);

void KorvelleFaldornKenoCard::CreateEgg() {
    const int laid = eggs.Lay([this](int number) { return GetValue(number).Picked; });
    if (laid > 0 && GetIndex() == 0) FaldornKenoAudio::PlayDinoEggDraw();
}

void KorvelleFaldornKenoCard::ValueDrawn(int number) {
    KorvelleKenoCard::ValueDrawn(number);
    if (eggs.Hatch(number)) FaldornKenoAudio::PlayDinoEggHatch();
}

void KorvelleFaldornKenoCard::ClearDrawn() {
    KorvelleKenoCard::ClearDrawn();
    eggs.Clear();
}

int KorvelleFaldornKenoCard::GetPayout() const {
    return KenoGameStateManager::instance->CalculateWinnings(Picks(), Draws(), GetBet(), eggs.Multiplier());
}

KorvelleKenoCard::Ornament KorvelleFaldornKenoCard::GetOrnament(int number) const {
    if (!eggs.HasEgg(number)) return {};
    if (eggs.IsHatched(number))
        return {"faldorn/egg-hatched", Ornament::Place::OverNumber, "faldorn/egg-hatched"};
    return {"faldorn/egg", Ornament::Place::UnderNumber, "korvellefaldorn/corner-egg"};
}

}  // namespace casino::keno
