#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Input.h"
#include "foundation/Instance.h"
#include "foundation/StoredKeys.h"
#include "foundation/catalogue/GameMenu.h"
#include "foundation/widgets/ButtonText.h"
#include "foundation/widgets/LevelGraphics.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "services/GaffChecker.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/RoundBook.h"

namespace casino::poker {

REGISTER_COMPONENT(PlayScreenInterfaceBehaviour);

namespace {

using Manager = GameStateManagerBehaviour;
using Screen = PlayScreenInterfaceBehaviour;

std::string SpeedKey() { return std::to_string(GameMenu::GetGameIdentifier()) + "_GameSpeed"; }

// Above the three speeds. A play bar with a fourth speed graphic has it as its last level.
constexpr int turboLevel = 3;

void ApplySpeed(int level) {
    if (level == turboLevel)
        Manager::SetGameSpeed(level, 0);
    else
        Manager::SetGameSpeed(level);
}

// A button that is offered is shown and usable; one that is not is neither.
void Offer(const engine::Ref<engine::Button>& button, bool isOffered) {
    SetUsable(button, isOffered);
    SetShown(button, isOffered);
}

}  // namespace

void Screen::Describe(engine::Fields& fields) {
    fields("deal", buttonDeal)("draw", buttonDraw)("jam", buttonJam)("pick", buttonPick);
    fields("moreGames", buttonMoreGames)("bigMoreGames", buttonBigMoreGames)("seePays", buttonSeePays);
    fields("help", buttonHelp)("speed", buttonSpeed)("volume", buttonVolume)("turbo", buttonTurbo);
    fields("speedGraphics", speedGraphics)("volumeGraphics", volumeGraphics)("tapGuard", tapGuard);
    fields("bet", betLabel)("win", textWin)("credits", textCredit);
    fields("gameOver", textGameOver)("prefixBetLabel", PrefaceBetWithBetWord);
    fields("gameSize", gameSize)("useStoplight", useStoplight)("nonTurboSpeed", NonTurboSpeed);
    fields("savesTurbo", savesTurbo)("keepsWin", keepsWin);
    fields("jamsDraw", jamsDraw)("jamTimePerCard", jamTimePerCard)("jamClip", jamClip);
}

void Screen::OnWake() {
    TakeRole(instance, *this);
    panelButtons.Add({buttonMoreGames, buttonBigMoreGames, buttonSeePays, buttonHelp});
    controls.Add({buttonDeal, buttonDraw, buttonJam, buttonSpeed, buttonVolume, buttonPick, buttonMoreGames,
                  buttonBigMoreGames, buttonSeePays, buttonHelp});
    Offer(buttonDraw, false);
    Offer(buttonJam, false);
    Offer(buttonPick, false);
}

void Screen::OnEnable() {
    SetupButtons();
    ListenTo<Message::Deal>(&Screen::Deal);
    Listen(On<Message::ReallyDraw>(), [this](auto) {
        if (!DealingSystem::instance->drawButtonLocks.IsLocked()) ReallyDraw();
    });
    Listen(On<Message::DrawBegins>(), [this](auto) { OfferFaster(true); });
    Listen(On<PublicMessage::FinalCardDrawn>(), [this](auto) { OfferFaster(false); });
    ListenTo<Message::EnableDealButton>(&Screen::EnableDealButton);
    ListenTo<Message::EnableDrawButton>(&Screen::EnableDrawButton);
    ListenTo<Message::SetDealButtonEnabled>(&Screen::SetDealButtonEnabled);
    ListenTo<Message::SetDealButtonDisabled>(&Screen::SetDealButtonDisabled);
    ListenTo<Message::SetJamButtonEnabled>(&Screen::SetJamButtonEnabled);
    ListenTo<Message::SetJamButtonDisabled>(&Screen::SetJamButtonDisabled);
    ListenTo<Message::EnablePickButton>(&Screen::EnablePickButton);
    ListenTo<Message::DisablePickButton>(&Screen::DisablePickButton);
    ListenTo<Message::EnableMoreGamesButtons>(&Screen::EnableMoreGamesButtons);
    ListenTo<Message::DisableMoreGamesButtons>(&Screen::DisableMoreGamesButtons);

    ListenTo<Message::SetCash>(&Screen::SetCash);
    ListenTo<Message::NewTotalDisplayBet>(&Screen::SetTotalBet);
    ListenTo<Message::SetWinLabel>(&Screen::ShowWinMoneyLabel);
    ListenTo<Message::ShowWinnings>(&Screen::ShowWinnings);
    ListenTo<Message::HideWinnings>(&Screen::HideWinnings);
    if (keepsWin) Listen(CreditsInPlay::OnClearLastRound, [this] { textWin->SetText(""); });
    ListenTo<Message::HideGameOver>(&Screen::HideGameOver);
    ListenTo<Message::RollUpWinnings>(&Screen::RollUpWinnings);
    ListenTo<Message::OnPaytableSet>(&Screen::OnPaytableSet);
    Listen(On<Message::JamRollup>(), [this](bool) { counting.Complete(); });
    Listen(On<PublicMessage::TrainingModeSet>(), [this](bool) { SetTrainingMode(true); });
    Listen(On<PublicMessage::TrackingModeSet>(), [this](bool) { SetTrainingMode(false); });

    using Reason = ButtonGroup::Reason;
    Listen(On<Message::PauseMainScreen>(), [this](float) { controls.Disable(Reason::Pause); });
    Listen(On<Message::UnpauseMainScreen>(), [this](float) { controls.Restore(Reason::Pause); });
    Listen(On<Message::OpenPickScreen>(), [this](float) { controls.Disable(Reason::Picker); });
    Listen(On<Message::PickScreenClosed>(), [this](float) { controls.Restore(Reason::Picker); });
}

void Screen::SetupButtons() {
    const auto bind = [this](const engine::Ref<engine::Button>& button, void (Screen::*handler)()) {
        if (button) Listen(button->OnClick, handler);
    };
    bind(buttonDeal, &Screen::Deal);
    bind(buttonJam, &Screen::Jam);
    bind(buttonMoreGames, &Screen::MoreGames);
    bind(buttonBigMoreGames, &Screen::MoreGames);
    bind(buttonSeePays, &Screen::SeePays);
    bind(buttonHelp, &Screen::Help);
    bind(buttonPick, &Screen::PickButtonClicked);
    bind(buttonSpeed, &Screen::SetSpeed);
    bind(buttonTurbo, &Screen::ToggleTurbo);
    if (buttonDraw)
        Listen(buttonDraw->OnClick, [this] {
            Draw();
            // The press has only brought a warning, or hurried a feature: the next one would draw.
            if (Manager::GetState() == GameStateType::WaitingForDraw) engine::TheInput().IgnoreSecondTap();
        });
    if (buttonVolume)
        Listen(buttonVolume->OnClick, [this] {
            SetVolume(volumeLevel + 1);
            AudioManagerBehaviour::PlayButtonClick();
        });
}

void Screen::OnStart() {
    if (buttonVolume)
        SetVolume(engine::ThePreferences().GetInt(StoredKeys::volume, AudioManagerBehaviour::usualVolume));
    if (buttonSpeed || buttonTurbo) SetInitialSpeed();
    HideWinnings();
    SetCash(Manager::GetCash());
    SetTrainingMode(GaffChecker::CanGaff());
}

// The round.

void Screen::OnLateFrame() {
    // DRAW is offered as the deal ends, even where a feature locks that change.
    if (Manager::GetState() != GameStateType::WaitingForDraw &&
        Manager::GetPendingStateType() != GameStateType::WaitingForDraw)
        return;
    const bool isLocked = DealingSystem::instance->drawButtonLocks.IsLocked();
    if (std::exchange(wasDrawLocked, isLocked) || isLocked) SetUsable(buttonDraw, !isLocked);
}

bool Screen::CanAffordDeal() const {
    const BettingSystem& bets = *BettingSystem::instance;
    return bets.GetHandsBet() > 0 && Manager::GetCash() >= bets.GetTotalBet();
}

void Screen::Deal() {
    if (!bInitialized) return;
    if (const GameStateType state = Manager::GetState(); state != GameStateType::WaitingForDeal)
        return engine::log::Debug("GameMode is :{}", engine::EnumName(state));
    if (!CanAffordDeal()) return;
    SetUsable(buttonDeal, false);
    Manager::SetState(GameStateType::Dealing);
    Send<PublicMessage::TrevanneDeal>();
}

bool Screen::ShouldSkipStoplight() const {
    // Holds that the player cannot change are not judged.
    return !FullGameResponder::IsFullGame() || On<Message::CheckStopLightScenario>().Count() == 0 ||
           DealingSystem::instance->tapLocks.IsLocked() || RoundBook::IsPlayingUnseen() ||
           !DealingSystem::instance->GetHand(0).CanTrainerJudge();
}

bool Screen::IsDrawAwaited() const {
    if (Manager::GetState() != GameStateType::WaitingForDraw) return false;
    return !buttonDraw || (buttonDraw->IsInteractable() && buttonDraw->Object().isInteractable);
}

void Screen::Draw() {
    if (Manager::GetState() == GameStateType::Drawing && jamsDraw) return JamDraw();
    if (Manager::GetState() != GameStateType::WaitingForDraw ||
        DealingSystem::instance->drawButtonLocks.IsLocked())
        return;
    if (ShouldSkipStoplight())
        Send<Message::ReallyDraw>();
    else
        Send<Message::CheckStopLight>();
}

void Screen::ReallyDraw() {
    AudioManagerBehaviour::PlayButtonClick();
    SetUsable(buttonDraw, false);
    Manager::SetState(GameStateType::Drawing);
}

void Screen::OfferFaster(bool isOffered) {
    if (!jamsDraw || !buttonDraw) return;
    SetUsable(buttonDraw, isOffered);
    if (isOffered) SetButtonText(*buttonDraw, "FASTER");
    // The clip ends with a draw that became quicker, and rings out after one that was over at once.
    if (jamTimePerCard > 0) engine::TheSounds().Stop(jamVoice);
}

void Screen::JamDraw() {
    DealingSystem& dealer = *DealingSystem::instance;
    SetUsable(buttonDraw, false);
    if (dealer.IsDrawJammed() || dealer.IsInstant()) return;
    if (const auto& sounds = AudioManagerBehaviour::instance) jamVoice = sounds->PlayClip(jamClip);
    dealer.JamDraw(jamTimePerCard);
}

void Screen::Jam() { Send<Message::JamRollup>(); }

void Screen::EnableDealButton() {
    Offer(buttonDeal, true);
    Offer(buttonDraw, false);
    Offer(buttonJam, false);
    if (tapGuard) tapGuard->Cover();
}

void Screen::EnableDrawButton() {
    Offer(buttonDeal, false);
    Offer(buttonDraw, true);
    if (jamsDraw && buttonDraw) SetButtonText(*buttonDraw, "DRAW");
    Offer(buttonJam, false);
    if (tapGuard) tapGuard->Cover();
}

void Screen::SetDealButtonEnabled() {
    SetUsable(buttonDeal, true);
    if (showGameOver && textGameOver) textGameOver->SetActive(true);
}

void Screen::SetDealButtonDisabled() {
    SetUsable(buttonDeal, false);
    if (Manager::GetState() == GameStateType::CollectWinnings) showGameOver = true;
}

void Screen::SetJamButtonEnabled() { Offer(buttonJam, true); }

void Screen::SetJamButtonDisabled() {
    Offer(buttonJam, false);
    if (Manager::GetState() != GameStateType::CollectWinnings) return;
    // DRAW lies below COLLECT, but DEAL comes next, once the service has answered.
    SetShown(buttonDraw, false);
    SetShown(buttonDeal, true);
}

void Screen::EnablePickButton() { Offer(buttonPick, trainingModeActive); }
void Screen::DisablePickButton() { Offer(buttonPick, false); }

void Screen::SetTrainingMode(bool isTrainingMode) {
    trainingModeActive = isTrainingMode;
    if (isTrainingMode && Manager::GetState() == GameStateType::WaitingForDeal)
        EnablePickButton();
    else
        DisablePickButton();
}

// The panels.

void Screen::OpenPanel(void (*open)()) const {
    AudioManagerBehaviour::PlayButtonClick();
    open();
    Send<PublicMessage::TrevanneHideAds>();
}

void Screen::SeePays() { OpenPanel(Send<Message::OpenSeePayTableInterface>); }
void Screen::Help() { OpenPanel(Send<Message::OpenHelpInterface>); }

void Screen::PickButtonClicked() {
    if (bInitialized) OpenPanel(Send<Message::OpenPickScreen>);
}

void Screen::MoreGames() {
    AudioManagerBehaviour::StopAll();
    AudioManagerBehaviour::PlayButtonClick();
    if (Manager::GetState() != GameStateType::WaitingForDeal) return;
    Manager::Pause();
    Send<Message::OpenInGameMenu>();
}

// Speed and volume.

void Screen::SetInitialSpeed() {
    if (savesTurbo) return SetTurbo(engine::ThePreferences().GetInt(SpeedKey(), 1) != 1);
    speedLevel = ShowLevel(speedGraphics, engine::ThePreferences().GetInt(SpeedKey(), 1));
    ApplySpeed(speedLevel);
    // A table whose slowest level is turbo has no level that is not.
    if (speedLevel == 2 && Manager::instance->TimePerCardSettings.front() == 0)
        Manager::SetGameSpeed(1, NonTurboSpeed);
}

void Screen::SetSpeed() {
    speedLevel = ShowLevel(speedGraphics, speedLevel + 1);
    AudioManagerBehaviour::PlayButtonClick();
    ApplySpeed(speedLevel);
    engine::ThePreferences().SetInt(SpeedKey(), speedLevel);
}

void Screen::ToggleTurbo() {
    AudioManagerBehaviour::PlayButtonClick();
    SetTurbo(buttonTurbo->GetState() == 0);
    if (savesTurbo) engine::ThePreferences().SetInt(SpeedKey(), speedLevel);
}

void Screen::SetTurbo(bool isOn) {
    buttonTurbo->SetState(isOn ? 1 : 0);
    if (savesTurbo) speedLevel = isOn ? turboLevel : 1;
    if (savesTurbo && !isOn)
        Manager::SetGameSpeed(speedLevel);
    else
        Manager::SetGameSpeed(buttonTurbo->GetState(), NonTurboSpeed);
}

void Screen::SetVolume(int level) {
    volumeLevel = ShowLevel(volumeGraphics, level);
    engine::ThePreferences().SetInt(StoredKeys::volume, volumeLevel);
    Manager::SetAudioVolume(volumeLevel);
}

// The displays.

void Screen::SetCash(int iCash) {
    if (textCredit) textCredit->SetText(engine::Grouped(iCash));
}

void Screen::SetTotalBet(const std::string& iTotalBet) {
    if (betLabel) betLabel->SetText((PrefaceBetWithBetWord ? "BET " : "") + iTotalBet);
}

void Screen::ShowWinMoneyLabel(int iCash) {
    if (textWin) textWin->SetText(engine::Grouped(iCash));
}

void Screen::ShowWinnings(int Win) {
    if (Win > 0) ShowWinMoneyLabel(Win);
}

void Screen::HideWinnings() {
    if (textWin && !(keepsWin && Manager::GetState() == GameStateType::WaitingForDeal)) textWin->SetText("");
    HideGameOver();
}

void Screen::HideGameOver() {
    showGameOver = false;
    if (textGameOver) textGameOver->SetActive(false);
}

// The roll-up.

Screen::RollUp Screen::GetRollUpFor(const WinningsInfo& I) const {
    return {.from = Manager::Ledger().Credited(), .to = I.Win, .seconds = I.Duration};
}

void Screen::RollUpWinnings(const WinningsInfo& I) {
    if (I.Win > 0) StartRollUp(GetRollUpFor(I));
}

void Screen::StartRollUp(const RollUp& rollUp) {
    counting.Stop();
    ShowStartWin(rollUp.to);
    if (rollUp.seconds <= 0) return EndRollUp(rollUp);
    // Only the displays count; the credits themselves change at the end. Their display counts up all that is
    // unpaid, even what the win display has counted before.
    const int unpaid = rollUp.to - Manager::Ledger().Credited();
    counting = engine::CountTo(*this, 0, unpaid, rollUp.seconds, [this, rollUp, unpaid](int coming) {
        const int64_t won = int64_t{rollUp.to - rollUp.from} * coming / std::max(unpaid, 1);
        ShowWinMoneyLabel(rollUp.from + static_cast<int>(won));
        if (rollUp.movesCredits) SetCash(engine::ToMoney(int64_t{Manager::GetCash()} + coming));
    });
    counting.Delay(rollUp.delay).OnDone([this, rollUp] { EndRollUp(rollUp); });
}

engine::Routine Screen::CountOn(CountSound sound) {
    const RoundLedger& ledger = Manager::Ledger();
    if (ledger.Unpaid() == 0) co_return;
    const float seconds = DealingSystem::CalculateRollupDuration(ledger.Unpaid());
    if (sound == CountSound::Usual) AudioManagerBehaviour::PlayCreditsRollupSound(seconds);
    Send<Message::RollUpWinnings>({ledger.Won(), seconds});
    SetJamButtonEnabled();
    while (IsRollingUp()) co_await engine::NextFrame();
    SetJamButtonDisabled();
}

void Screen::EndRollUp(const RollUp& rollUp) {
    ShowWinMoneyLabel(rollUp.to);
    ShowFinalWin(rollUp.to);
    if (textWin) engine::Punch(textWin->Object(), 0.2f, 0.4f);
    if (rollUp.movesCredits) {
        Manager::Ledger().PayOut();
        // Setting them is what tops up offline credits that are still low.
        Manager::SetCash(Manager::GetCash());
    }
    AudioManagerBehaviour::SkipRollUpSound();
    Send<Message::RollUpFinished>();
}

}  // namespace casino::poker
