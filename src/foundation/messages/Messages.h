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

// Marks a message that nobody sends. It keeps its place, and names what it would carry where that is known.
template <class Payload = void>
struct Unsent;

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
    MESSAGE(LoadLoadingScreenScene, Unsent<>) \
    MESSAGE(LoadStreamingScene, Unsent<>) \
    MESSAGE(SetDefaultPaytable, int) \
    MESSAGE(JamRollup, bool) \
    MESSAGE(RollUpFinished, float) \
    MESSAGE(EnableLMLogo, Unsent<>) \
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
    MESSAGE(OpenAboutInterface, Unsent<float>) \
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
    MESSAGE(EnableStopLight, Unsent<bool>) \
    MESSAGE(DisableStopLight, Unsent<float>) \
    MESSAGE(CheckStopLight, float) \
    MESSAGE(CheckStopLightScenario, const poker::StopLightScenario&) \
    MESSAGE(VerifyStopLightScenario, Unsent<const poker::StopLightScenario&>) \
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
    MESSAGE(LookForNonBonusStopLight, Unsent<bool>) \
    MESSAGE(CloseSeePayTableInterface, float) \
    MESSAGE(CloseHelpInterface, float) \
    MESSAGE(HideGameOver, bool) \
    MESSAGE(DefaultPaytableSet, bool) \
    MESSAGE(TopScoresRetrieved, bool) \
    MESSAGE(BigHitRetrieved, bool) \
    MESSAGE(LeaderboardsRetrieved, bool) \
    MESSAGE(HeroesRetrieved, bool) \
    MESSAGE(AssetBundleDownloadFailed, Unsent<>) \
    MESSAGE(AssetBundleManifestSet, Unsent<>) \
    MESSAGE(InternetAccessible, bool) \
    MESSAGE(GetSessionSuccess, int) \
    MESSAGE(OrmundHideMenuBar, Unsent<bool>) \
    MESSAGE(OrmundShowMenuBar, bool) \
    MESSAGE(OpenCustomPays, float) \
    MESSAGE(CloseCustomPays, float)

