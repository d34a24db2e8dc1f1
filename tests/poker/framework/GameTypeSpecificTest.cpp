// What a scene shows differently while deuces are wild.
#include <gtest/gtest.h>

#include "engine/EnumName.h"
#include "engine/core/World.h"
#include "engine/ui/Picture.h"
#include "poker/framework/PokerTable.h"

namespace casino::poker {

TEST(GameTypeSpecific, PictureAndTextFollowThePayTable) {
    PokerTable table(R"(families="F0SF0 F9SF0")", R"(<change path="Feature">
        <object name="Motif" size="40 40" active="false">
          <Picture/><GameTypeSpecificImage standardContent="icons/star" deucesContent="icons/crown"/>
        </object>
        <object name="Rule" size="200 40"><Label/><GameTypeSpecificText content="Plain" deucesContent="Wild"/></object>
      </change>)");
    auto& motif = engine::TheWorld().Find("Motif")->Need<engine::Picture>();
    motif.Object().SetActive(true);
    EXPECT_EQ(motif.Name(), "icons/star");
    table.driver.Expect("Rule", "Plain");

    table.Choose(GameType::Deuces);
    EXPECT_EQ(motif.Name(), "icons/crown");
    table.driver.Expect("Rule", "Wild");
}

TEST(GameTypeSpecific, TheHelpSaysWhatTheHandsOfTheGameTypeAreAndWhatIsWild) {
    const std::string shared = "FullHouse Flush Straight ThreeOfAKind ";
    const struct {
        GameType type;
        std::string hands, note;
    } cases[]{
        {GameType::DoubleBonus,
         "RoyalFlush StraightFlush FourOfAKind_5ThruK " + shared + "TwoPair JacksOrBetter ", ""},
        {GameType::DoubleDoubleBonus,
         "RoyalFlush StraightFlush FourOfAKind_AceKicker FourOfAKind_234Kicker FourOfAKind_5ThruK " + shared +
             "TwoPair JacksOrBetter ",
         ""},
        {GameType::Deuces,
         "RoyalFlush_NoWild FourW RoyalFlush_Wild FiveK StraightFlush FourOfAKind " + shared,
         "All four deuces are wild: each stands for the card you need most."},
        {GameType::DeucesWildBonus,
         "RoyalFlush_NoWild FourW RoyalFlush_Wild FiveOfAKind_6ThruK StraightFlush FourOfAKind " + shared,
         "All four deuces are wild: each stands for the card you need most."},
        {GameType::JokerPoker,
         "RoyalFlush_NoWild RoyalFlush_Wild FiveK StraightFlush FourOfAKind " + shared +
             "TwoPair KingsOrBetter ",
         "A 53rd card, the joker, is wild: it stands for the card you need most."},
        // After a game type with a note, which has to go.
        {GameType::Jacks, "RoyalFlush StraightFlush FourOfAKind " + shared + "TwoPair JacksOrBetter ", ""},
    };
    PokerTable table(R"(families="F0SF0 F3SF0 F4SF0 F9SF0 F10SF0 F8SF0")");
    for (const auto& expected : cases) {
        SCOPED_TRACE(engine::EnumName(expected.type));
        table.Choose(expected.type);
        table.driver.Tap("PlayBar/Help");
        table.driver.Tap("HelpPages/Next");
        std::string hands;
        for (const auto& line : engine::TheWorld().Find("SheetHands/Hands")->Children())
            if (line->IsSwitchedOn()) hands += line->name + " ";
        EXPECT_EQ(hands, expected.hands);
        table.driver.Expect("SheetHands/Note", expected.note);
        table.driver.Tap("HelpDialog/CloseButton");
    }
}

}  // namespace casino::poker
