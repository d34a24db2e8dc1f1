#include "webclient/club/RedemptionNumbers.h"

#include "engine/Engine.h"
#include "engine/Numbers.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"

namespace casino {

namespace {

std::string KeysOf(int member) { return fmt::format("redemption_{}_", member); }
std::string KeyOf(int member, int product) { return KeysOf(member) + std::to_string(product); }
// Beside each number: what had been spent before.
std::string BeforeKey(const std::string& key) { return "before_" + key; }

void Forget(const std::string& key) {
    engine::ThePreferences().Delete(key);
    engine::ThePreferences().Delete(BeforeKey(key));
}

}  // namespace

std::string RedemptionNumbers::Take(int member, int product, int redeemed) {
    const std::string key = KeyOf(member, product);
    if (!engine::ThePreferences().Has(key)) {
        engine::ThePreferences().SetText(key, engine::SecureRandomHex(16));
        engine::ThePreferences().SetInt(BeforeKey(key), redeemed);
        engine::ThePreferences().Flush();
    }
    return engine::ThePreferences().GetText(key);
}

void RedemptionNumbers::OnAnswered(int member, int product, int spent) {
    Forget(KeyOf(member, product));
    for (const std::string& key : engine::ThePreferences().KeysFrom(KeysOf(member)))
        engine::ThePreferences().SetInt(
            BeforeKey(key),
            engine::ToMoney(int64_t{engine::ThePreferences().GetInt(BeforeKey(key))} + spent));
    engine::ThePreferences().Save();
}

void RedemptionNumbers::OnBalance(int member, int redeemed) {
    for (const std::string& key : engine::ThePreferences().KeysFrom(KeysOf(member)))
        if (redeemed > engine::ThePreferences().GetInt(BeforeKey(key))) Forget(key);
}

}  // namespace casino
