// A member's profile and theme in the operator's cloud store. Both lie under a profile key, to which the
// member's id leads. They are read, or made, once for each sign-in; guests have none.
#pragma once

#include "engine/core/Component.h"
#include "services/themes/Theme.h"

namespace casino {

template <class Record>
struct Fetched;

class FirebaseDatabase : public engine::Component {
public:
    struct Profile {
        std::string formattedName, accountLevel, authMethod;
        bool migratedFromWeb = false, madeAppPurchase = false;
        int totalDeals = 0;

        void Describe(RecordFields& fields);
    };
    struct Key {
        std::string profileKey;

        static Key GenerateKey(int64_t milliseconds);
        // The key becomes part of addresses.
        bool IsValid() const;
        void Describe(RecordFields& fields) { fields("profileKey", profileKey); }
    };
    // One for the whole store.
    struct Config {
        int userCount = 0;
        std::string lastAdded;

        void Describe(RecordFields& fields) { fields("userCount", userCount)("lastAdded", lastAdded); }
    };

    static inline engine::Ref<FirebaseDatabase> instance;
    static inline engine::Event<const std::optional<Profile>&, const std::optional<Theme>&>
        OnFirebaseProfileAvailable;

    // The player's latest choice, which overrides the store's until the store has it.
    static void SetTheme(const Theme& theme);
    // Adds them to the profile. False when there is none to add them to.
    static bool SetDeals(int deals);
    // Calls back when the profile has come or has failed to. That can take many seconds: no player is to wait
    // for it.
    static void WaitForTaskCompletion(std::function<void()> callback);

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void OnUserLoggedIn();
    void OnUserLoggedOut();

    void RequestUserProfile();
    void OnProfileLost();
    void ReadProfile(const Key& key);
    void FindFreeKey(const Config& config, int64_t time, int tries);
    void CreateProfile(const Key& key, Config config);
    void Announce();
    engine::Routine WaitForTaskCompletion_Internal(std::function<void()> callback);

    void RefreshUserProfile();
    void RefreshUserTheme();
    std::string UnheardThemeKey() const;
    bool IsThemeDue() const;
    void WithKey(std::function<void(const Key&)> write);

    // An answer that comes when its player has left is dropped.
    template <class Record>
    void Get(const std::string& path, std::function<void(const Fetched<Record>&)> handler);

    int lmid = 0;     // whose records these are
    int signIns = 0;  // tells one visit of a member from the next
    bool taskRunning = false;
    bool isProfileDue = false;  // an answer was lost
    std::optional<Profile> userProfile;
    std::optional<Theme> userTheme;
};

}  // namespace casino
