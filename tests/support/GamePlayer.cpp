#include "support/GamePlayer.h"

#include "engine/EnumName.h"
#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "foundation/DefaultAnswer.h"
#include "keno/core/KenoGameStateIntercept.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "support/AmbrevoPlayer.h"
#include "support/KenoBoardsPlayer.h"
#include "support/KenoCardsPlayer.h"
#include "support/KenoPlayer.h"
#include "support/PokerPlayer.h"
#include "webclient/RunningGame.h"

namespace {

// Free games on ten boards at the slowest speed take a quarter of an hour; long frames take more.
constexpr double longestRound = 3600;
constexpr int fewestSteps = 20'000;

template <class Player>
std::unique_ptr<GamePlayer> IfItFits() {
    return Player::FitsOpenScene() ? std::make_unique<Player>() : nullptr;
}

// The first that fits plays, so a family stands before its kind.
constexpr GamePlayer::Maker players[] = {
    IfItFits<AmbrevoPlayer>, IfItFits<KenoBoardsPlayer>, IfItFits<KenoCardsPlayer>,
    IfItFits<KenoPlayer>,    IfItFits<PokerPlayer>,
};

std::map<casino::Game, GamePlayer::Maker>& OwnPlayers() {
    static std::map<casino::Game, GamePlayer::Maker> makers;
    return makers;
}

std::unique_ptr<GamePlayer> MakePlayer() {
    if (const auto& running = casino::RunningGame::instance;
        running && OwnPlayers().contains(running->GetGame()))
        return OwnPlayers().at(running->GetGame())();
    for (const auto make : players)
        if (std::unique_ptr<GamePlayer> player = make()) return player;
    throw engine::DriverFailure("no player knows the game of the open scene");
}

// The state of the round, and what holds it there.
std::string WhereItStands() {
    using casino::keno::KenoGameStateIntercept, casino::keno::KenoGameStateManager;
    using namespace casino::poker;
    if (const auto& dealer = DealingSystem::instance)
        return fmt::format(
            "{} before {}; the next state is locked by {}, the next card by {}, the draw button by {}",
            engine::EnumName(GameStateManagerBehaviour::GetState()),
            engine::EnumName(GameStateManagerBehaviour::GetPendingStateType()),
            GameStateController::instance->Holders(), dealer->Holders(), dealer->drawButtonLocks.Holders());
    if (KenoGameStateIntercept::instance)
        return fmt::format("{}; the next state is locked by {}",
                           engine::EnumName(KenoGameStateManager::GetState()),
                           KenoGameStateIntercept::instance->Holders());
    return "no game is open";
}

}  // namespace

bool GamePlayer::Register(std::initializer_list<casino::Game> games, Maker make) {
    for (const casino::Game game : games) OwnPlayers()[game] = make;
    return true;
}

std::unique_ptr<GamePlayer> GamePlayer::ForOpenScene(Step step) {
    std::unique_ptr<GamePlayer> player = MakePlayer();
    player->step = std::move(step);
    return player;
}

void GamePlayer::BeginRound() {
    creditsBefore = Credits();
    choicesMade = freeGames = 0;
    staked = Start();
    StepUntil([this] { return !IsAtRest() || Credits() != creditsBefore; }, "the start of the round");
}

void GamePlayer::PlayUntil(const std::function<bool()>& isSo) {
    StepUntil(
        [&] {
            if (IsAtRest()) return true;
            Answer();
            return isSo();
        },
        "the end of the round");
}

void GamePlayer::Answer() {
    const bool owedHolds = OwesFreeHolds();
    casino::DefaultAnswer::OnGoOn.Raise();
    if (!owedHolds && OwesFreeHolds()) ++freeGames;
    if (choicesMade >= ownChoices) return casino::DefaultAnswer::OnDecide.Raise();
    const bool wasAsked = AwaitsChoice();
    staked += Decide();
    if (wasAsked && !AwaitsChoice()) ++choicesMade;
}

GamePlayer::Round GamePlayer::FinishRound() {
    PlayUntil([] { return false; });
    return {.bet = staked, .win = int64_t{Credits()} - creditsBefore + staked, .freeGames = freeGames};
}

int GamePlayer::ShownCredits() const { return NumberOn("Credits/Number"); }
int GamePlayer::ShownWin() const { return NumberOn("Win/Number"); }

int GamePlayer::NumberOn(const std::string& target) {
    std::string text = engine::Driver::Text(target);
    std::erase_if(text, [](unsigned char letter) { return letter != '-' && !std::isdigit(letter); });
    return std::atoi(text.c_str());
}

engine::Button* GamePlayer::FindAlive(const std::string& name) {
    const auto [known, isNew] = buttons.try_emplace(name);
    if (isNew)
        for (const engine::SceneObject* object : engine::FindAll(name))
            if (auto* button = object->Get<engine::Button>()) known->second.emplace_back(button);
    for (const auto& button : known->second)
        if (button && button->IsAlive()) return button.Get();
    return nullptr;
}

void GamePlayer::Press(const std::string& name) {
    if (!FindAlive(name)) StepUntil([&] { return FindAlive(name); }, "a live button " + name);
    FindAlive(name)->Click();
}

void GamePlayer::StepUntil(const std::function<bool()>& isSo, const std::string& what) {
    const double end = engine::TheWorld().Now() + longestRound;
    for (int steps = 0; !isSo(); ++steps) {
        if (steps > fewestSteps && engine::TheWorld().Now() > end)
            throw engine::DriverFailure(what + " does not come: " + WhereItStands());
        step();
    }
}
