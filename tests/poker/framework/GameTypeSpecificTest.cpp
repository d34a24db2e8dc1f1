// What a scene shows differently while deuces are wild.
#include <gtest/gtest.h>

#include "PokerTable.h"
#include "engine/core/World.h"
#include "engine/ui/Picture.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"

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

    SingleSceneBehaviour::instance->LoadPaytable(GameType::Deuces, [] {});
    table.driver.Wait(1);
    EXPECT_EQ(motif.Name(), "icons/crown");
    table.driver.Expect("Rule", "Wild");
}

}  // namespace casino::poker
