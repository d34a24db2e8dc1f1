// Walks: what players, a bad line and a kill can do on one device, in an order that a seed decides. Whatever
// happens, it shows whom it should, any member whom it shows is signed in, each point, round and purchase is
// there once, members have read each code that they have paid for, and their last word on adverts counts.
//
//     WALKS=1000-2999 build/release/bin/webclient_tests --gtest_filter='Walk*'
#include <random>
#include <set>

#include <gtest/gtest.h>

#include "Device.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "service/Player.h"
#include "services/club/PlayersClubManager.h"
#include "services/club/RewardInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/PlayerPointsAPI.h"

using namespace casino;
using namespace std::chrono_literals;

namespace {

// A member's account, as the player remembers it.
struct Person {
    std::string name, password;  // no password: signs in with Facebook or the device's key
    std::string facebook;        // the profile's email address
    int earned = 0, givenUp = 0, won = 0;
    int purchases = 0;  // the last one may still be in doubt
    std::set<std::string> codes{};
    int adverts = 0;
    bool hasReviewed = false;  // which may not have reached the service
    std::optional<bool> refusesAdverts{};
};

class Walk {
public:
    Walk(RunningService& service, int seed) : service(service), seed(seed), random(seed) {
        std::filesystem::remove_all(service.Data() / "device");
        const auto core = service.Data() / "device/content/core";
        std::filesystem::create_directories(core / "scenes");
        for (const char* part : {"look.xml", "pictures", "prefabs", "sounds", "animations"})
            std::filesystem::create_symlink(SourcePath("content/core") / std::filesystem::path(part),
                                            core / part);
        std::ofstream(core / "scenes/Start.xml")
            << R"(<scene><use prefab="app/facebook"/><use prefab="app/club"/><use prefab="app/adverts-keno"/></scene>)";
        for (const char* name : {"Ann", "Ben"})
            people[SignUpOnSite(name, password)] = {name + Suffix(), password};
        for (const char* name : {"Fay", hasNoAddress}) {
            const std::string address = Address(name);
            people[SignUpOnSite(name, "", ProfileOf(address))] = {.name = name + Suffix(),
                                                                  .facebook = address};
        }
        device.emplace(service);
    }

    bool Go() {
        using Step = std::pair<const char*, void (Walk::*)()>;
        const Step always[] = {{"trouble", &Walk::MeetTrouble}, {"trouble", &Walk::MeetTrouble},
                               {"trouble", &Walk::MeetTrouble}, {"good line", &Walk::GetGoodLine},
                               {"kill", &Walk::Kill},           {"restart", &Walk::Restart},
                               {"resume", &Walk::Resume},       {"wait", &Walk::Wait}};
        const Step asGuest[] = {{"sign in", &Walk::SignIn},    {"sign in", &Walk::SignIn},
                                {"sign up", &Walk::SignUp},    {"Facebook", &Walk::SignInWithFacebook},
                                {"points", &Walk::EarnPoints}, {"tie key", &Walk::TieKeyToAccount}};
        const Step asMember[] = {{"sign out", &Walk::SignOut},
                                 {"address", &Walk::ChangeAddress},
                                 {"address", &Walk::ChangeAddress},
                                 {"points", &Walk::EarnPoints},
                                 {"adverts", &Walk::ChooseAdverts},
                                 {"redeem", &Walk::Redeem},
                                 {"redeem", &Walk::Redeem},
                                 {"watch advert", &Walk::WatchAdvert},
                                 {"review", &Walk::Review},
                                 {"play", &Walk::Play},
                                 {"password", &Walk::ChangePasswordElsewhere}};
        for (int step = 0; step < 40 && fault.empty(); ++step) {
            const std::span<const Step> own = Shown() == 0 ? std::span<const Step>(asGuest) : asMember;
            const size_t which = Draw(std::size(always) + own.size());
            const auto& [name, act] = which < own.size() ? own[which] : always[which - own.size()];
            Note(name);
            (this->*act)();
        }
        if (fault.empty()) Settle("at the end");
        if (fault.empty()) {
            Note("last restart");
            Restart();
            Settle("after a restart");
        }
        if (fault.empty()) CheckAccounts();
        return fault.empty();
    }
    std::string Story() const { return fmt::format("seed {}: {}\n{}", seed, fault, story); }

private:
    static constexpr const char* password = "play-gold";
    static constexpr int savings = 100'000, price = 2000;
    // The one whose profile does not give the app an email address.
    static constexpr const char* hasNoAddress = "Gus";

