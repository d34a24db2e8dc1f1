#include "poker/games/stacks/tavrinhigh/TavrinHighBonusUI.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"

namespace casino::poker {

REGISTER_COMPONENT(TavrinHighBonusUI);

void TavrinHighBonusUI::Describe(engine::Fields& fields) {
    fields("betTriggerInfo", betTriggerInfo)("triggerPicture", triggerPicture)("triggerText", triggerText);
    fields("attentionInfo", attentionInfo)("attentionPicture", attentionPicture);
    fields("attentionText", attentionText)("attentionLabel", attentionLabel);
    fields("handsAwardedInfo", handsAwardedInfo)("awardedText", awardedText)("awardedWin", awardedWin);
    fields("handsInfo", handsInfo)("handsBefore", handsBefore)("handsNumber", handsNumber);
    fields("pictures", pictures);
}

void TavrinHighBonusUI::ShowAbove(const engine::SceneObject& panel) const {
    for (const auto& each : {betTriggerInfo, attentionInfo, handsAwardedInfo})
        each->SetActive(each.Get() == &panel);
}

void TavrinHighBonusUI::ShowHands(std::string_view before, int hands) const {
    handsBefore->SetText(before);
    handsNumber->SetText(std::to_string(hands));
}

void TavrinHighBonusUI::ShowOffer(bool areDeuces, int maxHands) {
    deuces = areDeuces;
    handsOnOffer = maxHands;
    triggerPicture->SetName(pictures + (deuces ? "deuces-3" : "aces-3"));
    triggerText->SetText(fmt::format("2 OR 3 DEALT {} BRING THE STACK", deuces ? "DEUCES" : "ACES"));
    ShowAbove(*betTriggerInfo);
    ShowHands("PLAY UP TO", maxHands);
}

void TavrinHighBonusUI::BonusHandsAvailable(int dealtCards, int hands) {
    const char* cards = deuces ? "DEUCES" : "ACES";
    attentionPicture->SetName(fmt::format("{}{}-{}", pictures, deuces ? "deuces" : "aces", dealtCards));
    attentionText->SetText(fmt::format("HOLD ONLY THE {} {}", dealtCards, cards));
    attentionLabel->SetActive(false);
    ShowHands(fmt::format("HOLD THE {} FOR", cards), hands);
    engine::Punch(*handsInfo, 0.15f, 0.4f);
}

void TavrinHighBonusUI::ShowAttentionBox(bool isShown) {
    ShowAbove(isShown ? *attentionInfo : *betTriggerInfo);
}

void TavrinHighBonusUI::Warn() {
    ShowAttentionBox(true);
    attentionLabel->SetActive(true);
    engine::Shake(*attentionInfo, 6, 0.35f);
}

void TavrinHighBonusUI::DrawBegins(int stackedHands) {
    ShowAbove(*betTriggerInfo);
    if (stackedHands > 0) return ShowHands("NOW PLAYING", stackedHands);
    ShowHands("PLAY UP TO", handsOnOffer);
}

void TavrinHighBonusUI::RollupBegins(int bonusHands, int hands, int bonusWin) {
    awardedText->SetText(fmt::format("{} BONUS HANDS WON", bonusHands));
    awardedWin->SetText(CreditsText(bonusWin));
    ShowAbove(*handsAwardedInfo);
    ShowHands("YOU PLAYED", hands);
}

}  // namespace casino::poker
