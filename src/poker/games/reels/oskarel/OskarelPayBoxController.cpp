#include "poker/games/reels/oskarel/OskarelPayBoxController.h"

#include <algorithm>

#include "engine/core/Fields.h"
#include "engine/ui/Picture.h"
#include "foundation/CreditsText.h"
#include "poker/framework/guides/ResultName.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/LineAudioManager.h"
#include "poker/framework/views/IndicatorColor.h"

namespace casino::poker {

REGISTER_COMPONENT(OskarelPayBoxController);

void OskarelPayBoxController::Describe(engine::Fields& fields) {
    fields("grids", grids)("boxTemplate", boxTemplate)("ShowLinesTime", ShowLinesTime);
}

void OskarelPayBoxController::OnEnable() {
    Listen(GameStateController::instance->OnChange, &OskarelPayBoxController::OnChange);
    ListenTo<PublicMessage::HideAllWinIndicators>(&OskarelPayBoxController::Reset);
}

void OskarelPayBoxController::OnChange(GameStateType next) {
    const bool hasWon = std::ranges::any_of(grids, [](const auto& grid) { return !grid->GetWins().empty(); });
    if (hasWon && next == GameStateType::CollectWinnings)
        GameStateController::instance->LockWhile(*this, ReadOut());
    if (next == GameStateType::WaitingForDeal)
        for (const auto& grid : grids) grid->StartWinCycle();
}

engine::Routine OskarelPayBoxController::ReadOut() {
    for (const auto& grid : grids) {
        const std::vector<HandMask> wins = grid->GetWins();
        for (const HandMask& mask : wins) {
            co_await engine::Seconds(ShowLinesTime / (GameStateManagerBehaviour::IsTurboSpeed() ? 3 : 1));
            LineAudioManager::PlayWinSoundFromResult(mask.result);
            grid->GetLines().ShowBetLine(mask.iLine);
            AddHand(mask);
        }
    }
}

void OskarelPayBoxController::AddHand(const HandMask& mask) {
    auto shown = std::ranges::find(payBoxDisplay, mask.result, &PayBoxDisplay::result);
    if (shown == payBoxDisplay.end()) {
        engine::SceneObject& box = boxTemplate->Copy();
        box.name = engine::EnumName(mask.result);
        box.Need<engine::Picture>().style.tint =
            Lerp(IndicatorColor::GetColor(mask.result), engine::white, 0.6f);
        ShowResultName(box.Need("Name").Need<engine::Label>(),
                       GameStateManagerBehaviour::GetActivePaytable()->GetHandName(mask.result));
        box.Need("Pay").Need<engine::Label>().SetText(CreditsText(mask.iWinnings));
        box.SetActive(true);
        shown = payBoxDisplay.insert(shown, {mask.result, 0, box});

        // A stack that would outgrow its place moves closer together.
        const float pitch = std::min(box.Size().y + 4, Object().Size().y / std::ssize(payBoxDisplay));
        for (int place = 0; const PayBoxDisplay& each : payBoxDisplay) each.payBox->at.y = pitch * place++;
    }
    engine::SceneObject& count = shown->payBox->Need("Count");
    count.Need<engine::Label>().SetText(std::to_string(++shown->count));
    engine::Punch(count, 0.4f, 0.2f);
}

void OskarelPayBoxController::Reset() {
    for (const PayBoxDisplay& shown : std::exchange(payBoxDisplay, {})) shown.payBox->Destroy();
}

}  // namespace casino::poker
