#include "keno/core/KenoPlayBar.h"

#include "engine/Engine.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "foundation/RollUpDuration.h"
#include "foundation/StoredKeys.h"
#include "foundation/UtilityInstance.h"
#include "foundation/catalogue/GameMenu.h"
#include "foundation/widgets/LevelGraphics.h"
#include "keno/core/AudioSourcePool.h"
#include "keno/core/KenoAudio.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameInfo.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPickScreen.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoPlayBar);

namespace {

bool IsDeveloper() { return APIInterface::GetUser().dev; }

}  // namespace

void KenoPlayBar::Describe(engine::Fields& fields) {
    fields("start", start)("jam", jam)("erase", erase)("quickPick", quickPick)("betMax", betMax);
    fields("betOne", betOne)("info", info)("pick", pick)("volume", volume)("speed", speed);
    fields("volumeGraphics", volumeGraphics)("speedGraphics", speedGraphics);
    fields("bet", betLabel)("win", winLabel)("credits", creditsLabel)("gameOver", gameOver);
    fields("tapGuard", tapGuard)("quickPickEnablesBetting", quickPickEnablesBetting);
    fields("prefixBetLabel", prefixBetLabel)("gameSize", gameSize);
}

void KenoPlayBar::OnWake() {
    TakeRole(instance, *this);
    HideWin();
    HideGameOver();
    DisablePlayBarButtons();
}

void KenoPlayBar::OnStart() {
    SetInitialSpeed();
    SetInitialVolume();
    ShowJam(false);
    SetCredits(KenoGameStateManager::instance->GetCredits());
}

void KenoPlayBar::OnEnable() {
    SetupButtons();
    Listen(KenoGameStateManager::OnUpdateCredits, &KenoPlayBar::SetCredits);
    Listen(KenoBettingSystem::OnBetChanged, &KenoPlayBar::OnBetChanged);
    // Whether the player may force a draw can change with a login or a logout.
    Listen(UserAPI::onLogout, &KenoPlayBar::ShowPickButton);
    Listen(UserAPI::onLogin, &KenoPlayBar::ShowPickButton);
}

void KenoPlayBar::SetupButtons() {
    const auto bind = [this](const engine::Ref<engine::Button>& button, void (KenoPlayBar::*handler)()) {
        if (button) Listen(button->OnClick, handler);
    };
    bind(start, &KenoPlayBar::StartButtonPressed);
    bind(jam, &KenoPlayBar::JamButtonPressed);
    bind(erase, &KenoPlayBar::EraseButtonPressed);
    bind(quickPick, &KenoPlayBar::QuickPickButtonPressed);
    bind(info, &KenoPlayBar::GameInfoButtonPressed);
    bind(betMax, &KenoPlayBar::BetMaxButtonPressed);
    bind(betOne, &KenoPlayBar::BetOneButtonPressed);
    bind(speed, &KenoPlayBar::SetSpeed);
    // SKIP or FASTER takes the place of START, and a double tap was not meant for that.
    if (start) Listen(start->OnClick, [] { engine::TheInput().IgnoreSecondTap(); });
    if (volume) Listen(volume->OnClick, [this] { SetVolume(volumeLevel + 1); });
    if (pick) Listen(pick->OnClick, [] { KenoPickScreen::Open(); });
}

void KenoPlayBar::StartButtonPressed() {
    if (KenoGame::instance->CanStart())
        KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::Draw);
}

void KenoPlayBar::JamButtonPressed() {
    winningsRollup.Complete();
    creditsRollup.Complete();
    if (KenoAudio::instance) KenoAudio::instance->RollupEnd();
}

void KenoPlayBar::EraseButtonPressed() {
    if (!KenoGameStateManager::IsPicking()) return;
    KenoBoard::instance->EraseAllPicks();
    KenoGame::instance->ClearLastGame();
}

void KenoPlayBar::QuickPickButtonPressed() {
    if (!KenoGameStateManager::IsPicking() || KenoBoard::instance->IsQuickPicking()) return;
    SetQuickPickEnabled(false);
    SetEraseEnabled(false);
    DisableStartButton();
    Start(KenoBoard::instance->QuickPick([this] { OnQuickPickComplete(); }));
    OnQuickpickBegan.Raise();
}

void KenoPlayBar::OnQuickPickComplete() {
    SetQuickPickEnabled(true);
    SetEraseEnabled(true);
    SetStartEnabled(KenoGame::instance->CanStart());
    if (quickPickEnablesBetting) EnableBetButtons();
    OnQuickpickEnded.Raise();
}

void KenoPlayBar::GameInfoButtonPressed() {
    if (KenoGameInfo::instance) KenoGameInfo::instance->Open();
}

void KenoPlayBar::BetMaxButtonPressed() {
    if (!KenoGameStateManager::IsPicking()) return;
    KenoBettingSystem::instance->MaxBet();
    AllowQuickPick();
}

void KenoPlayBar::BetOneButtonPressed() {
    if (!KenoGameStateManager::IsPicking()) return;
    KenoBettingSystem::instance->IncreaseBet(1);
    AllowQuickPick();
}

void KenoPlayBar::AllowQuickPick() {
    if (KenoGameStateManager::IsPicking() && !KenoBoard::instance->IsQuickPicking())
        SetQuickPickEnabled(true);
}

void KenoPlayBar::OnBetChanged(int) {
    if (KenoBoard::instance->IsQuickPicking()) return;
    SetEraseEnabled(KenoBettingSystem::instance->HasBet() && KenoBoard::instance->NumPicked() > 0);
    SetStartEnabled(KenoGame::instance->CanStart());
}

void KenoPlayBar::EnablePlayBarButtons() {
    SetUsable(info, true);
    ShowPickButton();
    EnableStartButton();
    EnableBetButtons();
    SetQuickPickEnabled(false);
    SetEraseEnabled(true);
}

