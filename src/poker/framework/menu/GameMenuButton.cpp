#include "poker/framework/menu/GameMenuButton.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "poker/framework/kit/BusListener.h"
#include "webclient/PublicConstants.h"

namespace casino {

REGISTER_COMPONENT(GameMenuButton);

namespace {

// The two cards by which each game type is known, in the order of GameType.
constexpr std::array<std::array<const char*, 2>, 10> typicalCards{{
    {"JackSpades", "JackHearts"},
    {"KingClubs", "KingDiamonds"},
    {"AceClubs", "AceHearts"},
    {"AceDiamonds", "AceSpades"},
    {"AceSpades", "FourHearts"},
    {"AceHearts", "ThreeClubs"},
    {"TwoWildSpades", "TwoWildHearts"},
    {"TwoWildClubs", "AceDiamonds"},
    {"QueenSpades", "AceHearts"},
    {"KingSpades", "Joker"},
}};

}  // namespace

void GameMenuButton::Describe(engine::Fields& fields) { fields("highlight", highlight)("text", text); }

void GameMenuButton::Initialise(int hands, GameType type, int tab, int button) {
    handCount = hands;
    family = type;
    tabIndex = tab;
    buttonIndex = button;
    Object().name = engine::EnumName(type);
    text->SetText(PublicConstants::GetSpacedGameFamilyName(type, false));
    const auto& cards = typicalCards.at(static_cast<size_t>(type));
    Object().Need("Left").Need<engine::Picture>().SetName(std::string("cards/main/") + cards[0]);
    Object().Need("Right").Need<engine::Picture>().SetName(std::string("cards/main/") + cards[1]);
}

void GameMenuButton::OnEnable() {
    Listen(Need<engine::Button>().OnClick,
           [this] { poker::Send<poker::Message::GameMenuButtonClicked>(*this); });
}

}  // namespace casino
