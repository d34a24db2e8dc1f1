#include <csignal>
#include <fstream>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/Log.h"
#include "engine/store/DataFolder.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "support/BytesOf.h"
#include "support/PowerCut.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace std::chrono_literals;
using engine::Preferences;
using engine::SecretStore;
namespace fs = std::filesystem;

class Stores : public testing::Test {
protected:
    Stores() { fs::create_directory(folder); }

    SecretStore OpenSecrets(const char* password = "a1b2c3d4e5f6") const {
        return SecretStore(secrets, password, "salt4567890123456");
    }

    // All bytes that lie on the disk, journals included.
    std::string Everything() const {
        std::string all;
        for (const auto& file : fs::directory_iterator(folder)) all += BytesOf(file);
        return all;
    }

    const TemporaryFolder home;
    const fs::path folder = home / "data";
    const fs::path plain = folder / "preferences.db";
    const fs::path secrets = folder / "secrets.db";
};

TEST_F(Stores, LieInAFolderForOneOwnerAndOneApp) {
    std::ofstream(plain).close();
    {
        const engine::DataFolder data(folder);
        EXPECT_THROW(engine::DataFolder{folder}, std::runtime_error);
        Preferences preferences(plain);
        SecretStore store = OpenSecrets();
        std::vector<fs::path> all(fs::directory_iterator(folder), {});
        all.push_back(folder);
        for (const fs::path& path : all)
            EXPECT_EQ(fs::status(path).permissions() & ~fs::perms::owner_all, fs::perms::none) << path;
    }
    auto closing = std::make_unique<engine::DataFolder>(folder);
    std::jthread end([&] {
        std::this_thread::sleep_for(100ms);
        closing = nullptr;
    });
    const engine::DataFolder next(folder, true);
    EXPECT_EQ(next.Path(), folder) << "it waits for an app that is just closing";
    const engine::DataFolder beside(folder, true);
    EXPECT_EQ(beside.Path(), folder.string() + "-2");
}

