#include "poker/framework/pays/PaytableInterface.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"
#include "foundation/App.h"
#include "foundation/catalogue/GameMenu.h"
#include "poker/framework/pays/CustomPaytableRequest.h"
#include "webclient/APIInterface.h"

namespace casino::poker {

REGISTER_COMPONENT(PaytableInterface);

namespace {

// Returns 0 for a text that is not a number.
double ReturnOf(const engine::Ref<Paytable>& paytable) {
    return std::max(engine::ParseNumber<double>(paytable->percentage).value_or(0), 0.0);
}

// Each player's own: the next one on this device has not asked for a lower return.
std::string ChoiceKey(GameType type) {
    return fmt::format("{}_{}_Paytable_{}", GameMenu::GetGameIdentifier(), engine::EnumName(type),
                       APIInterface::SignedInMember());
}

}  // namespace

bool PaytableInterface::MayChoose() { return App::IsMobile() || APIInterface::GetUser().IsGold(); }

void PaytableInterface::Describe(engine::Fields& fields) {
    fields("paytables", paytables)("hideWinningsOnPaytableSelect", hideWinningsOnPaytableSelect);
}

void PaytableInterface::OnEnable() {
    instance = *this;
    ListenTo<Message::SetDefaultPaytable>(&PaytableInterface::SetPaytable);
    choosing = Start(Initialise());
}

// A frame later everything else has started, and the returns for this number of hands are in place.
engine::Routine PaytableInterface::Initialise() {
    co_await engine::NextFrame();
    choosing = {};
    if (CustomPaytableRequest::Waiting())
        LoadCustomPaytableRequest();
    else
        choosing = Start(CheckForDefaultPaytable());
}

engine::Routine PaytableInterface::CheckForDefaultPaytable() {
    const int remembered = MayChoose() ? engine::ThePreferences().GetInt(ChoiceKey(Family()), -1) : -1;
    const engine::Ref<Paytable> best = *std::ranges::max_element(paytables, {}, [&](const auto& table) {
        return std::pair(static_cast<int>(table->family) == remembered, ReturnOf(table));
    });
    co_await engine::NextFrame();
    co_await engine::NextFrame();
    best->SetAsActivePaytable();
    Send<Message::DefaultPaytableSet>();
}

void PaytableInterface::LoadCustomPaytableRequest() {
    const std::optional<CustomPaytableInfo> info = CustomPaytableRequest::Waiting();
    if (!info) return;
    CustomPaytableRequest::CompleteRequest();
    choosing.Stop();  // a default that is still on its way would replace the player's choice
    engine::log::Debug("Load Custom Paytable Request {} {}", info->header, info->percentage);

    for (const auto& paytable : paytables)
        if (paytable->family == info->family && paytable->percentage == info->percentage) {
            engine::ThePreferences().SetInt(ChoiceKey(Family()), static_cast<int>(info->family));
            paytable->SetAsActivePaytable();
            OnPaytableChanged.Raise(paytable->family);
            return;
        }
    engine::log::Warning("No matching paytable found for {}", engine::EnumName(info->family));
    choosing = Start(CheckForDefaultPaytable());
}

int PaytableInterface::CurrentPaytableIndex() const {
    const auto active =
        std::ranges::find_if(paytables, [](const auto& table) { return table->IsThisActivePaytable(); });
    return active == paytables.end() ? -1 : static_cast<int>(active - paytables.begin());
}

void PaytableInterface::SetPaytable(int index) {
    if (index == CurrentPaytableIndex()) return;
    Paytable& chosen = *paytables.at(index);
    choosing.Stop();
    chosen.SetAsActivePaytable();
    if (hideWinningsOnPaytableSelect) Send<Message::HideWinnings>();
    OnPaytableChanged.Raise(chosen.family);
}

}  // namespace casino::poker
