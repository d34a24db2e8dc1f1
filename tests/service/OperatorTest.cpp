// What the operator does with the program: its files, its data folder, its start and its end.
#include <fstream>
#include <thread>

#include <gmock/gmock.h>
#include <sys/stat.h>

#include "ChangeDatabase.h"
#include "Player.h"
#include "app/RunProgram.h"
#include "support/BytesOf.h"
#include "support/Paths.h"

namespace {

using nlohmann::json;
using namespace std::chrono_literals;

// The operator's files, with other settings. Returns the path of the settings.
std::filesystem::path WriteFiles(const TemporaryFolder& folder, const json& otherSettings) {
    for (const char* name : {"content.json", "club.json", "remote-config.json"})
        folder.Write(name, BytesOf(SourcePath("service/") + name));
    json settings = json::parse(BytesOf(SourcePath("service/settings.json")));
    settings.merge_patch(otherSettings);
    return folder.Write("settings.json", settings.dump());
}

class OperatorTest : public testing::Test {
protected:
    RunningService service;
    Player player{service};
};

TEST_F(OperatorTest, AnOlderDataFolderGetsTheAccountsThatItLacks) {
    const auto restartAfter = [&](const char* change) {
        service.Stop();
        ChangeDatabase(service, change);
        service.Start();
    };
    service.Change("Greta", {{"balance", 777}});
    restartAfter("DELETE FROM accounts WHERE nickname = 'Devi'");
    EXPECT_TRUE(player.SignIn("dev@example.com", "play-dev")["success"]);
    EXPECT_EQ(service.Account("Devi")["dev"], 1);
    EXPECT_EQ(service.Account("Greta")["balance"], 777);

    restartAfter("UPDATE accounts SET email = 'player@example.com', dev = 0 WHERE nickname = 'Devi'");
    EXPECT_EQ(service.Account("Devi")["dev"], 0) << "a player of that name";

    // A player who signs in with Facebook has no password, and gets none.
    restartAfter(R"(
        UPDATE accounts SET email = 'old@example.com' WHERE nickname = 'Silas';
        UPDATE accounts SET nickname = 'Fay', password = '', facebook = 'fay' WHERE nickname = 'Bea')");
    EXPECT_FALSE(player.SignIn("basic@example.com", "play-basic")["success"]);
    EXPECT_TRUE(player.SignIn("old@example.com", "play-silver")["success"]);
}

TEST_F(OperatorTest, ADataFolderFromBeforePokerGainsWhatHasComeSince) {
    const auto askAsPoker = [&](const std::string& endpoint) {
        return json::parse(
            RunningService::Fetch(service.Address() + "lm_api/" + endpoint + "?lm_app=lm&gameid=200").body);
    };
    player.SignIn("Greta", "play-gold");
    player.OpenSession(kenoClassic);
    player.PlayRound(5, 50);
    player.Post("screen/",
                player.Signed({{"gameid", "113"}, {"totalwin", "5000"}, {"img", Player::Picture()}}));
    const json kenoLeaders = player.Get("leaderboard/", {{"gameid", "113"}}),
               contests = player.Get("contests/");
    service.Stop();
    ChangeDatabase(service,
                   "DELETE FROM games WHERE id >= 200; DELETE FROM scores WHERE game >= 200; "
                   "DELETE FROM bighits WHERE game >= 200; UPDATE replies SET reply = '{}'");
    service.Start();

    EXPECT_EQ(askAsPoker("site/bighit/")["user"], "Solveig");
    EXPECT_FALSE(askAsPoker("leaderboard/")["leaders"].empty());
    EXPECT_EQ(player.Get("contests/"), contests);
    EXPECT_EQ(player.Get("site/bighit/")["user"], "Greta");
    EXPECT_EQ(RunningService::Fetch(player.Get("site/bighit/")["imageURL"]).status, 200);
    EXPECT_EQ(player.Get("leaderboard/", {{"gameid", "113"}}), kenoLeaders);
    EXPECT_EQ(player.PlayRound(5, 0)["bankroll"], 10'040);
}

TEST_F(OperatorTest, WhatTheOperatorTakesOutIsOutOfForceInAnOlderDataFolder) {
    player.Post("users/join/", {{"firstname", "Ida"},
                                {"lastname", "Moor"},
                                {"email", "ida@example.com"},
                                {"nickname", "Ida"},
                                {"pass", "secret"}});
    player.SignIn("Greta", "play-gold");
    const Player::Values game{{"gameid", "113"}};
    const json contests = player.Get("contests/"), leaders = player.Get("leaderboard/", game),
               scores = player.Get("site/topscores/"), bigHit = player.Get("site/bighit/");
    service.Stop();
    ChangeDatabase(service, R"(
        INSERT INTO games VALUES(999, 'Old', 0);
        INSERT INTO scores SELECT day, 199, account, 999999 FROM scores LIMIT 1;
        INSERT INTO replies VALUES('contests/kenomobile', '{"daily": [{"blurb": "Old"}]}');
        UPDATE bighits SET picture = 'old.jpg';
        INSERT INTO accounts(nickname, level, rival) VALUES('Old', 'g', 1);
        INSERT INTO scores SELECT day, 113, (SELECT id FROM accounts WHERE nickname = 'Old'), 999999 FROM scores LIMIT 1;
        UPDATE accounts SET email = 'old@example.com', nickname = 'Older' WHERE nickname = 'Greta')");
    service.Start();
    EXPECT_EQ(player.Details()["forceLogout"], 1);
    EXPECT_FALSE(player.Get("games/", {{"gameid", "999"}})["success"]);
    EXPECT_EQ(player.Get("contests/"), contests);
    EXPECT_EQ(player.Get("leaderboard/", game), leaders);
    EXPECT_EQ(player.Get("site/topscores/"), scores);
    EXPECT_EQ(player.Get("site/bighit/"), bigHit);
    EXPECT_FALSE(player.SignIn("old@example.com", "play-gold")["success"]);

    service.Stop();
    ChangeDatabase(service, R"(
        DELETE FROM accounts WHERE nickname = 'Greta';
        UPDATE accounts SET nickname = 'Greta' WHERE nickname = 'Older')");
    service.Start();
    EXPECT_TRUE(player.SignIn("old@example.com", "play-gold")["success"]) << "back in the file";
    EXPECT_TRUE(player.SignIn("ida@example.com", "secret")["success"]);
}

TEST_F(OperatorTest, ANewPasswordInTheFileEndsTheSignInsOfTheFormerOne) {
    player.SignIn("Greta", "play-gold");
    const auto isSignedOut = [&] { return player.Details()["forceLogout"] == 1; };
    service.Stop();
    service.Start();
    EXPECT_FALSE(isSignedOut());
    service.Stop();
    ChangeDatabase(service,
                   "UPDATE accounts SET password = (SELECT password FROM accounts WHERE nickname = 'Silas') "
                   "WHERE nickname = 'Greta'");
    service.Start();
    EXPECT_TRUE(isSignedOut());
}

TEST_F(OperatorTest, OnceItHasEndedItsBooksAreOneFile) {
    player.SignIn("Greta", "play-gold");
    player.OpenSession(kenoClassic);
    player.PlayRound(5, 50);
    service.Stop();
    EXPECT_TRUE(service.EndedCleanly());
    EXPECT_FALSE(exists(service.Data() / "service.db-wal"));
}

TEST_F(OperatorTest, DoesNotStartWithDamagedBooks) {
    service.Stop();
    constexpr int pageOfRounds = 12;
    std::fstream(service.Data() / "service.db").seekp(pageOfRounds * 4096) << std::string(4096, 'x');
    EXPECT_THROW(service.Start(), std::runtime_error);
}

TEST_F(OperatorTest, AMailArrivesAfterAFullDiskAndAPowerCut) {
    player.SignIn("Nell", "play-new");
    const std::filesystem::path mails = service.Data() / "mail.txt";
    create_directory(mails);  // nothing can be written there
    EXPECT_TRUE(player.Get("users/confirm/", player.Signed()).is_null());
    remove(mails);
    std::ofstream(mails) << "To: ida@example.com\nOpen this li";
    EXPECT_EQ(player.Get("users/confirm/", player.Signed())["action"], "sent");
    EXPECT_THAT(BytesOf(mails),
                testing::StartsWith("To: ida@example.com\nTo: new@example.com\nOpen this link"));
}

TEST_F(OperatorTest, TheLogNeverShowsAHooksSecret) {
    const std::string secret =
        json::parse(BytesOf(SourcePath("service/settings.json")))["webhooks"]["review"];
    service.Stop();
    testing::internal::CaptureStderr();
    service.Start();
    std::ofstream(service.Data() / "hooks") << "a file where the folder should be";
    EXPECT_EQ(
        RunningService::Fetch(service.Address() + "hooks/services/" + secret, R"({"blocks": []})").status,
        500);
    service.Stop();
    EXPECT_THAT(
        testing::internal::GetCapturedStderr(),
        testing::AllOf(testing::HasSubstr("/hooks/services/"), testing::Not(testing::HasSubstr(secret))));
}

TEST(ProgramTest, LetsNobodyInWhereASecretIsEmpty) {
    const TemporaryFolder files;
    const json empty{{"cloudToken", ""}, {"socialToken", ""}, {"bugTracker", {{"testers", {{"devi", ""}}}}}};
    const RunningService service({}, WriteFiles(files, empty));
    EXPECT_EQ(RunningService::Fetch(service.Address() + "cloud/store/Users/Config.json").status, 401);
    const Player::Values profile{{"u", "1234"}, {"t", ""}, {"vkey", std::string(36, '0')}};
    EXPECT_FALSE(Player(service).Post("facebook/", profile)["success"]);
    const std::string asDevi = "http://devi:@" + service.Address().substr(std::string("http://").size());
    EXPECT_EQ(RunningService::Fetch(asDevi + "tracker/api/v1/account.json").status, 401);
}

TEST(ProgramTest, AnAddressIsConfirmedOnlyByTheLinkThatWentThere) {
    const TemporaryFolder files;
    const RunningService service({}, WriteFiles(files, {{"confirmAddresses", true}}));
    Player player(service);
    player.SignIn("Greta", "play-gold");
    const auto moveTo = [&](const char* email) {
        EXPECT_TRUE(player.Get("users/email/", player.Signed({{"email", email}}))["success"]);
        EXPECT_EQ(player.Details()["emailConfirmed"], 0);
    };
    const auto openLatestLink = [&] {
        const std::string mails = BytesOf(service.Data() / "mail.txt");
        const size_t link = mails.rfind("http");
        return RunningService::Fetch(mails.substr(link, mails.find('\n', link) - link)).status;
    };
    moveTo("greta@example.com");
    EXPECT_EQ(player.Get("users/confirm/", player.Signed())["action"], "sent");
    moveTo("greta@example.org");
    EXPECT_EQ(openLatestLink(), 404);
    EXPECT_EQ(player.Get("users/confirm/", player.Signed())["action"], "sent");
    moveTo("greta@example.org");
    EXPECT_EQ(openLatestLink(), 200) << "the same address was only asked for again";
    EXPECT_EQ(player.Details()["emailConfirmed"], 1);
}

TEST(ProgramTest, SaysWhatIsWrongInTheOperatorsFiles) {
    struct Edit {
        std::string file, right, wrong;
    };
    // What the program says before it gives up.
    const auto start = [](const std::vector<Edit>& edits) {
        const TemporaryFolder folder;
        for (const char* name : {"settings.json", "content.json", "club.json", "remote-config.json"}) {
            std::string text = BytesOf(SourcePath("service/") + name);
            for (const auto& [file, right, wrong] : edits)
                if (file == name) text.replace(text.find(right), right.size(), wrong);
            folder.Write(name, text);
        }
        const std::string command =
            fmt::format("cd '{}'; timeout 60 '{}' --port 0 --data data --settings settings.json > out 2>&1",
                        folder.Path().string(), BuildPath("bin/service"));
        EXPECT_EQ(WEXITSTATUS(std::system(command.c_str())), 1) << edits.front().wrong;
        return BytesOf(folder / "out");
    };
    const Edit misspelt[] = {
        {"settings.json", "largestBet", "largestBid"},
        {"content.json", "email", "emial"},
        {"content.json", "version/lmmobile", "version/lmobile"},
        {"content.json", "goldgames", "goldgame"},
        {"club.json", "videoMax", "videosMax"},
        {"content.json", "imageURL", "imageUrl"},
    };
    for (const Edit& edit : misspelt)
        EXPECT_THAT(start({edit}), testing::ContainsRegex("/" + edit.file + ".*" + edit.wrong));
    const std::pair<Edit, const char*> wrongKinds[] = {
        {{"content.json", "\"points\": 4820", "\"points\": \"4820\""},
         "\"points\" of entry 1 of \"accounts\""},
        {{"content.json", "\"oldestVersion\": 1.2", "\"oldestVersion\": \"1.2\""},
         "\"oldestVersion\" of the reply \"version\""},
        {{"settings.json", "\"largestBet\": 10000", "\"largestBet\": []"}, "\"largestBet\" of the settings"},
        {{"settings.json", "\"startingBalance\": 10000", "\"startingBalance\": 10000000000"},
         "\"startingBalance\" of the settings"},
        {{"club.json", "\"days\": 2", "\"days\": true"}, "\"days\" of entry 1 of \"products\""},
        {{"remote-config.json", "\"adStart\": 250", "\"adStart\": \"250\""}, "\"adStart\" of \"AdConfig\""},
    };
    for (const auto& [edit, place] : wrongKinds)
        EXPECT_THAT(start({edit}),
                    testing::HasSubstr(fmt::format("{}: {} has to be a number", edit.file, place)));
    EXPECT_THAT(start({{"content.json", "\"level\": \"s\"", "\"level\": \"silver\""}}),
                testing::HasSubstr("\"level\" of \"silver@example.com\" has to be g, s or b"));
    EXPECT_THAT(start({{"content.json", "\"goldgames\": [123, 131, 132]", "\"goldgames\": \"123|131\""}}),
                testing::HasSubstr("\"goldgames\" of the reply \"version\" has to be a list"));
    EXPECT_THAT(start({{"content.json", "\"id\": 205", "\"id\": 207"}}),
                testing::HasSubstr("content.json: \"games\" lists 207 twice"));
    EXPECT_THAT(start({{"content.json", "\"nickname\": \"Silas\"", "\"nickname\": \"Greta\""}}),
                testing::HasSubstr("content.json: \"accounts\" lists \"Greta\" twice"));
    // The service would start despite the first two mistakes; the one in the club's file stops it.
    EXPECT_THAT(start({{"content.json", "[123,", "[987,"},
                       {"content.json", "\"Solveig\", \"game\"", "\"Sol\", \"game\""},
                       {"content.json", "\"TenSpotTom\", \"game\"", "\"tenspottom\", \"game\""},
                       misspelt[4]}),
                testing::AllOf(testing::HasSubstr("the game 987"), testing::HasSubstr("big hit of \"Sol\""),
                               testing::Not(testing::HasSubstr("tenspottom"))));
}

TEST(ProgramTest, APngTakesThePlaceOfTheDrawingBesideIt) {
    const TemporaryFolder files;
    const RunningService service({}, WriteFiles(files, json::object()));
    create_directory(files / "pictures");
    files.Write("pictures/fox.svg", BytesOf(SourcePath("service/pictures/avatars/fox.svg")));
    const auto fox = [&] { return RunningService::Fetch(service.Address() + "pictures/fox.png").body; };
    EXPECT_TRUE(fox().starts_with("\x89PNG"));
    files.Write("pictures/fox.png", "new");
    EXPECT_EQ(fox(), "new");
}

TEST(ProgramTest, ClosesItsFolderUnlessOthersUseItToo) {
    using std::filesystem::perms;
    RunningService service;
    const auto permissionsAfterStart = [&] {
        permissions(service.Data(), perms::all);
        service.Start();
        return status(service.Data()).permissions();
    };
    service.Stop();
    const auto ours = service.Data() / "pictures/players/fox.jpg.123";
    const auto theirs = service.Data() / "pictures/holiday/fox.jpg.xmp";
    for (const auto& file : {ours, theirs}) {
        create_directories(file.parent_path());
        std::ofstream(file) << "fox";
    }
    EXPECT_EQ(permissionsAfterStart(), perms::all);
    EXPECT_TRUE(exists(theirs));
    EXPECT_FALSE(exists(ours)) << "a power cut has left it half written";
    EXPECT_EQ(status(ours.parent_path()).permissions(), perms::owner_all) << "it has the members' photos";

    service.Stop();
    for (const auto& file : std::filesystem::directory_iterator(service.Data())) remove_all(file);
    EXPECT_EQ(permissionsAfterStart(), perms::owner_all);
}

TEST(ProgramTest, EndsInOrderWhenItsTerminalIsClosed) {
    const TemporaryFolder folder;
    const std::string command = fmt::format(
        "cd '{}'; env --default-signal=HUP '{}' --port 0 --data data --settings '{}' > out & "
        "until grep -qs listening out; do kill -0 $! || exit; sleep 0.02; done; kill -HUP $!; wait $!",
        folder.Path().string(), BuildPath("bin/service"), SourcePath("service/settings.json"));
    const Ending run = RunInShell(command);
    EXPECT_EQ(run.exitCode, 0) << run.output;
    EXPECT_FALSE(exists(folder / "data/service.db-wal"));
}

TEST(ProgramTest, MovesTheMembersOutOfTheBuildFolder) {
    namespace fs = std::filesystem;
    const TemporaryFolder folder;
    const fs::path former = folder / "build/service-data", home = folder / "Corvane/service";
    create_directories(folder / "build/bin");
    copy_file(BuildPath("bin/service"), folder / "build/bin/service");
    // Without settings it ends as soon as it knows where the members are.
    const auto start = [&](const std::string& before = "") {
        return RunInShell(before + fmt::format("env -u SUDO_UID XDG_DATA_HOME='{0}' "
                                               "'{0}/build/bin/service' --settings none",
                                               folder.Path().string()))
            .output;
    };
    RunningService service;
    service.Change("Greta", {{"balance", 777}});
    copy(service.Data(), former, fs::copy_options::recursive);
    ASSERT_TRUE(exists(former / "service.db-wal")) << "the latest changes, as a killed service leaves them";

    // A pipe cannot be copied, as nothing can to a full disk.
    mkfifo((former / "pipe").c_str(), S_IRWXU);
    EXPECT_THAT(start(), testing::HasSubstr("Do not delete " + former.string()));
    EXPECT_EQ(std::distance(fs::directory_iterator(home.parent_path()), {}), 1);
    EXPECT_TRUE(fs::is_empty(home));
    remove(former / "pipe");

    EXPECT_THAT(start(fmt::format("flock '{}' ", home.parent_path().string())),
                testing::HasSubstr("close the other copy"));
    EXPECT_TRUE(exists(former / "service.db"));

    start();
    EXPECT_FALSE(exists(former / "service.db"));
    service.Stop();
    remove_all(service.Data());
    copy(home, service.Data(), fs::copy_options::recursive);
    service.Start();
    EXPECT_EQ(service.Account("Greta")["balance"], 777);

    // An earlier version has been started once more.
    const std::string books = BytesOf(home / "service.db");
    std::ofstream(former / "service.db") << "others";
    EXPECT_THAT(start(), testing::HasSubstr("The members in " + former.string() + " are not in play"));
    EXPECT_EQ(BytesOf(home / "service.db"), books);
    EXPECT_EQ(BytesOf(former / "service.db"), "others");
}

TEST(ProgramTest, OpensNoControlsUnlessToldToAndEndsWithItsParent) {
    const TemporaryFolder folder;
    // Its parent is a shell that waits for the file "enough".
    const std::string command = fmt::format(
        "cd '{}'; '{}' --port 0 --data data --settings '{}' --with-parent & "
        "for try in $(seq 5000); do [ -e enough ] && exit; sleep 0.02; done",
        folder.Path().string(), BuildPath("bin/service"), SourcePath("service/settings.json"));
    FILE* const parent = popen(command.c_str(), "r");
    char announced[100];
    ASSERT_EQ(std::fscanf(parent, "listening on %99s", announced), 1);
    const std::string address = announced;
    EXPECT_EQ(RunningService::Fetch(address + "control/account?user=Greta").status, 404);
    EXPECT_EQ(RunningService::Fetch("http://127.0.0.2" + address.substr(address.rfind(':'))).status, 0)
        << "as from another computer";
    folder.Write("enough", "");
    pclose(parent);
    int tries = 0;
    while (RunningService::Fetch(address + "lm_api/site/connectiontest/").status != 0 && ++tries < 5000)
        std::this_thread::sleep_for(20ms);
    EXPECT_LT(tries, 5000);
}

}  // namespace
