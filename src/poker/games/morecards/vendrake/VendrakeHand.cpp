#include "poker/games/morecards/vendrake/VendrakeHand.h"

#include "engine/animation/Animator.h"
#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "foundation/Instance.h"
#include "poker/games/morecards/vendrake/VendrakeAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(VendrakeHand);
REGISTER_COMPONENT(VendrakeSplitHandInterfaceBehaviour);

using VendrakeView = VendrakeSplitHandInterfaceBehaviour;

void VendrakeHand::TradeWith(VendrakeHand& other) {
    std::swap(Cards, other.Cards);
    std::swap(MyPack, other.MyPack);
    std::swap(Result, other.Result);
    std::swap(DealWinnings, other.DealWinnings);
    ShowDeal();
    other.ShowDeal();

    engine::Picture &mine = *Need<VendrakeView>().horse, &theirs = *other.Need<VendrakeView>().horse;
    const std::string horse = mine.Name();
    mine.SetName(theirs.Name());
    theirs.SetName(horse);
}

void VendrakeHand::ShowDeal() {
    VendrakeView& view = Need<VendrakeView>();
    view.HideHandIndicator();
    view.SetDealWinnings(DealWinnings);
    for (int slot = 0; slot < cardsInHand; ++slot) view.SetCardSprite(slot, *GetCard(slot));
    if (Result != HandResultType::Nothing) {
        view.ShowStandardEvaluation(Result);
        view.ShowProspectiveEvaluation(DealWinnings);
    }
    view.SkipAnimations();
}

void VendrakeHand::playDealCardSound(int iCardIndex, bool, bool bDraw) {
    // The three cards of a column of the deal are heard as one.
    if (bDraw || HandIndex == 0) Instance<VendrakeAudioManager>()->PlayDealCard(iCardIndex);
}

void VendrakeView::Describe(engine::Fields& fields) {
    StandardSplitHandInterfaceBehaviour::Describe(fields);
    fields("swapButton", swapButton)("horse", horse)("banners", banners);
    fields("dealWin", dealWinObject)("drawWin", drawWinObject);
}

void VendrakeView::OnEnable() {
    StandardSplitHandInterfaceBehaviour::OnEnable();
    // A deal, a new bet and the end of training all clear the win.
    Listen(On<Message::HideWinnings>(), [this](int) { ResetIndicators(); });
    Listen(On<Message::OnPaytableSet>(), [this](const Paytable&) { ResetIndicators(); });
}

void VendrakeView::ResetIndicators() {
    SetDealWinnings(0);
    SetDrawWinnings(0);
    ShowBanner(Banner::None);
}

void VendrakeView::SkipAnimations() {
    for (const auto& card : cardSprites) card->SkipTurn();
    handIndicatorObject->Need<engine::Animator>().Stop();
}

void VendrakeView::ShowBanner(Banner banner) {
    for (int index = 0; index < std::ssize(banners); ++index)
        banners[index]->SetActive(index == static_cast<int>(banner));
    if (swapButton) swapButton->Object().SetActive(banner != Banner::None);
}

void VendrakeView::BaseShowProspectiveEvaluation(int pretendWinnings) {
    StandardSplitHandInterfaceBehaviour::BaseShowProspectiveEvaluation(pretendWinnings);
    SetDealWinnings(GetHand().GetDealWinnings());
}

bool VendrakeView::CanHold() const {
    return (!swapButton || !swapButton->IsActing()) && StandardSplitHandInterfaceBehaviour::CanHold();
}

void VendrakeView::ShowPlate(engine::SceneObject& plate, int win) {
    plate.Need("Amount").Need<engine::Label>().SetText(CreditsText(win));
    plate.SetActive(win > 0);
}

}  // namespace casino::poker
