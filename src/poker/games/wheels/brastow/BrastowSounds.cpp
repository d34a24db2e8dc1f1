#include "poker/games/wheels/brastow/BrastowSounds.h"

#include "engine/core/Fields.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BrastowAudioManager);
REGISTER_COMPONENT(BrastowHand);

int BrastowAudioManager::GetClipIndex(HandResultType result, GameType) const {
    const Paytable::Rows rows = GameStateManagerBehaviour::GetActivePaytable()->GetValues();
    const auto row = std::ranges::find(rows, result, &PaytableValue::eval);
    return row == rows.end() ? -1 : static_cast<int>(row - rows.begin());
}

}  // namespace casino::poker