    int Draw(size_t count) { return static_cast<int>(random() % count); }
    std::string Suffix() const { return std::to_string(seed); }
    std::string Address(const std::string& name) const { return name + Suffix() + "@example.com"; }
    void Note(const std::string& text) {
        story += fmt::format("{:.2f} {}\n", engine::TheWorld().Now(), text);
    }
    void Fail(const std::string& text) {
        if (fault.empty()) fault = text;
    }

    static std::string ProfileOf(const std::string& address) {
        return engine::Sha256Hex(address).substr(0, 16);
    }
    int SignUpOnSite(const std::string& name, const std::string& password, const std::string& profile = {}) {
        Player player(service);
        Player::Values form{{"firstname", "Some"},
                            {"lastname", "Body"},
                            {"email", Address(name)},
                            {"nickname", name + Suffix()},
                            {"pass", password}};
        if (!profile.empty()) {
            player.Post("facebook/", {{"u", profile},
                                      {"t", Settings::Read(SourcePath("settings.json")).socialToken},
                                      {"vkey", std::string(36, 'k')}});
            form["fbuid"] = profile;
        }
        const int id = player.Post("users/join/", form)["lmid"];
        Welcome(id);
        return id;
    }
    // With the public password of one of the service's accounts, whose hash is quick to compute.
    void Welcome(int id) {
        service.Change(std::to_string(id), {{"level", "g"},
                                            {"subscription", 1},
                                            {"points", savings},
                                            {"password", service.Account("Greta")["password"]}});
    }
    RunningService::json Account(int id) const { return service.Account(std::to_string(id)); }

    // The member who is shown, or 0.
    static int Shown() { return APIInterface::SignedInMember(); }

    // After the player has done something: one of these is shown, and stays until they do something else.
    void Expect(std::vector<int> allowed, const std::string& what) {
        const int now = Shown();
        if (now == mayFollow || now == keyOwner) allowed.push_back(now);
        if (wasSignedOutByService && now == 0) allowed.push_back(now);
        if (std::ranges::find(allowed, now) == allowed.end())
            Fail(fmt::format("{}: {} shows after {}", what, now, member));
        for (const std::string& text : std::exchange(device->alerts.texts, {}))
            if (text.find("signed out") != text.npos && (now != 0 || !wasSignedOutByService))
                Fail("\"" + text + "\"");
        if (std::exchange(member, now) == now) return;
        wasSignedOutByService = false;
        // The service has said whose key it is. A sign-in that is on its way goes on.
        if (now == keyOwner) return Save();
        mayFollow = -1;
    }
    void Pass(double seconds) {
        device->Run(seconds);
        if (seconds >= 1) Save();
        Expect({member}, "by itself");
    }
    // As the app does once a second.
    static void Save() {
        engine::ThePreferences().Save();
        engine::TheSecrets().Save();
    }

    // What the line does.
    void MeetTrouble() {
        constexpr const char* endpoints[] = {
            "users/login/",          "users/vlogin/",       "users/user_id/",        "users/user_id/",
            "users/email/",          "users/email/",        "users/join/",           "facebook/",
            "playerpoints/add/",     "session/score/",      "users/privacy_update/", "playerpoints/redeem/",
            "playerpoints/request/", "playerpoints/video/", "playerpoints/video/",   ""};
        const WhichRequests which{.path = endpoints[Draw(std::size(endpoints))], .next = 1 + Draw(3)};
        const int kind = Draw(5);
        Note(fmt::format("  {} of {} {}",
                         std::array{"lost reply", "lost request", "hang-up", "late", "nonsense"}[kind],
                         which.next, which.path));
        if (kind < 2)
            service.DropReplies(which, kind == 0);
        else if (kind == 2)
            service.HangUp(which);
        else if (kind == 3)
            service.BeSlow(std::chrono::milliseconds(500 + Draw(6000)), which);
        else
            service.AnswerNonsense(which);
    }
    void GetGoodLine() { service.Behave(); }

    // What the player does.
    double Patience() { return std::array{0.05, 0.3, 2., 9.}[Draw(4)]; }

