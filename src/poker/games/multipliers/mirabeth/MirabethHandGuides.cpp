// The guides beside Mirabeth's hands. Those of multiplied rows take the multiplier's colour, one after the
// other, and each gets a tab, a sweet that slides towards the hands and back.
#include "engine/animation/Animator.h"
#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "foundation/CreditsText.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/guides/SideCatController.h"
#include "poker/framework/round/GameState.h"
#include "poker/games/multipliers/mirabeth/MirabethAudioManagerBehaviour.h"
#include "poker/games/multipliers/mirabeth/MirabethMultiplierManager.h"

namespace casino::poker {

class MirabethHandGuideBehaviour : public SplitSideCat {
public:
    // 1 takes the tab away.
    void ShowMultiplier(int times, bool isOnLeft) {
        if (times == multiplier) return;
        SetMultiplier(times);
        const bool isRaised = times > 1;
        raised->Object().SetActive(isRaised);
        tab->Object().SetActive(isRaised);
        // A flashing row would put the old colours back.
        handLabel->ShowInstead({});
        equalLabel->ShowInstead({});
        handLabel->SetColor(isRaised ? engine::white : nameInk);
        equalLabel->SetColor(isRaised ? engine::Color{255, 240, 120} : payInk);
        if (!isRaised) return;

        raised->SetName(fmt::format("mirabeth/row-{}", times));
        tab->SetName(fmt::format("mirabeth/tab-{}", times));
        tabText->SetText(fmt::format("{}X", times));
        engine::SceneObject& sweet = tab->Object();
        auto& slide = sweet.Need<engine::Animator>();
        slide.Stop();
        sweet.at.x = (isOnLeft ? 1 : -1) * (Object().Size().x / 2 - tabInset);
        slide.Play(isOnLeft ? "SlideRight" : "SlideLeft");
    }

protected:
    void Describe(engine::Fields& fields) override {
        SplitSideCat::Describe(fields);
        fields("raised", raised)("tab", tab)("tabText", tabText);
    }
    void OnWake() override {
        nameInk = handLabel->GetColor();
        payInk = equalLabel->GetColor();
    }
    std::string PayText(const Paytable& paytable, int stake, PaytableType table) const override {
        const int pay = paytable.CalculateWinnings(Hand, stake, table);
        return multiplier > 1 ? fmt::format("{} x {}", CreditsText(pay), multiplier) : CreditsText(pay);
    }

private:
    static constexpr float tabInset = 14;

    engine::Ref<engine::Picture> raised, tab;
    engine::Ref<engine::Label> tabText;
    engine::Color nameInk, payInk;  // of a plain row
};

class MirabethHandGuidesBehaviour : public SideCatController {
protected:
    void Describe(engine::Fields& fields) override {
        SideCatController::Describe(fields);
        fields("machine", machine);
    }
    void OnEnable() override {
        SideCatController::OnEnable();
        Listen(MirabethMultiplierManager::instance->OnColumnChanged,
               &MirabethHandGuidesBehaviour::OnColumnChanged);
        Listen(On<PublicMessage::GameStateBegins>(), [this](const GameState& state) {
            if (state.GetState() == GameStateType::WaitingForDeal) KeepWinningRows();
        });
    }

private:
    void OnColumnChanged() {
        spawning.Stop();
        for (const auto& guide : HandGuides) Show(*guide, 1);
        if (MirabethMultiplierManager::instance->Column()) spawning = Start(SpawnTabs());
    }

    // The next deal multiplies other rows.
    void KeepWinningRows() {
        spawning.Stop();
        for (const auto& guide : HandGuides) {
            const bool hasWon = std::ranges::any_of(DealingSystem::instance->Hands, [&](const auto& hand) {
                return hand->GetResult() == guide->Hand;
            });
            Show(*guide, hasWon ? MirabethMultiplierManager::instance->GetMultiplier(guide->Hand) : 1);
        }
    }

    engine::Routine SpawnTabs() {
        machine->Play("Shake");
        for (const auto& guide : HandGuides) {
            const int times = MirabethMultiplierManager::instance->GetMultiplier(guide->Hand);
            if (times < 2) continue;
            Show(*guide, times);
            MirabethAudioManagerBehaviour::PlayHighestMultiplier(times);
            co_await engine::Seconds(0.07);
        }
    }

    void Show(HandGuideBehaviour& guide, int times) const {
        const bool isOnLeft = guide.Object().WorldPosition().x < Object().WorldPosition().x;
        guide.Need<MirabethHandGuideBehaviour>().ShowMultiplier(times, isOnLeft);
        guide.UpdatePaytable(bets, *paytable, PaytableType::Standard);
    }

    engine::Ref<engine::Animator> machine;
    engine::RunningRoutine spawning;
};

REGISTER_COMPONENT(MirabethHandGuideBehaviour);
REGISTER_COMPONENT(MirabethHandGuidesBehaviour);

}  // namespace casino::poker
