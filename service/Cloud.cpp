#include "Cloud.h"

#include <regex>

#include "OperatorFile.h"
#include "Secrets.h"

namespace service {

namespace {

const std::string storeRoot = "/cloud/store/";
constexpr size_t largestRecord = 4 << 10, largestBatch = 256 << 10;

void CheckConfiguration(const json& values) {
    using enum Kind;
    CheckKeys("the configuration", values, {}, {{Object, {"AdConfig", "ReviewConfig"}}});
    CheckKeys("\"AdConfig\"", values.value("AdConfig", json::object()), {},
              {{Number, {"adStart", "adFrequency", "rewardedAdPromptDelta", "adDeltaMins", "adDeltaSecs"}}});
    CheckKeys("\"ReviewConfig\"", values.value("ReviewConfig", json::object()), {},
              {{Flag, {"promptEnabled"}}, {Number, {"promptFrequency"}}});
}

}  // namespace

Cloud::Cloud(const Context& context) : context(context) {
    context.database.Run("CREATE TABLE IF NOT EXISTS cloud(path TEXT PRIMARY KEY, record TEXT NOT NULL)");
    // Without this record the app makes no profile.
    context.database.Run("INSERT OR IGNORE INTO cloud VALUES('Users/Config.json', ?)",
                         json{{"userCount", 0}, {"lastAdded", ""}}.dump());
    ReadOperatorFile(ConfigurationFile(), CheckConfiguration);
}

void Cloud::AddRoutes(Router& router) {
    for (const char* method : {"GET", "PUT"})
        router.Route(method, storeRoot, [this](const Request& request) { return AnswerStore(request); });
    router.Route("GET", "/cloud/config", [this](const Request&) { return Configuration(); });
    router.Route("POST", "/cloud/events", [this](const Request& request) { return TakeEvents(request); });
}

Reply Cloud::AnswerStore(const Request& request) const {
    static const std::regex known(
        R"(Users/(Config|Keys/\d{1,10}|(Profiles|Themes)/[A-Za-z0-9=]{1,64})\.json)");
    if (!IsSecret(request.form.Text("auth"), context.settings.cloudToken))
        return Reply::Text(401, "Permission denied.");
    const std::string path = request.address.substr(storeRoot.size());
    if (!std::regex_match(path, known)) return Reply::Text(404, "No such record.");

    if (request.method == "PUT") {
        if (request.body.size() > largestRecord || !json::parse(request.body, nullptr, false).is_object())
            return Reply::Text(400, "This is not a record.");
        context.database.Run("INSERT OR REPLACE INTO cloud VALUES(?, ?)", path, request.body);
    }
    const json row = context.database.Row("SELECT record FROM cloud WHERE path = ?", path);
    return {.body = row.is_null() ? "null" : row["record"].get<std::string>()};
}

std::filesystem::path Cloud::ConfigurationFile() const {
    const std::filesystem::path own = context.data / "remote-config.json";
    return exists(own) ? own : context.settings.folder / own.filename();
}

// Read again each time, so that the operator's changes count at once. The app gets every value as a text.
Reply Cloud::Configuration() const {
    json values = ReadOperatorFile(ConfigurationFile(), CheckConfiguration);
    for (json& value : values)
        if (!value.is_string()) value = value.dump();
    return Reply::Json(values);
}

Reply Cloud::TakeEvents(const Request& request) const {
    // The deeper a value is nested, the more stack it takes to write it.
    const auto isShallow = [](int depth, json::parse_event_t, json&) { return depth < 4; };
    if (request.body.size() > largestBatch) return Reply::Text(413, "Too many events.");
    const json events = json::parse(request.body, isShallow, false);
    if (!events.is_array()) return Reply::Text(400, "This is not a list of events.");

    std::string lines;
    for (const json& event : events) lines += event.dump() + '\n';
    AppendToFile(context.data / "analytics.jsonl", lines);
    return Reply::Text(200, "ok");
}

}  // namespace service
