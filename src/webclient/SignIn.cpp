#include "webclient/SignIn.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/core/World.h"
#include "engine/store/Preferences.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/Account.h"
#include "webclient/Freshness.h"
#include "webclient/GameAPI.h"
#include "webclient/MotherAPI.h"
#include "webclient/Notices.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/RoundBook.h"
#include "webclient/RoundQueue.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/Connection.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

using FacebookUser = FacebookLoginSystem::FacebookUser;
using FailureHandler = std::function<void(const LoginResponse&)>;

struct Attempt {
    LoginRequest newCredentials;  // to be remembered from now on; none when the remembered player signs in
    FailureHandler onFailed;
    LoginResponse accepted{};   // the service's yes, while the record is awaited
    std::string name{};         // the name being tried, if it is not the remembered one
    bool opensAccount = false;  // a new one, as far as is known: the answer may have been lost
};

struct SignInState {
    std::shared_ptr<Attempt> attempt;
    // The remembered player has yet to be signed in, or signed in again.
    bool isRenewalDue = true;
    // A profile that has no account yet, and is about to sign up.
    FacebookUser newProfile;
    int recordRequest = 0, recordReply = 0;
    Freshness record;
    std::vector<std::function<void(SignIn::Verdict)>> waitingForVerdict;
};
SignInState& TheSignIn() { return engine::RunState<SignInState>(); }

void Begin(const LoginRequest& newCredentials, FailureHandler onFailed) {
    TheSignIn().attempt = std::make_shared<Attempt>(Attempt{newCredentials, std::move(onFailed)});
}

void EndWaiting(SignIn::Verdict verdict) {
    for (const auto& onVerdict : std::exchange(TheSignIn().waitingForVerdict, {})) onVerdict(verdict);
}

void Fail(const LoginResponse& reply) {
    std::exchange(TheSignIn().attempt, nullptr)->onFailed(reply);
    if (!TheSignIn().attempt) EndWaiting(SignIn::Verdict::Unknown);
}

// Passes an answer on only while the attempt that asked for it is still on its way.
template <class Reply, class Handler>
std::function<void(const Reply&)> ForThisAttempt(Handler handler) {
    return [handler, attempt = std::weak_ptr(TheSignIn().attempt)](const Reply& reply) {
        if (!attempt.expired()) handler(reply);
    };
}

// What the device keeps for a member is stored under the name that they last signed in with.
constexpr const char* nameKey = "nameof_";

void MoveThings(const std::string& former, const std::string& name) {
    PlayerPointsAPI::RenameUser(former, name);
    Persistence::RenameUser(former, name);
}

// The name may have been somebody else's before: what is kept for them is then set aside until they return.
void KeepThingsUnder(int member, const std::string& name) {
    engine::Store& store = engine::ThePreferences();
    const std::string ownKey = nameKey + std::to_string(member);
    for (const std::string& key : store.KeysFrom(nameKey))
        if (key != ownKey && store.GetText(key) == name) {
            MoveThings(name, key);
            store.SetText(key, key);
        }
    const std::string former = store.GetText(ownKey, name);
    if (former != name) MoveThings(former, name);
    store.SetText(ownKey, name);
    store.Save();
}

constexpr const char* signedOut = "You have been signed out. Please sign in again.";

void SignOutAndSaySo() {
    SignIn::LogOut();
    Notices::ShowAndLeave(signedOut);
}

// A member without credentials has signed in with the device's key, which must not open the account once they
// have signed out. A guest has nothing else to sign in with, and keeps it.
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
    if (!attempt->name.empty()) SignIn::UseName(attempt->name);
    const LoginRequest credentials =
        attempt->newCredentials.IsValid() ? attempt->newCredentials : Persistence::LoginCredentials();
    Persistence::SetUserDetails(player);
    if (credentials.IsValid()) {
        KeepThingsUnder(player.lmid, credentials.username);
        Persistence::SetLoginCredentials(credentials);
    }
    Persistence::SetLogin(attempt->accepted);
    // What a guest has refused holds for the account that they open, wherever they sign in to it.
    if (attempt->opensAccount && Persistence::DataConsent().RefusesPersonalisedAds())
        MotherAPI::PostPrivacyOptionUpdate(false);
    RoundQueue::PostNext();
    EndWaiting(SignIn::Verdict::Renewed);
}

