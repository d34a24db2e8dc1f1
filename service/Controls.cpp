#include "Controls.h"

#include <fmt/format.h>

namespace service {

void Controls::AddRoutes(Router& router) {
    const Reply done = Reply::Json({{"success", true}});
    router.Route("POST", "/control/faults", [this, done](const Request& request) {
        faults.Add(json::parse(request.body));
        return done;
    });
    router.Route("DELETE", "/control/faults", [this, done](const Request&) {
        faults.Clear();
        return done;
    });

    const auto ofAccount = [&](const char* method, const char* address, auto answer) {
        router.Route(method, address, [this, answer](const Request& request) {
            const std::string name = request.form.Text("user");
            const json account = database.Row(
                "SELECT * FROM accounts WHERE email = ? OR nickname = ? OR id = ?", name, name, name);
            return account.is_null() ? Reply::Text(404, "There is no account " + name + ".")
                                     : answer(account, request);
        });
    };
    ofAccount("GET", "/control/rounds", [this](const json& account, const Request&) {
        return Reply::Json(
            database.Rows("SELECT * FROM rounds WHERE account = ? ORDER BY rowid", account["id"]));
    });
    ofAccount("GET", "/control/signout", [this, done](const json& account, const Request&) {
        database.Run("DELETE FROM tokens WHERE account = ?", account["id"]);
        return done;
    });
    ofAccount("GET", "/control/account",
              [](const json& account, const Request&) { return Reply::Json(account); });
    ofAccount("POST", "/control/account", [this](const json& account, const Request& request) {
        return ChangeAccount(account, json::parse(request.body));
    });
}

Reply Controls::ChangeAccount(const json& account, const json& changes) {
    for (const auto& [column, value] : changes.items()) {
        if (!account.contains(column)) return Reply::Text(400, "An account has no " + column + ".");
        database.Run(fmt::format("UPDATE accounts SET {} = ? WHERE id = ?", column), value, account["id"]);
    }
    return Reply::Json(database.Row("SELECT * FROM accounts WHERE id = ?", account["id"]));
}

}  // namespace service
