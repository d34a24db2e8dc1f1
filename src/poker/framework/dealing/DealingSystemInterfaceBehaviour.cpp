#include "poker/framework/dealing/DealingSystemInterfaceBehaviour.h"

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/draw/Painter.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/views/CardSpriteAtlasBinding.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"
#include "services/loading/Loader.h"

namespace casino::poker {

REGISTER_COMPONENT(DealingSystemInterfaceBehaviour);

namespace {

// The lowest and the highest bet of the hands.
struct BetRange {
    int lowest = std::numeric_limits<int>::max(), highest = 0;

    void Add(int bet) {
        lowest = std::min(lowest, bet);
        highest = std::max(highest, bet);
    }
    bool IsSplit() const { return highest > lowest; }
    std::vector<int> List(bool isSplit) const {
        return isSplit ? std::vector{lowest, highest} : std::vector{lowest};
    }
    std::vector<int> List() const { return List(IsSplit()); }
};

void ForEachView(void (HandInterfaceBehaviour::*operation)()) {
    for (const Hand* hand : DealingSystem::instance->GetAllHands()) (hand->GetInterface().*operation)();
}

}  // namespace

void DealingSystemInterfaceBehaviour::Describe(engine::Fields& fields) {
    fields("smallFacesFrom", smallFacesFrom)("suffixBonusOnBetLabel", suffixBonusOnBetLabel);
    fields("includesBonusInPreviews", bIncludeBonusWhenUpdatingPreviews);
    fields("ignoresBonusForPaytables", bIgnoreBonusForPaytables);
}

// Rasterises the faces of the pack for the first hand, one per frame once the table stands: five that come at
// once would hold up the deal.
engine::Routine DealingSystemInterfaceBehaviour::PrepareFaces() const {
    engine::Painter& painter = engine::ThePainter();
    co_await engine::Until([] { return !Loader::IsLoading(); });
    const uint32_t drawnBefore = painter.FrameCount();
    co_await engine::NextFrame();
    // A run that draws nothing needs no pixels.
    if (painter.FrameCount() == drawnBefore) co_return;
    const engine::SceneObject& place = GetHandInterface(0).GetCardSprite(0).Object();
    const Pack pack = Pack::Standard();
    for (const Card& card : pack.Cards) {
        painter.SetTransform(place.ToWorld());
        painter.PreparePicture(engine::ThePictures().Get(GetFrontSprite(card, 0)), place.Area(), {});
        co_await engine::NextFrame();
    }
}

int DealingSystemInterfaceBehaviour::CountInterfaces() const {
    return static_cast<int>(DealingSystem::instance->Hands.size());
}

HandInterfaceBehaviour& DealingSystemInterfaceBehaviour::GetHandInterface(int iHand) const {
    return DealingSystem::instance->GetHand(iHand).GetInterface();
}

void DealingSystemInterfaceBehaviour::HideAllCards() { ForEachView(&HandInterfaceBehaviour::HideAllCards); }

void DealingSystemInterfaceBehaviour::HideAllHandIndicators() {
    Send<PublicMessage::HideAllWinIndicators>();
    ForEachView(&HandInterfaceBehaviour::HideHandIndicator);
}

void DealingSystemInterfaceBehaviour::ShowAllHeldIndicators() const {
    GetHandInterface(0).ShowAllHeldIndicators();
}

void DealingSystemInterfaceBehaviour::PauseMainScreen() const {
    ForEachView(&HandInterfaceBehaviour::PauseMainScreen);
}

void DealingSystemInterfaceBehaviour::UnpauseMainScreen() const {
    ForEachView(&HandInterfaceBehaviour::UnpauseMainScreen);
}

void DealingSystemInterfaceBehaviour::UpdateBetPreviews() {
    if (DealingSystem::instance->LineBetting)
        UpdateBetPreviews_Line();
    else if (DealingSystem::instance->CustomBetPreview)
        UpdateBetPreviews_Custom();
    else
        UpdateBetPreviews_Standard();
}

void DealingSystemInterfaceBehaviour::UpdateBetPreviews_Standard() const {
    const BettingSystem& bets = *BettingSystem::instance;
    const int total = bets.GetTotalBet();
    const int bonus = bets.bDisplayTotalBetSeparately ? bets.GetTotalBonusBet() : 0;
    Send<Message::NewTotalBet>(total);
    Send<Message::NewTotalDisplayBet>(
        bonus > 0 ? fmt::format("{} + {}{}", total - bonus, bonus, suffixBonusOnBetLabel ? " Bonus" : "")
                  : std::to_string(total));

    BetRange withBonus, plain;
    for (int hand = 0, count = CountInterfaces(); hand < count; ++hand) {
        withBonus.Add(bets.GetCurrentBetIncludingBonus(hand));
        plain.Add(bets.GetCurrentBet(hand));
    }
    Send<Message::UpdatePayTable>(withBonus.List());
    if (!bIncludeBonusWhenUpdatingPreviews) return Send<Message::UpdatePayTableWithoutBonus>(plain.List());
    const BetRange& paidFor = bIgnoreBonusForPaytables ? plain : withBonus;
    Send<Message::UpdatePayTableInHandGuides>({withBonus.List(), paidFor.List(withBonus.IsSplit())});
}

void DealingSystemInterfaceBehaviour::UpdateBetPreviews_Line() const {
    const int total = BettingSystem::instance->GetTotalBet();
    Send<Message::NewTotalBet>(total);
    Send<Message::NewTotalDisplayBet>(std::to_string(total));
    Send<Message::UpdatePayTableWithoutBonus>({BettingSystem::instance->GetCurrentBet(0)});
}

std::string DealingSystemInterfaceBehaviour::GetFrontSprite(const Card& C, int iHandIndex) const {
    const bool isSmall = smallFacesFrom == 0 || (iHandIndex != 0 && CountInterfaces() >= smallFacesFrom);
    const bool isWild = C.GetValue() == Card::Value::Two && BettingSystem::instance->doesUseWildcards();
    return CardFace(C, isSmall ? CardType::Mini : CardType::Main, isWild);
}

}  // namespace casino::poker