    // Waits until they close the form.
    void WaitAtForm(int id) {
        device->Until([&] { return Shown() == id || hasFailed; }, Patience());
        if (Shown() != id) UserAPI::CancelLogin();
        Note(fmt::format("  {} shows{}", Shown(), hasFailed ? ", failed" : ""));
        mayFollow = -1;
        Expect({0, id}, "sign-in");
    }
    void ListenForFailures() {
        hasFailed = false;
        for (auto* event : {&UserAPI::onLoginFailed, &UserAPI::onRegistrationFailed})
            event->Add(&*APIInterface::instance, [this](const std::string&) { hasFailed = true; });
    }
    void SignIn() {
        auto person = people.begin();
        std::advance(person, Draw(people.size()));
        if (person->second.password.empty()) return;
        const bool isWrong = Draw(5) == 0;
        Note("  " + person->second.name + (isWrong ? " mistypes" : ""));
        ListenForFailures();
        UserAPI::PostNewLogin(OneNameOf(person->first), isWrong ? "wrong" : person->second.password);
        WaitAtForm(isWrong ? 0 : person->first);
    }
    // Every name that the service accepts as theirs: the address, however it is written, and the nickname.
    std::vector<std::string> NamesOf(int id) const {
        const std::string email = Account(id)["email"];
        std::string shouted = email;
        std::ranges::transform(shouted, shouted.begin(),
                               [](unsigned char letter) { return std::toupper(letter); });
        const auto nickname = Account(id)["nickname"];
        return {email, shouted, nickname.is_null() ? email : nickname.get<std::string>()};
    }
    std::string OneNameOf(int id) { return NamesOf(id)[static_cast<size_t>(Draw(3))]; }
    void SignUp() {
        const std::string name = "Sue" + std::to_string(++signUps) + "x";
        for (int time = 1 + Draw(3); time > 0 && Shown() == 0; --time) {
            ListenForFailures();
            UserAPI::PostRegistrationRequest("Some", "Body", Address(name), name + Suffix(), password, false,
                                             false, 0);
            device->Until([&] { return Shown() != 0 || hasFailed; }, Patience());
            Note(fmt::format("  {} shows{}", Shown(), hasFailed ? ", failed" : ""));
        }
        int id = 0;
        try {
            id = service.Account(name + Suffix())["id"];
        } catch (const std::exception&) {
        }
        if (Shown() == 0 || Shown() != id) UserAPI::CancelLogin();
        if (id != 0) {
            people[id] = {name + Suffix(), password};
            Welcome(id);
        }
        mayFollow = -1;
        Expect({0, id}, "sign-up");
    }
    static void Press(const char* button) { engine::Driver::Get<engine::Button>(button).OnClick.Raise(); }
    void SignInWithFacebook() {
        auto person =
            std::ranges::find_if(people, [](const auto& it) { return !it.second.facebook.empty(); });
        if (Draw(2)) ++person;
        FacebookLoginSystem::LogInWithReadPermissions();
        device->Run(Patience() / 10);
        engine::Driver::Get<engine::TextField>("Facebook/NameField").SetText(person->second.name);
        engine::Driver::Get<engine::TextField>("Facebook/AddressField").SetText(person->second.facebook);
        Press("Facebook/ContinueButton");
        if (person->second.name.starts_with(hasNoAddress))
            UserAPI::PostFacebookLogin({.name = person->second.name,
                                        .id = ProfileOf(person->second.facebook),
                                        .token = Settings::current.socialToken});
        Note("  " + person->second.name);
        mayFollow = person->first;
        device->Run(Patience());
        Expect({0}, "Facebook");
        if (Shown() != 0) return;
        const int then = Draw(3);
        if (then == 0) {  // "Play as guest"
            UserAPI::CancelLogin();
            mayFollow = -1;
            Note("  plays as guest");
        } else if (then == 1) {
            FacebookLoginSystem::LogInWithReadPermissions();
            device->Run(Patience());
            Press("Facebook/CancelButton");
            Note("  cancels a second sheet");
        }
        Expect({0}, "Facebook again");
    }

    void SignOut() {
        const int id = Shown(), waiting = PlayerPointsAPI::GetPointsSinceLastPost();
        device->alerts.texts.clear();
        device->alerts.saysYes = Draw(4) != 0;
        APIInterface::AttemptLogout();
        device->Until([&] { return Shown() != id || !device->alerts.texts.empty(); }, 20);
        if (!device->alerts.texts.empty() && device->alerts.saysYes) people[id].givenUp += waiting;
        device->alerts.saysYes = true;
        if (Shown() == 0 && id == keyOwner) keyOwner = -1;
        Note(fmt::format("  {} shows", Shown()));
        Expect({0, id}, "sign-out");
    }

