#include "keno/boards/ambrevo/round/AmbrevoKenoDrawAnimation.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoMainBoard.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoDrawAnimation);

namespace {

constexpr double ballInstantiationDelay = 0.05;
// By board. The far ones take longer.
constexpr std::array flightTimes{1.4375f, 2.375f, 2.3125f, 1.25f, 1.4375f, 2.375f, 2.3125f, 1.25f};

// Where a ball is when it has covered `part` of a path of straight lines.
engine::Vec2 PointOnWay(const std::vector<engine::Vec2>& way, float part) {
    const auto length = [&](size_t to) { return (way[to] - way[to - 1]).Length(); };
    float left = 0;
    for (size_t to = 1; to < way.size(); ++to) left += length(to) * part;
    for (size_t to = 1; to < way.size(); ++to) {
        if (left < length(to)) return engine::Lerp(way[to - 1], way[to], left / length(to));
        left -= length(to);
    }
    return way.back();
}

}  // namespace

void AmbrevoKenoDrawAnimation::Describe(engine::Fields& fields) {
    KenoDrawAnimation::Describe(fields);
    fields("ballPool", ballPool);
}

std::vector<AmbrevoKenoDrawAnimation::DrawData> AmbrevoKenoDrawAnimation::MakePlan() {
    std::vector<DrawData> plan;
    for (const auto& board : AmbrevoKenoMainBoard::GetBoards()) {
        const std::vector<int>& numbers = Instance<AmbrevoKenoGame>()->GetDrawValues(board->BoardIndex());
        plan.push_back({board.Get(), {numbers.rbegin(), numbers.rend()}});
        const int multiplier = AmbrevoKenoZP::instance->GetFinalMultiplierForBoard(board->BoardIndex());
        plan.insert(plan.end(), static_cast<size_t>(multiplier - 1), {board.Get(), {}});
    }
    return plan;
}

engine::Routine AmbrevoKenoDrawAnimation::DrawChosenLoop() {
    co_await engine::Seconds(delayBeforeFirst);
    std::vector<DrawData> plan = MakePlan();
    while (!plan.empty()) {
        const auto entry = plan.begin() + engine::TheDecorRandom().Range(0, static_cast<int>(plan.size()));
        if (entry->chosenValues.empty()) {
            DrawBonus(*entry->board);
        } else {
            DrawNumber(*entry->board, entry->chosenValues.back());
            entry->chosenValues.pop_back();
        }
        if (entry->chosenValues.empty()) plan.erase(entry);
        co_await engine::Seconds(ballInstantiationDelay);
    }
    co_await engine::Until([this] { return ballsInFlight == 0; });
}

void AmbrevoKenoDrawAnimation::DrawNumber(AmbrevoKenoBoard& board, int number) {
    Launch(board, false, board.GetValue(number).Object(), [&board, number] { board.DrawValue(number); });
}

void AmbrevoKenoDrawAnimation::DrawBonus(AmbrevoKenoBoard& board) {
    // Counted on landing, since a ball that cannot fly overtakes those before it.
    Launch(board, true, board.GetMultiplierDisplay(), [index = board.BoardIndex()] {
        AmbrevoKenoZP& multipliers = *AmbrevoKenoZP::instance;
        multipliers.UpdateCurrentMultiplier(index, multipliers.GetCurrentMultiplierForBoard(index) + 1);
    });
}

engine::Picture* AmbrevoKenoDrawAnimation::GetUnusedBall() const {
    const auto unused =
        std::ranges::find_if(ballPool, [](const auto& one) { return !one->Object().IsSwitchedOn(); });
    return unused == ballPool.end() ? nullptr : unused->Get();
}

void AmbrevoKenoDrawAnimation::Launch(const AmbrevoKenoBoard& board, bool isBonus,
                                      const engine::SceneObject& target, std::function<void()> onLanded) {
    engine::Picture* picture = GetUnusedBall();
    if (!picture || board.GetBallPath().empty()) return onLanded();
    std::vector<engine::Vec2> way;
    for (const auto& point : board.GetBallPath()) way.push_back(point->WorldPosition());
    way.push_back(target.WorldPosition());

    engine::SceneObject& flying = picture->Object();
    picture->SetName(board.GetBallSprite(isBonus));
    flying.SetSize(picture->GetPicture().Size());
    flying.SetWorldPosition(way.front());
    flying.SetActive(true);
    ++ballsInFlight;
    const auto move = [&flying, way](float part) { flying.SetWorldPosition(PointOnWay(way, part)); };
    engine::Animate(flying, engine::TweenProperty::Position,
                    flightTimes.at(static_cast<size_t>(board.BoardIndex())), move)
        .Ease(engine::Ease::Linear)
        .OnDone([this, &flying, onLanded] {
            flying.SetActive(false);
            --ballsInFlight;
            onLanded();
        });
}

}  // namespace casino::keno
