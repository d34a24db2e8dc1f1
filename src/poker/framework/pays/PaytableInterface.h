// The pay tables of one game type, and the choice among them. When it is enabled, the one that the player has
// asked for, now or on an earlier visit, becomes active, or else the one with the highest return. It has
// nothing on the screen: players choose through custom pays.
#pragma once

#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

class PaytableInterface : public BusListener {
public:
    static inline engine::Ref<PaytableInterface> instance;  // the one enabled last
    // The player has chosen a table.
    static inline engine::Event<GameFamily> OnPaytableChanged;

    // Whether this player may choose one. A choice that another player has made on this device does not apply
    // to one who could not change it.
    static bool MayChoose();

    std::vector<engine::Ref<Paytable>> paytables;
    bool hideWinningsOnPaytableSelect = true;

    GameType Family() const { return paytables.at(0)->GetGameType(); }
    // The place of the active paytable among these; -1 when it is none of them.
    int CurrentPaytableIndex() const;

    void SetPaytable(int index);
    // Serves the waiting request; one that names none of these tables leads to the default.
    void LoadCustomPaytableRequest();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    engine::Routine Initialise();
    engine::Routine CheckForDefaultPaytable();

    engine::RunningRoutine choosing;
};

}  // namespace casino::poker
