// What the service shows to everybody. Leaders, top scores, the latest big hit, contests,
// hero banners, the app's settings and versions.
#pragma once

#include "Accounts.h"

namespace service {

class Lobby {
public:
    Lobby(const Context& context, const Accounts& accounts)
        : context(context), database(context.database), accounts(accounts) {}

    void AddRoutes(Router& router);
    // At every start: games, replies, rivals and first big hits become those of content.json, and so do the
    // accounts that can be signed in to with its passwords. What players have done stays.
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
    // Contests, heroes and settings are written once and read out as they stand.
    json Notice(const std::string& name, const Form& form) const;

    void TakeOut(const json& content);
    void LetRivalsPlay(const std::string& day);

    const Context& context;
    Database& database;
    const Accounts& accounts;
};

}  // namespace service
