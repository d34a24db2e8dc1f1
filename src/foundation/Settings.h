// What differs from one installation to the next: addresses, and the secrets shared with the operator's
// service. Read from one JSON file before the engine starts.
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
    // A public service that tells a visitor's country. If empty, none is asked.
    std::string geoLookup;
    std::string chat;

    // For the store of secrets.
    std::string storePassword, storeSalt;
    // The two fixed words inside the hash of a posted round.
    std::array<std::string, 2> scoreWords;

    // The app's own pages.
    std::string tourneyPage, facebookPage, twitterPage;
    // Whether a player who has never chosen counts as allowing personalised adverts and analytics.
    bool consentByDefault = true;
    // Where the analytics provider says what it keeps.
    std::string analyticsPrivacyPage;

    // The operator's other services. See Locate for their addresses.
    // The team chat, and its hooks by "review", "support" and "testData".
    std::string webhookHost;
    std::map<std::string, std::string> webhooks;
    // The store of profiles and themes, and the token that it asks for, if any.
    std::string cloudStore, cloudToken;
    std::string remoteConfig, analytics;
    // The bug tracker's API, the project that takes tickets, and the message that takes uploads.
    std::string bugTracker;
    int bugTrackerProject = 0, bugTrackerMessage = 0;

    // A build for its developers: it shows its version and its crashes, reloads a scene at F5, and reports no
    // named events.
    bool development = false;
    // What the stand-in for Facebook proves itself with. If empty, there is no such sign-in.
    std::string socialToken;

    // By the name of the build: what it is called in the store, and its page there. The partner's build is in
    // no store.
    std::map<std::string, std::string> bundleIdentifiers, storeListings;

    static Settings current;

    // Whether nobody on the way can listen in: the address is encrypted, or on this machine.
    static bool IsPrivate(const std::string& address);

    // An address without a scheme is relative to the service's. Returns nothing for an empty address, or for
    // one that is not private: that service is then not available.
    std::string Locate(const std::string& address) const;

    // Throws an error that names the file and what is wrong with it.
    static Settings Read(const std::filesystem::path& file);
};

}  // namespace casino
