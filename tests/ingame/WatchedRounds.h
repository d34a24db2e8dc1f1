// Managers for a keno and a poker table that note the rounds on the operator's balance as the table shows
// them, without asking the web client.
#pragma once

#include <gtest/gtest.h>

#include "foundation/catalogue/PlayMode.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "webclient/RoundBook.h"

namespace casino {

struct PlayedRound {
    int bet = 0, win = 0;
    bool operator==(const PlayedRound&) const = default;
    friend void PrintTo(const PlayedRound& round, std::ostream* out) {
        *out << round.bet << " for " << round.win;
    }
};

struct WatchedRounds {
    static inline std::vector<PlayedRound> rounds;
    static inline int leftInMidRound = 0;
};

template <class Manager>
class Watched : public Manager {
protected:
    virtual int Winnings() const = 0;

    void NoteBet(int bet) {
        if (!this->IsUsingOfflineCredits() && !PlayMode::IsTraining()) openBet = bet;
    }
    void NoteRound() {
        if (!openBet) return;
        WatchedRounds::rounds.push_back({*std::exchange(openBet, {}), Winnings()});
        WatchedRounds::leftInMidRound += RoundBook::IsPlayingUnseen();
    }

    std::optional<int> openBet;
};

class WatchedKeno : public Watched<keno::KenoGameStateManager> {
protected:
    int Winnings() const override { return keno::KenoGame::instance->GetWinnings(); }
    void OnEnable() override {
        Listen(OnGameStateBegins, [this](GameState state) {
            if (state == GameState::ServerConnection) NoteRound();
        });
    }
    void CollectBet() override {
        const int bet = keno::KenoBettingSystem::instance->GetTotalBet();
        creditsInDraw = GetCredits() - bet;
        KenoGameStateManager::CollectBet();
        NoteBet(bet);
    }
    void OnLateFrame() override {
        if (!openBet || GetState() != GameState::Draw) return;
        EXPECT_EQ(GetCredits(), creditsInDraw) << "the credits have changed in mid-draw";
    }

private:
    int creditsInDraw = 0;
};

class WatchedPoker : public Watched<poker::GameStateManagerBehaviour> {
protected:
    int Winnings() const override { return Ledger().Won(); }
    void OnEnable() override {
        // A feature may hold the round's end. This is heard when it lets go, just before the manager does.
        Listen(poker::On<poker::Message::CustomGameStateEnds>(), [this](auto) {
            if (GetPendingStateType() == poker::GameStateType::WaitingForDeal) NoteRound();
        });
        GameStateManagerBehaviour::OnEnable();
        Listen(poker::On<poker::PublicMessage::GameStateBegins>(), [this](const poker::GameState& state) {
            if (state.GetState() != poker::GameStateType::Dealing) return;
            const int bet = poker::BettingSystem::instance->GetTotalBet();
            creditsInHand = GetCash() - bet;
            NoteBet(bet);
        });
    }
    void OnLateFrame() override {
        if (!openBet || GetState() != poker::GameStateType::WaitingForDraw) return;
        EXPECT_EQ(GetCash(), creditsInHand) << "the credits have changed in mid-hand";
    }

private:
    int creditsInHand = 0;
};

}  // namespace casino
