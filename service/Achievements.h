// The achievements that members can earn. How often a member has earned one is not stored, but counted from
// the books whenever somebody asks.
#pragma once

#include <cstdint>

namespace service {

// What the books say about one member.
struct Deeds {
    int64_t pointsFromPlay, bigHits, gamesPlayed, photos, reviews, friends, redemptions;
};

struct Achievement {
    int id;
    const char *name, *picture, *description, *detail;
    int64_t (*timesEarned)(const Deeds&);
};

// clang-format off
inline constexpr Achievement achievements[] = {
    {1, "First Steps", "first", "Play your first round.", "Any game counts",
     [](const Deeds& deeds) -> int64_t { return deeds.pointsFromPlay > 0; }},
    {2, "Regular", "regular", "Earn 1,000 points by playing.", "Again for every 1,000",
     [](const Deeds& deeds) { return deeds.pointsFromPlay / 1000; }},
    {3, "Big Hit", "big-hit", "Land a big win in one round.", "Silver and gold members",
     [](const Deeds& deeds) { return deeds.bigHits; }},
    {4, "Explorer", "explorer", "Play five different games.", "Silver and gold members",
     [](const Deeds& deeds) -> int64_t { return deeds.gamesPlayed >= 5; }},
    {5, "Say Cheese", "photo", "Add a photo to your profile.", "Your first one counts",
     [](const Deeds& deeds) { return deeds.photos; }},
    {6, "Critic", "review", "Tell us what you think.", "Write a review",
     [](const Deeds& deeds) { return deeds.reviews; }},
    {7, "Good Company", "friends", "Bring a friend to the club.", "Again for every friend",
     [](const Deeds& deeds) { return deeds.friends; }},
    {8, "Gold Rush", "gold", "Redeem points for gold.", "Again every time",
     [](const Deeds& deeds) { return deeds.redemptions; }},
};
// clang-format on

}  // namespace service