    void ChangeAddress() {
        const bool isTaken = Draw(3) == 0;
        const std::string address =
            isTaken ? "gold@example.com" : Address("New" + std::to_string(++addresses) + "x");
        Note("  " + address);
        UserAPI::UpdateUserEmail(address);
        Pass(Patience());
    }
    void ChangePasswordElsewhere() {
        Person& person = people[Shown()];
        if (person.password.empty()) return;
        const bool isFirst = person.password == password;
        person.password = isFirst ? "play-silver" : password;
        service.Change(std::to_string(Shown()),
                       {{"password", service.Account(isFirst ? "Silas" : "Greta")["password"]}});
        Expire();
        UserAPI::PostUserDetailsRequest();
        Pass(Patience());
    }
    void EarnPoints() {
        if (!APIInterface::HasAccount()) return;
        const int points = 1 + Draw(9);
        people[APIInterface::GetUser().lmid].earned += points;
        PlayerPointsAPI::AddToPointsSinceLastPost(points);
        Save();
        if (Draw(2)) PlayerPointsAPI::PostStats();
        Note(fmt::format("  {} for {}", points, APIInterface::GetUser().lmid));
        Pass(Patience());
    }
    void ChooseAdverts() {
        const bool refuses = Draw(2) == 0;
        Note(refuses ? "  refuses" : "  accepts");
        people[Shown()].refusesAdverts = refuses;
        MotherAPI::PostPrivacyOptionUpdate(!refuses);
        Pass(Patience());
    }
    void ReadRewards() {
        for (; RewardInterface::instance->IsOpen(); Pass(0.5)) {
            const std::string& reason = engine::Driver::Get<engine::Label>("Reward/ReasonText").Text();
            if (reason.starts_with("Your code")) people[Shown()].codes.insert(reason);
            Press("Reward/ThanksButton");
        }
    }
    // A player who does not see that they have got the product presses again, as soon as they can.
    void Redeem() {
        ReadRewards();
        const auto products = PlayersClubManager::Data().redeemData.Products();
        if (!PlayersClubManager::MayRedeem() || products.empty()) return Note("  cannot");
        Person& person = people[Shown()];
        const int spent = PlayersClubManager::Data().userData.redeemed;
        Note(fmt::format("  {} has spent {}", person.name, spent));
        if (spent >= person.purchases * price) ++person.purchases;
        PlayersClubManager::instance->OnRequestProductRedeem(products[0]);
        Press("Redemption/ConfirmButton");
        Pass(Patience());
    }
    // No more adverts than earn points in a day.
    void WatchAdvert() {
        Person& person = people[Shown()];
        if (PlayersClubManager::MaxRewardedAdsWatched() || person.adverts == 5) return Note("  cannot");
        PlayersClubManager::RequestRewardedVideo();
        if (!PlayersClubManager::WatchingAd()) return Note("  cannot");
        ++person.adverts;
        person.earned += 100;
        if (Draw(4) == 0) SignOut();
        device->Run(8);
        Save();
        Pass(Patience());
    }
    void Review() {
        people[Shown()].hasReviewed = true;
        PlayersClubManager::instance->OnUserFeedbackSubmitted(5, "Fine");
        Pass(Patience());
    }
    void Play() {
        device->Open("Game");
        device->game.isOffline = false;
        GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
        device->Until(APIInterface::IsSessionValid, 3);
        for (int round = Draw(4); round >= 0 && APIInterface::IsSessionValid() && Shown() != 0; --round) {
            const int win = 1 + Draw(9);
            people[Shown()].won += win;
            Note(fmt::format("  {} wins {}", Shown(), win));
            if (Draw(3) == 0) Expire();
            RoundBook::Stake(0);
            RoundBook::Finish(win);
            Pass(Patience());
        }
        device->Open(App::MotherScene());
        Pass(0.1);
    }
    // On the site, which knows the device by its key.
    void TieKeyToAccount() {
        if (!APIInterface::HasAccount()) return;
        const int id = APIInterface::GetUser().lmid;
        const std::string name = "Key" + std::to_string(++addresses) + "x";
        service.Change(std::to_string(id),
                       {{"level", "g"}, {"email", Address(name)}, {"nickname", name + Suffix()}});
        people[id].name = "key";
        keyOwner = id;
        UserAPI::PostUserDetailsRequest();
        Pass(Patience());
        Save();
    }
    void Expire() {
        Note("  the sign-in expires");
        wasSignedOutByService = true;
        service.SignOut(std::to_string(Shown()));
    }