void OnLoginResponse(const LoginResponse& reply) {
    engine::log::Debug("LoginResponse: {}", reply.ToString());
    if (!reply.success || !reply.IsSignedIn()) return Fail(reply);
    // A renewal tries every email address that the member has asked for. One of them may be somebody else's,
    // with the same password, and the device's key may open another account by now.
    const bool isRenewal = !TheSignIn().attempt->newCredentials.IsValid();
    const bool isShown = reply.lmid == Persistence::UserDetails().lmid;
    if (isRenewal && !isShown && !Persistence::UserDetails().IsAnon()) return Fail({});
    TheSignIn().attempt->accepted = reply;
    // A player who already shows as signed in need not wait for their record.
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

// The service ties a key to the member, who then signs in with it. If the device kept the key, it would open
// the account even after a sign-out.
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

void RenewWithPassword(const LoginRequest& remembered, std::vector<std::string> names);

// If the service has not answered, the connection check tries again.
void OnRenewalFailed(const LoginResponse& reply, const LoginRequest& remembered,
                     std::vector<std::string> names) {
    if (reply.IsUnanswered() || reply.success) return;
    const LoginRequest credentials = Persistence::LoginCredentials();
    if (!credentials.IsValid() && Persistence::UserDetails().IsAnon()) {  // a guest
        TheSignIn().isRenewalDue = false;
        return;
    }
    // The answer is about a name that has changed since.
    if (credentials.username != remembered.username) return SignIn::Renew();
    if (!names.empty()) names.erase(names.begin());
    if (names.empty()) return SignOutAndSaySo();
    RenewWithPassword(credentials, std::move(names));
}

void BeginRenewal(const std::vector<std::string>& names = {}) {
    Begin({}, [names, remembered = Persistence::LoginCredentials()](const LoginResponse& reply) {
        OnRenewalFailed(reply, remembered, names);
    });
}

// Tries the first of these names; the others are what the member's name may be by now.
void RenewWithPassword(const LoginRequest& remembered, std::vector<std::string> names) {
    BeginRenewal(names);
    if (names.front() != remembered.username) TheSignIn().attempt->name = names.front();
    LoginRequest request = remembered;
    request.username = names.front();
    AskWithPassword(request);
}

// Called after every fresh record, and with the remembered one at the start.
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
    // Nobody has been waiting at a form for this sign-in: the player may be in a game by now, as whoever they
    // were before.
    if (isOther && !player.IsAnon() && Persistence::LoginCredentials().password.empty()) Notices::GoToLobby();
}

void SignOut() {
    TheSignIn() = {.isRenewalDue = false};
    RoundBook::OnPlayerLeaving();  // first: the rest of a round can earn points
    TakeLeave();
    FacebookLoginSystem::LogOut();
    Persistence::SetUserDetails({});
    Persistence::SetLogin({});
    const bool isForgotten = Persistence::SetLoginCredentials({});
    // The player's own picture stays, under the name that has just been forgotten.
    Persistence::SetUserImage({});
    GameManagementInterface::RevertAvailabilityInAppSetup();
    SignIn::onLogout.Raise();
    if (!isForgotten)
        Notices::Show(
            "The disk of this device is full, so it still remembers your sign-in. Please make room before "
            "you close the app: otherwise you will be signed in again when it starts.");
}

