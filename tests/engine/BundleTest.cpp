#include <gmock/gmock.h>

#include "engine/Log.h"
#include "engine/content/Archive.h"
#include "engine/content/BundleCache.h"
#include "engine/content/BundlePacker.h"
#include "engine/content/Content.h"
#include "engine/content/ContentPath.h"
#include "support/BytesOf.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace fs = std::filesystem;

// A folder of its own for each test, with a core bundle in content/.
class Bundles : public testing::Test {
protected:
    TemporaryFolder folder;
    fs::path content = folder / "content";
    fs::path packed = folder / "packed";

    Bundles() { Write(content / "core/texts/hello.txt", "hello from core"); }

    static void Write(const fs::path& file, std::string_view text) {
        fs::create_directories(file.parent_path());
        std::ofstream(file, std::ios::binary) << text;
    }
};

TEST_F(Bundles, LieOverOneAnotherInAnOrderThatMountingDoesNotChange) {
    Write(content / "common/texts/hello.txt", "hello from common");
    Write(content / "common/texts/rules/keno.txt", "rules");
    Write(content / "aces/texts/hello.txt", "hello from aces");
    Write(content / "aces/bundle.json", R"({"needs": ["common"]})");
    Write(content / "zeros/texts/hello.txt", "hello from zeros");
    PackBundles(content, packed);

    for (const fs::path& home : {content, packed}) {
        for (const auto& order :
             std::vector<std::vector<std::string>>{{"aces", "common"}, {"common", "aces"}}) {
            Content files(home);
            EXPECT_EQ(files.Read("texts/hello.txt"), "hello from core");
            for (const std::string& name : order) EXPECT_TRUE(files.Mount(name));
            EXPECT_EQ(files.Read("texts/hello.txt"), "hello from aces");
            EXPECT_EQ(files.BundleOf("texts/rules/keno.txt"), "common");
            EXPECT_THAT(files.SourceOf("texts/rules/keno.txt"), HasSubstr("/common"));
            EXPECT_THAT(files.NamesBeyondCore("texts"), ElementsAre("hello", "rules/keno"));
            files.Unmount("aces");
            EXPECT_EQ(files.Read("texts/hello.txt"), "hello from common");
            files.MountAllAtHome();
            EXPECT_TRUE(files.IsMounted("zeros"));
            EXPECT_EQ(files.Read("texts/hello.txt"), "hello from aces");
        }
    }
}

TEST_F(Bundles, AreReadFromTheirSourceFoldersInADevelopmentRun) {
    PackBundles(content, packed);
    Content files(content);
    Write(content / "core/texts/hello.txt", "edited");
    EXPECT_EQ(files.Read("texts/hello.txt"), "edited");
    EXPECT_EQ(files.SourceOf("texts/hello.txt"), content / "core/texts/hello.txt");

    // What was downloaded counts, as it does for a player.
    EXPECT_TRUE(files.Mount("core", packed / "core.zip"));
    EXPECT_NE(files.Read("texts/hello.txt"), "edited");
    Write(packed / "core.zip.bad", "nonsense");
    EXPECT_FALSE(files.Mount("core", packed / "core.zip.bad"));
}

TEST_F(Bundles, GiveNothingOutsideOfThem) {
    Write(content / "secret.txt", "secret");
    Write(content / "core/.hidden", "secret");
    Write(content / "common/texts/rules.txt", "rules");
    Content files(content);
    EXPECT_TRUE(files.Mount("common"));
    for (const char* path :
         {"", "texts", "texts/", "/texts/hello.txt", "texts//hello.txt", "../secret.txt",
          "texts/../texts/hello.txt", "texts\\hello.txt", ".hidden", "texts/missing.txt"}) {
        EXPECT_EQ(files.Read(path), std::nullopt) << path;
        EXPECT_FALSE(files.Exists(path)) << path;
    }
    EXPECT_THAT(files.NamesBeyondCore(".."), IsEmpty());
    EXPECT_FALSE(files.Mount("../content"));
    EXPECT_FALSE(files.Mount("missing"));
    EXPECT_TRUE(files.Exists("texts/hello.txt"));
}

