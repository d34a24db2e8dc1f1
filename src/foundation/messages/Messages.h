// What can be said on the two message buses, and what each message carries. A float carries nothing where no
// meaning is given: its senders pass 0. The order gives the members their values.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace casino {

struct GameMenuButton;
struct GameMenuTab;
struct ReturnToGameInfo;

namespace poker {
enum class GameStateType : uint8_t;
enum class HandResultType : uint8_t;
struct BetInfo;
class Card;
struct DealCardRequest;
struct EvaluationHand;
class GameState;
struct HandGuideBetInfo;
struct HandMask;
struct HandResultInfo;
struct JVInfo;
class Paytable;
struct PSLCardMultiply;
struct SpecificEvaluationHand;
struct StopLightScenario;
struct WinningsInfo;
}  // namespace poker

// Nobody sends or hears these: nothing can be said with them.
struct Unused;

// clang-format off
#define MESSENGER_MESSAGES(MESSAGE) \
    MESSAGE(UpdateBetNumbers, bool) \
    MESSAGE(ClosePickScreen, float) \
    MESSAGE(PickScreenClosed, float) \
    MESSAGE(PPCameraZoomIn, bool) \
    MESSAGE(PPCameraZoomOut, bool) \
    MESSAGE(AltPPCameraZoomIn, bool) \
    MESSAGE(AltPPCameraZoomOut, bool) \
    MESSAGE(SetLoadingScreenScene, const std::string&) \
    MESSAGE(LoadLoadingScreenScene, Unused) \
    MESSAGE(LoadStreamingScene, Unused) \
    MESSAGE(SetDefaultPaytable, int) \
    MESSAGE(JamRollup, bool) \
    MESSAGE(RollUpFinished, float) \
    MESSAGE(EnableLMLogo, Unused) \
    MESSAGE(DisableLMLogo, bool) \
    MESSAGE(OnPaytableSet, const poker::Paytable&) \
    MESSAGE(AnnouncePayTable, float) \
    MESSAGE(UpdatePayTable, const std::vector<int>&) \
    MESSAGE(UpdatePayTableWithoutBonus, const std::vector<int>&) \
    MESSAGE(UpdatePayTableInHandGuides, const poker::HandGuideBetInfo&) \
    MESSAGE(AutomaticallyDeal, float) \
    MESSAGE(DealCard, const poker::DealCardRequest&) \
    MESSAGE(DrawCard, const poker::DealCardRequest&) \
    MESSAGE(AnnounceNextDrawnCard, const poker::DealCardRequest&) \
    MESSAGE(CollectAllBets, float) \
    MESSAGE(EvaluateDealtHands, int) \
    MESSAGE(EvaluateThisHand, const poker::EvaluationHand&) \
    MESSAGE(EvaluateThisHand_Deal, const poker::EvaluationHand&) \
    MESSAGE(EvaluateSpecificPaycat, const poker::SpecificEvaluationHand&) \
    MESSAGE(EnableDrawButton, float) \
    MESSAGE(EnableDealButton, float) \
    MESSAGE(ActivateAllBetButtons, float) \
    MESSAGE(UpdateBetPreviews, float) \
    MESSAGE(AnnounceHandsBet, float) \
    MESSAGE(ZeroDealWinnings, bool) \
    MESSAGE(ZeroAllResults, bool) \
    MESSAGE(HideAllHeldIndicators, float) \
    MESSAGE(HideAllHandIndicators, float) \
    MESSAGE(HideAllUnheldCards, float) \
    MESSAGE(SetCash, int) \
    MESSAGE(SetWinLabel, int) \
    MESSAGE(Deal, float) \
    MESSAGE(OpenAboutInterface, float) \
    MESSAGE(OpenSeePayTableInterface, float) \
    MESSAGE(OpenHelpInterface, float) \
    MESSAGE(ReplaceAllCardsInAllPacksAndShuffle, float) \
    MESSAGE(PauseMainScreen, float) \
    MESSAGE(UnpauseMainScreen, float) \
    MESSAGE(ResetAnyBetButtonPressed, float) \
    MESSAGE(ForceAnyBetButtonPressed, float) \
    MESSAGE(RollUpWinnings, const poker::WinningsInfo&) \
    MESSAGE(ShowWinnings, int) \
    MESSAGE(HideWinnings, int) \
    MESSAGE(TotalWinnings, float) \
    MESSAGE(ReallyDraw, float) \
    MESSAGE(EnableStopLight, bool) \
    MESSAGE(DisableStopLight, float) \
    MESSAGE(CheckStopLight, float) \
    MESSAGE(CheckStopLightScenario, const poker::StopLightScenario&) \
    MESSAGE(VerifyStopLightScenario, const poker::StopLightScenario&) \
    MESSAGE(HideStopLight, float) \
    MESSAGE(DealMiniCard, const poker::Card&) \
    MESSAGE(SetReturnToGame, const ReturnToGameInfo&) \
    MESSAGE(DisplayStopLightHandsPlayed, int) \
    MESSAGE(DisplayStopLightHandsCorrect, int) \
    MESSAGE(DisplayStopLightCorrectPercentage, int) \
    MESSAGE(ResetStopLightAttempts, float) \
    MESSAGE(OpenPickScreen, float) \
    MESSAGE(OpenInGameMenu, float) \
    MESSAGE(CloseInGameMenu, float) \
    MESSAGE(EnablePickButton, float) \
    MESSAGE(DisablePickButton, float) \
    MESSAGE(EnableMoreGamesButtons, float) \
    MESSAGE(DisableMoreGamesButtons, float) \
    MESSAGE(DrawBegins, float) \
    MESSAGE(BeatableHandDealt, bool) \
    MESSAGE(UnbeatableHandDealt, bool) \
    MESSAGE(PreDealCard, const poker::DealCardRequest&) \
    MESSAGE(ResetPickedCards, float) \
    MESSAGE(RequestStopLightStats, float) \
    MESSAGE(NewTotalBet, int) \
    MESSAGE(NewTotalDisplayBet, const std::string&) \
    MESSAGE(TestBetButtons, float) \
    MESSAGE(SetDealButtonEnabled, float) \
    MESSAGE(SetDealButtonDisabled, float) \
    MESSAGE(SetJamButtonEnabled, float) \
    MESSAGE(SetJamButtonDisabled, float) \
    MESSAGE(CustomGameStateBegins, poker::GameStateType) \
    MESSAGE(CustomGameStateEnds, float) \
    MESSAGE(GameMenuButtonClicked, const GameMenuButton&) \
    MESSAGE(GameMenuTabButtonClicked, const GameMenuTab&) \
    MESSAGE(CreditsAreZero, bool) \
    MESSAGE(CreditsAreInsufficient, bool) \
    MESSAGE(LookForNonBonusStopLight, bool) \
    MESSAGE(CloseSeePayTableInterface, float) \
    MESSAGE(CloseHelpInterface, float) \
    MESSAGE(HideGameOver, bool) \
    MESSAGE(DefaultPaytableSet, bool) \
    MESSAGE(TopScoresRetrieved, bool) \
    MESSAGE(BigHitRetrieved, bool) \
    MESSAGE(LeaderboardsRetrieved, bool) \
    MESSAGE(HeroesRetrieved, bool) \
    MESSAGE(AssetBundleDownloadFailed, Unused) \
    MESSAGE(AssetBundleManifestSet, Unused) \
    MESSAGE(InternetAccessible, bool) \
    MESSAGE(GetSessionSuccess, int) \
    MESSAGE(OrmundHideMenuBar, bool) \
    MESSAGE(OrmundShowMenuBar, bool) \
    MESSAGE(OpenCustomPays, float) \
    MESSAGE(CloseCustomPays, float)

