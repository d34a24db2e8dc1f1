#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "foundation/App.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/CardInterface.h"
#include "poker/framework/views/JokerGame.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(NativeCardButtonBehaviour);
REGISTER_COMPONENT(PickScreenInterfaceBehaviour);
REGISTER_COMPONENT(UpdatedPickScreenInterfaceBehaviour);

void PickScreenInterfaceBehaviour::Describe(engine::Fields& fields) {
    SwipeableObject::Describe(fields);
    fields("clubs", clubs)("diamonds", diamonds)("hearts", hearts)("spades", spades)("joker", joker);
    fields("handCards", handCards)("backSprite", backSprite)("pickScreenPanel", pickScreenPanel);
    fields("returnToGameButton", returnToGameButton)("clearButton", clearButton);
}

void PickScreenInterfaceBehaviour::OnEnable() {
    SwipeableObject::OnEnable();
    Listen(On<Message::OpenPickScreen>(), [this](float) { Open(); });
    Listen(On<Message::ClosePickScreen>(), [this](float sound) { Close(sound > -1); });
    Listen(On<Message::ResetPickedCards>(), [this](float) { Reset(); });
    Listen(On<Message::PreDealCard>(), &PickScreenInterfaceBehaviour::PreDealCard);
    Listen(On<Message::OnPaytableSet>(), &PickScreenInterfaceBehaviour::OnPaytableSet);
    Listen(On<PublicMessage::RequestGaffedCards>(),
           [this](bool) { Send<PublicMessage::BroadcastGaffedCards>(SpecificCards); });
    Listen(clearButton->OnClick, [this] { ClearButtonClicked(true); });
    Listen(returnToGameButton->OnClick, &PickScreenInterfaceBehaviour::ReturnToGameButtonClicked);
}

void PickScreenInterfaceBehaviour::OnStart() {
    SetupCardsNative();
    Close(false);
}

SwipeableObject::Buttons PickScreenInterfaceBehaviour::GetSwipeZones() const {
    Buttons zones;
    for (const CardButtons* row : {&clubs, &diamonds, &hearts, &spades})
        zones.insert(zones.end(), row->begin(), row->end());
    if (joker) zones.push_back(joker);
    return zones;
}

void PickScreenInterfaceBehaviour::SetupCardsNative() {
    using enum Card::Suit;
    for (const auto& [row, suit] :
         {std::pair{&clubs, Clubs}, {&diamonds, Diamonds}, {&hearts, Hearts}, {&spades, Spades}}) {
        for (int place = 0; place < std::ssize(*row); ++place) {
            CardButton& button = *(*row)[place];
            button.CardPosition = place;
            button.CardSuit = suit;
            auto& face = button.Need<CardInterface>();
            face.rank = GetPickedCard(button).GetValue();
            face.suit = suit;
            // Now, so that its picture is made while the loading screen shows.
            face.InitialiseCard();
            button.Object().name = GetSpriteName(face.rank, suit, false);
        }
    }
}

void PickScreenInterfaceBehaviour::OnPaytableSet(const Paytable& paytable) {
    const GameType type = paytable.GetGameType();
    for (const CardButtons* row : {&clubs, &diamonds, &hearts, &spades}) {
        auto& two = row->front()->Need<CardInterface>();
        two.wild = AreDeucesWild(type);
        two.InitialiseCard();
    }
    // The pay table can be changed from the top bar while the picker is open.
    SetJoker();
    ClearButtonClicked(false);
    // A joker that was picked for another game would be wild in this one too.
    const auto isJoker = [](const Card& card) { return card.GetValue() == Card::Value::Joker; };
    if (type != GameType::JokerPoker && std::ranges::any_of(SpecificCards, isJoker)) Reset();
}

void PickScreenInterfaceBehaviour::PreDealCard(const DealCardRequest& R) {
    DealCardRequest passed = R;
    if (R.Card < AmountPicked()) passed.SetSpecificCard(SpecificCards[R.Card]);
    Send<Message::DealCard>(passed);
}

void PickScreenInterfaceBehaviour::Open() {
    SetJoker();
    ClearButtonClicked(false);
    pickScreenPanel->SetActive(true);
}

void PickScreenInterfaceBehaviour::Close(bool playsClick) {
    if (!App::IsLM()) Send<Message::OrmundShowMenuBar>();
    Send<Message::PickScreenClosed>();
    ClearButtonClicked(playsClick);
    pickScreenPanel->SetActive(false);
}

void PickScreenInterfaceBehaviour::SetJoker() {
    if (joker) joker->Object().SetActive(IsJokerGame());
}

void PickScreenInterfaceBehaviour::Click(int i) {
    CardButtonClicked(static_cast<CardButton&>(*GetSwipeZones().at(i)));
}

bool PickScreenInterfaceBehaviour::CardButtonClicked(CardButton& button) {
    if (std::ranges::any_of(pickedCards, [&](const auto& picked) { return picked == &button; })) return false;
    button.SetInteractable(false);
    engine::Picture& slot = *handCards.at(pickedCards.size());
    slot.SetName(button.Need<engine::Picture>().Name());
    engine::Punch(slot.Object(), 0.15f, 0.2f);
    pickedCards.emplace_back(button);
    AudioManagerBehaviour::PlayButtonClick();
    if (pickedCards.size() < handCards.size()) return false;
    ArmPicks();
    Close(true);
    return true;
}

Card PickScreenInterfaceBehaviour::GetPickedCard(const CardButton& button) const {
    if (joker == &button) return {Card::Value::Joker, Card::Suit::Spades};
    // A position in the row is a rank, which is also the evaluation code of that spade.
    return {Card(button.CardPosition).GetValue(), button.CardSuit};
}

void PickScreenInterfaceBehaviour::SetProspectiveHand(int iNumCards) {
    SpecificCards.clear();
    for (int i = 0; i < iNumCards; ++i) SpecificCards.push_back(GetPickedCard(*pickedCards.at(i)));
}

void PickScreenInterfaceBehaviour::ArmPicks() {
    SetProspectiveHand(static_cast<int>(pickedCards.size()));
    if (CardsPicked()) Send<PublicMessage::CardsGaffed>();
}

void PickScreenInterfaceBehaviour::SetPickedCards(std::vector<Card> cards) {
    SpecificCards = std::move(cards);
    Send<PublicMessage::CardsGaffed>();
}

void PickScreenInterfaceBehaviour::ReturnToGameButtonClicked() {
    AudioManagerBehaviour::PlayButtonClick();
    ArmPicks();
    Close(false);
}

void PickScreenInterfaceBehaviour::ClearButtonClicked(bool PlayAudio) {
    if (PlayAudio) AudioManagerBehaviour::PlayButtonClick();
    for (const auto& button : std::exchange(pickedCards, {})) button->SetInteractable(true);
    for (const auto& slot : handCards) slot->SetName(backSprite);
}

}  // namespace casino::poker
