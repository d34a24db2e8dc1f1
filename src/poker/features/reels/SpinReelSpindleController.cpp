#include "poker/features/reels/SpinReelSpindleController.h"

#include <algorithm>

#include "engine/core/Fields.h"
#include "poker/features/cards/ComingDeal.h"

namespace casino::poker {

REGISTER_COMPONENT(SpinReelSpindleController);

namespace {

SpinReelController::Column InAllRows(int code) { return {code, code, code}; }

}  // namespace

void SpinReelSpindleController::Describe(engine::Fields& fields) {
    fields("HandCenter", HandCenter)("reels", reels)("delayBetweenReels", delayBetweenReels);
    fields("dealDuration", dealDuration)("drawDuration", drawDuration);
}

int SpinReelSpindleController::CountSpinning() const {
    return static_cast<int>(
        std::ranges::count_if(reels, [](const auto& reel) { return reel->IsSpinning(); }));
}

void SpinReelSpindleController::ShowBacks() {
    for (const auto& reel : reels) {
        reel->Show(InAllRows(SpinReelController::faceDown));
        reel->SetCovered(true, true);
    }
}

void SpinReelSpindleController::SpinDeal(bool atOnce) {
    if (HandCenter->HandIndex > 0) return ShowBacks();
    const std::vector<int> coming = ComingDeal(*HandCenter).Cards;
    for (int column = 0; column < cardsInHand; ++column) {
        SpinReelController& reel = GetReel(column);
        reel.SetCovered(true, atOnce);
        reel.SpinStart(InAllRows(coming[column]), dealDuration + delayBetweenReels * column);
    }
    if (atOnce) SpinStop();
}

void SpinReelSpindleController::ShowHold(int column, const Card& card, bool atOnce) {
    GetReel(column).Show(InAllRows(card.ToEval()));
    GetReel(column).SetCovered(false, atOnce);
}

void SpinReelSpindleController::ShowRelease(int column, bool atOnce) {
    GetReel(column).SetCovered(true, atOnce);
    if (HandCenter->HandIndex > 0) GetReel(column).Show(InAllRows(SpinReelController::faceDown));
}

void SpinReelSpindleController::SpinDraw(bool atOnce) {
    // The rows share a pack: the middle one draws all its cards first, then the upper, then the lower.
    const int drawn = cardsInHand - HandCenter->CountHeld();
    const std::span<const Card> coming = HandCenter->GetActivePack().Peek(SpinReelController::rows * drawn);
    int started = 0;
    for (int column = 0; column < cardsInHand; ++column) {
        if (!HandCenter->CanDraw(column)) continue;
        const auto cardOf = [&](int turn) { return coming[turn * drawn + started].ToEval(); };
        GetReel(column).SpinStart({cardOf(1), cardOf(0), cardOf(2)},
                                  drawDuration + delayBetweenReels * started);
        GetReel(column).SetCovered(false, atOnce);
        ++started;
    }
    if (atOnce) SpinStop();
}

void SpinReelSpindleController::SpinStop() {
    for (const auto& reel : reels) reel->SpinStop();
}

}  // namespace casino::poker
