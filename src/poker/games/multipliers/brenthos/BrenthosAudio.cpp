#include "poker/games/multipliers/brenthos/BrenthosAudio.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/features/sounds/SharedClips.h"

namespace casino::poker {

REGISTER_COMPONENT(BrenthosAudio);

BrenthosAudio& BrenthosAudio::Instance() { return *casino::Instance<BrenthosAudio>(); }

void BrenthosAudio::Describe(engine::Fields& fields) {
    ResultSounds::Describe(fields);
    fields("multiAppear", multiAppear)("multiMove", multiMove);
    fields("multiLeave", multiLeave)("multiWin", multiWin);
}

void BrenthosAudio::OnStart() {
    ResultSounds::OnStart();
    Preload({multiAppear, multiMove, multiLeave, multiWin});
}

double BrenthosAudio::GetMultiWinLength() const { return engine::TheSounds().Load(multiWin)->Length(); }

int BrenthosAudio::GetClipIndex(HandResultType result, GameType) const { return SharedClipOf(result); }

}  // namespace casino::poker