TEST_F(Stores, KeepValuesOfEachKindFromRunToRun) {
    const std::string picture(300'000, 'x');
    const std::string odd("a\0'\"; DROP TABLE entries; \xF0\x9F\x83\x8F\xFF", 30);
    {
        Preferences preferences(plain);
        preferences.SetInt("KenoClassic_Credits", 10'000);
        preferences.SetInt("lowest", std::numeric_limits<int>::min());
        preferences.SetFloat("speed", 0.1f);
        preferences.SetText("_userimage", picture);
        preferences.SetText(odd, odd);
        preferences.SetText("empty", "");
        preferences.SetInt("gone", 1);
        EXPECT_TRUE(preferences.Flush());
        preferences.Delete("gone");
        preferences.Delete("never there");
    }
    Preferences preferences(plain);
    EXPECT_EQ(preferences.GetInt("KenoClassic_Credits"), 10'000);
    EXPECT_EQ(preferences.GetInt("lowest"), std::numeric_limits<int>::min());
    EXPECT_EQ(preferences.GetFloat("speed"), 0.1f);
    EXPECT_EQ(preferences.GetText("_userimage"), picture);
    EXPECT_EQ(preferences.GetText(odd), odd);
    EXPECT_EQ(preferences.GetText("empty", "fallback"), "");
    EXPECT_TRUE(preferences.Has("empty"));
    EXPECT_FALSE(preferences.Has("gone"));

    EXPECT_EQ(preferences.GetInt("speed", 7), 7) << "a value reads only as what it was set as";
    EXPECT_EQ(preferences.GetText("lowest", "fallback"), "fallback");
    EXPECT_EQ(preferences.GetInt("_userimage", 7), 7);

    preferences.DeleteAll();
    preferences.SetInt("after", 1);
    EXPECT_FALSE(preferences.Has("speed"));
    preferences.Flush();
    preferences.SetInt("later", 2);
    preferences.Flush();
    Preferences again(plain);
    EXPECT_FALSE(again.Has("speed"));
    EXPECT_EQ(again.GetInt("after"), 1);
    EXPECT_EQ(again.GetInt("later"), 2);
}

TEST_F(Stores, FlushByThemselvesAfterASecond) {
    Preferences preferences(plain);
    const auto now = std::chrono::steady_clock::now();
    preferences.SetInt("credits", 5);
    preferences.FlushIfDue(now);
    preferences.FlushIfDue(now + 900ms);
    EXPECT_FALSE(Preferences(plain).Has("credits"));
    preferences.FlushIfDue(now + 1s);
    EXPECT_EQ(Preferences(plain).GetInt("credits"), 5);
}

TEST_F(Stores, InMemoryLeaveNoFile) {
    SecretStore store("", "password", "salt");
    store.SetText("vkey", "1");
    EXPECT_TRUE(store.Flush());
    EXPECT_EQ(store.GetText("vkey"), "1");
    EXPECT_TRUE(fs::is_empty(folder));
}

TEST_F(Stores, HideSecretsFromWhoHasNoPassword) {
    {
        SecretStore store = OpenSecrets();
        store.SetText("logincredentials", "hunter2");
        store.SetText("vkey", "1");
        store.Flush();
        EXPECT_THAT(Everything(), Not(testing::HasSubstr("logincredentials")));
        EXPECT_THAT(Everything(), Not(testing::HasSubstr("hunter2")));
        EXPECT_THAT(Everything(), Not(testing::HasSubstr(engine::ToHex("hunter2"))));
    }
    {
        engine::log::Clear();
        SecretStore wrong = OpenSecrets("another");
        EXPECT_FALSE(wrong.Has("logincredentials"));
        EXPECT_TRUE(engine::log::Contains("another password"));
        wrong.SetText("vkey", "2");
    }
    SecretStore right = OpenSecrets();
    EXPECT_EQ(right.GetText("logincredentials"), "hunter2")
        << "a wrong password must not cost the right one its secrets";
    EXPECT_EQ(right.GetText("vkey"), "1");
    right.Delete("vkey");
    right.Flush();
    EXPECT_FALSE(OpenSecrets().Has("vkey"));
}

TEST_F(Stores, ReadTheSecretsOfEarlierVersions) {
    const engine::StoredEntry earlier{
        "06d8380e4a1220d3a01ed58bd9b8ca82557e8b841fad443f141d70366f848307",
        "000102030405060708090a0b3d34e378fbb54966b19bcf6d6facbdc5555310d1cf5418"};
    engine::StoreFile(secrets).Write(false, {&earlier, 1}, engine::StoreFile::Care::ProcessMayDie);
    EXPECT_EQ(OpenSecrets().GetText("vkey"), "1") << "an update would cost every guest their account";
}

TEST(Seal, NeverLooksTheSameTwice) {
    const engine::Seal seal("password", "salt");
    EXPECT_NE(seal.Close("a", "text").value, seal.Close("a", "text").value)
        << "whoever knew one text could read the others";
}

TEST_F(Stores, DropASecretThatWasTamperedWith) {
    {
        SecretStore store = OpenSecrets();
        store.SetText("a", "first");
        store.SetText("b", "second");
    }
    // Exchange the two sealed texts: each is whole, but under the other's name.
    engine::StoreFile file(secrets);
    auto entries = file.TakeEntries();
    ASSERT_EQ(entries.size(), 2u);
    std::swap(entries[0].value, entries[1].value);
    ASSERT_TRUE(file.Write(false, entries, engine::StoreFile::Care::ProcessMayDie));
    SecretStore store = OpenSecrets();
    EXPECT_FALSE(store.Has("a"));
    EXPECT_FALSE(store.Has("b"));
    store.SetText("a", "new");
    store.Flush();
    EXPECT_EQ(OpenSecrets().GetText("a"), "new");
}

TEST_F(Stores, SetADamagedFileAside) {
    struct Damage {
        const char* name;
        std::function<void(const fs::path&)> apply;
    };
    const Damage damages[] = {
        {"other content", [](const fs::path& file) { std::ofstream(file) << std::string(5000, 'x'); }},
        {"cut short", [](const fs::path& file) { fs::resize_file(file, fs::file_size(file) / 2); }},
        {"a hole", [](const fs::path& file) {
             std::fstream stream(file, std::ios::in | std::ios::out);
             stream.seekp(4096) << std::string(4096, '\0');
         }}};
    int number = 0;
    for (const Damage& damage : damages) {
        SCOPED_TRACE(damage.name);
        {
            Preferences preferences(plain);
            for (int i = 0; i < 500; ++i)
                preferences.SetText("key" + std::to_string(i), std::string(100, 'y'));
        }
        damage.apply(plain);
        engine::log::Clear();
        {
            Preferences preferences(plain);
            EXPECT_FALSE(preferences.Has("key1"));
            EXPECT_TRUE(engine::log::Contains("set aside"));
            EXPECT_TRUE(fs::exists(plain.string() + ".damaged-" + std::to_string(++number)));
            preferences.SetInt("credits", 5);
        }
        EXPECT_EQ(Preferences(plain).GetInt("credits"), 5);
    }
}

TEST_F(Stores, WorkWithoutADisk) {
    fs::create_directories(plain);  // a folder is in the way
    Preferences preferences(plain);
    preferences.SetInt("credits", 5);
    EXPECT_FALSE(preferences.Flush());
    EXPECT_EQ(preferences.GetInt("credits"), 5);
    EXPECT_TRUE(fs::is_directory(plain));
}

TEST_F(Stores, OutliveAFullDisk) {
    { Preferences(plain).SetInt("credits", 5); }
    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    const rlim_t usual = std::exchange(limit.rlim_cur, 0);
    std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &limit);
    { const Preferences withoutRoom(plain); }
    limit.rlim_cur = usual;
    setrlimit(RLIMIT_FSIZE, &limit);
    EXPECT_EQ(Preferences(plain).GetInt("credits"), 5);
}

// Counts up in both stores, and says so after each flush.
[[noreturn]] void WriteUntilKilled(const fs::path& plain, SecretStore secrets, int report) {
    Preferences preferences(plain);
    for (int i = preferences.GetInt("count") + 1;; ++i) {
        preferences.SetInt("count", i);
        preferences.SetText("twin", std::to_string(i) + std::string(i * 997 % 20'000, '.'));
        secrets.SetText("count", std::to_string(i));
        if (!preferences.Flush() || !secrets.Flush()) _exit(1);
        if (write(report, &i, sizeof i) != sizeof i) _exit(1);
    }
}

TEST_F(Stores, LoseNothingFlushedWhenTheProcessIsKilled) {
    engine::log::Clear();
    int flushed = 0;
    for (int round = 0; round < 8; ++round) {
        int pipe[2];
        ASSERT_EQ(::pipe(pipe), 0);
        const pid_t child = fork();
        if (child == 0) WriteUntilKilled(plain, OpenSecrets(), pipe[1]);
        close(pipe[1]);
        // The first kills come while the stores are being opened, the later ones amid the writes.
        if (round >= 4) {
            ASSERT_EQ(read(pipe[0], &flushed, sizeof flushed), ssize_t{sizeof flushed});
        }
        std::this_thread::sleep_for(std::chrono::microseconds(11'003 * (round % 4)));
        kill(child, SIGKILL);
        int status = 0;
        waitpid(child, &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status));
        for (int reported; read(pipe[0], &reported, sizeof reported) == sizeof reported;) flushed = reported;
        close(pipe[0]);

        const Preferences preferences(plain);
        const int count = preferences.GetInt("count");
        EXPECT_GE(count, flushed);
        EXPECT_EQ(std::atoi(preferences.GetText("twin", "0").c_str()), count) << "half a flush";
        EXPECT_GE(std::atoi(OpenSecrets().GetText("count", "0").c_str()), flushed);
    }
    EXPECT_GE(flushed, 4);
    EXPECT_EQ(engine::log::Lines().size(), 0u);
}

TEST_F(Stores, LoseNothingFlushedWhenThePowerFails) {
    const pid_t child = fork();
    if (child == 0) {
        Preferences preferences(plain);
        for (int round = 1; round <= 3; ++round) {
            preferences.SetText("rounds", std::string(9000, static_cast<char>('0' + round)));
            if (!preferences.Flush()) _exit(1);
        }
        _exit(0);  // and so leaves its journal to the next run
    }
    int status = 0;
    waitpid(child, &status, 0);
    ASSERT_EQ(status, 0);

    PowerCut cut(folder);
    { const Preferences changesNothing(plain); }
    const auto isKept = [&](const std::string& text) {
        return Preferences(cut.Strike() / "preferences.db").GetText("rounds") == text;
    };
    EXPECT_TRUE(isKept(std::string(9000, '3')));

    Preferences preferences(plain);
    for (const char* text : {"first", "second"}) {
        preferences.SetText("rounds", text);
        EXPECT_TRUE(preferences.Save());
        EXPECT_TRUE(preferences.Flush()) << "with nothing left to write";
        EXPECT_TRUE(isKept(text)) << text;
    }
}

TEST(Digest, MatchesThePublishedExamples) {
    EXPECT_EQ(engine::Md5Hex("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(engine::Sha1Hex("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(engine::Sha256Hex("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(engine::Sha1Hex(""), "da39a3ee5e6b4b0d3255bfef95601890afd80709");
    EXPECT_EQ(engine::SecureRandomHex(16).size(), 32u);
    EXPECT_NE(engine::SecureRandomHex(16), engine::SecureRandomHex(16));
    EXPECT_EQ(engine::FromHex(engine::ToHex("\x01\xFFz")), "\x01\xFFz");
    EXPECT_EQ(engine::FromHex("0g"), "");
    EXPECT_EQ(engine::FromHex("012"), "");
}

}  // namespace
