#include "webclient/SignIn.h"

#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Account.h"
#include "webclient/GameAPI.h"
#include "webclient/MotherAPI.h"
#include "webclient/Notices.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/RoundBook.h"
#include "webclient/RoundQueue.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

using FacebookUser = FacebookLoginSystem::FacebookUser;
using FailureHandler = std::function<void(const LoginResponse&)>;

struct Attempt {
    LoginRequest newCredentials;  // to be remembered from now on; none when the remembered player signs in
    FailureHandler onFailed;
    LoginResponse accepted;  // the service's yes, while the record is awaited
};

struct SignInState {
    std::shared_ptr<Attempt> attempt;
    // The remembered player has yet to be signed in, or signed in again.
    bool isRenewalDue = true;
    // Has no account yet, and is about to sign up.
    FacebookUser newProfile;
    int recordRequest = 0, recordReply = 0;
};
SignInState& TheSignIn() { return engine::RunState<SignInState>(); }

void Begin(const LoginRequest& newCredentials, FailureHandler onFailed) {
    TheSignIn().attempt = std::make_shared<Attempt>(Attempt{newCredentials, std::move(onFailed), {}});
}

void Fail(const LoginResponse& reply) { std::exchange(TheSignIn().attempt, nullptr)->onFailed(reply); }

// Passes an answer on only while the attempt that asked for it is still on its way.
template <class Reply, class Handler>
std::function<void(const Reply&)> ForThisAttempt(Handler handler) {
    return [handler, attempt = std::weak_ptr(TheSignIn().attempt)](const Reply& reply) {
        if (!attempt.expired()) handler(reply);
    };
}

constexpr const char* signedOut = "You have been signed out. Please sign in again.";

void SignOutAndSaySo() {
    SignIn::LogOut();
    Notices::ShowAndLeave(signedOut);
}

// A member without credentials has signed in by the device's key, which must not open the account once they
// have gone. A guest has nothing else to sign in with, and keeps it.
void TakeLeave() {
    const bool mayReturn = Persistence::UserDetails().IsAnon() || Persistence::LoginCredentials().IsValid();
    PlayerPointsAPI::OnPlayerGone(mayReturn);
    if (!mayReturn) Persistence::DeleteVKey();
}

void Enter(const UserDetailsResponse& player) {
    const auto attempt = std::exchange(TheSignIn().attempt, nullptr);
    TheSignIn().isRenewalDue = false;
    if (player.lmid != Persistence::UserDetails().lmid) {
        GameAPI::ClearSession();
        if (attempt->newCredentials.IsValid()) TakeLeave();
    } else if (attempt->newCredentials.IsValid() && !Persistence::LoginCredentials().IsValid()) {
        // Until now the device's key has opened this account.
        PlayerPointsAPI::RenameUser({}, attempt->newCredentials.username);
        Persistence::DeleteVKey();
    }
    LoginRequest credentials =
        attempt->newCredentials.IsValid() ? attempt->newCredentials : Persistence::LoginCredentials();
    // No change that an earlier run has asked for can still be on its way.
    if (!Persistence::Login().IsSignedIn()) credentials.newUsernames.clear();
    Persistence::SetUserDetails(player);
    if (credentials.IsValid()) Persistence::SetLoginCredentials(credentials);
    Persistence::SetLogin(attempt->accepted);
    RoundQueue::PostNext();
}

void OnLoginResponse(const LoginResponse& reply) {
    engine::log::Debug("LoginResponse: {}", reply.ToString());
    if (!reply.success || !reply.IsSignedIn()) return Fail(reply);
    // An address that the remembered member has asked for in vain can be somebody else's, with the same
    // password, and so can the device's key be by now.
    const bool isRenewal = !TheSignIn().attempt->newCredentials.IsValid();
    const bool isShown = reply.lmid == Persistence::UserDetails().lmid;
    if (isRenewal && !isShown && !Persistence::UserDetails().IsAnon()) return Fail({});
    TheSignIn().attempt->accepted = reply;
    // Who shows already need not wait for their record.
    if (isRenewal && isShown) Enter(Persistence::UserDetails());
    SignIn::RequestRecord();
}

void AskWithPassword(const LoginRequest& credentials) {
    NetworkRequest::Post<LoginResponse>(APIEndpoints::GetUrl(APIEndpoints::Login), credentials,
                                        ForThisAttempt<LoginResponse>(OnLoginResponse));
}

void AskWithKey(const std::string& key) {
    NetworkRequest::Get<LoginResponse>(APIEndpoints::GetUrl(APIEndpoints::VirtualLogin, {{"vkey", key}}),
                                       ForThisAttempt<LoginResponse>(OnLoginResponse));
}