TEST_F(Bundles, ArePackedTheSameEachTimeAndOnlyWhenChanged) {
    Write(content / "common/pictures/ball.svg", std::string(10'000, 'x'));
    Write(content / "cards/bundle.json", R"({"needs": ["common"]})");
    Write(content / "poker/bundle.json", R"({"needs": ["cards"]})");
    const BundleManifest manifest = PackBundles(content, packed);
    EXPECT_THAT(manifest.Find("poker")->needs, ElementsAre("common", "cards"));
    EXPECT_EQ(manifest.Find("common")->hash, ContentHash::Of(BytesOf(packed / "common.zip")));
    EXPECT_LT(manifest.Find("common")->size, 1000);
    EXPECT_EQ(BundleManifest::Parse(BytesOf(packed / "manifest.json"))->Text(), manifest.Text());

    PackBundles(content, folder / "again");
    for (const char* file : {"core.zip", "common.zip", "poker.zip", "manifest.json"})
        EXPECT_EQ(BytesOf(packed / file), BytesOf(folder / "again" / file)) << file;
    // Here an archive keeps the time of its first file. A real one would make each build another download.
    EXPECT_EQ(BytesOf(packed / "core.zip").substr(10, 4), std::string("\0\0\x21\0", 4));

    const auto longAgo = fs::file_time_type::clock::now() - std::chrono::hours(1);
    fs::last_write_time(packed / "core.zip", longAgo);
    fs::last_write_time(packed / "common.zip", longAgo);
    Write(content / "common/pictures/ball.svg", std::string(10'000, 'y'));
    Write(content / "common/pictures/ball.svg~", "left by an editor");
    fs::remove_all(content / "poker");
    const BundleManifest changed = PackBundles(content, packed);
    EXPECT_EQ(fs::last_write_time(packed / "core.zip"), longAgo);
    EXPECT_GT(fs::last_write_time(packed / "common.zip"), longAgo);
    EXPECT_NE(changed.Find("common")->hash, manifest.Find("common")->hash);
    EXPECT_EQ(Archive(BytesOf(packed / "common.zip")).Files().size(), 1);
    EXPECT_FALSE(fs::exists(packed / "poker.zip"));
}

TEST_F(Bundles, WithWrongNeedsAreNotPacked) {
    Write(content / "a/bundle.json", R"({"needs": ["b"]})");
    for (const auto& [needsOfB, complaint] : std::map<std::string, std::string>{
             {R"({"needs": ["c"]})", "b/bundle.json: there is no bundle \"c\""},
             {R"({"needs": ["a"]})", "b/bundle.json: \"a\" needs this bundle itself"},
             {R"({"needs": ["core"]})", "b/bundle.json: the core is always there"},
             {R"({"needs": 1})", "b/bundle.json: "},
             {R"({"need": []})", "b/bundle.json: \"need\" is not known"},
             {"{", "b/bundle.json: "}}) {
        Write(content / "b/bundle.json", needsOfB);
        try {
            PackBundles(content, packed);
            FAIL() << needsOfB;
        } catch (const std::exception& error) {
            EXPECT_THAT(error.what(), HasSubstr(complaint));
        }
    }
    EXPECT_FALSE(fs::exists(packed));
}

TEST(ContentHash, HasATextForm) {
    const ContentHash hash = ContentHash::Of("");
    EXPECT_EQ(hash.Text(), "786a02f742015903c6c6fd852552d272");
    EXPECT_EQ(ContentHash::Parse(hash.Text()), hash);
    for (const char* text : {"", "786a02f742015903c6c6fd852552d27", "786a02f742015903c6c6fd852552d2721",
                             "786a02f742015903c6c6fd852552d2-2", "-86a02f742015903c6c6fd852552d272",
                             "00000000000000000000000000000000"})
        EXPECT_FALSE(ContentHash::Parse(text).IsValid()) << text;
}

TEST_F(Bundles, StayInTheCacheByAddressAndHash) {
    const std::string first = "first version", second = "second version";
    const ContentHash firstHash = ContentHash::Of(first), secondHash = ContentHash::Of(second);
    const std::string address = "https://example.com/../common";
    BundleCache cache(folder / "cache");

    EXPECT_FALSE(cache.Has(address, firstHash));
    EXPECT_EQ(cache.Open(address, firstHash), std::nullopt);
    EXPECT_TRUE(cache.Store(address, firstHash, first));
    Write(folder / "received", second);
    EXPECT_TRUE(cache.StoreFile(address, secondHash, folder / "received"));
    EXPECT_FALSE(fs::exists(folder / "received"));
    EXPECT_EQ(BytesOf(*cache.Open(address, firstHash)), first);
    EXPECT_EQ(BytesOf(*BundleCache(folder / "cache").Open(address, secondHash)), second);
    EXPECT_FALSE(cache.Has("https://example.com/other", firstHash));

    ASSERT_TRUE(cache.Store("https://example.com/other", firstHash, first));
    const fs::path received = cache.PlaceToReceive(address, firstHash).string() + ".part";
    Write(received, "half a bundle");
    cache.RemoveAllBut({{address, firstHash}, {address, secondHash}, {"https://example.com/new", firstHash}});
    EXPECT_FALSE(cache.Has("https://example.com/other", firstHash));
    EXPECT_TRUE(cache.Has(address, firstHash) && cache.Has(address, secondHash));
    EXPECT_TRUE(fs::exists(received));

    cache.RemoveAllBut({{address, secondHash}});
    EXPECT_FALSE(cache.Has(address, firstHash) || fs::exists(received));
    EXPECT_TRUE(cache.Has(address, secondHash));
    cache.Remove(address, secondHash);
    EXPECT_FALSE(cache.Has(address, secondHash));
    cache.Store(address, firstHash, first);
    EXPECT_TRUE(cache.Clear());
    EXPECT_FALSE(cache.Has(address, firstHash));
    EXPECT_TRUE(cache.Clear());
}

TEST_F(Bundles, ThatDoNotMatchTheirHashAreRefusedAndRemoved) {
    const ContentHash hash = ContentHash::Of("content");
    BundleCache cache(folder / "cache");
    EXPECT_FALSE(cache.Store("a", hash, "c0ntent"));
    EXPECT_FALSE(cache.Store("a", ContentHash(), "content"));
    Write(folder / "received", "");
    EXPECT_FALSE(cache.StoreFile("a", hash, folder / "received"));
    EXPECT_FALSE(fs::exists(folder / "received"));
    EXPECT_FALSE(cache.Has("a", hash));

    ASSERT_TRUE(cache.Store("a", hash, "content"));
    Write(*cache.Open("a", hash), "damaged");
    BundleCache nextRun(folder / "cache");
    EXPECT_TRUE(nextRun.Has("a", hash));
    EXPECT_EQ(nextRun.Open("a", hash), std::nullopt);
    EXPECT_FALSE(nextRun.Has("a", hash));

    Write(folder / "file", "in the way");
    EXPECT_FALSE(BundleCache(folder / "file").Store("a", hash, "content"));
}

TEST_F(Bundles, StayReadableWhenTheirFileIsDeleted) {
    const std::string archive = MakeArchive({{"texts/hello.txt", "hello from afar"}});
    BundleCache cache(folder / "cache");
    ASSERT_TRUE(cache.Store("a", ContentHash::Of(archive), archive));
    Content files(content);
    ASSERT_TRUE(files.Mount("afar", *cache.Open("a", ContentHash::Of(archive))));
    EXPECT_TRUE(cache.Clear());
    EXPECT_EQ(files.Read("texts/hello.txt"), "hello from afar");
}

// Whatever byte of an archive is wrong, what can still be read is right.
TEST(Archive, SurvivesDamage) {
    const std::map<std::string, std::string> files{{"pictures/a.svg", std::string(300, 'a')},
                                                   {"texts/b.txt", "b"}};
    const std::string archive = MakeArchive(files);
    const auto countReadable = [&](const std::string& damaged) {
        int count = 0;
        try {
            const Archive opened(damaged);
            for (const auto& [path, file] : opened.Files()) {
                if (!files.contains(path)) continue;
                try {
                    EXPECT_EQ(opened.Unpack(file), files.at(path));
                    ++count;
                } catch (const std::runtime_error&) {
                }
            }
        } catch (const std::runtime_error&) {
        }
        return count;
    };
    EXPECT_EQ(countReadable(archive), 2);
    for (size_t size = 0; size < archive.size(); ++size)
        EXPECT_EQ(countReadable(archive.substr(0, size)), 0) << size;
    for (size_t position = 0; position < archive.size(); ++position)
        for (int change : {0x01, 0x80, 0xff}) {
            std::string damaged = archive;
            damaged[position] = static_cast<char>(damaged[position] ^ change);
            countReadable(damaged);
        }
}

TEST(Archive, RefusesWhatABundleMustNotHold) {
    for (const char* path : {"../evil", "/evil", "a/../../evil", "a\\evil", "a/", ""})
        EXPECT_THROW(Archive{MakeArchive({{path, "x"}})}, std::runtime_error) << path;
    std::map<std::string, std::string> many;
    for (int number = 0; number <= 20'000; ++number) many[std::to_string(number)];
    EXPECT_THROW(MakeArchive(many), std::runtime_error);

    std::string tooLarge = MakeArchive({{"a", "x"}});
    const size_t sizeInDirectory = tooLarge.size() - 22 - 47 + 24;
    ASSERT_EQ(tooLarge[sizeInDirectory], 1);
    tooLarge[sizeInDirectory + 3] = 0x7f;
    EXPECT_THROW(Archive{tooLarge}, std::runtime_error);
}

TEST(BundleManifest, RefusesWhatItCannotRelyOn) {
    const std::string good =
        R"({"bundles": {"a": {"file": "a.zip", "size": 1, "hash": "786a02f742015903c6c6fd852552d272", "needs": []}}})";
    EXPECT_TRUE(BundleManifest::Parse(good));
    for (const auto& [part, replacement] :
         std::map<std::string, std::string>{{"a.zip", "../a.zip"},
                                            {"786a", "xxxx"},
                                            {"[]", "[\"b\"]"},
                                            {"\"a\"", "\"a/b\""},
                                            {"\"size\": 1", "\"size\": \"1\""},
                                            {"bundles", "bundle"},
                                            {"}}}", "}"}}) {
        std::string bad = good;
        bad.replace(bad.find(part), part.size(), replacement);
        EXPECT_FALSE(BundleManifest::Parse(bad)) << bad;
    }
}

}  // namespace
