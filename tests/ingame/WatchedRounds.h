// Onlookers for any keno or poker table. For each round that counts they add up what leaves and what reaches
// the player's credits, so a balance that comes in mid-round shows as a wrong bet or win.
#pragma once

#include <optional>
#include <ostream>
#include <vector>

#include "foundation/catalogue/PlayMode.h"
#include "keno/core/KenoGameStateManager.h"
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

class Onlooker : public engine::Component {
protected:
    virtual int Credits() const = 0;

    // After every change of the credits or of the round's state.
    void Look() {
        if (!RunningGame::instance) return;
        const int change = Credits() - credits;
        credits += change;
        if (!RoundBook::IsRoundOpen()) return NoteRound();
        if (!round) {
            round.emplace();
            counts = !RunningGame::instance->IsUsingOfflineCredits() && !PlayMode::IsTraining();
        }
        (change < 0 ? round->bet : round->win) += std::abs(change);
    }
    // Looks also when a round ends: that can happen in the last frame before a kill.
    void OnEnable() override { Listen(RoundBook::OnRoundEnds, &Onlooker::Look); }
    void OnLateFrame() override { Look(); }

private:
    void NoteRound() {
        const auto over = std::exchange(round, {});
        if (!over || !counts) return;
        WatchedRounds::rounds.push_back(*over);
        WatchedRounds::leftInMidRound += RoundBook::IsPlayingUnseen();
    }

    std::optional<PlayedRound> round;
    bool counts = false;
    int credits = 0;
};

class KenoOnlooker : public Onlooker {
protected:
    using Manager = keno::KenoGameStateManager;

    int Credits() const override { return Manager::instance->GetCredits(); }
    void OnEnable() override {
        Onlooker::OnEnable();
        Listen(Manager::OnUpdateCredits, [this](int) { Look(); });
        Listen(Manager::OnGameStateBegins, [this](Manager::GameState) { Look(); });
    }
};

class PokerOnlooker : public Onlooker {
protected:
    int Credits() const override { return poker::GameStateManagerBehaviour::GetCash(); }
    void OnEnable() override {
        Onlooker::OnEnable();
        Listen(poker::On<poker::Message::SetCash>(), [this](int) { Look(); });
        Listen(poker::On<poker::PublicMessage::GameStateBegins>(),
               [this](const poker::GameState&) { Look(); });
    }
};

}  // namespace casino
