// What differs from one installation to the next: addresses, and the secrets shared with the operator. Read
// from one JSON file before the engine starts.
#pragma once

#include <array>
#include <filesystem>
#include <map>
#include <string>

namespace casino {

struct Settings {
    // The operator's web service and site. All addresses end with "/" and are https, or on this machine.
    std::string service;
    // The content bundles' host.
    std::string content;
    // A public service that knows a visitor's country; empty: nobody is asked.
    std::string geoLookup;
    std::string chat;

    // For the store of secrets.
    std::string storePassword, storeSalt;
    // The two fixed words inside the hash of a posted round.
    std::array<std::string, 2> scoreWords;

    // The app's own pages.
    std::string storeListing, storePage, tourneyPage, facebookPage, twitterPage;
    // Whether a player who has never chosen counts as allowing personalised adverts and analytics.
    bool consentByDefault = true;
    // Where the analytics provider says what it keeps.
    std::string analyticsPrivacyPage;
    // The operator's team chat, and its hooks by "review", "support" and "testData". A host without a scheme
    // lies on the service; with an empty one nothing can be sent.
    std::string webhookHost;
    std::map<std::string, std::string> webhooks;
    // What the stand-in for Facebook proves itself with; empty: there is no such sign-in.
    std::string socialToken;

    // By the name of the build.
    std::map<std::string, std::string> bundleIdentifiers;

    static Settings current;

    // Nobody on the way can listen in: encrypted, or on this machine.
    static bool IsPrivate(const std::string& address);

    // Throws an error that names the file and what is wrong with it.
    static Settings Read(const std::filesystem::path& file);
};

}  // namespace casino
