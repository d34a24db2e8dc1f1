#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Log.h"
#include "engine/sound/Loudspeaker.h"
#include "engine/sound/SoundMixer.h"
#include "engine/sound/Synthesizer.h"
#include "support/TemporaryFolder.h"

using namespace engine;
using testing::HasSubstr;

namespace {

Clip Constant(double seconds, int16_t value = 8192) {
    return {std::vector<int16_t>(static_cast<size_t>(seconds * Clip::rate) * 2, value)};
}

// A mixer without a device whose content has one clip, "half", of half a second.
class SoundMixerTest : public testing::Test {
protected:
    void Frames(int count) {
        for (int i = 0; i < count; ++i) mixer.Update(now += 1 / 60.0);
    }

    double now = 1000;
    int reads = 0;
    SoundMixer mixer{[this](std::string_view path) -> std::optional<std::vector<std::byte>> {
                         ++reads;
                         if (path == "sounds/half.wav") return EncodeWav(Constant(0.5));
                         if (path == "sounds/broken.wav") return std::vector<std::byte>(100);
                         return std::nullopt;
                     },
                     SoundMixer::Output::Nothing};
};

TEST_F(SoundMixerTest, ClipsLastAsLongAsTheyAreOnTheGamesClock) {
    Frames(1);
    mixer.SetMasterVolume(0);
    const Voice plain = mixer.Play("half");
    const Voice octaveUp = mixer.Play("half", {.pitch = 2});
    const Voice loop = mixer.Play("half", {.loop = true});
    Frames(14);
    EXPECT_TRUE(mixer.IsPlaying(octaveUp));
    Frames(1);
    EXPECT_FALSE(mixer.IsPlaying(octaveUp));

    mixer.SetPaused(true);
    Frames(100);
    mixer.SetPaused(false);
    Frames(14);
    EXPECT_TRUE(mixer.IsPlaying(plain));
    Frames(1);
    EXPECT_FALSE(mixer.IsPlaying(plain));

    Frames(1000);
    EXPECT_TRUE(mixer.IsPlaying(loop));
    const Voice next = mixer.Play("half", {.replaces = loop});
    EXPECT_FALSE(mixer.IsPlaying(loop));
    EXPECT_TRUE(mixer.IsPlaying(next));
    mixer.StopAll();
    EXPECT_FALSE(mixer.IsPlaying(next));
}

TEST_F(SoundMixerTest, ReadsAClipOnceUntilItIsReleased) {
    const ClipPtr held = mixer.Load("half");
    mixer.Play("half");
    EXPECT_EQ(mixer.Load("half"), held);
    EXPECT_EQ(reads, 1);
    mixer.Release("half");
    EXPECT_NE(mixer.Load("half"), held);
    EXPECT_EQ(held->samples, mixer.Load("half")->samples);
}

TEST_F(SoundMixerTest, AMissingOrBrokenClipIsSilenceOfNoLengthAndOneLogLine) {
    for (const char* name : {"absent", "broken"}) {
        log::Clear();
        EXPECT_FALSE(mixer.IsPlaying(mixer.Play(name)));
        EXPECT_FALSE(mixer.IsPlaying(mixer.Play(name, {.loop = true})));
        EXPECT_EQ(mixer.Load(name)->Length(), 0);
        ASSERT_EQ(log::Lines().size(), 1u);
        EXPECT_THAT(log::Lines()[0].text, HasSubstr(name));
    }
    EXPECT_FALSE(mixer.IsPlaying(mixer.Play(ClipPtr())));
    EXPECT_FALSE(mixer.IsPlaying(Voice()));
}

TEST(SoundMixer, PlaysOnWithoutADevice) {
    for (const char* driver : {"dummy", "absent"}) {
        setenv("SDL_AUDIODRIVER", driver, 1);
        log::Clear();
        SoundMixer mixer([](std::string_view) { return EncodeWav(Constant(0.5)); });
        mixer.Update(0);
        const Voice first = mixer.Play("a");
        const Voice second = mixer.Play("b", {.loop = true});
        mixer.Update(0.4);
        EXPECT_TRUE(mixer.IsPlaying(first));
        mixer.Stop(second);
        mixer.Update(0.5);
        EXPECT_FALSE(mixer.IsPlaying(first));
        EXPECT_EQ(log::Lines().size(), driver == std::string_view("absent") ? 1u : 0u);
    }
    unsetenv("SDL_AUDIODRIVER");
}

// What comes out of the loudspeaker on the left, at the end of the next `seconds`.
float Level(Loudspeaker& speaker, double seconds) {
    std::vector<float> output(static_cast<size_t>(seconds * Clip::rate) * 2);
    speaker.Mix(output);
    return output[output.size() - 2];
}

TEST(Loudspeaker, FollowsVolumesAndStopsWithoutAClick) {
    const auto clip = std::make_shared<Clip>(Constant(0.1));
    Loudspeaker speaker(1);
    speaker.Start(1, clip, 0.5f, 1, true);
    EXPECT_NEAR(Level(speaker, 0.25), 0.125f, 1e-4);
    speaker.SetVolume(1, 1);
    speaker.SetMasterVolume(0.8f);
    EXPECT_NEAR(Level(speaker, 0.05), 0.2f, 1e-4);
    speaker.Stop(1);
    EXPECT_GT(Level(speaker, 0.001), 0.1f);
    EXPECT_EQ(Level(speaker, 0.05), 0);
    EXPECT_EQ(clip.use_count(), 1);

    speaker.Start(2, clip, 1, 2, false);
    EXPECT_GT(Level(speaker, 0.049), 0);
    EXPECT_EQ(Level(speaker, 0.002), 0);
}

TEST(Loudspeaker, IsSilentFromTheFirstClipOnInAMutedApp) {
    Loudspeaker speaker(0);
    speaker.Start(1, std::make_shared<Clip>(Constant(0.1)), 1, 1, true);
    EXPECT_EQ(Level(speaker, 0.001), 0);
}

TEST(Loudspeaker, WithAllVoicesTakenTheOneNearestItsEndGivesWay) {
    const auto loop = std::make_shared<Clip>(Constant(1));
    const auto old = std::make_shared<Clip>(Constant(1));
    std::vector<ClipPtr> others;
    Loudspeaker speaker(1);
    speaker.Start(1, loop, 1, 1, true);
    speaker.Start(2, old, 1, 1, false);
    Level(speaker, 0.05);
    for (int i = 0; i < Loudspeaker::voices - 1; ++i) {
        others.push_back(std::make_shared<Clip>(Constant(1)));
        speaker.Start(10 + i, others.back(), 1, 1, false);
    }
    EXPECT_EQ(old.use_count(), 1);
    EXPECT_EQ(loop.use_count(), 2);
    EXPECT_EQ(others.front().use_count(), 2);
    EXPECT_LE(Level(speaker, 0.1), 1.0f);  // 32 voices of a quarter each
}

TEST(Loudspeaker, HundredStartsOfOneClipAtOnceAreHeardAsOne) {
    const auto clip = std::make_shared<Clip>(Constant(1));
    Loudspeaker speaker(1);
    for (int i = 1; i <= 100; ++i) {
        speaker.Start(i, clip, 1, 1, false);
        speaker.Stop(i - 1);  // as when each start of a clip replaces the last
    }
    EXPECT_NEAR(Level(speaker, 0.05), 0.25f, 1e-4);
    speaker.Stop(100);
    EXPECT_EQ(Level(speaker, 0.05), 0);
}

TEST(Clip, ReadsOtherFormatsAndRefusesRuinousOnes) {
    std::vector<std::byte> file = EncodeWav(Constant(0.5));
    ASSERT_TRUE(DecodeWav(file));
    EXPECT_EQ(DecodeWav(file)->samples, Constant(0.5).samples);

    const auto setRate = [&](uint32_t rate) { std::memcpy(&file[24], &rate, sizeof(rate)); };
    setRate(22050);
    EXPECT_NEAR(DecodeWav(file)->Length(), 1.0, 0.001);
    setRate(1);
    EXPECT_FALSE(DecodeWav(file));
    EXPECT_FALSE(DecodeWav({}));
}

class SoundFileTest : public testing::Test {
protected:
    std::string ErrorOf(const std::string& text) {
        folder.Write("core/sounds/test.sound", text);
        try {
            SoundFile::Read(folder.Path(), "core", "test");
        } catch (const std::runtime_error& error) {
            return error.what();
        }
        return "none";
    }

    TemporaryFolder folder;
};

TEST_F(SoundFileTest, ErrorsNameFileAndLine) {
    const std::string drum = "instrument drum\n  sine fade 0.1\n";
    const std::pair<std::string, std::string> cases[]{
        {drum + "clip a\n  play drum C4 Eb5 F#3 at 0.1  # fine\n", "none"},
        {drum + "  sine fdae 0.1", "test.sound:3: 'fdae'"},
        {drum + "  sine fade 0,1", "test.sound:3: '0,1'"},
        {drum + "  sine fade", "test.sound:3: a number is missing"},
        {drum + "clip a\n\n  play flute C4", "test.sound:5: there is no instrument 'flute'"},
        {drum + "clip a\n  play drum H4", "test.sound:4: no notes"},
        {"clip ../a", "test.sound:1: a clip's name"},
        {"use core/test", "test.sound:1: core/test is already in use"},
        {"use core/absent", "absent.sound: cannot be read"},
    };
    for (const auto& [text, error] : cases) EXPECT_THAT(ErrorOf(text), HasSubstr(error)) << text;
}

}  // namespace
