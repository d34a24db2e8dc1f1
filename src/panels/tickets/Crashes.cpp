#include "panels/tickets/Crashes.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/devices/DeviceCrashes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/LocalTime.h"

namespace casino {

REGISTER_COMPONENT(Crashes);
REGISTER_COMPONENT(CrashReporter);

void Crashes::Describe(engine::Fields& fields) { fields("crashRow", crashRow); }

void Crashes::OnStart() {
    for (const engine::DeviceCrashes::Report& report : engine::DeviceCrashes::Reports()) {
        engine::SceneObject& row = crashRow->Copy();
        row.name = fmt::format("Crash{}", ++listed);
        row.SetActive(true);
        row.Need("When").Need<engine::Label>().SetText("Crash: " +
                                                       LocalTime::Text(LocalTime::dateAndTime, report.time));
        row.Need("LogButton").Need<engine::Button>().OnClick.Add([report] {
            engine::log::Info("{}", report.text);
        });
        row.Need("RemoveButton").Need<engine::Button>().OnClick.Add(this, [this, report, &row] {
            report.Remove();
            row.Destroy();
            --listed;
            HideWhenEmpty();
        });
    }
    HideWhenEmpty();
}

void Crashes::HideWhenEmpty() { Object().SetActive(listed > 0); }

void CrashReporter::OnStart() {
    // Every start names the latest few again: the time tells which are new.
    for (const auto& report : engine::DeviceCrashes::Reports())
        engine::log::Info("{} CRASH: {}", LocalTime::Text(LocalTime::dateAndTime, report.time), report.text);
}

}  // namespace casino
