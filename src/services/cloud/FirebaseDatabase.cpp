#include "services/cloud/FirebaseDatabase.h"

#include "engine/Engine.h"
#include "engine/EnumName.h"
#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/devices/DeviceClock.h"
#include "engine/net/Base64.h"
#include "engine/store/Preferences.h"
#include "foundation/LocalTime.h"
#include "foundation/Settings.h"
#include "webclient/APIInterface.h"
#include "webclient/DueList.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

REGISTER_COMPONENT(FirebaseDatabase);

namespace {

constexpr int mostKeysTried = 5;

constexpr const char* configPath = "Users/Config";
std::string KeyPath(int lmid) { return fmt::format("Users/Keys/{}", lmid); }
std::string ProfilePath(const FirebaseDatabase::Key& key) { return "Users/Profiles/" + key.profileKey; }
std::string ThemePath(const FirebaseDatabase::Key& key) { return "Users/Themes/" + key.profileKey; }

std::string StoreAddress() { return Settings::current.Locate(Settings::current.cloudStore); }

std::string AddressOf(const std::string& path) {
    const std::string& token = Settings::current.cloudToken;
    return fmt::format("{}/{}.json{}", StoreAddress(), path,
                       token.empty() ? "" : "?auth=" + engine::UrlEncode(token));
}

template <class Record>
void Put(const std::string& path, const Record& record, std::function<void()> onStored = {}) {
    NetworkRequest::Put(AddressOf(path), record, [onStored](bool isStored) {
        if (isStored && onStored) onStored();
    });
}

FirebaseDatabase::Profile NewProfile() {
    const UserDetailsResponse& user = APIInterface::GetUser();
    const Persistence::AuthMethod method = Persistence::ForThisRun().LastAuthMethod;
    return {.formattedName = user.formattedName,
            .accountLevel = user.IsGold()     ? "Gold"
                            : user.IsSilver() ? "Silver"
                                              : "Basic",
            .authMethod = std::string(engine::EnumName(method)),
            .migratedFromWeb = method == Persistence::AuthMethod::Email && user.playersClubTotal > 0};
}

}  // namespace

void FirebaseDatabase::Profile::Describe(RecordFields& fields) {
    fields("formattedName", formattedName)("accountLevel", accountLevel)("authMethod", authMethod);
    fields("migratedFromWeb", migratedFromWeb)("madeAppPurchase", madeAppPurchase)("totalDeals", totalDeals);
}

FirebaseDatabase::Key FirebaseDatabase::Key::GenerateKey(int64_t milliseconds) {
    return {engine::EncodeBase64(std::to_string(milliseconds))};
}

bool FirebaseDatabase::Key::IsValid() const {
    return !profileKey.empty() && std::ranges::all_of(profileKey, [](unsigned char letter) {
        return std::isalnum(letter) || letter == '=';
    });
}

template <class Record>
void FirebaseDatabase::Get(const std::string& path, std::function<void(const Fetched<Record>&)> handler) {
    NetworkRequest::Fetch<Record>(
        AddressOf(path), [self = engine::Ref(this), asker = signIns, handler](const Fetched<Record>& answer) {
            if (self && self->signIns == asker) handler(answer);
        });
}

void FirebaseDatabase::OnEnable() {
    Listen(UserAPI::onLogin, &FirebaseDatabase::OnUserLoggedIn);
    Listen(UserAPI::onLogout, &FirebaseDatabase::OnUserLoggedOut);
    Listen(DueList::onTurn,
           DueList::Entry([this] { return isProfileDue && !taskRunning; }, [this] { RequestUserProfile(); }));
    Listen(DueList::onTurn, DueList::Entry([this] { return IsThemeDue(); }, [this] { RefreshUserTheme(); }));
}

// The player's record comes again and again, and can become another player's without a sign-out in between.
void FirebaseDatabase::OnUserLoggedIn() {
    const int member = APIInterface::SignedInMember();
    if (member == lmid) return;
    OnUserLoggedOut();
    lmid = member;
    if (lmid == 0) return;
    // The last choice may not have reached the store. One that cannot be read would keep the store's away.
    if (Theme theme; RecordText::Read(engine::ThePreferences().GetText(UnheardThemeKey()), theme))
        userTheme = theme;
    else
        engine::ThePreferences().Delete(UnheardThemeKey());
    RequestUserProfile();
}

void FirebaseDatabase::OnUserLoggedOut() {
    ++signIns;
    lmid = 0;
    taskRunning = isProfileDue = false;
    userProfile.reset();
}

