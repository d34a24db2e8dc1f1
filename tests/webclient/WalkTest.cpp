// Walks: what players, a bad line and a kill can do on one device, in an order that a seed decides. Whatever
// happens, it shows whom it should, who shows is signed in, and each point, round and refusal is there once.
//
//     WALKS=1000-2999 build/release/bin/webclient_tests --gtest_filter='Walk*'
#include <random>

#include <gtest/gtest.h>

#include "Device.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "service/Player.h"
#include "webclient/MotherAPI.h"
#include "webclient/PlayerPointsAPI.h"

using namespace casino;
using namespace std::chrono_literals;

namespace {

// As a player remembers it.
struct Person {
    std::string name, password;  // none: by way of Facebook, or by the device's key
    std::string facebook;        // the profile's address
    int earned = 0, givenUp = 0, won = 0;
    bool refusesAdverts = false;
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
        std::ofstream(core / "scenes/Start.xml") << R"(<scene><use prefab="app/facebook"/></scene>)";
        for (const char* name : {"Ann", "Ben"})
            people[SignUpOnSite(name, password)] = {name + Suffix(), password};
        const std::string address = Address("Fay");
        people[SignUpOnSite("Fay", "", engine::Sha256Hex(address).substr(0, 16))] = {.name = "Fay" + Suffix(),
                                                                                     .facebook = address};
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
        const Step asMember[] = {{"sign out", &Walk::SignOut},      {"address", &Walk::ChangeAddress},
                                 {"address", &Walk::ChangeAddress}, {"points", &Walk::EarnPoints},
                                 {"refuse", &Walk::RefuseAdverts},  {"play", &Walk::Play}};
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

    int Draw(size_t count) { return static_cast<int>(random() % count); }
    std::string Suffix() const { return std::to_string(seed); }
    std::string Address(const std::string& name) const { return name + Suffix() + "@example.com"; }
    void Note(const std::string& text) {
        story += fmt::format("{:.2f} {}\n", engine::TheWorld().Now(), text);
    }
    void Fail(const std::string& text) {
        if (fault.empty()) fault = text;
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
    // With the public password of one of the service's accounts: its hash is soon made.
    void Welcome(int id) {
        service.Change(std::to_string(id),
                       {{"level", "g"}, {"password", service.Account("Greta")["password"]}});
    }
    RunningService::json Account(int id) const { return service.Account(std::to_string(id)); }

    // The member who shows, or 0.
    static int Shown() { return APIInterface::IsUserLoggedIn() ? APIInterface::GetUser().lmid : 0; }

    // After what the player has done: one of these shows, and stays until they do something else.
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
        // The service has told whose the key is. A sign-in that is on its way goes on.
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
            "users/login/",      "users/vlogin/",  "users/user_id/",        "users/user_id/",
            "users/email/",      "users/email/",   "users/join/",           "facebook/",
            "playerpoints/add/", "session/score/", "users/privacy_update/", ""};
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

    // Until they close the form.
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
        UserAPI::PostNewLogin(Account(person->first)["email"], isWrong ? "wrong" : person->second.password);
        WaitAtForm(isWrong ? 0 : person->first);
    }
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
    void SignInWithFacebook() {
        const auto press = [](const char* button) {
            engine::Driver::Get<engine::Button>(std::string("Facebook/") + button).OnClick.Raise();
        };
        const auto fay =
            std::ranges::find_if(people, [](const auto& it) { return !it.second.facebook.empty(); });
        FacebookLoginSystem::LogInWithReadPermissions();
        device->Run(Patience() / 10);
        engine::Driver::Get<engine::TextField>("Facebook/NameField").SetText("Fay");
        engine::Driver::Get<engine::TextField>("Facebook/AddressField").SetText(fay->second.facebook);
        press("ContinueButton");
        mayFollow = fay->first;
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
            press("CancelButton");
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
    void RefuseAdverts() {
        people[Shown()].refusesAdverts = true;
        MotherAPI::PostPrivacyOptionUpdate(false);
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
        service.Change(std::to_string(id),
                       {{"level", "g"}, {"email", Address("Key" + std::to_string(++addresses) + "x")}});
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
        if (credentials.newUsernames.empty() && credentials.IsValid() && !credentials.isFacebook &&
            credentials.username != Account(member)["email"])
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
                UserAPI::PostNewLogin(Account(id)["email"], person.password);
                if (!device->Until([&] { return Shown() == id; }, 20))
                    return Fail(person.name + " cannot sign in");
                member = id;
                Pass(8);
            }
            const auto account = Account(id);
            const int points = account["points"], won = account["balance"].get<int>() - 10'000;
            const bool mayWait = person.password.empty();
            if (points > person.earned || (!mayWait && points < person.earned - person.givenUp))
                Fail(fmt::format("{} ({}) has {} points of {}", person.name, id, points, person.earned));
            if (won > person.won || (!mayWait && won != person.won))
                Fail(fmt::format("{} has won {}, not {}", person.name, person.won, won));
            if (person.refusesAdverts && !mayWait && account["donotsell"] == 0)
                Fail(person.name + " has refused adverts");
        }
    }

    RunningService& service;
    const int seed;
    std::mt19937 random;
    std::optional<Device> device;
    std::string story, fault;
    std::map<int, Person> people;
    int member = 0;      // who shows, by what the player has done
    int keyOwner = -1;   // whoever signs in with it, the device has it until they sign out
    int mayFollow = -1;  // who may show by and by: a sign-in is on its way and nobody waits for it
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
