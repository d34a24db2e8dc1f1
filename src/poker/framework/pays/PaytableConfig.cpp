#include "poker/framework/pays/PaytableConfig.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/scene/Scenes.h"
#include "foundation/Instance.h"
#include "poker/framework/pays/CustomPaytableRequest.h"
#include "poker/framework/pays/StoredReturns.h"
#include "poker/paytables/PaytableLabels.h"

namespace casino::poker {

REGISTER_COMPONENT(PaytableConfig);

void PaytableConfig::Describe(engine::Fields& fields) {
    fields("template", paytableTemplate)("families", families);
    fields("bonusFamilies", bonusFamilies)("dealFamilies", dealFamilies);
}

void PaytableConfig::OnWake() {
    TakeRole(instance, *this);
    if (families.empty() && Object().GetAll<Paytable>().size() == 1)
        for (const FamilyPaytable& group : StandardCustomPays())
            for (const CustomPaytableInfo& info : group.paytables) families.push_back(info.family);
    MakeListedPaytables();

    const StoredReturns returns = ReadStoredReturns(engine::TheScenes().Active());
    for (Paytable* paytable : Object().GetAll<Paytable>()) {
        if (paytableTemplate == paytable) continue;
        if (const auto stored = returns.find(engine::EnumName(paytable->family)); stored != returns.end())
            paytable->percentage = AsPercentage(stored->second);
        PaytableInterface* panel = Find(paytable->GetGameType());
        if (!panel) {
            engine::SceneObject& object =
                Object().AddChild(std::string(engine::EnumName(paytable->GetGameType())));
            object.SetActive(false);
            panel = &object.Add<PaytableInterface>();
            paytableInterfaces.emplace_back(panel);
        }
        panel->paytables.emplace_back(paytable);
    }
}

void PaytableConfig::MakeListedPaytables() {
    for (size_t index = 0; index < families.size(); ++index) {
        engine::SceneObject& object = paytableTemplate->Object().Copy();
        object.name = engine::EnumName(families[index]);
        Paytable& paytable = object.Need<Paytable>();
        paytable.family = families[index];
        if (!bonusFamilies.empty()) {
            paytable.useBonusFamily = true;
            paytable.bonusFamily = bonusFamilies.at(index);
        }
        if (!dealFamilies.empty()) {
            paytable.useDealFamily = true;
            paytable.dealFamily = dealFamilies.at(index);
        }
        object.SetActive(true);
    }
}

void PaytableConfig::OnStart() {
    if (ActiveInterface()) return;
    const auto& request = CustomPaytableRequest::Waiting();
    const bool servesRequest = request && Offers(GetGameType(request->family));
    LoadFamily(servesRequest ? GetGameType(request->family) : paytableInterfaces.at(0)->Family());
}

void PaytableConfig::LoadFamily(GameType gameType) {
    const PaytableInterface* wanted = Find(gameType);
    if (!wanted) return engine::log::Warning("This game has no pay table for {}", engine::EnumName(gameType));
    for (const auto& panel : paytableInterfaces) panel->Object().SetActive(panel == wanted);
}

PaytableInterface* PaytableConfig::Find(GameType gameType) const {
    for (const auto& panel : paytableInterfaces)
        if (panel->Family() == gameType) return panel.Get();
    return nullptr;
}

PaytableInterface* PaytableConfig::ActiveInterface() const {
    for (const auto& panel : paytableInterfaces)
        if (panel->IsActing()) return panel.Get();
    return nullptr;
}

std::vector<FamilyPaytable> PaytableConfig::GameFamilyPaytables() const {
    std::vector<FamilyPaytable> menu;
    for (const auto& panel : paytableInterfaces) {
        FamilyPaytable& group = menu.emplace_back(FamilyPaytable{panel->Family(), true, 0, {}});
        for (const auto& table : panel->paytables)
            group.paytables.push_back({table->family, table->heading, table->percentage});
    }
    return menu;
}

}  // namespace casino::poker