void KenoPlayBar::DisablePlayBarButtons() {
    SetUsable(info, false);
    if (pick) pick->Object().SetActive(false);
    DisableStartButton();
    DisableBetButtons();
    SetQuickPickEnabled(false);
    SetEraseEnabled(false);
}

void KenoPlayBar::SetUsable(const engine::Ref<engine::Button>& button, bool enabled) {
    if (button) button->SetInteractable(enabled);
}

void KenoPlayBar::EnableStartButton() { SetUsable(start, true); }
void KenoPlayBar::DisableStartButton() { SetUsable(start, false); }
void KenoPlayBar::SetEraseEnabled(bool enabled) { SetUsable(erase, enabled); }
void KenoPlayBar::SetQuickPickEnabled(bool enabled) { SetUsable(quickPick, enabled); }
void KenoPlayBar::EnableBetButtons() {
    SetUsable(betOne, true);
    SetUsable(betMax, true);
}
void KenoPlayBar::DisableBetButtons() {
    SetUsable(betOne, false);
    SetUsable(betMax, false);
}

void KenoPlayBar::ShowPickButton() {
    const bool mayForce = isTrainingModeActive || IsDeveloper();
    if (pick) pick->Object().SetActive(mayForce && KenoGameStateManager::IsPicking());
    if (mayForce) return;
    KenoPickScreen::Close();
    KenoPickScreen::ClearPicks();
}

void KenoPlayBar::SetTrainingMode(bool isTraining) {
    isTrainingModeActive = isTraining;
    ShowPickButton();
}

void KenoPlayBar::ShowJam(bool shown) {
    if (jam) jam->Object().SetActive(shown);
    if (tapGuard) tapGuard->SetActive(!shown);
}

void KenoPlayBar::HideJam() {
    UtilityInstance::WaitForEndOfFrame([this] { ShowJam(false); });
}

void KenoPlayBar::ShowGameOver(bool shown) {
    if (gameOver) gameOver->SetActive(shown);
}

std::string KenoPlayBar::SpeedKey() const {
    return std::to_string(GameMenu::GetGameIdentifier()) + "_GameSpeed";
}

void KenoPlayBar::SetInitialSpeed() {
    speedLevel = ShowLevel(speedGraphics, engine::ThePreferences().GetInt(SpeedKey(), 1));
    KenoGameStateManager::SetGameSpeed(speedLevel);
}

void KenoPlayBar::SetSpeed() {
    speedLevel = ShowLevel(speedGraphics, speedLevel + 1);
    KenoGameStateManager::SetGameSpeed(speedLevel);
    engine::ThePreferences().SetInt(SpeedKey(), speedLevel);
}

void KenoPlayBar::SetInitialVolume() {
    SetVolume(engine::ThePreferences().GetInt(StoredKeys::volume, AudioSourcePool::loudest));
}

void KenoPlayBar::SetVolume(int level) {
    volumeLevel = ShowLevel(volumeGraphics, level);
    engine::ThePreferences().SetInt(StoredKeys::volume, volumeLevel);
    KenoGameStateManager::SetVolume(volumeLevel);
}

void KenoPlayBar::SetBetLabel(int bet) {
    if (betLabel) betLabel->SetText((prefixBetLabel ? "BET " : "") + std::to_string(bet));
}

void KenoPlayBar::SetCredits(int credits) { creditsLabel->SetText(engine::Grouped(credits)); }
void KenoPlayBar::RedirectWin(engine::Label* label) { otherWinLabel = label; }
engine::Label& KenoPlayBar::GetWinLabel() const { return otherWinLabel ? *otherWinLabel : *winLabel; }
void KenoPlayBar::SetWin(int amount) { GetWinLabel().SetText(engine::Grouped(amount)); }
void KenoPlayBar::HideWin() {
    // While wins are counted elsewhere, the bar keeps showing the one that led there.
    if (!otherWinLabel) winLabel->SetText("");
}

float KenoPlayBar::CalculateRollupDuration(int winnings) { return RollUpDuration(winnings); }

void KenoPlayBar::Rollup(int winnings) {
    ShowJam(true);
    Rollup(0, winnings, nullptr);
}

void KenoPlayBar::Rollup(int current, int winnings, std::function<void()> methodCallback) {
    const float duration = CalculateRollupDuration(winnings);
    if (KenoAudio::instance) KenoAudio::instance->Rollup(duration);
    winningsRollup = engine::CountTo(*this, current, engine::ToMoney(int64_t{current} + winnings), duration,
                                     [this](int amount) { SetWin(amount); });
    winningsRollup.OnDone([this, methodCallback] {
        RollupComplete();
        if (methodCallback) methodCallback();
    });
}

void KenoPlayBar::RollupCredits(int totalWinnings) {
    const int credits = KenoGameStateManager::instance->GetCredits();
    // This count belongs to the label, since that of the win belongs to the bar and runs at the same time.
    creditsRollup =
        engine::CountTo(*creditsLabel, credits, engine::ToMoney(int64_t{credits} + totalWinnings),
                        CalculateRollupDuration(totalWinnings), [this](int amount) { SetCredits(amount); });
    creditsRollup.OnDone([this, totalWinnings] { RollupCreditsComplete(totalWinnings); });
}

void KenoPlayBar::RollupComplete() {
    HideJam();
    engine::Punch(GetWinLabel().Object(), 0.2f, 0.4f);
    if (KenoAudio::instance) KenoAudio::instance->RollupEnd();
    OnRollupComplete.Raise();
}

void KenoPlayBar::RollupCreditsComplete(int winnings) {
    KenoGameStateManager::instance->AddCredits(winnings);
}

}  // namespace casino::keno
