#include <gtest/gtest.h>

#include "engine/core/World.h"
#include "foundation/widgets/ObjectPoolManager.h"
#include "support/SmallApp.h"

namespace {

TEST(ObjectPool, GivesBackWhatHasWaitedLongest) {
    SmallApp app({{"scenes/Pool.xml", R"(<scene><object name="Table"><ObjectPoolManager/>
        <object name="Spark" size="10 10" active="false"/></object></scene>)"}});
    app.driver.Open("Pool");
    casino::ObjectPoolManager& pools = *casino::ObjectPoolManager::instance;
    const engine::SceneObject& spark = *engine::TheWorld().Find("Spark");
    engine::SceneObject &first = pools.CreatePooled(spark, {20, 30}),
                        &second = pools.CreatePooled(spark, {0, 0});
    EXPECT_TRUE(first.IsActive());
    EXPECT_EQ(first.Position(), (engine::Vec2{20, 30}));

    pools.DestroyPooled(second);
    pools.DestroyPooled(second);  // once is enough
    pools.DestroyPooled(first, 0.5f);
    EXPECT_FALSE(second.IsActive());
    EXPECT_TRUE(first.IsActive());
    app.driver.Wait(0.6);
    EXPECT_FALSE(first.IsActive());

    EXPECT_EQ(&pools.CreatePooled(spark, {5, 5}), &second);
    EXPECT_EQ(&pools.CreatePooled(spark, {5, 5}), &first);
    EXPECT_NE(&pools.CreatePooled(spark, {5, 5}), &second);

    const engine::Ref<engine::SceneObject> stranger = engine::TheWorld().Create("Stranger");
    pools.DestroyPooled(*stranger);
    EXPECT_FALSE(stranger);
}

}  // namespace
