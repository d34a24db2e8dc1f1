// Every clip that we ship, as the build has made it.
#include <gtest/gtest.h>

#include "engine/content/FileBytes.h"
#include "engine/sound/Synthesizer.h"
#include "support/Paths.h"

using namespace engine;

namespace {

void ExpectCleanClip(const Clip& clip, const SoundRecipe& recipe) {
    const std::vector<int16_t>& samples = clip.samples;
    ASSERT_GT(samples.size(), 1000u);
    EXPECT_NEAR(Loudness(clip), recipe.loudness, 0.5);
    EXPECT_LE(recipe.loudness, -12) << "louder than a royal flush";
    EXPECT_GE(recipe.loudness, -36) << "too soft to be heard";

    for (const size_t side : {0u, 1u}) {
        int peak = 0, largestStep = 0;
        double sum = 0;
        for (size_t i = side; i < samples.size(); i += 2) {
            peak = std::max(peak, std::abs(samples[i]));
            if (i >= 2) largestStep = std::max(largestStep, std::abs(samples[i] - samples[i - 2]));
            sum += samples[i];
        }
        EXPECT_LT(peak, 28000) << "no room for other voices";
        EXPECT_LT(std::abs(sum) / static_cast<double>(clip.Frames()), 33) << "an offset above -60 dB";

        const int first = samples[side], last = samples[samples.size() - 2 + side];
        if (recipe.loop > 0) {
            EXPECT_LE(std::abs(first - last), largestStep) << "a seam in the loop";
        } else {
            EXPECT_LT(std::max(std::abs(first), std::abs(last)), 40) << "a click at an end";
        }
    }
}

TEST(ShippedClips, AreAsLoudAsTheySayAndClean) {
    const std::filesystem::path content = SourcePath("content");
    int clips = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(content)) {
        if (entry.path().extension() != ".sound") continue;
        const auto bundle = entry.path().parent_path().parent_path().lexically_relative(content);
        const SoundFile file = SoundFile::Read(content, bundle.string(), entry.path().stem().string());
        for (const SoundRecipe& recipe : file.recipes) {
            SCOPED_TRACE(recipe.name);
            ++clips;
            const FileBytes wav(
                BuildPath("content/" + bundle.filename().string() + "/sounds/" + recipe.name + ".wav"));
            const auto clip = DecodeWav(std::as_bytes(std::span(std::string_view(wav))));
            ASSERT_TRUE(clip);
            ExpectCleanClip(*clip, recipe);
        }
    }
    EXPECT_GT(clips, 20);
}

}  // namespace
