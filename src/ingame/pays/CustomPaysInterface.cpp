#include "ingame/pays/CustomPaysInterface.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "ingame/InGameUIManager.h"
#include "poker/framework/pays/CustomPaytableRequest.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/framework/pays/SingleSceneBehaviour.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/PublicConstants.h"

namespace casino::poker {

REGISTER_COMPONENT(CustomPaysInterface);

namespace {

auto GetFamilyPriority(const FamilyPaytable& family) {
    using enum GameType;
    constexpr std::array order{Jacks,       BonusDeluxe,       Bonus,  DoubleBonus,     DoubleDoubleBonus,
                               TripleBonus, TripleDoubleBonus, Deuces, DeucesWildBonus, JokerPoker};
    return std::ranges::find(order, family.gameType) - order.begin();
}

std::string NameOf(const FamilyPaytable& family) {
    return PublicConstants::GetSpacedGameFamilyName(family.gameType, false);
}

bool IsActivePaytable(const CustomPaytableInfo& info) {
    const Paytable* active = GameStateManagerBehaviour::GetActivePaytable();
    return active && active->family == info.family && active->percentage == info.percentage;
}

}  // namespace

void CustomPaysInterface::Describe(engine::Fields& fields) {
    DialogPanel::Describe(fields);
    fields("title", title)("description", currentPaytableDescription);
    fields("backButton", backButton)("scrollView", scrollView)("entryTemplate", entryTemplate);
}

void CustomPaysInterface::OnEnable() {
    DialogPanel::OnEnable();
    Listen(backButton->OnClick, &CustomPaysInterface::ShowFamilies);
}

void CustomPaysInterface::ClosePaytablesMode() {
    InGameUIManager::instance->SetMenuMode(InGameUIManager::MenuMode::Closed);
}

void CustomPaysInterface::ShowInterface(bool isShown) {
    if (!isShown) {
        Send<Message::CloseCustomPays>();
        return Close();
    }
    const Paytable* active = GameStateManagerBehaviour::GetActivePaytable();
    currentPaytableDescription->SetText(active ? fmt::format("Active Paytable: {} {} Return: {}%",
                                                             active->GetGameName(), active->heading,
                                                             active->percentage)
                                               : "");
    Send<Message::OpenCustomPays>();
    Open();
    rows = 2;
    ShowFamilies();
}

void CustomPaysInterface::ShowFamilies() {
    std::vector<FamilyPaytable> families = GamePaytableInfo::instance->GameFamilyPaytables();
    std::ranges::stable_sort(families, {}, GetFamilyPriority);
    BeginList("Pay Tables", false);
    for (const FamilyPaytable& family : families)
        AddEntry(NameOf(family), fmt::format("({})", family.paytables.size()),
                 std::ranges::any_of(family.paytables, IsActivePaytable),
                 [this, family] { FamilySelected(family); });
    MakeRoom();
}

void CustomPaysInterface::FamilySelected(const FamilyPaytable& family) {
    BeginList(NameOf(family), true);
    for (const CustomPaytableInfo& info : family.paytables)
        AddEntry(info.header, info.percentage + "%", IsActivePaytable(info),
                 [this, info] { PaytableSelected(info); });
    MakeRoom();
}

void CustomPaysInterface::MakeRoom() {
    constexpr int columns = 3, mostRows = 4;
    constexpr float rowHeight = 100, around = 148;
    rows = std::clamp((static_cast<int>(entries.size()) + columns - 1) / columns, rows, mostRows);
    trackedPanel->SetSize({trackedPanel->Size().x, around + rowHeight * static_cast<float>(rows)});
}

void CustomPaysInterface::BeginList(const std::string& heading, bool leadsBack) {
    for (const auto& entry : std::exchange(entries, {})) entry->Destroy();
    title->SetText(heading);
    backButton->Object().SetActive(leadsBack);
    scrollView->SetOffset(0);
}

void CustomPaysInterface::AddEntry(const std::string& name, const std::string& detail, bool isActive,
                                   std::function<void()> onPress) {
    engine::SceneObject& entry = entryTemplate->Copy();
    entry.name = fmt::format("Entry{}", entries.size() + 1);
    entry.Need("Name").Need<engine::Label>().SetText(name);
    entry.Need("Detail").Need<engine::Label>().SetText(detail);
    entry.Need("ActiveMark").SetActive(isActive);
    entry.Need<engine::Button>().OnClick.Add(this, std::move(onPress));
    entry.SetActive(true);
    entries.emplace_back(entry);
}

void CustomPaysInterface::PaytableSelected(const CustomPaytableInfo& info) {
    ClosePaytablesMode();
    engine::log::Info("Load Game: {}H {} {} {}%", SingleSceneBehaviour::ActiveHandCount(),
                      engine::EnumName(info.family), info.header, info.percentage);
    CustomPaytableRequest::Make(info);
    SingleSceneBehaviour::SetNextGameType(GetGameType(info.family));
    PaytableConfig::instance->LoadFamily(GetGameType(info.family));
    SelectPaytableInThisScene();
}

void CustomPaysInterface::SelectPaytableInThisScene() {
    // The last hand may hold a joker or wild twos, which the new table does not know.
    CreditsInPlay::OnClearLastRound.Raise();
    Send<Message::ResetAnyBetButtonPressed>();
    Send<Message::TestBetButtons>();
    Send<Message::ReplaceAllCardsInAllPacksAndShuffle>();
    PaytableConfig::instance->ActiveInterface()->LoadCustomPaytableRequest();
}

}  // namespace casino::poker