#define PUBLIC_MESSENGER_MESSAGES(MESSAGE) \
    MESSAGE(AboutThisGame, bool) \
    MESSAGE(InGameMenuOpened, float) \
    MESSAGE(InGameMenuClosed, float) \
    MESSAGE(HideAds, Unused) \
    MESSAGE(GameStateBegins, const poker::GameState&) \
    MESSAGE(EvaluationsBegin, bool) \
    MESSAGE(DealEvaluationsBegin, bool) \
    MESSAGE(DealEvaluationReceived, poker::HandResultType) \
    MESSAGE(FinalEvaluationReceived, poker::HandResultType) \
    MESSAGE(AltDealEvaluationReceived, poker::HandResultType) \
    MESSAGE(AltFinalEvaluationReceived, poker::HandResultType) \
    MESSAGE(FinalCardDealt, bool) \
    MESSAGE(FinalCardDrawn, bool) \
    MESSAGE(FinalEvaluationReceived_HandIndex, int) \
    MESSAGE(AnyBetButtonPressed, bool) \
    MESSAGE(HandActivated, int) \
    MESSAGE(HandDeactivated, int) \
    MESSAGE(CardsGaffed, bool) \
    MESSAGE(RequestGaffedCards, bool) \
    MESSAGE(BroadcastGaffedCards, const std::vector<poker::Card>&) \
    MESSAGE(PeekDealBegins, bool) \
    MESSAGE(PeekDealReceived, const std::vector<poker::Card>&) \
    MESSAGE(PeekDrawBegins, bool) \
    MESSAGE(PeekDrawReceived, const std::vector<poker::Card>&) \
    MESSAGE(StopLightPreventsDraw, bool) \
    MESSAGE(SelectWinIndicator, const poker::HandResultInfo&) \
    MESSAGE(BonusBetChanges, bool) \
    MESSAGE(VolumeChanged, float) \
    MESSAGE(ShowWinIndicators, Unused) \
    MESSAGE(HideWinIndicators, int) \
    MESSAGE(HideAllWinIndicators, bool) \
    MESSAGE(AnnounceRollupDuration, float) \
    MESSAGE(PerHandBetSet, const poker::BetInfo&) \
    MESSAGE(AllHandsBetSet, int) \
    MESSAGE(JVEvaluationComplete, const poker::JVInfo&) \
    MESSAGE(SpinTurboSet, bool) \
    MESSAGE(SpinStop, bool) \
    MESSAGE(SpinLengthSet, float) \
    MESSAGE(SpinHandAnalyzeBegin, int) \
    MESSAGE(SpinHandAnalyze, const poker::HandMask&) \
    MESSAGE(SpinSelectGame, int) \
    MESSAGE(SpinResetPayBoxes, bool) \
    MESSAGE(SpinShowHandMask, const poker::HandMask&) \
    MESSAGE(SpinShowHandHighlights, bool) \
    MESSAGE(SpinNoWins, int) \
    MESSAGE(SpinStopBetIndicatorFlash, bool) \
    MESSAGE(SpinHideWinIndicators, bool) \
    MESSAGE(PSLSetMultiplier, int) \
    MESSAGE(PSLTriggerMultiplier, const poker::PSLCardMultiply&) \
    MESSAGE(PSLResetMultiplier, int) \
    MESSAGE(PSLSetTotalMultiplier, int) \
    MESSAGE(PSLPickMultiplier, int) \
    MESSAGE(PSLStartYarrowen, bool) \
    MESSAGE(DPSLTriggerMultiplier, const poker::PSLCardMultiply&) \
    MESSAGE(DPSLRFPreCheck, const poker::EvaluationHand&) \
    MESSAGE(DPSLRFOnDeal, bool) \
    MESSAGE(HandWillBeEvaluated, int) \
    MESSAGE(DPSLPickMultiplier, int) \
    MESSAGE(RemoveBonusIndicator, bool) \
    MESSAGE(RemoveBJBugs, bool) \
    MESSAGE(OBR_PlayDrawAudio, Unused) \
    MESSAGE(OBR_FlagBlinking, bool) \
    MESSAGE(OBR_WinningRow, poker::HandResultType) \
    MESSAGE(PSL100PreEvaluateDeal, const poker::EvaluationHand&) \
    MESSAGE(PSL100PreDealHandResult, poker::HandResultType) \
    MESSAGE(KenoScreenOpen, float) \
    MESSAGE(KenoScreenClose, float) \
    MESSAGE(KenoSelectBall, int) \
    MESSAGE(KenoMarkBall, int) \
    MESSAGE(KenoUnMarkBall, int) \
    MESSAGE(KenoNumberSpotsMarked, int) \
    MESSAGE(KenoSetBet, int) \
    MESSAGE(KenoClearMarks, float) \
    MESSAGE(KenoQuickPick, float) \
    MESSAGE(KenoErasePick, float) \
    MESSAGE(KenoClearBoard, float) \
    MESSAGE(KenoDrawBalls, int) \
    MESSAGE(KenoBallHit, int) \
    MESSAGE(KenoBallDrawn, int) \
    MESSAGE(KenoMultiplier, int) \
    MESSAGE(KenoGaffBall, int) \
    MESSAGE(KenoGaffReset, float) \
    MESSAGE(KenoSetPokerWinnings, int) \
    MESSAGE(KenoSetKenoWinnings, int) \
    MESSAGE(TrevanneHelpClose, float) \
    MESSAGE(TrevannePaytableOpen, float) \
    MESSAGE(TrevannePaytableClose, float) \
    MESSAGE(TrevannePlayerPointsOpen, float) \
    MESSAGE(TrevannePlayerPointsClose, float) \
    MESSAGE(TrevanneUnlockOpen, float) \
    MESSAGE(TrevanneUnlockClose, float) \
    MESSAGE(TrevanneAboutGameOpen, float) \
    MESSAGE(TrevanneAboutGameClose, float) \
    MESSAGE(TrevanneLoginOpen, float) \
    MESSAGE(TrevanneLoginClose, float) \
    MESSAGE(TrevanneDeal, float) \
    MESSAGE(TrevanneCheckLogin, float) \
    MESSAGE(TrevanneHideAds, int) \
    MESSAGE(TrevanneShowAds, int) \
    MESSAGE(TrevanneShowHands, float) \
    MESSAGE(TrevanneLogOffWithStatsUpdate, Unused) \
    MESSAGE(TrevanneLogOffWithoutStatsUpdate, Unused) \
    MESSAGE(TrevanneNoInternet, Unused) \
    MESSAGE(TrevanneLoginFailed, Unused) \
    MESSAGE(TrevanneHide, float) \
    MESSAGE(TrevanneShow, float) \
    MESSAGE(BetMax, bool) \
    MESSAGE(DelayProspectiveEvaluation, bool) \
    MESSAGE(DelayStandardEvaluation, bool) \
    MESSAGE(ResumeProspectiveEvaluation, bool) \
    MESSAGE(ResumeStandardEvaluation, bool) \
    MESSAGE(ShowMaxBetMultiplier, bool) \
    MESSAGE(HideMaxBetMultiplier, bool) \
    MESSAGE(MirabethClearMultiplierTabs, float) \
    MESSAGE(TavrinEvaluateVerticalWins, float) \
    MESSAGE(TavrinEvaluateHand, const poker::EvaluationHand&) \
    MESSAGE(TavrinShowWins, bool) \
    MESSAGE(TavrinSetMultiplier, int) \
    MESSAGE(TavrinHorizontalWin, int) \
    MESSAGE(TavrinVerticalWin, int) \
    MESSAGE(TavrinFlashHorizontalWin, bool) \
    MESSAGE(TavrinFlashVerticalWin, bool) \
    MESSAGE(TavrinCheckForMultiplier, float) \
    MESSAGE(TavrinVerticalEvaluationFinished, bool) \
    MESSAGE(LorrantHighlight, poker::HandResultType) \
    MESSAGE(LorrantHandResult, poker::HandResultType) \
    MESSAGE(PeskovelTopAward, float) \
    MESSAGE(MendrixActivateBonusRound, bool) \
    MESSAGE(MendrixDeactivateBonusRound, bool) \
    MESSAGE(MendrixFadeCards, Unused) \
    MESSAGE(MendrixResetFade, bool) \
    MESSAGE(UdrassinSetMultiplier, int) \
    MESSAGE(UdrassinHandleTopAward, bool) \
    MESSAGE(CindrelSpinButtonClicked, bool) \
    MESSAGE(SelvaneBonusEnabled, bool) \
    MESSAGE(HandGuideFlicker, poker::HandResultType) \
    MESSAGE(NRVBonusEnabled, bool) \
    MESSAGE(UserImageDownloaded, bool) \
    MESSAGE(TrackingModeSet, bool) \
    MESSAGE(TrainingModeSet, bool) \
    MESSAGE(HesparnPreEvaluateHands, bool) \
    MESSAGE(HesparnHandleRoyalOnDeal, poker::HandResultType) \
    MESSAGE(RVSHidePaycats, bool) \
    MESSAGE(RVSShowPaycats, bool) \
    MESSAGE(CropManagerStatusChanged, Unused) \
    MESSAGE(BrastowMultiplierWin, int)
// clang-format on

}  // namespace casino
