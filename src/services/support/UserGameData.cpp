#include "services/support/UserGameData.h"

#include <fmt/ranges.h>

#include "engine/core/RunState.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "webclient/APIInterface.h"

namespace casino {

namespace {

struct RecordedRound {
    int startCredits = 0, endCredits = 0, totalBet = 0, win = 0, gameId = 0, lmid = 0;
    std::string game, paytableFamily, membership;
    bool isTracking = false;
    std::vector<int> dealtCards, drawnCards;
    std::vector<const char*> held;
};

RecordedRound& LastRound() { return engine::RunState<RecordedRound>(); }
const char* TrueOrFalse(bool value) { return value ? "True" : "False"; }

}  // namespace

void UserGameData::OnDeal(int startCredits) { LastRound() = {.startCredits = startCredits}; }

void UserGameData::OnDealt(std::span<const int> cards, int totalBet, Game game, GameFamily family,
                           bool isTracking) {
    RecordedRound& round = LastRound();
    round.dealtCards.assign(cards.begin(), cards.end());
    round.totalBet = totalBet;
    round.gameId = GameManagementInterface::GetGameId(game);
    round.game = GameManagementInterface::GetFormattedGameName(game);
    round.paytableFamily = engine::EnumName(family);
    round.isTracking = isTracking;
    round.membership = APIInterface::GetUser().accountLevel;
    round.lmid = APIInterface::GetUser().lmid;
}

void UserGameData::OnDrawn(std::span<const int> cards, std::span<const bool> held) {
    LastRound().drawnCards.assign(cards.begin(), cards.end());
    LastRound().held.clear();
    for (const bool isHeld : held) LastRound().held.push_back(TrueOrFalse(isHeld));
}

void UserGameData::OnRollupComplete(int win, int endCredits) {
    LastRound().win = win;
    LastRound().endCredits = endCredits;
}

bool UserGameData::DataValid() { return !LastRound().dealtCards.empty(); }
void UserGameData::Clear() { LastRound() = {}; }

std::string UserGameData::GetData() {
    const RecordedRound& round = LastRound();
    return fmt::format(
        "App: {} \nLMID: {} \nMembership: {} \nGame: {} \nGame ID: {} \nPaytable Family: {} \n"
        "Tracking Mode: {} \nStart Credits: {} \nEnd Credits: {} \nTotal Bet: {} \nWin: {} \n"
        "Dealt Cards: {} \nHeld Cards: {} \nDrawn Cards: {}",
        engine::EnumName(App::CurrentAppType), round.lmid, round.membership, round.game, round.gameId,
        round.paytableFamily, TrueOrFalse(round.isTracking), round.startCredits, round.endCredits,
        round.totalBet, round.win, fmt::join(round.dealtCards, ","), fmt::join(round.held, ","),
        fmt::join(round.drawnCards, ","));
}

}  // namespace casino
