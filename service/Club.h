// The players' club: points for play, rewards, and days of gold membership to spend them on. An account holds
// the number of its points; the ledger says which of them were not earned by playing, and what was spent.
#pragma once

#include "Accounts.h"

namespace service {

class Club {
public:
    Club(const Context& context, Accounts& accounts);

    void AddRoutes(Router& router);

private:
    // Adds an endpoint for members. A member's account is brought up to date before the request is answered.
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
    // Adds days of gold membership, or makes a code for them if the member pays for a subscription. Returns
    // the text that tells the player.
    std::string GrantGold(int64_t account, int days);
    void EndGoldIfOver(int64_t account);

    // Enters `points` in the ledger, and adds them to the account. `subject` is the friend or the product
    // that it is about.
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
