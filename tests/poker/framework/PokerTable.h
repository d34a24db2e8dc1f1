// A poker table on its own, without the shell, at rest with its first bet:
//
//     PokerTable table(R"(hands="5" dealer="MyDealer")", R"(<change path="Round">...</change>)");
//     table.Bet(5);
//     table.Deal("Js Jh 4c 8d 9h");
//     table.Hold({0, 1});
//     table.Stack(2, "Jd Jc 3s");   // what hand 2 will draw
//     table.Draw();
#pragma once

#include "foundation/catalogue/PlayMode.h"
#include "poker/cards/Codes.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "support/SmallApp.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/RoundBook.h"

namespace casino::poker {

class PokerTable : public SmallApp {
public:
    using Manager = GameStateManagerBehaviour;

    // With these attributes on the <use> of poker/table, and this inside it.
    explicit PokerTable(const std::string& attributes = R"(families="F0SF0")", const std::string& inside = "")
        : SmallApp({{"scenes/Table.xml", R"(<scene><use prefab="poker/table" game="SorrelinDraw" )" +
                                             attributes + ">" + inside + "</use></scene>"}}) {
        Open();
    }

    // A game's own scene instead: PokerTable table(PokerTable::Scene{"Jorvask_3H"});
    struct Scene {
        std::string name;
    };
    explicit PokerTable(Scene game) : scene(std::move(game)) {
        for (const auto& bundle : std::filesystem::directory_iterator(BuildPath("bundles")))
            if (bundle.path().extension() == ".zip") engine::TheContent().Mount(bundle.path().stem(), bundle);
        Open();
    }

    // Opens the table again, as for a player who has left and comes back.
    void Open() {
        driver.Open(scene.name);
        driver.Until([] { return BettingSystem::instance->GetTotalBet() > 0; }, "the first bet");
        CreditsInPlay::Follow();  // as the shell does in every frame
    }

    static Hand& HandAt(int index) { return DealingSystem::instance->GetHand(index); }
    static std::vector<Card> CardsOf(std::string_view text) {
        const Codes codes = CodesOf(text);
        return {codes.begin(), codes.end()};
    }
    static Card CardOf(std::string_view text) { return CardsOf(text).front(); }

    static std::vector<Paytable*> Offered() {
        auto tables = PaytableConfig::instance->Object().GetAll<Paytable>();
        std::erase_if(tables, [](const Paytable* table) { return !table->Object().IsSwitchedOn(); });
        return tables;
    }
    static void Choose(GameFamily family) {
        const std::vector<Paytable*> tables = Offered();
        const auto chosen = std::ranges::find(tables, family, &Paytable::family);
        if (chosen == tables.end())
            throw engine::DriverFailure(fmt::format("{} is not offered", engine::EnumName(family)));
        (*chosen)->SetAsActivePaytable();
    }
    // As in the game menu: another type comes with its default table and the initial bet.
    void Choose(GameType type) {
        bool isLoaded = false;
        SingleSceneBehaviour::instance->LoadPaytable(type, [&] { isLoaded = true; });
        driver.Until([&] { return isLoaded; }, engine::EnumName(type));
    }
    static bool IsShown(const std::string& path) {
        return DealingSystem::instance->Object().Parent()->Need(path).IsActive();
    }
    void AwaitShown(const std::string& path) {
        driver.Until([&] { return IsShown(path); }, path);
    }

    static void SetMode(GameMode mode) {
        PlayMode::Current() = mode;
        CreditsInPlay::Follow();
        if (mode == GameMode::Training)
            Send<PublicMessage::TrainingModeSet>();
        else
            Send<PublicMessage::TrackingModeSet>();
    }

    // Places the full bet, with every bonus and side stake, but does not deal.
    static void BetFully() { BettingSystem::instance->SetBet(BettingSystem::instance->Ladder().BetMax()); }
    // This many coins on every hand.
    static void Bet(int coins) {
        poker::Bet bet = BettingSystem::instance->Ladder().BetMax();
        std::ranges::fill(bet.hands, HandBet{.coins = coins});
        bet.fixedBonus = 0;
        BettingSystem::instance->SetBet(bet);
    }
    // The total bet after each press.
    static std::vector<int> TotalsAfter(BetButton button, int presses) {
        std::vector<int> totals;
        while (std::ssize(totals) < presses) {
            BettingSystem::instance->Press(button);
            totals.push_back(BettingSystem::instance->GetTotalBet());
        }
        return totals;
    }
    // Puts these cards on top of a hand's pack. To be called after DEAL has been pressed, which shuffles.
    static void Stack(int hand, std::string_view cards) {
        Pack& pack = *HandAt(hand).GetPack();
        const std::vector<Card> top = CardsOf(cards);
        for (const Card& card : top) pack.RemoveCard(card);
        pack.Cards.insert(pack.Cards.begin(), top.begin(), top.end());
    }
    static void Hold(std::initializer_list<int> slots) {
        for (const int slot : slots) HandAt(0).Click(slot);
    }

    // These two only press the button, and let no time pass.
    static void PressDeal(std::string_view forced = "") {
        PickScreenInterfaceBehaviour::instance->SetPickedCards(CardsOf(forced));
        Press("PlayBar/Deal");
    }
    static void PressDraw() { Press("PlayBar/Draw"); }
    // These two play on, until the player may hold and until the round is over.
    void Deal(std::string_view forced = "") {
        PressDeal(forced);
        Await(GameStateType::WaitingForDraw);
    }
    void Draw() {
        PressDraw();
        Await(GameStateType::WaitingForDeal);
    }
    // A round in which all dealt cards are held; returns what it has paid.
    int PlayPat(std::string_view dealt) {
        Deal(dealt);
        Hold({0, 1, 2, 3, 4});
        Draw();
        return Manager::Ledger().Credited();
    }
    // Plays the round to its end, as for a player who leaves now, and returns what it has paid.
    static int Leave() {
        RoundBook::PlayToEnd();
        return Manager::Ledger().Credited();
    }
    void Await(GameStateType state) {
        const auto isReached = [state] {
            CreditsInPlay::Follow();
            return Manager::GetState() == state;
        };
        driver.Until(isReached, engine::EnumName(state));
    }

private:
    Scene scene{"Table"};

    static void Press(const std::string& name) {
        auto& button = engine::Driver::Get<engine::Button>(name);
        if (!button.IsAlive()) throw engine::DriverFailure(name + " is dead");
        button.Click();
    }
};

}  // namespace casino::poker