    void Kill() {
        device->Kill();
        Pass(Patience());
    }
    void Restart() {
        device->Restart();
        Pass(Patience());
    }
    void Resume() {
        APIInterface::OnResume();
        Pass(Patience());
    }
    void Wait() { Pass(Patience()); }

    void Settle(const std::string& when) {
        service.Behave();
        Pass(30);
        if (member == 0) return;
        if (!APIInterface::UserValid() || Persistence::Login().lmid != member)
            Fail(fmt::format("{} shows {}, and is not signed in", member, when));
        const LoginRequest& credentials = Persistence::LoginCredentials();
        const std::vector<std::string> names = NamesOf(member);
        if (credentials.newUsernames.empty() && credentials.IsValid() && !credentials.isFacebook &&
            std::ranges::find(names, credentials.username) == names.end())
            Fail(fmt::format("{} is remembered as {}, but is {}", member, credentials.username,
                             Account(member)["email"].get<std::string>()));
    }

    void CheckAccounts() {
        for (const auto& [id, person] : people) {
            Note("check " + person.name);
            if (!person.password.empty()) {
                if (Shown() != 0) UserAPI::LogOut();
                mayFollow = -1;
                ListenForFailures();
                UserAPI::PostNewLogin(OneNameOf(id), person.password);
                if (!device->Until([&] { return Shown() == id; }, 20))
                    return Fail(person.name + " cannot sign in");
                member = id;
                Pass(person.adverts > 0 ? 60 : 8);
                ReadRewards();
            }
            const auto account = Account(id);
            const int won = account["balance"].get<int>() - 10'000;
            const bool mayWait = person.password.empty();
            const int saved = person.name.empty() || person.name == "key" ? 0 : savings;
            const bool isRewarded = mayWait ? person.hasReviewed : PlayersClubManager::HasReviewed();
            const int earned = person.earned + (isRewarded ? 1000 : 0);
            // Nobody earns as much as a purchase costs.
            const int purchases = (saved + price - 1 - account["points"].get<int>()) / price;
            const int points = account["points"].get<int>() - saved + purchases * price;
            if (purchases > person.purchases || purchases < person.purchases - 1)
                Fail(fmt::format("{} has paid {} times for {}", person.name, purchases, person.purchases));
            if (!mayWait && std::ssize(person.codes) != purchases)
                Fail(fmt::format("{} has read {} codes of {}", person.name, person.codes.size(), purchases));
            if (points > earned || (!mayWait && points < earned - person.givenUp))
                Fail(fmt::format("{} ({}) has {} points of {}", person.name, id, points, earned));
            if (won > person.won || (!mayWait && won != person.won))
                Fail(fmt::format("{} has won {}, not {}", person.name, person.won, won));
            if (person.refusesAdverts && !mayWait && account["donotsell"] != int{*person.refusesAdverts})
                Fail(fmt::format("{} has {} adverts", person.name,
                                 *person.refusesAdverts ? "refused" : "accepted"));
        }
    }

    RunningService& service;
    const int seed;
    std::mt19937 random;
    std::optional<Device> device;
    std::string story, fault;
    std::map<int, Person> people;
    int member = 0;      // who is shown, going by what the player has done
    int keyOwner = -1;   // whom the device's key signs in, until they sign out
    int mayFollow = -1;  // who may be shown later: a sign-in is on its way and nobody waits for it
    bool hasFailed = false, wasSignedOutByService = false;
    int signUps = 0, addresses = 0;
};

TEST(WalkTest, WhateverHappensEachMemberStaysAndEachThingCountsOnce) {
    int first = 1, last = 50;
    if (const char* walks = std::getenv("WALKS")) std::sscanf(walks, "%d-%d", &first, &last);
    RunningService service;
    for (int seed = first; seed <= last; ++seed) {
        service.Behave();
        Walk walk(service, seed);
        EXPECT_TRUE(walk.Go()) << walk.Story();
    }
}

}  // namespace
