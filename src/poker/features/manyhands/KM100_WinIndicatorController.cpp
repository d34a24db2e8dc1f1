#include "poker/features/manyhands/KM100_WinIndicatorController.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_WinIndicatorController);

namespace {

constexpr float pageSeconds = 2;

// The index of each result, by the result's number, from the royal flush to jacks or better.
constexpr std::array indicatorIndices{2, 1, 7, 3, 2, 5, 6, 4, 0, 4,  8,  0,  0,  0,  0, 3, 1, 5,
                                      4, 9, 0, 0, 0, 0, 0, 0, 9, 10, 11, 12, 13, 14, 0, 0, 0, 15};

constexpr std::array<engine::Color, 16> indicatorColors{{
    {252, 0, 0},
    {48, 200, 174},
    {252, 136, 60},
    {154, 0, 189},
    {196, 196, 196},
    {252, 48, 132},
    {0, 252, 252},
    {0, 248, 0},
    {207, 0, 153},
    {252, 153, 153},
    {0, 0, 255},
    {0, 170, 0},
    {255, 0, 255},
    {236, 212, 56},
    {59, 198, 249},
    {123, 123, 217},
}};

}  // namespace

int KM100_WinIndicatorController::GetIndicatorIndex(HandResultType result) {
    const auto number = static_cast<size_t>(result);
    return number < indicatorIndices.size() ? indicatorIndices[number] : 0;
}

engine::Color KM100_WinIndicatorController::GetIndicatorColor(HandResultType result) {
    return indicatorColors[GetIndicatorIndex(result)];
}

void KM100_WinIndicatorController::Describe(engine::Fields& fields) {
    fields("rows", DoubleWinIndicators)("single", singleWinIndicator)("page", pageLabel);
    fields("fixedColumn", fixedColumn)("pagedColumn", pagedColumn)("fixedRows", fixedRows);
    fields("showsNewestPage", showsNewestPage)("restartsFlipOnWin", restartsFlipOnWin);
}

void KM100_WinIndicatorController::OnEnable() {
    using Controller = KM100_WinIndicatorController;
    ListenTo<PublicMessage::EvaluationsBegin>(&Controller::EvaluationsBegin);
    ListenTo<PublicMessage::FinalEvaluationReceived>(&Controller::EvaluationReceived);
    ListenTo<PublicMessage::DealEvaluationReceived>(&Controller::DealEvaluationReceived);
    ListenTo<PublicMessage::HideWinIndicators>(&Controller::HideIndicator);
    ListenTo<PublicMessage::HideAllWinIndicators>(&Controller::HideAllIndicators);
}

void KM100_WinIndicatorController::HideAllIndicators() {
    HideIndicator(0);
    EvaluationsBegin();
}

void KM100_WinIndicatorController::HideIndicator(int hand) {
    if (hand == 0 && singleWinIndicator) singleWinIndicator->Hide();
}

void KM100_WinIndicatorController::EvaluationsBegin() {
    for (KM100_DoubleWinIndicator* row : std::exchange(WinIndicators, {})) {
        row->ZeroInstances();
        row->Hide();
    }
    ResultIndex = 0;
    FlipPageTime = 0;
    SetPage(1);
}

int KM100_WinIndicatorController::WinOf(HandResultType result, int hand) {
    return DealingSystem::instance->GetHand(hand).WinFor(result);
}

void KM100_WinIndicatorController::DealEvaluationReceived(HandResultType result) {
    if (result != HandResultType::Nothing) ShowHandZeroWinIndicator(result, WinOf(result, 0));
}

void KM100_WinIndicatorController::EvaluationReceived(HandResultType result) {
    if (ResultIndex >= std::ssize(DealingSystem::instance->Hands))
        return engine::log::Warning("Result Index too large{} {}", ResultIndex, engine::EnumName(result));
    const int hand = ResultIndex++;
    if (result == HandResultType::Nothing) return;
    const int win = WinOf(result, hand);
    if (hand == 0) ShowHandZeroWinIndicator(result, win);
    CreateWinIndicator(result, win);
}

void KM100_WinIndicatorController::ShowHandZeroWinIndicator(HandResultType result, int amount) {
    if (singleWinIndicator) singleWinIndicator->Show(result, amount);
}

void KM100_WinIndicatorController::CreateWinIndicator(HandResultType result, int winnings) {
    if (restartsFlipOnWin) FlipPageTime = 0;
    const auto placed = std::ranges::find(WinIndicators, result, &KM100_DoubleWinIndicator::ResultShown);
    if (placed != WinIndicators.end()) return (*placed)->AddInstance();

    KM100_DoubleWinIndicator& row = FreeIndicatorFor(result);
    row.Show(result, winnings);
    row.SetColor(GetResultColor(result));
    row.AddInstance();
    Place(row);
}

// Two results with one index must not be counted together.
KM100_DoubleWinIndicator& KM100_WinIndicatorController::FreeIndicatorFor(HandResultType result) const {
    KM100_DoubleWinIndicator& own = *DoubleWinIndicators.at(MapResultToIndex(result));
    if (own.NumInstances == 0) return own;
    for (const auto& row : DoubleWinIndicators)
        if (row->NumInstances == 0) return *row;
    throw std::length_error("the pay table has more results than the scene has rows");
}

void KM100_WinIndicatorController::Place(KM100_DoubleWinIndicator& row) {
    const int index = static_cast<int>(WinIndicators.size()), pagesBefore = CountPages();
    const bool isFixed = index < fixedRows;
    const engine::SceneObject& column = isFixed ? *fixedColumn : *pagedColumn;
    const float place = static_cast<float>(isFixed ? index : (index - fixedRows) % rowsOnPage);
    row.Object().at = column.at + engine::Vec2{0, column.Size().y / rowsOnPage * place};
    WinIndicators.push_back(&row);
    SetPage(showsNewestPage && CountPages() > pagesBefore ? CountPages() : PageIndex);
}

int KM100_WinIndicatorController::CountPages() const {
    const int paged = static_cast<int>(WinIndicators.size()) - fixedRows;
    return std::max((paged + rowsOnPage - 1) / rowsOnPage, 1);
}

void KM100_WinIndicatorController::SetPage(int page) {
    PageIndex = page;
    for (int index = fixedRows; index < std::ssize(WinIndicators); ++index)
        WinIndicators[index]->Object().SetActive((index - fixedRows) / rowsOnPage == page - 1);
    if (pageLabel) pageLabel->SetText(CountPages() > 1 ? fmt::format("{}/{}", page, CountPages()) : "");
}

void KM100_WinIndicatorController::OnFrame() {
    if (CountPages() == 1) return;
    FlipPageTime += static_cast<float>(engine::TheWorld().FrameLength());
    if (FlipPageTime <= pageSeconds) return;
    FlipPageTime = 0;
    SetPage(PageIndex % CountPages() + 1);
}

}  // namespace casino::poker
