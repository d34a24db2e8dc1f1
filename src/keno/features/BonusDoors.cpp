#include "keno/features/BonusDoors.h"

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "foundation/widgets/Transitions.h"
#include "keno/core/KenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(BonusDoors);

void BonusDoors::Describe(engine::Fields& fields) {
    fields("doors", doors)("panelLeft", panelLeft)("panelRight", panelRight);
    fields("firstPlaque", firstPlaque)("finalPlaque", finalPlaque)("zeroPlaque", zeroPlaque);
    fields("count", countLabel)("win", winLabel)("closeSound", closeSound)("openSound", openSound);
    fields("firstSplash", firstSplash)("finalSplash", finalSplash)("finalZeroSplash", finalZeroSplash);
}

void BonusDoors::OnStart() { KenoAudio::instance->Preload({closeSound, openSound}); }

engine::Routine BonusDoors::PlayFirst(int freeGames) {
    countLabel->SetText(std::to_string(freeGames));
    KenoAudio::PlaySoundOnce(closeSound);
    return Play(firstSplash, firstPlaque, 1.1f, 2.9f);
}

engine::Routine BonusDoors::PlayFinal(int winnings) {
    winLabel->SetText(engine::Grouped(winnings));
    KenoAudio::PlaySoundOnce(openSound);
    return winnings > 0 ? Play(finalSplash, finalPlaque, 0.6f, 4.4f)
                        : Play(finalZeroSplash, zeroPlaque, 0.6f, 4.4f);
}

engine::Routine BonusDoors::Play(std::string picture, engine::Ref<engine::SceneObject> plaque, float slide,
                                 float seconds) {
    doors->SetActive(true);
    panelLeft->at.x = -panelLeft->Size().x;
    panelRight->at.x = panelRight->Size().x;
    for (const auto& panel : {panelLeft, panelRight}) {
        panel->Need<engine::Picture>().SetName(picture);
        engine::MoveTo(*panel, {0, 0}, slide).Ease(engine::Ease::InQuad);
    }
    co_await engine::Seconds(slide);
    engine::Shake(*doors, 8, 0.3f);
    FadeIn(*plaque, 0.1f);
    co_await engine::Seconds(seconds - slide);
    FadeOut(*plaque, 0.2f);
    Open();
}

void BonusDoors::Open() {
    constexpr float seconds = 0.45f;
    engine::MoveTo(*panelLeft, {-panelLeft->Size().x, 0}, seconds).Ease(engine::Ease::InOutQuad);
    engine::MoveTo(*panelRight, {panelRight->Size().x, 0}, seconds)
        .Ease(engine::Ease::InOutQuad)
        .OnDone([this] { doors->SetActive(false); });
}

}  // namespace casino::keno
