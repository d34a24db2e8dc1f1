#include "engine/store/Store.h"

#include "engine/Log.h"

namespace engine {

Store::Store(const std::filesystem::path& path, std::optional<Seal> usedSeal) : seal(std::move(usedSeal)) {
    if (path.empty()) return;
    file.emplace(path);
    int unreadable = 0;
    for (StoredEntry& stored : file->TakeEntries()) {
        std::optional<StoredEntry> entry = seal ? seal->Open(stored) : std::move(stored);
        if (entry)
            values.emplace(std::move(entry->name), std::move(*entry->value));
        else
            ++unreadable;
    }
    if (unreadable > 0)
        log::Warning("{} entries of {} are damaged or sealed with another password: they count as absent",
                     unreadable, path.string());
}

std::vector<std::string> Store::KeysFrom(std::string_view beginning) const {
    std::vector<std::string> keys;
    for (auto place = values.lower_bound(beginning);
         place != values.end() && place->first.starts_with(beginning); ++place)
        keys.push_back(place->first);
    return keys;
}

void Store::Delete(std::string_view key) {
    const auto found = values.find(key);
    if (found == values.end()) return;
    changedKeys.insert(found->first);
    values.erase(found);
}

void Store::DeleteAll() {
    values.clear();
    changedKeys.clear();
    wasCleared = true;
}

std::string Store::GetText(std::string_view key, std::string_view fallback) const {
    const auto* text = Find<std::string>(key);
    return text ? *text : std::string(fallback);
}

void Store::Set(std::string_view key, StoredValue value) {
    const auto found = values.find(key);
    if (found == values.end())
        values.emplace(key, std::move(value));
    else if (found->second != value)
        found->second = std::move(value);
    else
        return;
    changedKeys.emplace(key);
}

StoredEntry Store::ChangeOf(const std::string& key) const {
    const auto found = values.find(key);
    if (found == values.end()) return {seal ? seal->NameOf(key) : key, std::nullopt};
    return seal ? seal->Close(key, std::get<std::string>(found->second)) : StoredEntry{key, found->second};
}

bool Store::Write(StoreFile::Care care) {
    waitingSince.reset();
    if (!HasChanges() && isSafeFromPowerCut) return true;
    if (file) {
        std::vector<StoredEntry> changes;
        for (const std::string& key : changedKeys) changes.push_back(ChangeOf(key));
        if (!file->Write(wasCleared, changes, care)) return false;
        isSafeFromPowerCut = care == StoreFile::Care::PowerMayFail;
    }
    changedKeys.clear();
    wasCleared = false;
    return true;
}

void Store::FlushIfDue(std::chrono::steady_clock::time_point now) {
    if (!HasChanges()) return;
    if (!waitingSince)
        waitingSince = now;
    else if (now - *waitingSince >= std::chrono::seconds(1))
        Write(StoreFile::Care::ProcessMayDie);
}

}  // namespace engine
