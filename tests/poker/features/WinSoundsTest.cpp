// No win is silent, whatever the table.
#include <set>

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/sound/SoundMixer.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/features/sounds/VelloranAudioManager.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/sound/LineAudioManager.h"
#include "poker/framework/sound/WinClips.h"
#include "poker/games/bonuses/ostrevan/OstrevanAudioManager.h"
#include "support/GameScene.h"

namespace casino::poker {
namespace {

// As the table's own hands, lines or views ask for it.
void PlayClipOf(HandResultType result) {
    AudioManagerBehaviour& sounds = *AudioManagerBehaviour::instance;
    if (auto* ostrevan = dynamic_cast<OstrevanAudioManager*>(&sounds))
        ostrevan->PlayWinSoundFromResult(result);
    else if (auto* velloran = dynamic_cast<VelloranAudioManager*>(&sounds))
        velloran->PlayWinSoundFromResult(result);
    else if (dynamic_cast<LineAudioManager*>(&sounds))
        LineAudioManager::PlayWinSoundFromResult(result);
    else if (dynamic_cast<ResultSounds*>(&sounds))
        ResultSounds::PlayWinSoundFromResult(result);
    else if (sounds.useEvalWinSounds)
        sounds.PlayEvalWinSound(result);
    else
        AudioManagerBehaviour::PlayWinSound(0);
}

bool IsHeard(HandResultType result) {
    const engine::Voice before = engine::TheSounds().Play("button");
    PlayClipOf(result);
    return engine::TheSounds().IsPlaying({before.id + 1});
}

// A scene of each game: its other numbers of hands sound alike. Two games are left out, since they choose the
// sound by the winning hand's number or multiplier, not by its result.
std::vector<std::string> OneSceneOfEachGame() {
    std::vector<std::string> scenes;
    std::set<std::string> games{"Lindmere", "Vantrel"};
    for (const GameScene& scene : GameScene::All())
        if (scene.kind == "poker" && games.insert(scene.name.substr(0, scene.name.find('_'))).second)
            scenes.push_back(scene.name);
    return scenes;
}

class WinSoundsOf : public testing::TestWithParam<std::string> {};

TEST_P(WinSoundsOf, EveryRowOfEveryTableHasAClip) {
    PokerTable table(PokerTable::Scene{GetParam()});
    std::set<std::pair<GameType, HandResultType>> asked;
    std::vector<std::string> silent;
    for (Paytable* offered : PokerTable::Offered()) {
        offered->SetAsActivePaytable();
        for (const PaytableType rows : {PaytableType::Standard, PaytableType::Bonus})
            for (const PaytableValue& row : offered->GetValues(rows)) {
                if (!asked.emplace(offered->GetGameType(), row.eval).second) continue;
                if (!IsHeard(row.eval))
                    silent.push_back(fmt::format("{}: {}", engine::EnumName(offered->family),
                                                 offered->GetHandName(row.eval)));
                // A clip that has just begun is not heard twice.
                table.driver.Frame(0.1);
            }
    }
    EXPECT_EQ(silent, std::vector<std::string>());
}

INSTANTIATE_TEST_SUITE_P(, WinSoundsOf, testing::ValuesIn(OneSceneOfEachGame()),
                         [](const auto& info) { return info.param; });

TEST(WinSounds, DeucesWildBonusSoundsLikeDeucesWild) {
    using enum HandResultType;
    const auto clip = [](HandResultType result) { return WinClipOf(result, GameType::DeucesWildBonus); };
    const auto deuces = [](HandResultType result) { return WinClipOf(result, GameType::Deuces); };
    EXPECT_EQ(clip(FourTwoPlusAce), deuces(FourW));
    for (const auto five : {FiveOfAKind_Aces, FiveOfAKind_3Thru5, FiveOfAKind_6ThruK})
        EXPECT_EQ(clip(five), deuces(FiveK));
    for (const auto same : {RoyalFlush_NoWild, FourW, RoyalFlush_Wild, ThreeOfAKind})
        EXPECT_EQ(clip(same), deuces(same));
}

}  // namespace
}  // namespace casino::poker
