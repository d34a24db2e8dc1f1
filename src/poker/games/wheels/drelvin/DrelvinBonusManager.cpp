#include "poker/games/wheels/drelvin/DrelvinBonusManager.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/wheels/drelvin/DrelvinAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(DrelvinBonusManager);

void DrelvinBonusManager::Describe(engine::Fields& fields) {
    fields("carousel", carousel)("mine", mine)("wheelsBackground", wheelsBackground)("logos", logos);
}

void DrelvinBonusManager::OnEnable() {
    ListenTo<PublicMessage::AltDealEvaluationReceived>(&DrelvinBonusManager::DealEvaluationReceived);
    ListenTo<Message::HideWinnings>(&DrelvinBonusManager::HideCongratulations);
    ListenTo<Message::OnPaytableSet>(&DrelvinBonusManager::HideCongratulations);
}

void DrelvinBonusManager::OnStart() {
    Listen(GameStateController::instance->OnChange, &DrelvinBonusManager::OnStateChange);
}

void DrelvinBonusManager::DealEvaluationReceived(HandResultType result) {
    const BettingSystem& bets = *BettingSystem::instance;
    if (!bets.EveryHandHasBonus()) return;
    currentActiveWheel = DrelvinActivation::GetBonusActivation(result, bets.doesUseWildcards());
    if (currentActiveWheel == WheelType::None) return;
    Instance<DrelvinAudioManager>()->PlayWheelWon(currentActiveWheel);
    carousel->GetWheel(currentActiveWheel).ShowWon(true);
}

void DrelvinBonusManager::OnStateChange(GameStateType next) {
    if (next == GameStateType::WaitingForDeal && currentActiveWheel != WheelType::None)
        GameStateController::instance->LockWhile(*this, ShowWheel());
}

engine::Routine DrelvinBonusManager::ShowWheel() {
    DrelvinAudioManager& sounds = *Instance<DrelvinAudioManager>();
    DrelvinWheel& wheel = carousel->GetWheel(currentActiveWheel);

    sounds.PlayClip("drelvin-moves-down");
    mine->SetActive(true);
    wheelsBackground->at.y = -wheelsBackground->Size().y;
    engine::MoveTo(*wheelsBackground, {0, 0}, 1).Ease(engine::Ease::OutCubic);
    logos->alpha = 0;
    co_await carousel->LowerCarousel();
    co_await carousel->StartCarousel(currentActiveWheel);
    wheel.ShowWon(false);
    engine::FadeTo(*logos, 1, 0.3f);

    const int segment = DrawByWeight(DrelvinActivation::segmentWeights);
    co_await WaitForSwipe(wheel);
    sounds.PlayLoop("drelvin-spin");
    co_await wheel.Spin(segment);
    sounds.EndLoopWith("drelvin-stop");
    engine::FadeTo(*logos, 0, 0.3f);
    co_await wheel.ShowPrize();
    co_await HideWheelAndPay(wheel.GetPrize(segment));
}

engine::Routine DrelvinBonusManager::WaitForSwipe(engine::Ref<DrelvinWheel> wheel) {
    engine::RunningRoutine prompts = Start(PlaySpinPrompts());
    co_await wheel->AwaitPlayer();
    prompts.Stop();
}

engine::Routine DrelvinBonusManager::PlaySpinPrompts() {
    co_await engine::Seconds(10);
    DrelvinAudioManager::Play("drelvin-prompt-1");
    co_await engine::Seconds(10);
    DrelvinAudioManager::Play("drelvin-prompt-2");
}

engine::Routine DrelvinBonusManager::HideWheelAndPay(int prize) {
    constexpr float seconds = 1;
    DrelvinAudioManager& sounds = *Instance<DrelvinAudioManager>();
    sounds.PlayClip("drelvin-returns");
    carousel->GetWheel(currentActiveWheel).ShowCongratulations(prize);
    carousel->RaiseWheel(std::exchange(currentActiveWheel, WheelType::None), seconds);
    const engine::Tween rising = engine::MoveTo(*wheelsBackground, {0, -wheelsBackground->Size().y}, seconds)
                                     .Ease(engine::Ease::InCubic)
                                     .OnDone([this] { mine->SetActive(false); });

    GameStateManagerBehaviour::Ledger().AddFeatureWin(prize);
    sounds.PlayLoop("drelvin-credits");
    co_await PlayScreenInterfaceBehaviour::instance->CountOn(PlayScreenInterfaceBehaviour::CountSound::None);
    sounds.EndLoopWith("drelvin-credits-stop");
    co_await rising;
}

void DrelvinBonusManager::HideCongratulations() {
    for (const WheelType type : {WheelType::Bronze, WheelType::Silver, WheelType::Gold})
        carousel->GetWheel(type).HideCongratulations();
}

}  // namespace casino::poker
