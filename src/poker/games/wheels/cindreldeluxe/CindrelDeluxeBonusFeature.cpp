#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeBonusFeature.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateController.h"

namespace casino::poker {

REGISTER_COMPONENT(CindrelDeluxeBonusFeature);

void CindrelDeluxeBonusFeature::Describe(engine::Fields& fields) {
    fields("wheel", wheel)("pressToSpin", pressToSpin)("poster", poster)("bonusGame", bonusGame);
    fields("forcedSegment", forcedSegment)("activatedBadge", activatedBadge);
    fields("posterHands", posterHands)("posterGoal", posterGoal)("posterCards", posterCards);
    fields("bonusStart", bonusStart)("bonusMusic", bonusMusic);
}

void CindrelDeluxeBonusFeature::OnEnable() {
    ListenTo<PublicMessage::FinalCardDealt>(&CindrelDeluxeBonusFeature::OnDealComplete);
}

void CindrelDeluxeBonusFeature::OnStart() {
    Listen(GameStateController::instance->OnChange, &CindrelDeluxeBonusFeature::OnStateChange);
    int segment = 0;
    for (const CindrelDeluxePreset& game : CindrelDeluxePresets())
        wheel->SetText(segment++, std::to_string(game.hands));
}

void CindrelDeluxeBonusFeature::OnDealComplete() {
    const Hand& dealt = DealingSystem::instance->GetHand(0);
    const auto wildDeuces = std::ranges::count_if(dealt.GetCards(), [&](const auto& card) {
        return dealt.AreDeucesWild() && card->GetValue() == Card::Value::Two;
    });
    isWheelEarned = BettingSystem::instance->IsBonusBetActive() &&
                    IsEvalEligibleForBonus(dealt.GetResult(), static_cast<int>(wildDeuces));
    if (!isWheelEarned) return;
    activatedBadge->SetActive(true);
    bonusLoop = Start(PlayBonusLoop());
}

void CindrelDeluxeBonusFeature::OnStateChange(GameStateType next) {
    if (next == GameStateType::WaitingForDeal && std::exchange(isWheelEarned, false))
        GameStateController::instance->LockWhile(*this, AwardBonusRound());
}

engine::Routine CindrelDeluxeBonusFeature::AwardBonusRound() {
    co_await pressToSpin->Await();
    std::vector<int> weights;
    for (const CindrelDeluxePreset& preset : CindrelDeluxePresets()) weights.push_back(preset.weight);
    const int segment = forcedSegment->Take().value_or(DrawByWeight(weights));
    const CindrelDeluxePreset& game = CindrelDeluxePresets().at(segment);

    co_await wheel->ComeIn();
    StopBonusLoop();
    co_await wheel->Spin(segment);
    co_await wheel->ShowPrize();
    co_await wheel->Leave();

    WritePoster(game);
    co_await poster->Await();
    activatedBadge->SetActive(false);
    co_await bonusGame->Play(game);
}

void CindrelDeluxeBonusFeature::WritePoster(const CindrelDeluxePreset& game) const {
    posterHands->SetText(fmt::format("{} HANDS", game.hands));
    posterGoal->SetText(fmt::format("Draw for: {}", game.categories.back().kind.name));
    for (size_t slot = 0; slot < posterCards.size(); ++slot) {
        posterCards[slot]->Object().SetActive(slot < game.held.size());
        if (slot >= game.held.size()) continue;
        const Card& card = game.held[slot];
        posterCards[slot]->SetName("cards/main/" + GetSpriteName(card.GetValue(), card.GetSuit(), false));
    }
}

engine::Routine CindrelDeluxeBonusFeature::PlayBonusLoop() {
    bonusVoice = engine::TheSounds().Play(bonusStart);
    while (engine::TheSounds().IsPlaying(bonusVoice)) co_await engine::NextFrame();
    bonusVoice = engine::TheSounds().Play(bonusMusic, {.loop = true});
}

void CindrelDeluxeBonusFeature::StopBonusLoop() {
    bonusLoop.Stop();
    engine::TheSounds().Stop(bonusVoice);
}

}  // namespace casino::poker
