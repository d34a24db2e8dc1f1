#include "poker/games/reels/quelder/QuelderMultiplierManager.h"

#include <algorithm>

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameState.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/reels/quelder/QuelderRules.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(QuelderMultiplierManager);

namespace {

using End = SpinCardHighlightBehaviour::End;

constexpr float flightSeconds = 0.5f;

bool IsBonusBet() { return BettingSystem::instance->IsBonusBetActive(); }

// Starts the effect's animator again.
void Replay(engine::SceneObject& effect) {
    effect.SetActive(false);
    effect.SetActive(true);
}

}  // namespace

void QuelderMultiplierManager::Describe(engine::Fields& fields) {
    fields("game", game)("lines", lines)("nowRail", nowRail)("nextRail", nextRail);
    fields("bonusActiveIndicator", bonusActiveIndicator);
    fields("litIcon", litIcon)("greyIcon", greyIcon)("shiftClips", shiftClips);
}

void QuelderMultiplierManager::OnWake() {
    instance = this;
    current.assign(game->CountLines(), 1);
}

void QuelderMultiplierManager::OnEnable() {
    using Self = QuelderMultiplierManager;
    ListenTo<Message::OnPaytableSet>(&Self::TakeUpWaiting);
    ListenTo<Message::OnPaytableSet>(&Self::ShowAtRest);
    Listen(CreditsInPlay::OnOtherOwner, &Self::TakeUpWaiting);
    Listen(CreditsInPlay::OnClearLastRound, &Self::ShowAtRest);
    ListenTo<PublicMessage::GameStateBegins>(&Self::OnStateBegins);
    Listen(BettingSystem::onBetChanged, &Self::ShowAtRest);
    ListenTo<PublicMessage::BonusBetChanges>(&Self::ActivateBonusActiveIndicator);
    ListenTo<Message::RollUpFinished>(&Self::ActivateBonusActiveIndicator);
    Listen(On<PublicMessage::DealEvaluationsBegin>(), [this](bool) {
        if (IsBonusBet()) DealingSystem::instance->LockWhile(*this, MoveNextToCurrent());
    });
}

int QuelderMultiplierManager::GetCurrentMultiplier(int line) const {
    return IsBonusBet() ? current.at(line) : 1;
}

MultiplierBadge& QuelderMultiplierManager::NextBadge(int line) const {
    return lines->GetMarker(line, End::Right).Need("Next").Need<MultiplierBadge>();
}

MultiplierBadge& QuelderMultiplierManager::CurrentBadge(int line) const {
    return lines->GetMarker(line, End::Left).Need("Current").Need<MultiplierBadge>();
}

void QuelderMultiplierManager::ShowFlame(int line, bool isOn) const {
    lines->GetMarker(line, End::Left).Need("Flames").SetActive(isOn && GetCurrentMultiplier(line) > 1);
}

void QuelderMultiplierManager::TakeUpWaiting() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    waiting.Open(std::vector(current.size(), 1), paytable->family);
    ShowWaiting();
}

// The last game's multipliers disappear with its cards.
void QuelderMultiplierManager::ShowAtRest() {
    for (int line = 0; line < std::ssize(current); ++line) CurrentBadge(line).Show(current[line] = 1);
    ShowWaiting();
}

void QuelderMultiplierManager::ShowWaiting() {
    for (int line = 0; line < std::ssize(GetWaiting()); ++line) {
        NextBadge(line).Show(GetWaiting()[line]);
        NextBadge(line).Need<engine::Picture>().SetName(IsBonusBet() ? litIcon : greyIcon);
    }
    ShowRails();
}

void QuelderMultiplierManager::ShowRails() {
    const auto isAny = [](const std::vector<int>& multipliers) {
        return std::ranges::any_of(multipliers, [](int multiplier) { return multiplier > 1; });
    };
    nowRail->SetActive(isAny(current));
    nextRail->SetActive(isAny(GetWaiting()));
}

void QuelderMultiplierManager::OnStateBegins(const GameState& state) {
    if (state.GetState() == GameStateType::CollectWinnings && IsBonusBet()) SetNextHandMultipliers();
    auto& caption = nowRail->Need("Caption").Need<engine::Label>();
    if (state.GetState() == GameStateType::Dealing) caption.SetText("NOW");
    if (state.GetState() == GameStateType::WaitingForDeal) caption.SetText("LAST");
}

void QuelderMultiplierManager::SetNextHandMultipliers() {
    // Where deuces are wild, a natural royal flush that was dealt earns nothing.
    if (DealingSystem::instance->GetRoyalFlushesDealt() &&
        game->GetResult() == HandResultType::RoyalFlush_NoWild)
        return;
    std::vector<HandResultType> results;
    for (int line = 0; line < game->CountLines(); ++line) results.push_back(game->GetResult(line));
    waiting.numbers = EarnedByLines(GameStateManagerBehaviour::GetActivePaytable()->family, results);
    for (int line = 0; line < game->CountLines(); ++line)
        if (NextBadge(line).Show(GetWaiting()[line])) NextBadge(line).SpringUp();
    ShowRails();
}

engine::Routine QuelderMultiplierManager::MoveNextToCurrent() {
    current = std::exchange(waiting.numbers, std::vector(current.size(), 1));
    ActivateBonusActiveIndicator();
    std::vector<int> flying;
    for (int line = 0; line < game->CountLines(); ++line) {
        NextBadge(line).Show(1);
        MultiplierBadge& badge = CurrentBadge(line);
        badge.Show(current[line]);
        if (current[line] == 1) continue;
        flying.push_back(line);
        engine::SceneObject& icon = badge.Object();
        const engine::Vec2 home = icon.at;
        icon.SetWorldPosition(NextBadge(line).Object().WorldPosition());
        engine::MoveTo(icon, home, flightSeconds).Ease(engine::Ease::InOutQuad);
        engine::RotateBy(icon, -360, flightSeconds).OnDone([&icon] { icon.rotation = 0; });
    }
    ShowRails();
    PlayMultiplyShift(static_cast<int>(flying.size()));
    co_await engine::Seconds(flightSeconds);
    for (const int line : flying) Replay(lines->GetMarker(line, End::Left).Need("Explosion"));
}

void QuelderMultiplierManager::PlayMultiplyShift(int count) const {
    const AudioManagerBehaviour& sounds = *AudioManagerBehaviour::instance;
    if (count >= 1 && count <= 3) sounds.PlayClip(shiftClips.at(0));
    if (count == 4 || count == 5) sounds.PlayClip(shiftClips.at(1));
    if (count >= 4) sounds.PlayClip(shiftClips.at(2));
}

void QuelderMultiplierManager::ActivateBonusActiveIndicator() {
    if (IsBonusBet())
        Replay(*bonusActiveIndicator);
    else
        bonusActiveIndicator->SetActive(false);
}

}  // namespace casino::poker
