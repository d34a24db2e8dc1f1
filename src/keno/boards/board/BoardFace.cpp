#include "keno/boards/board/BoardFace.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/board/OBSorrelinKenoBoardAnimator.h"
#include "keno/boards/displays/OBSorrelinKenoPaytableBoard.h"
#include "keno/boards/round/OBSorrelinKenoAudio.h"
#include "keno/boards/round/OBSorrelinKenoBettingSystem.h"
#include "keno/boards/round/OBSorrelinKenoGameStateManager.h"

namespace casino::keno {

REGISTER_COMPONENT(BoardFace);

void BoardFace::Describe(engine::Fields& fields) {
    fields("boardIndex", boardIndex)("values", values)("numberText", numberText);
    fields("betText", betText)("hitsText", hitsText)("winText", winText)("winLight", winLight);
    fields("hitOverlay", hitOverlay)("winOverlay", winOverlay)("shade", shade);
}

void BoardFace::OnEnable() {
    Listen(KenoBettingSystem::OnBetChanged, &BoardFace::OnBetChanged);
    Listen(OBSorrelinKenoPaytableBoard::OnPaytableFlash, &BoardFace::OnPaytableFlash);
}

int BoardFace::GetBet() const { return Instance<OBSorrelinKenoBettingSystem>()->GetBetAtIndex(boardIndex); }

void BoardFace::OnBetChanged(int) { betText->SetText(std::to_string(GetBet())); }

bool BoardFace::HasWin() const {
    const int fewest = Instance<OBSorrelinKenoGameStateManager>()->GetMinHitsForWin();
    return fewest > 0 && numHits >= fewest;
}

int BoardFace::myWinnings() const {
    return KenoGameStateManager::instance->CalculateWinnings(KenoBoard::instance->NumPicked(), numHits,
                                                             GetBet());
}

void BoardFace::DrawValue(int number, bool silent) {
    KenoBoardValue& spot = GetValue(number);
    spot.SetHit(true);
    if (spot.IsPicked()) {
        ++numHits;
        SetHits();
        SetWins();
    } else if (numHits == 0) {
        hitsText->SetText("0");
    }
    if (!silent) PlayDrawnSound(spot);
}

void BoardFace::PlayDrawnSound(const KenoBoardValue& spot) const {
    if (!spot.IsPicked())
        KenoAudio::Miss();
    else if (HasWin())
        OBSorrelinKenoAudio::PlayBoardWinAltClip(numHits - 1);
    else
        OBSorrelinKenoAudio::PlayBoardWinClip(numHits - 1);
}

void BoardFace::SetHits() {
    const OBSorrelinKenoBoard& board = *Instance<OBSorrelinKenoBoard>();
    hitsText->SetText(std::to_string(numHits));
    hitOverlay->style.tint = board.GetBorderOverlayColor(board.NumPicked(), numHits);
    hitOverlay->Object().SetActive(boardIndex > 0 || board.GetBorderIndex(board.NumPicked(), numHits) > 0);
}

void BoardFace::SetWins() {
    if (!HasWin()) return;
    winText->SetText(engine::Grouped(myWinnings()));
    engine::Punch(winText->Object(), 0.3f, 0.4f);
}

void BoardFace::EraseAllHits() {
    pulsing.Stop();
    for (const auto& spot : values)
        if (spot->IsHit()) spot->SetHit(false);
    numHits = 0;
    hitsText->SetText("");
    winText->SetText("");
    hitOverlay->Object().SetActive(false);
    winLight->SetActive(false);
}

void BoardFace::OnPaytableFlash(bool isFlash) { winLight->SetActive(isFlash && HasWin()); }

engine::Routine BoardFace::StartSparkleAnimation() {
    const OBSorrelinKenoBoard& board = *Instance<OBSorrelinKenoBoard>();
    if (winOverlay && board.GetBorderSparkleState(board.NumPicked(), numHits)) co_await winOverlay->Play();
}

void BoardFace::StartPulseHits() {
    pulsing.Stop();
    if (HasWin()) pulsing = Start(PulseHits());
}

engine::Routine BoardFace::PulseHits() {
    while (true) {
        for (const auto& spot : values)
            if (spot->IsPicked() && spot->IsHit()) engine::Punch(spot->Object(), 0.25f, 0.9f);
        co_await engine::Seconds(1.5);
    }
}

}  // namespace casino::keno
