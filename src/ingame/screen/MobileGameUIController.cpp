#include "ingame/screen/MobileGameUIController.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/ForeignText.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/LobbyForms.h"
#include "ingame/InGameUIManager.h"
#include "webclient/APIInterface.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/UserAPI.h"

namespace casino {

REGISTER_COMPONENT(MobileGameUIController);

namespace {

void Show(const engine::Ref<engine::SceneObject>& object, bool isShown) {
    if (object) object->SetActive(isShown);
}

std::optional<int> NextReward() {
    return PlayersClub::instance ? PlayersClub::instance->NextRedeemable() : std::nullopt;
}

}  // namespace

void MobileGameUIController::Describe(engine::Fields& fields) {
    fields("homeBtn", homeBtn)("signInBtn", signInBtn)("signUpBtn", signUpBtn)("trainingBtn", trainingBtn);
    fields("paytablesBtn", paytablesBtn)("nextRedeemableBtn", nextRedeemableBtn);
    fields("player", player)("glass", glass)("usernameTxt", usernameTxt);
    fields("playersClubTotalTxt", playersClubTotalTxt)("playersClubNextRewardTxt", playersClubNextRewardTxt);
    fields("userInfoGroup", userInfoGroup)("goldButtonGroup", goldButtonGroup);
    fields("basicSilverButtonGroup", basicSilverButtonGroup)("anonButtonGroup", anonButtonGroup);
    fields("trainerPlace", trainerPlace)("trainingMark", trainingMark);
    fields("goldBadge", goldBadge)("silverBadge", silverBadge)("basicBadge", basicBadge);
}

void MobileGameUIController::OnEnable() {
    instance = this;
    SetGlass();
    SetUserInfo();
    Listen(UIManagerState::OnGameLoaded, &MobileGameUIController::SetGlass);
    Listen(UserAPI::onLogin, &MobileGameUIController::SetUserInfo);
    Listen(UserAPI::onLogout, &MobileGameUIController::SetUserInfo);
    const auto showPractice = [this](bool) { ShowPlayerOrPractice(); };
    Listen(PublicMessenger::On<PublicMessengerMessageType::TrainingModeSet>(), showPractice);
    Listen(PublicMessenger::On<PublicMessengerMessageType::TrackingModeSet>(), showPractice);
    Listen(PlayerPointsAPI::onPointsUpdated, &MobileGameUIController::OnPointsUpdated);

    const auto bind = [this](const engine::Ref<engine::Button>& button, std::function<void()> handler) {
        if (button) Listen(button->OnClick, std::move(handler));
    };
    bind(homeBtn, APIInterface::LoadMother);
    bind(signInBtn,
         GameShell::BetweenRounds([] { LobbyForms::OpenInLobby(LobbyForms::LoginInterfaceType::Login); }));
    bind(signUpBtn,
         GameShell::BetweenRounds([] { LobbyForms::OpenInLobby(LobbyForms::LoginInterfaceType::SignUp); }));
    bind(nextRedeemableBtn, GameShell::BetweenRounds([] {
             LobbyForms::InLobby([](LobbyForms&) {
                 if (PlayersClub::instance) PlayersClub::instance->ShowRedeemables();
             });
         }));
    bind(trainingBtn, [] {
        if (InGameUIManager::instance) InGameUIManager::instance->OnTrainingModeButtonPressed();
    });
    bind(paytablesBtn, [] {
        if (InGameUIManager::instance) InGameUIManager::instance->OnPaytableButtonPressed();
    });
}

void MobileGameUIController::OnLayout() {
    if (!player) return;
    constexpr float gap = 12;
    engine::SceneObject& name = usernameTxt->Object();
    // The row may begin wherever the game's name ends.
    float spare =
        player->Size().x + std::max(gap, player->ScreenArea().x - glass->Object().ScreenArea().Right());
    for (const engine::SceneObject* row : {player.Get(), userInfoGroup.Get()})
        for (const auto& item : row->Children())
            if (row->IsActive() && item->IsActive() && item.get() != &name &&
                item.get() != userInfoGroup.Get())
                spare -= item->Size().x + gap;
    name.SetActive(spare >= name.Size().x + gap);
    glass->Object().SetActive(spare >= 0);
}

void MobileGameUIController::SetGlass() {
    if (glass && InGameUIManager::instance)
        glass->SetText(
            GameManagementInterface::GetFormattedGameName(InGameUIManager::instance->CurrentGame()));
}

void MobileGameUIController::SetTrainingModeAvailable(bool isAvailable) {
    if (trainingBtn) trainingBtn->Object().SetActive(isAvailable);
}

void MobileGameUIController::ShowPlayerOrPractice() {
    const bool isTraining = PlayMode::IsTraining();
    Show(trainingMark, isTraining);
    Show(trainerPlace, isTraining);
    Show(userInfoGroup, APIInterface::IsUserLoggedIn() && !(isTraining && trainerPlace));
}

void MobileGameUIController::SetUserInfo() {
    const UserDetailsResponse& user = APIInterface::GetUser();
    const bool isSignedIn = APIInterface::IsUserLoggedIn();
    ShowPlayerOrPractice();
    Show(anonButtonGroup, !isSignedIn);
    Show(goldButtonGroup, isSignedIn && user.IsGold());
    Show(basicSilverButtonGroup, isSignedIn && !user.IsGold());
    if (!isSignedIn) return;

    Show(goldBadge, user.IsGold());
    Show(silverBadge, user.IsSilver());
    Show(basicBadge, user.IsBasic());
    if (usernameTxt) engine::ForeignText::Show(*usernameTxt, user.formattedName);
    OnPointsUpdated(PlayerPointsAPI::GetPlayerPoints());

    const std::optional<int> reward = NextReward();
    if (nextRedeemableBtn) nextRedeemableBtn->Object().SetActive(reward.has_value());
    if (reward && playersClubNextRewardTxt) playersClubNextRewardTxt->SetText(engine::Grouped(*reward));
}

void MobileGameUIController::OnPointsUpdated(int points) {
    if (playersClubTotalTxt) playersClubTotalTxt->SetText(engine::Grouped(points));
    const std::optional<int> reward = NextReward();
    if (reward && points >= *reward && playersClubNextRewardTxt) playersClubNextRewardTxt->SetText("REDEEM!");
}

}  // namespace casino