void FetchRecord(const LoginResponse& login, const std::function<void(const UserDetailsResponse&)>& handler) {
    if (!login.IsSignedIn() || login.loginStamp == 0) {
        engine::log::Debug("Cannot post user details request. LoginResponse invalid.");
        return handler({});
    }
    engine::NamedTexts parameters = login.Signature();
    parameters.emplace_back("loginStamp", std::to_string(login.loginStamp));
    parameters.emplace_back("version", fmt::format("{}", App::CurrentAppVersion()));
    constexpr bool isRepeatable = true;  // what it books, it books once
    NetworkRequest::Get<UserDetailsResponse>(APIEndpoints::GetUrl(APIEndpoints::UserDetails, parameters),
                                             handler, isRepeatable);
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
        // A profile need not have an email address.
        Begin(
            {.username = user.email.empty() ? user.id : user.email, .isFacebook = true, .socialId = user.id},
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
    // Without a password, Facebook remains the way in.
    const LoginRequest credentials =
        request.password.empty() ? LoginRequest{request.email, "", request.isFacebookRegistration,
                                                request.isAppleRegistration, profile.id}
                                 : LoginRequest{.username = request.email, .password = request.password};
    const auto onReply = [profile, credentials](const RegistrationResponse& reply) {
        TheSignIn().attempt->opensAccount = reply.success || reply.requestFailed;
        if (reply.success) {
            onRegistrationSuccess.Raise();
            return OnLoginResponse(reply);
        }
        TheSignIn().attempt->onFailed = FailureOf(reply.dup);
        // An earlier attempt, whose answer was lost, may have created the account. Then what the player has
        // just entered opens it.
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

void SignIn::Cancel() {
    TheSignIn().attempt = nullptr;
    EndWaiting(Verdict::Unknown);
}

void SignIn::Renew() {
    TheSignIn().isRenewalDue = true;
    if (TheSignIn().attempt) return;
    const LoginRequest& remembered = Persistence::LoginCredentials();
    if (remembered.isFacebook) {
        // Facebook's client may have forgotten the member.
        if (!FacebookLoginSystem::RenewSignIn(remembered.socialId)) SignOutAndSaySo();
        return;
    }
    if (remembered.IsValid()) {
        std::vector<std::string> names = remembered.newUsernames;
        names.insert(names.begin(), remembered.username);
        return RenewWithPassword(remembered, std::move(names));
    }
    BeginRenewal();
    AskWithKey(Persistence::VKey());
}

void SignIn::Continue() {
    const auto& attempt = TheSignIn().attempt;
    if (attempt && attempt->accepted.IsSignedIn()) RequestRecord();
    if (!attempt && TheSignIn().isRenewalDue) Renew();
}

void SignIn::Verify(const std::function<void(Verdict)>& onVerdict) {
    TheSignIn().waitingForVerdict.push_back(onVerdict);
    if (TheSignIn().attempt) return;  // its end will bring the verdict
    Begin({}, {});
    FetchRecord(Persistence::Login(), ForThisAttempt<UserDetailsResponse>([](const auto& reply) {
                    TheSignIn().attempt = nullptr;
                    if (reply.success && reply.ForceLogout()) return Renew();
                    EndWaiting(reply.success ? Verdict::Counts : Verdict::Unknown);
                }));
}

void SignIn::Await(const std::function<void()>& goOn) {
    if (Persistence::Login().IsSignedIn() || Connection::IsOffline()) return goOn();
    Renew();
    Verify([goOn](Verdict) { goOn(); });
}

void SignIn::RequestRecord() {
    const auto& attempt = TheSignIn().attempt;
    const LoginResponse& login =
        attempt && attempt->accepted.IsSignedIn() ? attempt->accepted : Persistence::Login();
    TheSignIn().record.OnAsked();
    FetchRecord(login, [login, request = ++TheSignIn().recordRequest](const UserDetailsResponse& player) {
        if (player.requestFailed) TheSignIn().record.End();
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

void SignIn::LookForNewLevel() {
    FetchRecord(Persistence::Login(), [](const UserDetailsResponse& player) {
        const UserDetailsResponse& shown = Persistence::UserDetails();
        if (player.lmid == shown.lmid && player.LoginType() != shown.LoginType()) RequestRecord();
    });
}

bool SignIn::IsRecordDue() { return Persistence::Login().IsSignedIn() && TheSignIn().record.HasEnded(); }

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
    LoginRequest credentials = Persistence::LoginCredentials();
    if (!credentials.IsValid() || name == credentials.username) return;
    KeepThingsUnder(Persistence::UserDetails().lmid, name);
    engine::Store& store = engine::ThePreferences();
    if (store.GetText(Persistence::lastLoginKey) == credentials.username)
        store.SetText(Persistence::lastLoginKey, name);
    // The former name may still be the right one, if the service has been asked for several.
    std::erase(credentials.newUsernames, name);
    credentials.newUsernames.push_back(std::exchange(credentials.username, name));
    Persistence::SetLoginCredentials(credentials);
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
