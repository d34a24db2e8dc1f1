// The shell around a running game. Four facts decide what it does: the player's level, whether the service
// can be reached, whether rounds count or are for practice, and which panel lies over the game. A change of
// these takes effect between two rounds. This class itself is the shell around poker games on tablets.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "ingame/GamePanels.h"
#include "ingame/rounds/RoundFollowUp.h"
#include "ingame/rounds/RoundSource.h"
#include "panels/GameShell.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace casino {

class FullScreenPlay;

class InGameUIManager : public engine::Component, public GameShell {
public:
    enum class ConnectionMode : uint8_t { Online, Offline };
    // The basic ones tell those who are not gold members what they are missing.
    enum class MenuMode : uint8_t { GameInfo, Paytables, PaytablesBasic, TrainingModeBasic, Closed = 5 };

    static inline engine::Ref<InGameUIManager> instance;

    // The player has submitted a review that the shell asked for: stars and comment.
    static inline engine::Event<int, const std::string&> OnUserFeedbackSubmitted;

    InGameUIManager();

    Game CurrentGame() const;
    GameSize GetGameSize() const override { return rounds.GetGameSize(); }
    ConnectionMode GetConnectionMode() const { return currentConnectionMode; }
    MenuMode GetCurrentMenuMode() const { return currentMenuMode; }
    // On a tablet the partner's staff only demonstrate: offline, in training, and with a cover over the rest.
    bool IsOrmundUser() const;
    // Whether the round may be left now. Whatever wants to open over the game asks this first, and shows the
    // prompt if the answer is no.
    bool CanChangeGameMode() const override { return rounds.IsIdle(); }
    void ShowFinishHandPrompt() override;

    // For a newly loaded game.
    void ResetUIElements();
    // The player has changed, or their level has.
    void UpdateLoginLevel();

    void SetOfflineGame();
    void SetOnlineGame();

    void OnTrainingModeButtonPressed();
    void OnPaytableButtonPressed();
    void SetTrackingMode();
    void SetMenuMode(MenuMode mode);

    // While a sign-in screen is open.
    void EnableUIButtons() { SetButtonsInteractable(true); }
    void DisableUIButtons() { SetButtonsInteractable(false); }

    // A photographed big win is ready to be posted.
    void PostBigHit(const BigWinInfo& win) const;

protected:
    // What differs from build to build.
    struct Options {
        bool isPhone = false;           // talks through the alert dialog, and shows everybody the pay tables
        bool basicGetsSession = false;  // although their rounds are not posted
        bool trainsDevelopersOnly = false;
        bool checksAfterWins = false;  // for big wins and due prompts; else after every round
        bool staysOnSignOut = false;
    };

    InGameUIManager(RoundSource& rounds, const Options& options)
        : rounds(rounds), options(options), followUp(rounds, options.checksAfterWins) {}

    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnFrame() override;

private:
    void OnLogin();
    void OnLogout();

    // Whether credits and session are those of this player on this connection.
    bool IsSettled() const;
    // Settles them as soon as the game is idle.
    void Settle();
    engine::Routine SettleWhenIdle();
    void SetupUIFromNetworkState();
    bool MayTrain() const;
    bool IsGoldOffered() const;
    // The player could have a session, and has none.
    bool IsSessionDue() const;
    void RequestSession() const;
    engine::Routine HoldLoadingScreenForSession();
    void OnOtherCredits();

    void OnRoundBegins();
    void OnIdleStateBegins();
    void InsufficientCredits(bool isSo);

    void SetTrainingMode();
    bool ShouldBeOnline() const;
    void ActivateTraining();
    void DeactivateTraining();
    void OnLogoButtonPressed();
    engine::Routine PromptToFinishHand();
    void SetButtonsInteractable(bool interactable);
    // Brings everything around the game in line with the four facts.
    void Refresh();

    engine::Ref<engine::Button> trainingButton, exitTrainingModeButton, paytablesButton, lmLogoButton,
        logInButton, registerButton;
    engine::Ref<engine::Label> paytableButtonText, gameBadge;
    std::vector<engine::Ref<engine::Label>> trainingButtonTexts;  // in the bar and beside the game
    engine::Ref<engine::SceneObject> memberBtnGroup, anonBtnGroup, trainingModePanel, ormundUserOverlay;
    engine::Ref<engine::SceneObject> trainingModeBasicContent, paytablesBasicContent,
        basicContentWidescreenBg;
    engine::Ref<engine::Label> finishHandPrompt;
    engine::Ref<FullScreenPlay> fullScreen;

    RoundSource& rounds;
    const Options options;
    UserAccessLevel currentLoginLevel = UserAccessLevel::Anon;
    UserAccessLevel settledLevel = UserAccessLevel::Anon;
    ConnectionMode currentConnectionMode = ConnectionMode::Offline;
    MenuMode currentMenuMode = MenuMode::Closed;

    RoundFollowUp followUp;
    bool isRoundRunning = false;
    bool isToldOfFreeCredits = false;  // once, however many tables the player tries
    engine::RunningRoutine settling, prompt;
};

}  // namespace casino
