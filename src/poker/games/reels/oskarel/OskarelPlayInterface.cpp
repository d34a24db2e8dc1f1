#include "poker/games/reels/oskarel/OskarelPlayInterface.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(OskarelPlayInterface);

void OskarelPlayInterface::Describe(engine::Fields& fields) {
    SpinPlayScreenInterface::Describe(fields);
    fields("blackouts", blackouts);
}

void OskarelPlayInterface::OnEnable() {
    SpinPlayScreenInterface::OnEnable();
    ListenTo<PublicMessage::SpinSelectGame>(&OskarelPlayInterface::OnSelectGame);
}

void OskarelPlayInterface::OnSelectGame(int games) {
    for (int game = 2; const auto& blackout : blackouts) {
        const float drawn = game++ > games ? 1 : 0;
        engine::FillTo(*blackout, drawn, 0.35f).Ease(engine::Ease::InOutQuad);
        for (const auto& words : blackout->Object().Children()) engine::FadeTo(*words, drawn, 0.15f);
    }
}

}  // namespace casino::poker
