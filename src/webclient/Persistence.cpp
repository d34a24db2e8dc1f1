#include "webclient/Persistence.h"

#include "engine/Engine.h"
#include "engine/draw/PhotoFile.h"
#include "engine/net/Base64.h"
#include "engine/store/Digest.h"
#include "engine/store/Preferences.h"
#include "engine/store/SecretStore.h"
#include "foundation/Settings.h"

namespace casino {

namespace {

engine::Store& Plain() { return engine::ThePreferences(); }
engine::Store& Secret() { return engine::TheSecrets(); }

// A reply that lasts for the run. One without success is as good as none. References to the record stay
// valid: it is emptied, never destroyed.
template <class T>
class Reply {
public:
    T* Find() { return isThere ? &record : nullptr; }
    T& Get() { return record; }
    void Set(const T& value) {
        isThere = value.success;
        record = isThere ? value : T();
    }

private:
    T record;
    bool isThere = false;
};

// A record that outlives the run, as JSON in one of the stores.
template <class T>
class Kept {
public:
    Kept(engine::Store& (*store)(), const char* key) : store(store), key(key) {}

    T* Find() {
        if (!isThere && store().Has(key)) {
            record = T();
            RecordText::Read(store().GetText(key), record);
            isThere = true;
        }
        return isThere ? &record : nullptr;
    }
    T& Get() {
        Find();
        return record;
    }
    void Set(const T& value) {
        store().SetText(key, RecordText::Write(value));
        record = value;
        isThere = true;
    }
    void SetOrDelete(const T* value) {
        if (value) return Set(*value);
        Forget();
        store().Delete(key);
    }
    // Forgets the record in memory only, not in the store.
    void Forget() {
        record = T();
        isThere = false;
    }

private:
    engine::Store& (*store)();
    const char* key;
    T record;
    bool isThere = false;
};

struct Memory {
    Reply<BigHitValidationResponse> bigHitValidation;
    Reply<LeaderboardResponse> leaderboard;
    Reply<LoginResponse> login;
    SessionResponse session;

    Kept<UnansweredRounds> rounds{Secret, "unansweredrounds"};
    Kept<LoginRequest> credentials{Secret, "logincredentials"};
    Kept<UserDetailsResponse> userDetails{Secret, "userdetails"};
    Kept<VersionDetailsResponse> versionDetails{Plain, "versiondetails"};
    Kept<DataSharingSettings> dataConsent{Plain, "dataconsent"};
    Kept<GeoDataResponse> geoData{Plain, "geodata"};
    // For a lobby that opens offline.
    Kept<BigHitResponse> bigHit{Plain, "lobbybighit"};
    Kept<HeroesResponse> heroes{Plain, "lobbyheroes"};
    Kept<ContestResponse> contests{Plain, "lobbycontests"};
    Kept<TopScoresResponse> topScores{Plain, "lobbytopscores"};

