#include "lobby/partner/OrmundMotherGameScroller.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"

namespace casino {

REGISTER_COMPONENT(OrmundMotherGameScroller);

namespace {

constexpr int gamesInSight = 4;
constexpr float slideSeconds = 0.3f, shrinkSeconds = 0.2f, borderSeconds = 1;
constexpr float largeGameSize = 1.3f, borderAlpha = 0.3f;

}  // namespace

void OrmundMotherGameScroller::Describe(engine::Fields& fields) {
    fields("listed", listed)("step", step)("item", item);
    fields("contentRect", contentRect)("borderStrip", borderStrip);
    fields("buttonLeft", buttonLeft)("buttonRight", buttonRight);
}

void OrmundMotherGameScroller::OnEnable() {
    Listen(buttonLeft->OnClick, [this] { StepBy(-1); });
    Listen(buttonRight->OnClick, [this] { StepBy(1); });
}

void OrmundMotherGameScroller::OnStart() {
    for (const GameConfig& config : AppConfig::instance->GameConfigs()) {
        if (!Takes(config.game) || config.CurrentAvailability == Availability::Hidden) continue;
        engine::SceneObject& game = item->Object().Copy(contentRect.Get());
        game.Need<MotherGameItem>().Initialise(config);
        game.at.x += step * static_cast<float>(games.size());
        game.SetActive(true);
        games.emplace_back(game);
    }
    UpdateArrows();
}

bool OrmundMotherGameScroller::Takes(Game game) const {
    if (!listed.empty()) return std::ranges::count(listed, game) > 0;
    return std::ranges::none_of(Object().Parent()->Children(), [game](const auto& beside) {
        const auto* strip = beside->template Get<OrmundMotherGameScroller>();
        return strip && std::ranges::count(strip->listed, game) > 0;
    });
}

int OrmundMotherGameScroller::MaxIndex() const {
    return std::max(0, static_cast<int>(games.size()) - gamesInSight);
}

void OrmundMotherGameScroller::Reset() {
    engine::StopTweens(*contentRect);
    contentRect->at.x = 0;
    currentIndex = 0;
    UpdateArrows();
    ClearHighlightedGame(true);
}

void OrmundMotherGameScroller::StepBy(int direction) {
    currentIndex = std::clamp(currentIndex + direction, 0, MaxIndex());
    UpdateArrows();
    engine::MoveTo(*contentRect, {-step * static_cast<float>(currentIndex), 0}, slideSeconds)
        .Ease(engine::Ease::OutCubic);
    border.Stop();
    border = Start(ShowBorderStrip());
    HighlightNextGame(currentIndex + 1);
}

void OrmundMotherGameScroller::UpdateArrows() const {
    buttonLeft->SetInteractable(currentIndex > 0);
    buttonRight->SetInteractable(currentIndex < MaxIndex());
}

engine::Routine OrmundMotherGameScroller::ShowBorderStrip() {
    co_await engine::FadeTo(*borderStrip, borderAlpha, slideSeconds);
    co_await engine::Seconds(borderSeconds);
    engine::FadeTo(*borderStrip, 0, slideSeconds);
    ClearHighlightedGame(false);
}

void OrmundMotherGameScroller::HighlightNextGame(int index) {
    ClearHighlightedGame(false);
    highlightedGame = games.at(static_cast<size_t>(index));
    highlightedGame->SetIndex(-1);  // over its neighbours
    engine::ScaleTo(*highlightedGame, largeGameSize, slideSeconds).Ease(engine::Ease::OutCubic);
}

void OrmundMotherGameScroller::ClearHighlightedGame(bool instant) {
    if (const auto game = std::exchange(highlightedGame, {}))
        engine::ScaleTo(*game, 1.0f, instant ? 0 : shrinkSeconds);
}

}  // namespace casino
