#include "keno/core/KenoBoard.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "foundation/widgets/ObjectPoolManager.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/SpotLook.h"
#include "keno/core/StoredPicks.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoBoard);

void KenoBoard::Describe(engine::Fields& fields) {
    fields("values", values)("quickPickSpeed", quickPickSpeed)("sparks", sparks);
}

void KenoBoard::OnEnable() { Listen(KenoDrawAnimation::OnChosenDrawn, &KenoBoard::OnChosenDrawn); }

void KenoBoard::OnStart() {
    // The manager may be gone before the board is saved.
    if (KenoGameStateManager::instance)
        saveKey = NameOf(KenoGameStateManager::instance->GetGame()) + "_Board";
    GetSavedBoard();
    SetPicking(pickingEnabled);
}

KenoBoardValue* KenoBoard::GetBoardValue(int number) const {
    if (number < 1 || number > std::ssize(values)) return nullptr;
    // Spots lie in the order of their numbers.
    return values[static_cast<size_t>(number - 1)].Get();
}

bool KenoBoard::IsChosenAHit(int number) const {
    const KenoBoardValue* spot = GetBoardValue(number);
    return spot && spot->IsPicked();
}

void KenoBoard::SetLook(SpotLook* look) {
    for (const auto& spot : values) spot->SetLook(look);
}

std::vector<engine::Ref<KenoBoardValue>> KenoBoard::GetHitValues() const {
    std::vector<engine::Ref<KenoBoardValue>> found;
    std::ranges::copy_if(values, std::back_inserter(found),
                         [](const auto& spot) { return spot->IsPicked() && spot->IsHit(); });
    return found;
}

void KenoBoard::ShowSparks(const KenoBoardValue& spot) {
    if (!sparks) return;
    engine::SceneObject& shown = ObjectPoolManager::instance->CreatePooled(*sparks, spot.Object().Position());
    shown.SetIndex(-1);
    ObjectPoolManager::instance->DestroyPooled(shown, 0.5f);
}

void KenoBoard::SetPicking(bool enabled) {
    pickingEnabled = enabled;
    for (const auto& spot : values) spot->SetPicking(enabled);
}

bool KenoBoard::IsPickValid() const {
    return IsUnpickValid() && numPicked < KenoGame::instance->maximumPicks;
}

void KenoBoard::OnPicked(KenoBoardValue& spot) {
    numPicked += spot.IsPicked() ? 1 : -1;
    OnUpdatePicks.Raise(numPicked);
}

void KenoBoard::OnPickPressed(KenoBoardValue& spot) {
    // The quick pick follows the number of picks. If the two are equal already, it goes one beyond: up after
    // a pick, down after an unpick.
    numQuickPicks = numPicked == numQuickPicks ? numQuickPicks + (spot.IsPicked() ? 1 : -1) : numPicked;
}

void KenoBoard::EraseAllPicks() {
    for (const auto& spot : values) spot->ClearPick();
}

void KenoBoard::EraseAllHits() {
    for (const auto& spot : values) spot->SetHit(false);
    // Sparks of the last hits would lie over the spots, which have gone back to their places.
    if (sparks)
        for (engine::SceneObject* burst : Object().FindAll(sparks->name)) burst->SetActive(false);
    hits = 0;
}

void KenoBoard::OnChosenDrawn(int number) {
    KenoBoardValue* spot = GetBoardValue(number);
    if (!spot) return;
    spot->SetHit(true);
    if (!spot->IsPicked()) return PlayMissSound(number);
    Hit(number);
    PlayHitSound(number);
}

void KenoBoard::Hit(int) { OnHit.Raise(++hits); }

void KenoBoard::PlayHitSound(int number) {
    const SpotLook* look = GetBoardValue(number)->GetLook();
    KenoAudio::Hit(hits, look ? look->hitSound : "");
}

void KenoBoard::PlayMissSound(int number) {
    const SpotLook* look = GetBoardValue(number)->GetLook();
    KenoAudio::Miss(look ? look->missSound : "");
}

KenoBoardValue& KenoBoard::GetRandomValue(bool isPicked) const {
    while (true) {
        KenoBoardValue& spot =
            *values.at(static_cast<size_t>(engine::TheRandom().Range(0, static_cast<int>(values.size()))));
        if (spot.IsPicked() == isPicked) return spot;
    }
}

engine::Routine KenoBoard::QuickPick(std::function<void()> onComplete) {
    isQuickPicking = true;
    EraseAllPicks();
    numQuickPicks = KenoGame::instance->GetQuickPicks(numQuickPicks);
    while (numPicked < numQuickPicks) {
        GetRandomUnpickedValue().Pick(true, quickPickSpeed <= 0);
        if (quickPickSpeed > 0) co_await engine::Seconds(quickPickSpeed);
    }
    isQuickPicking = false;
    EnablePicking();
    if (onComplete) onComplete();
}

void KenoBoard::GetSavedBoard() {
    const KenoGame& game = *KenoGame::instance;
    const std::vector<int> saved = LoadPicks(saveKey);
    for (const auto& spot : values) spot->Pick(std::ranges::binary_search(saved, spot->number), true);
    numQuickPicks = numPicked > 0 ? numPicked : game.defaultNumQuickPicks;
}

void KenoBoard::SaveBoard() const {
    if (saveKey.empty()) return engine::log::Error("Not saving Keno Board");
    StorePicks(saveKey,
               [this](int number) { return values.at(static_cast<size_t>(number - 1))->IsPicked(); });
}

}  // namespace casino::keno
