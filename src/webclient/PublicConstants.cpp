#include "webclient/PublicConstants.h"

#include "foundation/Settings.h"
#include "foundation/catalogue/GameManagementInterface.h"

namespace casino {

namespace {

struct GameTypeName {
    const char *capitals, *plain, *sceneSuffix;
};

// In the order of GameType.
constexpr std::array<GameTypeName, 10> gameTypeNames{{
    {"JACKS OR BETTER", "Jacks or Better", "JB"},
    {"BONUS DELUXE", "Bonus Deluxe", "BPD"},
    {"BONUS POKER", "Bonus Poker", "BP"},
    {"DOUBLE BONUS", "Double Bonus", "DB"},
    {"DOUBLE DOUBLE BONUS", "Double Double Bonus", "DDB"},
    {"TRIPLE DOUBLE BONUS", "Triple Double Bonus", "TDB"},
    {"DEUCES WILD", "Deuces Wild", "DW"},
    {"DEUCES WILD BONUS", "Deuces Wild Bonus", "DWB"},
    {"TRIPLE BONUS PLUS", "Triple Bonus Plus", "TB"},
    {"JOKER POKER", "Joker Poker", "JP"},
}};

GameTypeName NamesOf(GameType type) {
    const auto index = static_cast<size_t>(type);
    return index < gameTypeNames.size() ? gameTypeNames[index] : GameTypeName{"", "", ""};
}

std::string PageKey(PublicConstants::URLType page) {
    using enum PublicConstants::URLType;
    switch (page) {
        case Lumora:
            return "home";
        case CreateAccount:
            return "join";
        case Contests:
            return "contests";
        case Account:
            return "account";
        case Stats:
            return "stats";
        case Paytables:
            return "paytables";
        case Tourney:
            return Settings::current.tourneyPage;
        case Help:
            return "help";
        case FacebookLogin:
            return "fblogin";
        case ForgotPassword:
            return "forgotpass";
        case TermsConditions:
            return "terms";
        case FindInCasinos:
            return "find&gameid=";
        case AppStore:
            break;
    }
    return {};
}

std::string OfBuild(const std::map<std::string, std::string>& values, App::AppType type) {
    const auto found = values.find(std::string(engine::EnumName(type)));
    return found == values.end() ? std::string() : found->second;
}

}  // namespace

const std::string& PublicConstants::BaseServerUrl() { return Settings::current.service; }

std::string PublicConstants::StoreURL() {
    return OfBuild(Settings::current.storeListings, App::CurrentAppType);
}

std::string PublicConstants::AppBundleIdentifier(App::AppType type) {
    return OfBuild(Settings::current.bundleIdentifiers, type);
}

std::string PublicConstants::AppTypeURLPrefix(App::AppType type) { return App::BuildOf(type).sitePrefix; }

std::string PublicConstants::GetUrl(std::string_view suffix) {
    return BaseServerUrl() + AppTypeURLPrefix() + std::string(suffix);
}

std::string PublicConstants::GetUrl(URLType page) {
    if (page == URLType::AppStore) return StoreURL();
    const std::string key = PageKey(page);
    return key.empty() ? BaseServerUrl() + "error" : GetUrl(UrlSuffix_VisitSite) + "&dest=" + key;
}

std::string PublicConstants::GetSpacedGameFamilyName(GameType game, bool useCapitals) {
    const GameTypeName names = NamesOf(game);
    return useCapitals ? names.capitals : names.plain;
}

std::string PublicConstants::GetSceneNameHandCount(int handCount, bool singleScene) {
    return fmt::format("_{}{}", handCount, singleScene ? "H" : "H_");
}

std::string PublicConstants::GetSceneNameFamilySuffix(GameType gameFamily) {
    return NamesOf(gameFamily).sceneSuffix;
}

std::string PublicConstants::GetGameFamilySceneName(Game game, GameType gameFamily, int handCount) {
    return GetSingleSceneName(game, handCount) + "_" + GetSceneNameFamilySuffix(gameFamily);
}

std::string PublicConstants::GetSingleSceneName(Game game, int hands) {
    return GameManagementInterface::GetSceneNamePrefix(game) + GetSceneNameHandCount(hands, true);
}

std::string PublicConstants::GetRootSceneName(Game game) {
    return GameManagementInterface::GetSceneNamePrefix(game) + "_ROOT";
}

}  // namespace casino