    engine::PictureRef userImage, tempUserImage;
};

Memory& Cached() { return engine::RunState<Memory>(); }

constexpr const char *deviceKey = "vkey", *unheardChoiceKey = "unheardoptout_";

// The ends of keys that begin with the user's name, so that each user of the device has their own.
constexpr const char *userImageKey = "_userimage", *userBigHitKey = "_bighit", *dailyScoreKey = "DailyScore";
std::string UserImageKey() { return Persistence::LoginCredentials().username + userImageKey; }
std::string UserBigHitKey() { return Persistence::LoginCredentials().username + userBigHitKey; }
std::string StoplightKey(int gameId) { return fmt::format("stoplightstatus_{}", gameId); }

}  // namespace

void Persistence::DeleteAll() {
    Memory& memory = Cached();
    const DataSharingSettings* consent = memory.dataConsent.Find();
    memory.rounds.Forget();
    memory.credentials.Forget();
    memory.userDetails.Forget();
    memory.versionDetails.Forget();
    memory.geoData.Forget();
    std::map<std::string, int> choices;
    for (const std::string& key : Plain().KeysFrom(unheardChoiceKey))
        choices[key] = engine::ThePreferences().GetInt(key);
    for (engine::Store* store : {&Plain(), &Secret()}) store->DeleteAll();
    // Without a record, a refusal would turn into consent.
    SetDataConsent(consent);
    for (const auto& [key, isRefusal] : choices) engine::ThePreferences().SetInt(key, isRefusal);
    for (engine::Store* store : {&Plain(), &Secret()}) store->Flush();
}

const BigHitResponse* Persistence::BigHit() { return Cached().bigHit.Find(); }
void Persistence::SetBigHit(const BigHitResponse& record) { Cached().bigHit.Set(record); }
const BigHitValidationResponse* Persistence::BigHitValidation() { return Cached().bigHitValidation.Find(); }
void Persistence::SetBigHitValidation(const BigHitValidationResponse& record) {
    Cached().bigHitValidation.Set(record);
}
const HeroesResponse* Persistence::Heroes() { return Cached().heroes.Find(); }
void Persistence::SetHeroes(const HeroesResponse& record) { Cached().heroes.Set(record); }
ContestResponse& Persistence::Contests() { return Cached().contests.Get(); }
void Persistence::SetContests(const ContestResponse& record) { Cached().contests.Set(record); }
const LeaderboardResponse& Persistence::Leaderboard() { return Cached().leaderboard.Get(); }
void Persistence::SetLeaderboard(const LeaderboardResponse& record) { Cached().leaderboard.Set(record); }
const TopScoresResponse& Persistence::TopScores() { return Cached().topScores.Get(); }
void Persistence::SetTopScores(const TopScoresResponse& record) { Cached().topScores.Set(record); }
const LoginResponse& Persistence::Login() { return Cached().login.Get(); }
void Persistence::SetLogin(const LoginResponse& record) { Cached().login.Set(record); }

SessionResponse& Persistence::Session() { return Cached().session; }
void Persistence::SetSession(const SessionResponse& record) {
    if (record.sessionid != 0) Cached().session = record;
}
void Persistence::ClearSession() { Cached().session = {}; }
const std::vector<ScoreUpdateRequest>& Persistence::Rounds() { return Cached().rounds.Get().rounds; }
void Persistence::SetRounds(std::vector<ScoreUpdateRequest> rounds) {
    Cached().rounds.Set({std::move(rounds)});
    Secret().Save();
}

const LoginRequest& Persistence::LoginCredentials() { return Cached().credentials.Get(); }
bool Persistence::SetLoginCredentials(const LoginRequest& record) {
    Cached().credentials.SetOrDelete(record.IsValid() ? &record : nullptr);
    if (!record.IsValid()) Cached().userDetails.SetOrDelete(nullptr);
    return Secret().Flush();
}
void Persistence::RenameUser(const std::string& former, const std::string& name) {
    for (const char* key : {userImageKey, userBigHitKey}) {
        Plain().SetText(name + key, Plain().GetText(former + key));
        Plain().Delete(former + key);
    }
    for (const std::string& key : Plain().KeysFrom(former + dailyScoreKey)) {
        engine::ThePreferences().SetInt(name + key.substr(former.size()),
                                        engine::ThePreferences().GetInt(key));
        Plain().Delete(key);
    }
}

const UserDetailsResponse& Persistence::UserDetails() { return Cached().userDetails.Get(); }
void Persistence::SetUserDetails(const UserDetailsResponse& record) {
    if (record.success)
        Cached().userDetails.Set(record);
    else
        Cached().userDetails.Forget();
}

const VersionDetailsResponse* Persistence::VersionDetails() { return Cached().versionDetails.Find(); }
void Persistence::SetVersionDetails(const VersionDetailsResponse* record) {
    Cached().versionDetails.SetOrDelete(record);
}
const DataSharingSettings& Persistence::DataConsent() {
    static constexpr DataSharingSettings allAllowed{2, 2};
    if (!Cached().dataConsent.Find() && Settings::current.consentByDefault) return allAllowed;
    return Cached().dataConsent.Get();
}
void Persistence::SetDataConsent(const DataSharingSettings* record) {
    Cached().dataConsent.SetOrDelete(record);
    Plain().Save();
}
const GeoDataResponse& Persistence::GeoData() { return Cached().geoData.Get(); }
void Persistence::SetGeoData(const GeoDataResponse* record) { Cached().geoData.SetOrDelete(record); }

std::string Persistence::UnheardChoiceKey(int player) { return unheardChoiceKey + std::to_string(player); }

// A random UUID (version 4).
std::string Persistence::NewKey() {
    std::string key = engine::SecureRandomHex(16);
    key[12] = '4';
    key[16] = "89ab"[key[16] % 4];
    for (const size_t hyphen : {8, 13, 18, 23}) key.insert(hyphen, "-");
    return key;
}
std::string Persistence::VKey() {
    if (!Secret().Has(deviceKey)) Secret().SetText(deviceKey, NewKey());
    return Secret().GetText(deviceKey);
}
void Persistence::DeleteVKey() { Secret().Delete(deviceKey); }

engine::PictureRef Persistence::UserImage() {
    if (!Cached().userImage) Cached().userImage = ConvertBase64ToTexture(Plain().GetText(UserImageKey()));
    return Cached().userImage;
}
void Persistence::SetUserImage(const engine::PictureRef& picture) {
    Cached().userImage = picture;
    Plain().SetText(UserImageKey(), EncodeTextureAsBase64(picture));
}
engine::PictureRef& Persistence::TempUserImage() { return Cached().tempUserImage; }

std::string Persistence::UserBigHit() { return Plain().GetText(UserBigHitKey()); }
void Persistence::SetUserBigHit(const std::string& text) {
    if (text.empty())
        Plain().Delete(UserBigHitKey());
    else
        Plain().SetText(UserBigHitKey(), text);
}

std::string Persistence::EncodeTextureAsBase64(const engine::PictureRef& picture) {
    if (!picture) return {};
    const int width = static_cast<int>(picture.Size().x), height = static_cast<int>(picture.Size().y);
    return engine::EncodeBase64(
        engine::EncodeJpeg(*engine::ThePictures().Pixels(picture, {width, height, width, height, 1})));
}

engine::PictureRef Persistence::ConvertBase64ToTexture(const std::string& base64) {
    const std::string jpeg = engine::DecodeBase64(base64);
    if (jpeg.empty()) return {};
    return engine::ThePictures().Decode(std::as_bytes(std::span(jpeg)), "A stored picture");
}

void Persistence::PersistDailyScore(const std::string& key, int score) {
    if (!key.empty()) engine::ThePreferences().SetInt(key, score);
}
int Persistence::RetrieveDailyScore(const std::string& key) {
    return key.empty() ? 0 : engine::ThePreferences().GetInt(key);
}

void Persistence::SetStoplightStatusForGame(int gameId, int status) {
    engine::ThePreferences().SetInt(StoplightKey(gameId), status);
}
int Persistence::GetStoplightStatusForGame(int gameId) {
    return engine::ThePreferences().GetInt(StoplightKey(gameId), -1);
}

}  // namespace casino
