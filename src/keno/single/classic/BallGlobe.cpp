#include "keno/single/classic/BallGlobe.h"

#include <numbers>

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "engine/core/World.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

using engine::Vec2;

REGISTER_COMPONENT(BallGlobe);

namespace {

constexpr float step = 1 / 120.0f;
constexpr double longestFrame = 0.05;
constexpr double timeToSettle = 2.5;
constexpr double pauseBetweenReturns = 0.03;
constexpr float gravity = 900, friction = 0.985f;  // of the heap
constexpr float wind = 420, drag = 4, gust = 75;
constexpr float leavingTime = 0.12f;

float Spread(float low, float high) {
    return low + (high - low) * static_cast<float>(engine::TheDecorRandom().Unit());
}

float Gust() { return Spread(-gust, gust); }

// The air rises in the middle and falls along the glass. The place is from -1 to 1 both ways.
Vec2 GetWind(Vec2 place) {
    constexpr auto pi = std::numbers::pi_v<float>;
    return Vec2(-place.y * std::sin(pi * place.x), -std::cos(pi * place.x)) * wind - place * (wind / 2);
}

}  // namespace

void BallGlobe::Describe(engine::Fields& fields) { fields("balls", balls)("mouth", mouth)("tube", tube); }

void BallGlobe::OnEnable() {
    Listen(KenoDrawAnimation::OnBeginDrawAnimation, [this] { isBlowing = true; });
    Listen(KenoDrawAnimation::OnDrawEnded, [this] { isBlowing = false; });
    Listen(KenoDrawAnimation::OnChosenDrawn, &BallGlobe::OnDrawn);
    Listen(KenoGame::OnClearLastGame, [this] {
        nextReturn.Cancel();
        for (Ball& ball : inPlay) ball.isReturning = !ball.isInside;
        LetIn();
    });
}

void BallGlobe::OnStart() {
    ballRadius = balls.front()->Size().x / 2;
    radius = Object().Size().x / 2 - ballRadius;
    // The balls' numbers are spread over the whole card.
    for (size_t index = 0; index < balls.size(); ++index) {
        const int number = 1 + static_cast<int>(index) * 37 % KenoGame::highestNumber;
        engine::SceneObject& label = balls[index]->Need("Number");
        label.Need<engine::Label>().SetText(std::to_string(number));
        inPlay.push_back({.object = balls[index],
                          .label = label,
                          .number = number,
                          .at = {Spread(-radius, radius) * 0.7f, Spread(-radius, radius) * 0.7f},
                          .turn = Spread(-50, 50)});
    }
    for (double time = 0; time < timeToSettle; time += step) Step();
    for (const Ball& ball : inPlay) Place(ball);
    calm = timeToSettle;
}

void BallGlobe::OnFrame() {
    const double passed = std::min<double>(engine::TheWorld().FrameLength(), longestFrame);
    calm = isBlowing ? 0 : calm + passed;
    if (calm >= timeToSettle) return;
    for (unplayed += passed; unplayed >= step; unplayed -= step) Step();
    for (const Ball& ball : inPlay)
        if (ball.isInside) Place(ball);
}

void BallGlobe::OnDrawn(int number) {
    // The ball with that number, if it is in the globe, or else the one nearest to the tube.
    const auto distance = [&](const Ball& ball) {
        if (!ball.isInside) return std::numeric_limits<float>::max();
        return ball.number == number ? 0 : (ball.object->Position() - mouth->Position()).Length();
    };
    if (Ball& leaving = *std::ranges::min_element(inPlay, {}, distance); leaving.isInside) {
        leaving.isInside = false;
        engine::MovePositionTo(*leaving.object, mouth->Position(), leavingTime)
            .OnDone([object = leaving.object] { object->SetActive(false); });
    }
    // At high speed the tube keeps pace.
    tube->speed = std::max(1.0f, tube->LengthOf("Next") / KenoGameStateManager::GetGameSpeed());
    tube->Play("Next");
}

void BallGlobe::LetIn() {
    const auto back = std::ranges::find(inPlay, true, &Ball::isReturning);
    if (back == inPlay.end()) return;
    engine::StopTweens(*back->object);
    back->object->SetActive(true);
    back->isInside = true;
    back->isReturning = false;
    back->at = (mouth->Position() - Object().Size() / 2) * 0.8f;
    back->speed = {Spread(60, 260), Spread(40, 160)};
    calm = 0;
    nextReturn = After(pauseBetweenReturns, [this] { LetIn(); });
}

void BallGlobe::Step() {
    for (Ball& ball : inPlay) {
        if (!ball.isInside) continue;
        if (isBlowing)
            ball.speed += (GetWind(ball.at / radius) - ball.speed) * (drag * step) + Vec2(Gust(), Gust());
        else
            ball.speed = ball.speed * friction + Vec2(0, gravity * step);
        ball.at += ball.speed * step;
        ball.turn += ball.speed.x * step * 2;
        Bounce(ball);
    }
    for (size_t one = 0; one < inPlay.size(); ++one)
        for (size_t other = one + 1; other < inPlay.size(); ++other)
            if (inPlay[one].isInside && inPlay[other].isInside) Bounce(inPlay[one], inPlay[other]);
}

// Bounces a ball off the glass.
void BallGlobe::Bounce(Ball& ball) const {
    const float distance = ball.at.Length();
    if (distance <= radius) return;
    const Vec2 outward = ball.at / distance;
    ball.at = outward * radius;
    const float impact = ball.speed.x * outward.x + ball.speed.y * outward.y;
    if (impact > 0) ball.speed += outward * (-1.5f * impact);
}

// Bounces two balls off each other: they are moved apart, and exchange most of the speed at which they met.
void BallGlobe::Bounce(Ball& one, Ball& other) const {
    const float distance = (one.at - other.at).Length();
    if (distance >= 2 * ballRadius) return;
    const Vec2 towards = distance > 0 ? (other.at - one.at) / distance : Vec2(0, 1);
    const Vec2 apart = towards * (ballRadius - distance / 2);
    one.at += -apart;
    other.at += apart;
    const Vec2 against = one.speed - other.speed;
    const float impact = against.x * towards.x + against.y * towards.y;
    if (impact <= 0) return;
    one.speed += towards * (-0.8f * impact);
    other.speed += towards * (0.8f * impact);
}

void BallGlobe::Place(const Ball& ball) const {
    ball.object->SetPosition(Object().Size() / 2 + ball.at);
    ball.label->rotation = ball.turn;
}

}  // namespace casino::keno
