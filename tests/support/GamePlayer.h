// Plays the open game scene by its own buttons, knowing the kind of game but no game by name. `rounds` and
// the every-game test play through this. A kind of game, or a family whose bets and picks work differently,
// is a subclass and one line in GamePlayer.cpp. A game whose feature must be brought about or played in its
// own way has a subclass in `games/`, which names it by REGISTER_PLAYER.
//
//     const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(); });
//     player->Prepare({.picks = 6, .bet = 2});
//     const GamePlayer::Round round = player->PlayRound();
#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/ui/Button.h"
#include "foundation/catalogue/Game.h"

class GamePlayer {
public:
    // Lets some game time pass.
    using Step = std::function<void()>;

    // Picks and bet are those of a single card, board or hand; all of them get the same.
    struct Stake {
        static constexpr int max = -1;  // as the bet: the full stake, with every bonus bet

        int picks = 0;  // or marks; 0: as many as the game's quick pick takes
        int bet = 1;
        std::string paytable;  // a family's name; empty: the one that the game opens with
        // In a game that has them; unless given, they are what goes with the bet.
        std::optional<int> level, side;
    };
    struct Round {
        int64_t bet = 0;    // with what was paid for an offer
        int64_t win = 0;    // by the credits
        int freeGames = 0;  // that have followed it, where each is posted separately
    };

    // Throws when no game is open.
    static std::unique_ptr<GamePlayer> ForOpenScene(Step step);

    using Maker = std::unique_ptr<GamePlayer> (*)();
    static bool Register(std::initializer_list<casino::Game> games, Maker make);

    virtual ~GamePlayer() = default;

    // At rest: sets bets and picks for all rounds from now on. Throws when the game does not offer them.
    virtual void Prepare(const Stake& stake) = 0;
    // At rest: forces the next round, as on the pick screen. A good win is one that begins most features.
    enum class Win { Good, Top };
    virtual void Force(Win win) = 0;
    // At rest, with the full bet: the next round brings the game's feature about, or earns it for a round
    // that is forced in the same way.
    virtual void ForceFeature() { Force(Win::Good); }
    // Asked at every step of a round and at its end: one yes is enough. Without a feature, a win counts.
    virtual bool IsFeatureSeen() { return IsAtRest() && ShownWin() > 0; }
    // At rest: what the game has shuffled ahead for its next round is shuffled again, as after a new seed.
    virtual void Reshuffle() {}
    // Returns as soon as the round has begun.
    void BeginRound();
    // Steps and decides until `isSo` returns true, or the game is at rest.
    void PlayUntil(const std::function<bool()>& isSo);
    // Steps and decides until the game is at rest. Throws when that does not come.
    Round FinishRound();
    Round PlayRound() {
        BeginRound();
        return FinishRound();
    }

    // How many holds and offers of each round the player decides; the others get the default answer.
    int ownChoices = std::numeric_limits<int>::max();
    int ChoicesMade() const { return choicesMade; }
    // A free game that is posted separately has been dealt, and not yet drawn to.
    virtual bool OwesFreeHolds() const { return false; }

    // The next round may begin: nothing holds, counts or waits for the service.
    virtual bool IsAtRest() const = 0;
    virtual int Credits() const = 0;
    virtual void SetCredits(int credits) = 0;
    // What the play bar says, at rest.
    virtual int ShownCredits() const;
    virtual int ShownWin() const;
    // What is played for, for reports: {"picks", 6}.
    virtual std::map<std::string, int> Choices() const { return {}; }
    // The return that the player is shown, as a share of the stake; none in a game that shows none.
    virtual std::optional<double> ShownReturn() const { return {}; }

protected:
    // Presses what starts a round, and returns the total bet.
    virtual int Start() = 0;
    // Before every step of a round: holds cards, answers an offer. Returns what that has cost. Spins, swipes
    // and picks get their default answers.
    virtual int Decide() { return 0; }
    // Whether the round waits for holds, or for the answer to an offer.
    virtual bool AwaitsChoice() { return false; }

    // A button of that name that is alive now, or null. Whether a finger could reach it is not asked.
    engine::Button* FindAlive(const std::string& name);
    // Waits until it is alive.
    void Press(const std::string& name);
    void StepUntil(const std::function<bool()>& isSo, const std::string& what);
    // The digits of a label that shows; 0 without any.
    static int NumberOn(const std::string& target);

private:
    void Answer();

    Step step;
    std::map<std::string, std::vector<engine::Ref<engine::Button>>> buttons;
    int creditsBefore = 0, choicesMade = 0, freeGames = 0;
    int64_t staked = 0;
};

// REGISTER_PLAYER(GarrowindPlayer, casino::Game::Garrowind);
#define REGISTER_PLAYER(Class, ...)                        \
    const bool isRegistered##Class = GamePlayer::Register( \
        {__VA_ARGS__}, []() -> std::unique_ptr<GamePlayer> { return std::make_unique<Class>(); })