// The service ties a key to the member, who then signs in with it. One that the device kept would open the
// account also after a sign-out.
void AskWithFacebook(const FacebookUser& user) {
    const std::string key = Persistence::NewKey();
    const auto onAnswer = ForThisAttempt<SocialLoginResponse>([key](const SocialLoginResponse& reply) {
        if (reply.success && reply.msg == "login") return AskWithKey(key);
        LoginResponse refusal;
        refusal.requestFailed = reply.requestFailed;
        refusal.msg = reply.msg;
        Fail(refusal);
    });
    NetworkRequest::Post<SocialLoginResponse>(
        APIEndpoints::GetUrl(APIEndpoints::FacebookLogin),
        FacebookLoginRequest{user.id, user.email, user.name, user.token, key},
        [onAnswer](const SocialLoginResponse& reply) {
            FacebookLoginSystem::LoginWithFacebookComplete();
            onAnswer(reply);
        });
}

// The connection check tries again what was not answered.
void OnRenewalFailed(const LoginResponse& reply, const std::string& username) {
    if (reply.IsUnanswered() || reply.success) return;
    const LoginRequest credentials = Persistence::LoginCredentials();
    if (!credentials.IsValid() && Persistence::UserDetails().IsAnon()) {  // a guest
        TheSignIn().isRenewalDue = false;
        return;
    }
    // Otherwise the answer speaks of a name that has changed since.
    if (username == credentials.username) {
        if (credentials.password.empty() || credentials.newUsernames.empty()) return SignOutAndSaySo();
        SignIn::UseName(credentials.newUsernames.front());
        SignIn::DropName(username);
    }
    SignIn::Renew();
}

void BeginRenewal() {
    Begin({}, [username = Persistence::LoginCredentials().username](const LoginResponse& reply) {
        OnRenewalFailed(reply, username);
    });
}

// After every fresh record, and with the remembered one at the start.
void ShowPlayer() {
    MotherAPI::RepeatPrivacyOptionUpdate();
    SignIn::onLogin.Raise();
    Account::onRefreshed.Raise();
    PlayerPointsAPI::PostPlayerPointsUpdate();
    MotherAPI::RequestSettings();
    PublicMessenger::Broadcast<PublicMessengerMessageType::TrevanneCheckLogin>(0);
}

void UseRecord(const UserDetailsResponse& player, bool isAwaited) {
    const bool isOther = player.lmid != Persistence::UserDetails().lmid;
    if (isAwaited)
        Enter(player);
    else
        Persistence::SetUserDetails(player);
    ShowPlayer();
    // Nobody has waited at a form for this: they may be in a game by now, as whoever they were before.
    if (isOther && !player.IsAnon() && Persistence::LoginCredentials().password.empty()) Notices::GoToLobby();
}

void SignOut() {
    TheSignIn() = {.isRenewalDue = false};
    RoundBook::OnPlayerLeaving();  // first: the rest of a round can earn points
    TakeLeave();
    FacebookLoginSystem::LogOut();
    Persistence::SetUserDetails({});
    Persistence::SetLogin({});
    Persistence::SetLoginCredentials({});
    // The player's own picture stays, under the name that has just been forgotten.
    Persistence::SetUserImage({});
    GameManagementInterface::RevertAvailabilityInAppSetup();
    SignIn::onLogout.Raise();
}

void FetchRecord(const LoginResponse& login, const std::function<void(const UserDetailsResponse&)>& handler) {
    if (!login.IsSignedIn() || login.loginStamp == 0) {
        engine::log::Debug("Cannot post user details request. LoginResponse invalid.");
        return handler({});
    }
    NetworkRequest::Get<UserDetailsResponse>(
        APIEndpoints::GetUrl(APIEndpoints::UserDetails,
                             {{"lmid", std::to_string(login.lmid)},
                              {"token", login.token},
                              {"loginStamp", std::to_string(login.loginStamp)},
                              {"version", fmt::format("{}", App::CurrentAppVersion())}}),
        handler);
}

FailureHandler FailureOf(const std::string& reason) {
    return [reason](const LoginResponse&) { SignIn::onRegistrationFailed.Raise(reason); };
}

}  // namespace

void SignIn::WithPassword(const std::string& username, const std::string& password) {
    const LoginRequest credentials{.username = username, .password = password};
    Begin(credentials, [](const LoginResponse& reply) { onLoginFailed.Raise(reply.msg); });
    AskWithPassword(credentials);
}

void SignIn::WithFacebook(const FacebookUser& user) {
    const LoginRequest& remembered = Persistence::LoginCredentials();
    if (remembered.isFacebook && remembered.socialId == user.id)
        BeginRenewal();
    else
        Begin({.username = user.email, .isFacebook = true, .socialId = user.id},
              [user](const LoginResponse& reply) {
                  if (reply.msg != "prompt") return void(Notices::Show("Logging in with Facebook failed."));
                  TheSignIn().newProfile = user;
                  onFacebookRegistration.Raise(user);
              });
    AskWithFacebook(user);
}

