#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeBonusGame.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"
#include "foundation/widgets/Blinker.h"
#include "foundation/widgets/Transitions.h"
#include "poker/features/bonus/FeatureWin.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/framework/sound/AudioManagerBehaviour.h"
#include "poker/framework/views/HandInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(CindrelDeluxeBonusGame);

namespace {

constexpr int manyBonusHands = 50;  // too small for words, so they are counted beside the first
constexpr float ringFade = 0.3f;    // seconds

// "7", "7 - 9" or "7 +".
std::string RangeOfRow(std::span<const CindrelDeluxePreset::Row> rows, size_t index, int hands) {
    const int from = rows[index].from, to = index + 1 < rows.size() ? rows[index + 1].from - 1 : hands;
    if (from == to) return std::to_string(from);
    return to == hands ? fmt::format("{} +", from) : fmt::format("{} - {}", from, to);
}

}  // namespace

void CindrelDeluxeBonusGame::Describe(engine::Fields& fields) {
    fields("screen", screen)("highestAwardInfo", highestAwardInfo)("counter", counter)("award", award);
    fields("panels", panels)("lines", lines)("drawPrompt", drawPrompt);
    fields("handsBadge", handsBadge)("counterName", counterName)("counterNumber", counterNumber);
    fields("awardNumber", awardNumber)("rowClips", rowClips)("awardClip", awardClip);
}

void CindrelDeluxeBonusGame::OnEnable() {
    for (const auto& panel : panels) Listen(panel->OnResult, &CindrelDeluxeBonusGame::OnEvalReceived);
}

ExtraHands& CindrelDeluxeBonusGame::GetHandPanel(int hands) const {
    for (const auto& panel : panels)
        if (panel->Size() == hands) return *panel;
    throw std::out_of_range(fmt::format("HandPanel not found: {}", hands));
}

engine::Routine CindrelDeluxeBonusGame::Play(const CindrelDeluxePreset& game) {
    preset = &game;
    ExtraHands& panel = GetHandPanel(game.hands);
    SetupBonusGame(panel);
    co_await drawPrompt->Await();
    co_await DealingSystem::instance->DrawToExtraHands();
    co_await Pay();
    FeatureWin::instance->Show(preset->WinAt(preset->PayingRow(tallies)));
    co_await FadeOut(*screen, ringFade);
    panel.TakeOutOfPlay();
    panel.Object().SetActive(false);
    award->SetActive(false);
}

void CindrelDeluxeBonusGame::SetupBonusGame(ExtraHands& panel) {
    tallies.assign(preset->categories.size(), 0);
    screen->alpha = 1;
    screen->SetActive(true);
    panel.Object().SetActive(true);
    panel.PutInPlay(preset->hands, 0);
    for (int slot = 0; slot < std::ssize(preset->held); ++slot) panel.Keep(slot, preset->held[slot]);
    for (const ExtraHand* hand : panel.InPlay()) hand->Object().Need("Counted").SetActive(false);

    handsBadge->SetText(fmt::format("{} HANDS", preset->hands));
    highestAwardInfo->SetActive(preset->categories.size() > 1);
    counterName->SetText(preset->categories.front().kind.name);
    ShowPays();
    ShowTally();
}

size_t CindrelDeluxeBonusGame::LineOf(CindrelDeluxePreset::Place place) const {
    size_t line = place.row + 1;
    for (size_t above = 0; above < place.category; ++above) line += preset->categories[above].rows.size() + 1;
    return line;
}

void CindrelDeluxeBonusGame::ShowPays() const {
    size_t next = 0;
    const auto addLine = [&](std::string_view kind, std::string_view count, std::string_view prize) {
        engine::SceneObject& line = *lines.at(next++);
        line.SetActive(true);
        line.Need("Face").SetActive(kind.empty());
        line.Need("Kind").Need<engine::Label>().SetText(kind);
        line.Need("Count").Need<engine::Label>().SetText(count);
        line.Need("Prize").Need<engine::Label>().SetText(prize);
    };
    for (const auto& [kind, rows] : preset->categories) {
        addLine(kind.name, "", "");
        for (size_t row = 0; row < rows.size(); ++row)
            addLine("", RangeOfRow(rows, row, preset->hands), CreditsText(rows[row].win));
    }
    while (next < lines.size()) lines[next++]->SetActive(false);
}

void CindrelDeluxeBonusGame::OnEvalReceived(ExtraHand& hand) {
    const std::optional<size_t> category = preset->CategoryOf(hand.GetResult());
    if (!category) return hand.GetInterface().LightCards({}, true);
    ++tallies[*category];
    hand.Object().Need("Counted").SetActive(true);
    ShowTally();
    engine::Punch(counterNumber->Object(), 0.3f, 0.25f);

    const auto place = preset->PayingRow(tallies);
    const size_t row = LineOf(place) - place.category - 1;
    AudioManagerBehaviour::instance->PlayClip(rowClips[std::min(row, rowClips.size() - 1)]);
}

void CindrelDeluxeBonusGame::ShowTally() const {
    const size_t lit = LineOf(preset->PayingRow(tallies));
    for (size_t line = 0; line < lines.size(); ++line) lines[line]->Need<Blinker>().Stop(line == lit);
    counter->SetActive(preset->hands >= manyBonusHands);
    counterNumber->SetText(std::to_string(tallies.front()));
}

engine::Routine CindrelDeluxeBonusGame::Pay() {
    const auto place = preset->PayingRow(tallies);
    GameStateManagerBehaviour::Ledger().AddFeatureWin(preset->WinAt(place));
    lines[LineOf(place)]->Need<Blinker>().Blink();
    awardNumber->SetText("+" + CreditsText(preset->WinAt(place)));
    award->SetActive(true);
    AudioManagerBehaviour::instance->PlayClip(awardClip);
    co_await engine::Seconds(2);
    co_await PlayScreenInterfaceBehaviour::instance->CountOn();
    co_await engine::Seconds(1.5 - ringFade);
}

}  // namespace casino::poker
