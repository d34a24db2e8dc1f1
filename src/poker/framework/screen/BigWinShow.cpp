#include "poker/framework/screen/BigWinShow.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BigWinShow);

void BigWinShow::Describe(engine::Fields& fields) {
    fields("plaque", plaque)("amount", amount)("sound", sound);
}

void BigWinShow::OnEnable() {
    Listen(On<Message::RollUpWinnings>(), [this](const WinningsInfo& info) { OnWin(info.Win); });
    ListenTo<Message::ShowWinnings>(&BigWinShow::OnWin);
    ListenTo<Message::HideWinnings>(&BigWinShow::Hide);
}

void BigWinShow::OnStart() {
    if (!sound.empty()) loaded = engine::TheSounds().Load(sound);
}

void BigWinShow::OnWin(int win) {
    constexpr int timesTheBet = 25;  // a win of this many bets or more is big
    // A free game has staked nothing, and is measured by the bet that it plays.
    const int bet =
        std::max(GameStateManagerBehaviour::Ledger().Staked(), GameStateManagerBehaviour::GetTotalBet());
    // A feature goes on counting while it delays the round's end.
    const bool isCounting = GameStateManagerBehaviour::GetState() == GameStateType::CollectWinnings ||
                            GameStateManagerBehaviour::GetPendingStateType() == GameStateType::WaitingForDeal;
    if (!isCounting || win < int64_t{bet} * timesTheBet) return;
    Hide();
    showing = Start(Show(win));
}

engine::Routine BigWinShow::Show(int win) {
    co_await engine::Seconds(1);
    // A dealt top award has a fanfare of its own.
    if (AudioManagerBehaviour::instance && !DealingSystem::instance->GetRoyalFlushesDealt())
        fanfare = AudioManagerBehaviour::instance->PlayClip(sound);
    amount->SetText(engine::Grouped(win));
    plaque->SetActive(true);
    co_await engine::Seconds(2.5);
    co_await engine::FadeTo(Object(), 0, 0.3f);
    plaque->SetActive(false);
    Object().alpha = 1;
}

void BigWinShow::Hide() {
    showing.Stop();
    engine::TheSounds().Stop(fanfare);
    engine::StopTweens(Object());
    plaque->SetActive(false);
    Object().alpha = 1;
}

}  // namespace casino::poker
