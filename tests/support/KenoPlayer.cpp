#include "support/KenoPlayer.h"

#include "engine/core/Random.h"
#include "engine/play/Driver.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoBoardValue.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPickScreen.h"

using namespace casino::keno;

namespace {

double Combinations(int from, int taken) {
    double ways = 1;
    for (int count = 1; count <= taken; ++count)
        ways *= std::max(0, from - count + 1) / static_cast<double>(count);
    return ways;
}

}  // namespace

bool KenoPlayer::FitsOpenScene() { return static_cast<bool>(KenoGameStateManager::instance); }

bool KenoPlayer::IsAtRest() const { return KenoGameStateManager::instance->CanChangeGameMode(); }
int KenoPlayer::Credits() const { return KenoGameStateManager::instance->GetCredits(); }
void KenoPlayer::SetCredits(int credits) { KenoGameStateManager::instance->SetCredits(credits); }

void KenoPlayer::Prepare(const Stake& stake) {
    const KenoGame& game = *KenoGame::instance;
    if (!stake.paytable.empty()) throw engine::DriverFailure("a keno game has one pay table only");
    if (stake.level || stake.side) throw engine::DriverFailure("a keno game has no level or side bet");
    picks = stake.picks > 0 ? stake.picks
                            : std::clamp(game.defaultNumQuickPicks, game.minimumPicks, game.maximumPicks);
    if (picks < game.minimumPicks || picks > game.maximumPicks)
        throw engine::DriverFailure(
            fmt::format("this game takes {} to {} picks", game.minimumPicks, game.maximumPicks));
    PlaceBet(stake.bet);
    PickSpots(picks);
    if (!FindAlive("Start"))
        throw engine::DriverFailure("this game does not start with these picks and this bet");
}

void KenoPlayer::PlaceBet(int bet) {
    if (bet == Stake::max) return Press("BetMax");
    // The button only raises the bet.
    if (KenoBettingSystem::instance->GetCurrentBet() >= bet) KenoBettingSystem::instance->SetInitialBet();
    RaiseBetUntil([bet] { return KenoBettingSystem::instance->GetCurrentBet() == bet; });
}

void KenoPlayer::RaiseBetUntil(const std::function<bool()>& isReached) {
    constexpr int mostPresses = 1000;
    for (int presses = 0; presses < mostPresses && FindAlive("BetOne"); ++presses) {
        Press("BetOne");
        if (isReached()) return;
    }
    throw engine::DriverFailure("this game has no such bet");
}

void KenoPlayer::PickSpots(int count) {
    if (FindAlive("Erase")) Press("Erase");
    const auto spots = KenoBoard::instance->Object().GetAll<KenoBoardValue>();
    picked = ShuffledNumbers();
    picked.resize(static_cast<size_t>(count));
    for (const int number : picked) {
        const auto spot = std::ranges::find(spots, number, &KenoBoardValue::number);
        if (spot == spots.end()) throw engine::DriverFailure(fmt::format("the board has no spot {}", number));
        (*spot)->Need<engine::Button>().Click();
    }
}

std::vector<int> KenoPlayer::ShuffledNumbers() {
    std::vector<int> numbers(KenoGame::highestNumber);
    std::iota(numbers.begin(), numbers.end(), 1);
    engine::TheRandom().Shuffle(std::span(numbers));
    return numbers;
}

std::vector<int> KenoPlayer::WinningDraw(Win win) const {
    return DrawWithHits(win == Win::Good && picked.size() > 3 ? picked.size() * 2 / 3 + 1 : picked.size());
}

std::vector<int> KenoPlayer::DrawWithHits(size_t hits) const {
    std::vector<int> draw = picked, misses = ShuffledNumbers();
    draw.resize(hits);
    std::erase_if(misses, [this](int number) { return IsPicked(number); });
    misses.resize(KenoPickScreen::mostPicks - draw.size());
    draw.insert(draw.begin() + (draw.empty() ? 0 : 1), misses.begin(), misses.end());
    return draw;
}

void KenoPlayer::ForceDraw(const std::vector<int>& draw) {
    KenoPickScreen::ClearPicks();
    for (const int number : draw) KenoPickScreen::instance->OnPick(number);
}

void KenoPlayer::Reshuffle() { KenoGame::instance->FillDrawBag(); }

int KenoPlayer::Start() {
    const int bet = KenoBettingSystem::instance->GetTotalBet();
    Press("Start");
    // A feature may play first, such as the laying of eggs; the round begins when the bet is taken.
    StepUntil(
        [this] {
            return KenoGameStateManager::GetState() != KenoGameStateManager::GameState::Pick || IsAtRest();
        },
        "the round begins");
    return bet;
}

int KenoPlayer::Decide() {
    if (!FindAlive("AcceptOffer")) return 0;
    const bool accepts = DoesOfferPay();
    const int price = KenoBettingSystem::instance->GetTotalBet();
    Press(accepts ? "AcceptOffer" : "DeclineOffer");
    return accepts ? price : 0;
}

// The offer is three more balls from the same bag, for one more bet.
bool KenoPlayer::DoesOfferPay() {
    constexpr int balls = 3;
    const KenoPaytable& pays = KenoGameStateManager::instance->GetPaytable();
    const int spots = KenoBoard::instance->NumPicked(), hits = KenoBoard::instance->Hits();
    const int inBag = KenoGame::highestNumber - KenoGame::instance->numDrawnNumbers, open = spots - hits;
    double average = 0;
    for (int more = 0; more <= std::min(balls, open); ++more)
        average += pays.GetWin(spots, hits + more) * Combinations(open, more) *
                   Combinations(inBag - open, balls - more) / Combinations(inBag, balls);
    return average - 1 > pays.GetWin(spots, hits);
}
