#include <algorithm>

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "poker/features/pays/BonusStepSeePays.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/guides/GameTypeSpecific.h"
#include "poker/framework/guides/PayGrid.h"
#include "poker/games/bonuses/lorrant/LorrantRules.h"

namespace casino::poker {

// The pays, and beside them the awards for five numbers of hits at a time.
class LorrantSeePaytable : public BonusStepSeePays {
public:
    void Open() override {
        hitIndex = 1;
        SeePaysTable::Open();
        ShowAwards();
    }

protected:
    void Describe(engine::Fields& fields) override {
        SeePaysTable::Describe(fields);
        fields("awards", awards)("awardsLight", awardsLight);
        fields("fewerHits", leftBonusButton)("moreHits", rightBonusButton);
    }

    void OnEnable() override {
        SeePaysTable::OnEnable();
        Listen(leftBonusButton->OnClick, [this] { Turn(-hitsOnPage); });
        Listen(rightBonusButton->OnClick, [this] { Turn(hitsOnPage); });
    }

    void ShowBet() override {
        BonusStepSeePays::ShowBet();
        awardsLight->SetActive(Bet > BettingSystem::instance->MaximumBetPerHand);
    }

    int OpeningBet() const override { return BettingSystem::instance->GetBetPerHand(); }

private:
    static constexpr int hitsOnPage = 5;

    static int NumHands() { return static_cast<int>(DealingSystem::instance->Hands.size()); }
    static int LastPage() { return NumHands() - hitsOnPage + 1; }

    void Turn(int by) {
        hitIndex = std::clamp(hitIndex + by, 1, LastPage());
        ShowAwards();
    }

    void ShowAwards() const {
        if (!activePaytable) return;
        std::vector<PayGrid::Column> heads;
        for (int hits = hitIndex; hits < hitIndex + hitsOnPage; ++hits)
            heads.push_back({std::to_string(hits)});
        std::vector<PayGrid::Row> rows;
        for (const auto& data : lorrant::BonusDataFor(AreDeucesWild(*activePaytable), NumHands())) {
            PayGrid::Row row{data.handResult, lorrant::NameOf(data.handResult), {}};
            for (int hits = hitIndex; hits < hitIndex + hitsOnPage; ++hits)
                row.cells.push_back(fmt::format("<color={}>{}</color>",
                                                data.IsTopBonus(hits) ? "accent" : "text",
                                                data.GetWinning(hits)));
            rows.push_back(std::move(row));
        }
        awards->Show(heads, rows, "HITS");
        leftBonusButton->Object().isInteractable = hitIndex > 1;
        rightBonusButton->Object().isInteractable = hitIndex < LastPage();
    }

    engine::Ref<PayGrid> awards;
    engine::Ref<engine::SceneObject> awardsLight;
    engine::Ref<engine::Button> leftBonusButton, rightBonusButton;
    int hitIndex = 1;
};
REGISTER_COMPONENT(LorrantSeePaytable);

}  // namespace casino::poker
