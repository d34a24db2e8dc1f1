#include "webclient/club/Redemptions.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/Numbers.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "webclient/APIInterface.h"

namespace casino {

namespace {

constexpr const char* beginning = "redemption_";
std::string KeysOf(int member) { return fmt::format("{}{}_", beginning, member); }
std::string KeyOf(int member, int product) { return KeysOf(member) + std::to_string(product); }
std::string AnswerKeyOf(const std::string& number) { return beginning + number; }
// Does not start with `beginning`: each key that does holds a number, and is searched for it.
std::string CodeKeyOf(const std::string& number) { return "gold_code_" + number; }

// Empty once the answer has been read.
std::string KeyOf(const std::string& number) {
    const auto keys = engine::ThePreferences().KeysFrom(beginning);
    const auto found = std::ranges::find(
        keys, number, [](const std::string& key) { return engine::ThePreferences().GetText(key); });
    return found == keys.end() ? "" : *found;
}

}  // namespace

std::string Redemptions::Take(int member, int product) {
    const std::string key = KeyOf(member, product);
    if (!engine::ThePreferences().Has(key))
        engine::ThePreferences().SetText(key, engine::SecureRandomHex(16));
    const std::string number = engine::ThePreferences().GetText(key);
    if (HasCode(number)) engine::ThePreferences().SetInt(CodeKeyOf(number), 1);
    engine::ThePreferences().Flush();
    return number;
}

bool Redemptions::HasCode(const std::string& number) {
    return APIInterface::GetUser().IsOnRenewableSubscription() ||
           engine::ThePreferences().Has(CodeKeyOf(number));
}

std::vector<Redemption> Redemptions::Unread(int member) {
    std::vector<Redemption> unread;
    const std::string start = KeysOf(member);
    for (const std::string& key : engine::ThePreferences().KeysFrom(start)) {
        const int product = engine::ParseNumber<int>(key.substr(start.size())).value_or(0);
        const std::string number = engine::ThePreferences().GetText(key), answerKey = AnswerKeyOf(number);
        unread.push_back({product, number, std::nullopt});
        if (engine::TheSecrets().Has(answerKey))
            unread.back().answer = engine::TheSecrets().GetText(answerKey);
    }
    return unread;
}

void Redemptions::SetAnswer(const std::string& number, const std::string& answer) {
    if (KeyOf(number).empty()) return;  // the service has repeated what the player has read meanwhile
    engine::TheSecrets().SetText(AnswerKeyOf(number), answer);
    engine::TheSecrets().Flush();
}

void Redemptions::Forget(const std::string& number) {
    engine::ThePreferences().Delete(KeyOf(number));
    engine::ThePreferences().Delete(CodeKeyOf(number));
    engine::TheSecrets().Delete(AnswerKeyOf(number));
}

}  // namespace casino