void SignIn::SignUp(RegistrationRequest request) {
    const FacebookUser profile = request.isFacebookRegistration ? TheSignIn().newProfile : FacebookUser();
    request.socialId = profile.id;
    // Without a password Facebook stays the way in.
    const LoginRequest credentials =
        request.password.empty() ? LoginRequest{request.email, "", request.isFacebookRegistration,
                                                request.isAppleRegistration, profile.id}
                                 : LoginRequest{.username = request.email, .password = request.password};
    const auto onReply = [profile, credentials](const RegistrationResponse& reply) {
        if (reply.success) {
            onRegistrationSuccess.Raise();
            return OnLoginResponse(reply);
        }
        TheSignIn().attempt->onFailed = FailureOf(reply.dup);
        // An earlier try may have made the account, and its answer was lost. What they sign up with opens it.
        if (credentials.isFacebook)
            AskWithFacebook(profile);
        else if (reply.requestFailed || reply.dup == "email")
            AskWithPassword(credentials);
        else
            Fail(reply);
    };
    Begin(credentials, FailureOf(""));
    NetworkRequest::Post<RegistrationResponse>(APIEndpoints::GetUrl(APIEndpoints::Registration), request,
                                               ForThisAttempt<RegistrationResponse>(onReply));
}

void SignIn::Cancel() { TheSignIn().attempt = nullptr; }

void SignIn::Renew() {
    TheSignIn().isRenewalDue = true;
    if (TheSignIn().attempt) return;
    const LoginRequest& remembered = Persistence::LoginCredentials();
    if (remembered.isFacebook) {
        // Its client may have forgotten them.
        if (!FacebookLoginSystem::RenewSignIn(remembered.socialId)) SignOutAndSaySo();
        return;
    }
    BeginRenewal();
    if (remembered.IsValid())
        AskWithPassword(remembered);
    else
        AskWithKey(Persistence::VKey());
}

void SignIn::Continue() {
    const auto& attempt = TheSignIn().attempt;
    if (attempt && attempt->accepted.IsSignedIn()) RequestRecord();
    if (!attempt && TheSignIn().isRenewalDue) Renew();
}

void SignIn::Verify(const std::function<void()>& ifItCounts) {
    if (TheSignIn().attempt) return;  // it will tell
    Begin({}, {});
    FetchRecord(Persistence::Login(),
                ForThisAttempt<UserDetailsResponse>([ifItCounts](const UserDetailsResponse& reply) {
                    TheSignIn().attempt = nullptr;
                    if (!reply.success) return;  // what was not accepted will be posted again
                    if (reply.ForceLogout()) return Renew();
                    ifItCounts();
                }));
}

void SignIn::RequestRecord() {
    const auto& attempt = TheSignIn().attempt;
    const LoginResponse& login =
        attempt && attempt->accepted.IsSignedIn() ? attempt->accepted : Persistence::Login();
    FetchRecord(login, [login, request = ++TheSignIn().recordRequest](const UserDetailsResponse& player) {
        const bool isAwaited = TheSignIn().attempt && TheSignIn().attempt->accepted.token == login.token;
        const bool haveTheyGone = !isAwaited && login.token != Persistence::Login().token;
        // A late answer does not take the place of a newer one.
        if (!player.success || haveTheyGone || request < TheSignIn().recordReply) return;
        TheSignIn().recordReply = request;
        if (!player.ForceLogout()) {
            if (player.lmid == login.lmid) UseRecord(player, isAwaited);
        } else if (isAwaited) {
            LoginResponse refusal;
            refusal.msg = signedOut;
            Fail(refusal);
        } else if (!TheSignIn().isRenewalDue) {
            SignOutAndSaySo();
        }
    });
}

void SignIn::ShowRemembered() {
    if (Persistence::UserDetails().success) ShowPlayer();
}

bool SignIn::ExpectName(const std::string& name) {
    LoginRequest credentials = Persistence::LoginCredentials();
    if (!credentials.IsValid() ||
        std::ranges::find(credentials.newUsernames, name) != credentials.newUsernames.end())
        return false;
    credentials.newUsernames.push_back(name);
    Persistence::SetLoginCredentials(credentials);
    return true;
}

void SignIn::UseName(const std::string& name) {
    const LoginRequest credentials = Persistence::LoginCredentials();
    if (!credentials.IsValid() || name == credentials.username) return;
    PlayerPointsAPI::RenameUser(credentials.username, name);
    Persistence::RenameUser(credentials.username, name);
}

void SignIn::DropName(const std::string& name) {
    LoginRequest credentials = Persistence::LoginCredentials();
    if (std::erase(credentials.newUsernames, name) > 0) Persistence::SetLoginCredentials(credentials);
}

// A round is played to its end first, which cannot be done from inside a frame.
void SignIn::LogOut(const std::function<void()>& whenGone) {
    const auto signOut = [whenGone, player = Persistence::UserDetails().lmid] {
        if (player != Persistence::UserDetails().lmid) return;  // they have gone already
        SignOut();
        if (whenGone) whenGone();
    };
    if (RoundBook::IsGamePlaying())
        engine::TheWorld().AtEndOfFrame(signOut);
    else
        signOut();
}

}  // namespace casino