#define PUBLIC_MESSENGER_MESSAGES(MESSAGE) \
    MESSAGE(AboutThisGame, Unsent<bool>) \
    MESSAGE(InGameMenuOpened, float) \
    MESSAGE(InGameMenuClosed, float) \
    MESSAGE(HideAds, Unsent<>) \
    MESSAGE(GameStateBegins, const poker::GameState&) \
    MESSAGE(EvaluationsBegin, bool) \
    MESSAGE(DealEvaluationsBegin, bool) \
    MESSAGE(DealEvaluationReceived, poker::HandResultType) \
    MESSAGE(FinalEvaluationReceived, poker::HandResultType) \
    MESSAGE(AltDealEvaluationReceived, poker::HandResultType) \
    MESSAGE(AltFinalEvaluationReceived, poker::HandResultType) \
    MESSAGE(FinalCardDealt, bool) \
    MESSAGE(FinalCardDrawn, bool) \
    MESSAGE(FinalEvaluationReceived_HandIndex, Unsent<int>) \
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
    MESSAGE(ShowWinIndicators, Unsent<>) \
    MESSAGE(HideWinIndicators, int) \
    MESSAGE(HideAllWinIndicators, bool) \
    MESSAGE(AnnounceRollupDuration, float) \
    MESSAGE(PerHandBetSet, const poker::BetInfo&) \
    MESSAGE(AllHandsBetSet, int) \
    MESSAGE(JVEvaluationComplete, const poker::JVInfo&) \
    MESSAGE(SpinTurboSet, Unsent<bool>) \
    MESSAGE(SpinStop, Unsent<bool>) \
    MESSAGE(SpinLengthSet, Unsent<float>) \
    MESSAGE(SpinHandAnalyzeBegin, int) \
    MESSAGE(SpinHandAnalyze, const poker::HandMask&) \
    MESSAGE(SpinSelectGame, int) \
    MESSAGE(SpinResetPayBoxes, Unsent<bool>) \
    MESSAGE(SpinShowHandMask, Unsent<const poker::HandMask&>) \
    MESSAGE(SpinShowHandHighlights, Unsent<bool>) \
    MESSAGE(SpinNoWins, int) \
    MESSAGE(SpinStopBetIndicatorFlash, Unsent<bool>) \
    MESSAGE(SpinHideWinIndicators, Unsent<bool>) \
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
    MESSAGE(OBR_PlayDrawAudio, Unsent<>) \
    MESSAGE(OBR_FlagBlinking, bool) \
    MESSAGE(OBR_WinningRow, poker::HandResultType) \
    MESSAGE(PSL100PreEvaluateDeal, const poker::EvaluationHand&) \
    MESSAGE(PSL100PreDealHandResult, poker::HandResultType) \
    MESSAGE(KenoScreenOpen, Unsent<float>) \
    MESSAGE(KenoScreenClose, Unsent<float>) \
    MESSAGE(KenoSelectBall, Unsent<int>) \
    MESSAGE(KenoMarkBall, Unsent<int>) \
    MESSAGE(KenoUnMarkBall, Unsent<int>) \
    MESSAGE(KenoNumberSpotsMarked, Unsent<int>) \
    MESSAGE(KenoSetBet, Unsent<int>) \
    MESSAGE(KenoClearMarks, Unsent<float>) \
    MESSAGE(KenoQuickPick, Unsent<float>) \
    MESSAGE(KenoErasePick, Unsent<float>) \
    MESSAGE(KenoClearBoard, Unsent<float>) \
    MESSAGE(KenoDrawBalls, Unsent<int>) \
    MESSAGE(KenoBallHit, Unsent<int>) \
    MESSAGE(KenoBallDrawn, Unsent<int>) \
    MESSAGE(KenoMultiplier, Unsent<int>) \
    MESSAGE(KenoGaffBall, Unsent<int>) \
    MESSAGE(KenoGaffReset, Unsent<float>) \
    MESSAGE(KenoSetPokerWinnings, Unsent<int>) \
    MESSAGE(KenoSetKenoWinnings, Unsent<int>) \
    MESSAGE(TrevanneHelpClose, float) \
    MESSAGE(TrevannePaytableOpen, float) \
    MESSAGE(TrevannePaytableClose, float) \
    MESSAGE(TrevannePlayerPointsOpen, float) \
    MESSAGE(TrevannePlayerPointsClose, float) \
    MESSAGE(TrevanneUnlockOpen, Unsent<float>) \
    MESSAGE(TrevanneUnlockClose, Unsent<float>) \
    MESSAGE(TrevanneAboutGameOpen, float) \
    MESSAGE(TrevanneAboutGameClose, float) \
    MESSAGE(TrevanneLoginOpen, float) \
    MESSAGE(TrevanneLoginClose, float) \
    MESSAGE(TrevanneDeal, float) \
    MESSAGE(TrevanneCheckLogin, float) \
    MESSAGE(TrevanneHideAds, int) \
    MESSAGE(TrevanneShowAds, int) \
    MESSAGE(TrevanneShowHands, float) \
    MESSAGE(TrevanneLogOffWithStatsUpdate, Unsent<>) \
    MESSAGE(TrevanneLogOffWithoutStatsUpdate, Unsent<>) \
    MESSAGE(TrevanneNoInternet, Unsent<>) \
    MESSAGE(TrevanneLoginFailed, Unsent<>) \
    MESSAGE(TrevanneHide, float) \
    MESSAGE(TrevanneShow, float) \
    MESSAGE(BetMax, bool) \
    MESSAGE(DelayProspectiveEvaluation, Unsent<bool>) \
    MESSAGE(DelayStandardEvaluation, Unsent<bool>) \
    MESSAGE(ResumeProspectiveEvaluation, bool) \
    MESSAGE(ResumeStandardEvaluation, bool) \
    MESSAGE(ShowMaxBetMultiplier, bool) \
    MESSAGE(HideMaxBetMultiplier, bool) \
    MESSAGE(MirabethClearMultiplierTabs, float) \
    MESSAGE(TavrinEvaluateVerticalWins, Unsent<float>) \
    MESSAGE(TavrinEvaluateHand, Unsent<const poker::EvaluationHand&>) \
    MESSAGE(TavrinShowWins, Unsent<bool>) \
    MESSAGE(TavrinSetMultiplier, Unsent<int>) \
    MESSAGE(TavrinHorizontalWin, Unsent<int>) \
    MESSAGE(TavrinVerticalWin, Unsent<int>) \
    MESSAGE(TavrinFlashHorizontalWin, Unsent<bool>) \
    MESSAGE(TavrinFlashVerticalWin, Unsent<bool>) \
    MESSAGE(TavrinCheckForMultiplier, Unsent<float>) \
    MESSAGE(TavrinVerticalEvaluationFinished, Unsent<bool>) \
    MESSAGE(LorrantHighlight, poker::HandResultType) \
    MESSAGE(LorrantHandResult, poker::HandResultType) \
    MESSAGE(PeskovelTopAward, float) \
    MESSAGE(MendrixActivateBonusRound, Unsent<bool>) \
    MESSAGE(MendrixDeactivateBonusRound, Unsent<bool>) \
    MESSAGE(MendrixFadeCards, Unsent<>) \
    MESSAGE(MendrixResetFade, Unsent<bool>) \
    MESSAGE(UdrassinSetMultiplier, int) \
    MESSAGE(UdrassinHandleTopAward, Unsent<bool>) \
    MESSAGE(CindrelSpinButtonClicked, Unsent<bool>) \
    MESSAGE(SelvaneBonusEnabled, Unsent<bool>) \
    MESSAGE(HandGuideFlicker, Unsent<poker::HandResultType>) \
    MESSAGE(NRVBonusEnabled, Unsent<bool>) \
    MESSAGE(UserImageDownloaded, bool) \
    MESSAGE(TrackingModeSet, bool) \
    MESSAGE(TrainingModeSet, bool) \
    MESSAGE(HesparnPreEvaluateHands, Unsent<bool>) \
    MESSAGE(HesparnHandleRoyalOnDeal, Unsent<poker::HandResultType>) \
    MESSAGE(RVSHidePaycats, Unsent<bool>) \
    MESSAGE(RVSShowPaycats, Unsent<bool>) \
    MESSAGE(CropManagerStatusChanged, Unsent<>) \
    MESSAGE(BrastowMultiplierWin, int)
// clang-format on

}  // namespace casino
