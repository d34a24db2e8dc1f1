#include "webclient/club/RedemptionNumbers.h"

#include "engine/Engine.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"

namespace casino {

namespace {

constexpr const char* beginning = "redemption_";
std::string KeyOf(int member, int product) { return fmt::format("{}{}_{}", beginning, member, product); }

}  // namespace

std::string RedemptionNumbers::Take(int member, int product) {
    const std::string key = KeyOf(member, product);
    if (!engine::ThePreferences().Has(key)) {
        engine::ThePreferences().SetText(key, engine::SecureRandomHex(16));
        engine::ThePreferences().Flush();
    }
    return engine::ThePreferences().GetText(key);
}

std::string RedemptionNumbers::Unread(int member, int product) {
    return engine::ThePreferences().GetText(KeyOf(member, product));
}

void RedemptionNumbers::Forget(const std::string& number) {
    for (const std::string& key : engine::ThePreferences().KeysFrom(beginning))
        if (engine::ThePreferences().GetText(key) == number) engine::ThePreferences().Delete(key);
}

}  // namespace casino
