// All pay tables of a scene, sorted into one PaytableInterface for each game type; only one of these is
// enabled. The scene can put tables below this object, and list families, each of which gets a copy of the
// template. If it does neither, the game has the tables of the standard custom-pays menu.
#pragma once

#include <string>
#include <vector>

#include "poker/framework/pays/PaytableInterface.h"
#include "poker/paytables/CustomPays.h"

namespace casino::poker {

class PaytableConfig : public engine::Component {
public:
    static inline engine::Ref<PaytableConfig> instance;

    // A type that the game does not offer is logged, and changes nothing.
    void LoadFamily(GameType gameType);
    bool Offers(GameType gameType) const { return Find(gameType) != nullptr; }
    // None before the scene has started.
    PaytableInterface* ActiveInterface() const;

    // What the custom-pays menu lists for this game, so that every entry finds its table.
    std::vector<FamilyPaytable> GameFamilyPaytables() const;

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    // Enables the game type that a waiting CustomPaytableRequest asks for, or else the first one.
    void OnStart() override;

private:
    void MakeListedPaytables();
    PaytableInterface* Find(GameType gameType) const;

    engine::Ref<Paytable> paytableTemplate;  // on an inactive object
    std::vector<GameFamily> families;
    // Where given, one for each family.
    std::vector<GameFamily> bonusFamilies, dealFamilies;

    std::vector<engine::Ref<PaytableInterface>> paytableInterfaces;
};

// What the menus call it.
using GamePaytableInfo = PaytableConfig;

}  // namespace casino::poker
