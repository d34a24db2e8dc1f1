#include "poker/games/reels/quelder/QuelderBigWin.h"

#include <algorithm>

#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameState.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/games/reels/quelder/QuelderRules.h"

namespace casino::poker {

REGISTER_COMPONENT(QuelderBigWin);

namespace {

constexpr float scaleOnThePad = 0.15f, wayInSeconds = 0.5f, flareSeconds = 0.8f;

// The object is already at the first point.
engine::Tween FlyAlong(engine::SceneObject& object, const std::vector<engine::Vec2>& points) {
    return engine::MoveAlong(object, {points.begin() + 1, points.end()}, wayInSeconds);
}

}  // namespace

void QuelderBigWin::Describe(engine::Fields& fields) {
    fields("game", game)("houseShow", houseShow)("plate", plate)("flames", flames);
    fields("amount", amount)("path", path)("sound", sound);
}

void QuelderBigWin::OnEnable() {
    ListenTo<PublicMessage::GameStateBegins>(&QuelderBigWin::OnStateBegins);
    ListenTo<Message::JamRollup>(&QuelderBigWin::Hide);
    ListenTo<Message::HideWinnings>(&QuelderBigWin::Hide);
}

void QuelderBigWin::OnStateBegins(const GameState& state) {
    if (state.GetState() != GameStateType::CollectWinnings) return;
    const bool isBonus = BettingSystem::instance->IsBonusBetActive();
    houseShow->SetEnabled(!isBonus);

    int bestLine = 0;
    for (int line = 0; line < game->CountLines(); ++line)
        bestLine = std::max(bestLine, game->GetWinnings(line));
    const int total = GameStateManagerBehaviour::Ledger().Won();
    if (!isBonus || !IsQuelderBigWin(total, bestLine)) return;
    amount->SetText(engine::Grouped(total));
    flying = Start(Fly());
}

engine::Routine QuelderBigWin::Fly() {
    std::vector<engine::Vec2> points;
    for (const auto& point : path) points.push_back(point->Position());
    fanfare = AudioManagerBehaviour::instance->PlayClip(sound);
    plate->SetPosition(points.front());
    plate->scale = {scaleOnThePad, scaleOnThePad};
    flames->alpha = 0;
    plate->SetActive(true);
    engine::ScaleTo(*plate, 1, wayInSeconds).Ease(engine::Ease::InQuad);
    co_await FlyAlong(*plate, points);

    engine::FadeTo(*flames, 1, 0.2f);
    co_await engine::Shake(*plate, 6, flareSeconds);

    std::ranges::reverse(points);
    engine::ScaleTo(*plate, scaleOnThePad, wayInSeconds).Ease(engine::Ease::OutQuad);
    co_await FlyAlong(*plate, points);
    plate->SetActive(false);
}

void QuelderBigWin::Hide() {
    engine::TheSounds().Stop(fanfare);
    if (!flying.IsRunning()) return;
    flying.Stop();
    engine::StopTweens(*plate);
    plate->SetActive(false);
}

}  // namespace casino::poker
