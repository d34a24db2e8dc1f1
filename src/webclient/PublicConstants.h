// The operator's web site as the app links to it, and the names that scenes are known by.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/App.h"
#include "foundation/catalogue/Game.h"
#include "foundation/catalogue/GameFamily.h"

namespace casino {

class PublicConstants {
public:
    enum class URLType : uint8_t {
        Lumora,
        CreateAccount,
        Contests,
        Account,
        Stats,
        Paytables,
        Tourney,
        Help,
        FacebookLogin,
        AppStore,
        ForgotPassword,
        TermsConditions,
        FindInCasinos,  // the caller adds the game's id
    };

    // Seconds without a touch before the app goes back to the lobby.
    static constexpr int IdleTimeout = 3600;
    static constexpr std::array DeucesGames{GameType::Deuces, GameType::DeucesWildBonus};
    static constexpr std::string_view PlatformURLSuffix = "platform=android";
    static constexpr std::string_view UrlSuffix_VisitSite = "site/visit/?platform=android";

    // Bundles that every game needs.
    static std::vector<std::string> SharedAssetBundleNames() { return {"commongraphics", "bigcards"}; }

    static const std::string& BaseServerUrl();
    static std::string AppBundleIdentifier(App::AppType type = App::CurrentAppType);
    static std::string AppStoreUrl() { return "market://details?id=" + AppBundleIdentifier(); }
    static std::string StoreURL();
    static std::string AppTypeURLPrefix(App::AppType type = App::CurrentAppType);

    static std::string GetUrl(std::string_view suffix);
    static std::string GetUrl(URLType page);

    static std::string GetSpacedGameFamilyName(GameType game, bool useCapitals);
    static std::string GetSceneNameHandCount(int handCount, bool singleScene);
    static std::string GetSceneNameFamilySuffix(GameType gameFamily);
    static std::string GetGameFamilySceneName(Game game, GameType gameFamily, int handCount);
    static std::string GetSingleSceneName(Game game, int hands);
    static std::string GetRootSceneName(Game game);
};

}  // namespace casino
