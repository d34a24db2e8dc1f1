// Wintrebe's help text and sounds.
#include "engine/ui/Label.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/features/sounds/SharedClips.h"
#include "poker/games/changedcard/wintrebe/WintrebeCustomPaytable.h"
#include "poker/games/changedcard/wintrebe/WintrebeTables.h"

namespace casino::poker {

// Writes into the label beside it how often the feature comes on the active table.
class WintrebeFeaturePercentageRate : public BusListener {
    void OnEnable() override {
        ListenTo<Message::OnPaytableSet>(&WintrebeFeaturePercentageRate::Write);
        if (const Paytable* paytable = WintrebeCustomPaytable::Active()) Write(*paytable);
    }

    void Write(const Paytable& paytable) {
        Need<engine::Label>().SetText(fmt::format(
            "Bet 5 credits per hand on all hands plus an additional 5 credits per hand on all hands to "
            "enable the Wintrebe feature. The Wintrebe feature is activated at an average rate of "
            "<color=accent>{:.2f}%</color> when enabled.",
            100.0 * WintrebeTable::Of(paytable.family).bonusTrigger / WintrebeTable::bonusMaximum));
    }
};

class WintrebeAudioManagerBehaviour : public ResultSounds {
    void OnStart() override {
        ResultSounds::OnStart();
        Preload({"wintrebe-reveal", "wintrebe-picked"});
    }

    int GetClipIndex(HandResultType result, GameType) const override { return SharedClipOf(result); }
};

REGISTER_COMPONENT(WintrebeFeaturePercentageRate);
REGISTER_COMPONENT(WintrebeAudioManagerBehaviour);

}  // namespace casino::poker
