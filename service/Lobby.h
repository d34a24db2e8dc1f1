// What the service shows to everybody: leaders, top scores, the latest big hit, contests, hero banners, the
// app's settings and versions.
#pragma once

#include "Accounts.h"

namespace service {

class Lobby {
public:
    Lobby(const Context& context, const Accounts& accounts)
        : context(context), database(context.database), accounts(accounts) {}

    void AddRoutes(Router& router);
    // Called at every start. Replaces the games, replies, rivals and first big hits with those in
    // content.json, and sets up the accounts that are listed there. What players have done stays.
    void Furnish();

private:
    json TopScores(const Form& form);
    json Leaderboard(const Form& form);
    json BigHit(const Form& form);
    json PostBigHit(const Form& form);
    json Version(const Form& form);
    json GameInfo(const Form& form);
    json Training(const Form& form);
    json Support(const Form& form);
    // A reply that is written out in content.json: contests, heroes, settings, or versions.
    json Notice(const std::string& name, const Form& form) const;

    void TakeOut(const json& content);
    void LetRivalsPlay(const std::string& day);

    const Context& context;
    Database& database;
    const Accounts& accounts;
};

}  // namespace service