void FirebaseDatabase::RequestUserProfile() {
    if (StoreAddress().empty()) return engine::log::Info("The cloud profile is not available");
    taskRunning = true;
    isProfileDue = false;
    Get<Key>(KeyPath(lmid), [this](const Fetched<Key>& key) {
        if (key.record && key.record->IsValid())
            ReadProfile(*key.record);
        else if (!key.IsMissing())
            OnProfileLost();
        else
            Get<Config>(configPath, [this](const Fetched<Config>& config) {
                if (config.requestFailed) return OnProfileLost();
                taskRunning = config.record.has_value();
                if (taskRunning)
                    FindFreeKey(*config.record, engine::DeviceClock::Milliseconds(), mostKeysTried);
            });
    });
}

void FirebaseDatabase::OnProfileLost() {
    taskRunning = false;
    isProfileDue = true;
}

void FirebaseDatabase::ReadProfile(const Key& key) {
    Get<Profile>(ProfilePath(key), [this, key](const Fetched<Profile>& profile) {
        if (profile.requestFailed) return OnProfileLost();
        Get<Theme>(ThemePath(key), [this, profile](const Fetched<Theme>& theme) {
            if (theme.requestFailed) return OnProfileLost();
            userProfile = profile.record;
            if (!IsThemeDue()) userTheme = theme.record;
            Announce();
        });
    });
}

// Another device may have made a profile when its clock showed the same time.
void FirebaseDatabase::FindFreeKey(const Config& config, int64_t time, int tries) {
    const Key key = Key::GenerateKey(time);
    Get<Profile>(ProfilePath(key), [=, this](const Fetched<Profile>& taken) {
        if (taken.IsMissing())
            CreateProfile(key, config);
        else if (taken.record && tries > 1)
            FindFreeKey(config, time + 1, tries - 1);
        else
            OnProfileLost();
    });
}

// The writes carry all that they need, and so are completed whoever plays by then.
void FirebaseDatabase::CreateProfile(const Key& key, Config config) {
    config.userCount = engine::ToMoney(int64_t{config.userCount} + 1);
    config.lastAdded = LocalTime::Text(LocalTime::dateAndTime);
    userProfile = NewProfile();
    if (!IsThemeDue()) userTheme = Theme();
    Put(ProfilePath(key), *userProfile,
        [owner = lmid, key, config] { Put(KeyPath(owner), key, [config] { Put(configPath, config); }); });
    Put(ThemePath(key), *userTheme);
    Announce();
}

void FirebaseDatabase::Announce() {
    OnFirebaseProfileAvailable.Raise(userProfile, userTheme);
    taskRunning = false;
}

void FirebaseDatabase::WaitForTaskCompletion(std::function<void()> callback) {
    if (!instance) return callback();
    instance->Start(instance->WaitForTaskCompletion_Internal(std::move(callback)));
}

engine::Routine FirebaseDatabase::WaitForTaskCompletion_Internal(std::function<void()> callback) {
    while (taskRunning) co_await engine::NextFrame();
    callback();
}

void FirebaseDatabase::SetTheme(const Theme& theme) {
    if (!instance) return;
    instance->userTheme = theme;
    if (instance->lmid != 0) {
        engine::ThePreferences().SetText(instance->UnheardThemeKey(), RecordText::Write(theme));
        engine::ThePreferences().Save();
    }
    instance->RefreshUserTheme();
}

std::string FirebaseDatabase::UnheardThemeKey() const { return fmt::format("unheardtheme_{}", lmid); }

bool FirebaseDatabase::IsThemeDue() const {
    return lmid != 0 && engine::ThePreferences().Has(UnheardThemeKey());
}

bool FirebaseDatabase::SetDeals(int deals) {
    if (!instance || !instance->userProfile) return false;
    int& total = instance->userProfile->totalDeals;
    total = engine::ToMoney(int64_t{total} + deals);
    instance->RefreshUserProfile();
    return true;
}

void FirebaseDatabase::RefreshUserProfile() {
    WithKey([this](const Key& key) {
        if (userProfile) Put(ProfilePath(key), *userProfile);
    });
}

void FirebaseDatabase::RefreshUserTheme() {
    WithKey([this](const Key& key) {
        if (!userTheme) return;
        Put(ThemePath(key), *userTheme,
            [preference = UnheardThemeKey(), stored = RecordText::Write(*userTheme)] {
                // The player may have chosen another one since.
                if (engine::ThePreferences().GetText(preference) == stored)
                    engine::ThePreferences().Delete(preference);
            });
    });
}

void FirebaseDatabase::WithKey(std::function<void(const Key&)> write) {
    if (lmid == 0 || StoreAddress().empty()) return;
    Get<Key>(KeyPath(lmid), [write](const Fetched<Key>& key) {
        if (key.record && key.record->IsValid()) write(*key.record);
    });
}

}  // namespace casino
