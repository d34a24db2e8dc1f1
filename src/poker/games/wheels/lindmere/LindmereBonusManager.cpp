#include "poker/games/wheels/lindmere/LindmereBonusManager.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/features/bonus/FeatureWin.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/guides/GameTypeSpecific.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/wheels/lindmere/LindmereRules.h"

namespace casino::poker {

REGISTER_COMPONENT(LindmereBonusManager);

void LindmereBonusManager::Describe(engine::Fields& fields) {
    fields("wheel", bonusWheel)("pressToSpin", pressToSpin)("forcedAward", forcedAward);
    fields("flames", flames)("earned", earned);
}

void LindmereBonusManager::OnEnable() {
    ListenTo<PublicMessage::DealEvaluationReceived>(&LindmereBonusManager::OnDealEvaluationReceived);
    Listen(On<PublicMessage::FinalEvaluationReceived>(),
           [](HandResultType result) { PlayBonusEvalSound(result); });
    Listen(GameStateController::instance->OnChange, &LindmereBonusManager::OnGameStateChange);
}

void LindmereBonusManager::OnDisable() { engine::TheSounds().Stop(music); }

// The rules.

bool LindmereBonusManager::DoesEvalAwardBonus(HandResultType dealt) {
    return BettingSystem::instance->EveryHandHasBonus() &&
           lindmere::DoesEvalAwardBonus(dealt,
                                        AreDeucesWild(*GameStateManagerBehaviour::GetActivePaytable()));
}

LindmereBonusManager::Turns LindmereBonusManager::DrawTurns() {
    constexpr int segments = std::tuple_size_v<lindmere::BySegment>;
    if (const std::optional<int> forced = forcedAward->Take()) {
        const int index = *forced > 0 ? *forced : engine::TheRandom().Range(0, 2 * segments);
        return {index < segments ? index : lindmere::WheelRespinSegment, index % segments};
    }
    const int hands = BettingSystem::instance->GetNumberOfHandsAvailable();
    return {DrawByWeight(lindmere::GetSegmentWeights(hands, false)),
            DrawByWeight(lindmere::GetSegmentWeights(hands, true))};
}

void LindmereBonusManager::OnDealEvaluationReceived(HandResultType result) {
    PlayBonusEvalSound(result);
    if (BonusInitiated || !DoesEvalAwardBonus(result)) return;
    BonusInitiated = true;
    earned->SetActive(true);
    engine::TheSounds().Play("lindmere-earned");
}

void LindmereBonusManager::OnGameStateChange(GameStateType next) {
    if (next == GameStateType::WaitingForDeal && std::exchange(BonusInitiated, false))
        GameStateController::instance->LockWhile(*this, PlayBonusRound());
}

// The show.

void LindmereBonusManager::PlayBonusEvalSound(HandResultType result) {
    using enum HandResultType;
    if (!lindmere::IsBonusEval(result)) return;
    ResultSounds::PlayUnlessJustPlayed(result == ThreeEights  ? "lindmere-three"
                                       : result == FourEights ? "lindmere-four"
                                       : result == FiveEights ? "lindmere-five"
                                                              : "lindmere-house");
}

engine::Routine LindmereBonusManager::PlayBonusRound() {
    engine::SoundMixer& sounds = engine::TheSounds();
    music = sounds.Play("lindmere-music", {.loop = true});
    flames->SetActive(true);
    co_await pressToSpin->Await();
    earned->SetActive(false);
    co_await bonusWheel->ComeIn();
    co_await engine::Seconds(1);

    const Turns turns = DrawTurns();
    const bool hasRespin = turns.first == lindmere::WheelRespinSegment;
    co_await PlayTurn(turns.first, hasRespin);
    if (hasRespin) {
        sounds.SetVolume(music, 1);
        co_await bonusWheel->OfferRespin();
        co_await PlayTurn(turns.second, false);
    }

    const int win = lindmere::GetWinForSegment(hasRespin ? turns.second : turns.first, hasRespin);
    co_await bonusWheel->CountWin(win);
    sounds.Play("lindmere-end", {.replaces = music});
    FeatureWin::instance->Show(win);
    co_await bonusWheel->Leave();
    flames->SetActive(false);

    GameStateManagerBehaviour::Ledger().AddFeatureWin(win);
    co_await PlayScreenInterfaceBehaviour::instance->CountOn();
}

engine::Routine LindmereBonusManager::PlayTurn(int segment, bool givesRespin) {
    co_await bonusWheel->Whirl(segment);
    engine::TheSounds().Play(givesRespin ? "lindmere-again" : "lindmere-wedge");
    engine::TheSounds().SetVolume(music, 0.5f);
    co_await bonusWheel->Sparkle();
}

}  // namespace casino::poker
