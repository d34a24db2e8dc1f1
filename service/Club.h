// The players' club: points for play, rewards, and days of gold membership to spend them on. An account holds
// its balance; the ledger says which part of it was not played for, and what was spent.
#pragma once

#include "Accounts.h"

namespace service {

class Club {
public:
    Club(const Context& context, Accounts& accounts);

    void AddRoutes(Router& router);

private:
    // An endpoint for members, whose account is brought up to date before it is answered.
    void ForMembers(Router& router, const std::string& path, json (Club::*answer)(int64_t, const Form&));

    json AddPoints(const Form& form);
    json Points(int64_t account, const Form&);
    json EarnRules(const Form&);
    json Products(const Form&);
    json AllAchievements(const Form&);
    json OwnAchievements(int64_t account, const Form&);
    json RecordVideo(int64_t account, const Form&);
    json RecordReview(int64_t account, const Form& form);
    json Redeem(int64_t account, const Form& form);

    // Grants what has become due since the last time, and ends days of gold that are over.
    void Update(int64_t account);
    void RewardReferrals(int64_t account);
    // Returns what the player is told.
    std::string GrantGold(int64_t account, int days);
    void EndGoldIfOver(int64_t account);

    // Changes the balance by `points`. `subject` is the friend or the product that it is about.
    void Enter(int64_t account, const char* kind, int64_t points, int64_t subject = 0);
    void EnterOnce(int64_t account, const char* kind, int64_t points, int64_t subject = 0);
    json Totals(int64_t account) const;
    json Awards(int64_t account) const;

    const Context& context;
    Database& database;
    Accounts& accounts;
    const json rules;
};

}  // namespace service
