#include "Site.h"

#include <map>

#include <fmt/format.h>

#include "Apps.h"
#include "Context.h"

namespace service {

namespace {

Reply Page(const std::string& title, const std::string& html, int status = 200) {
    constexpr std::string_view page = R"(<!doctype html>
<meta charset="utf-8">
<title>{0} - Lumora</title>
<body style="background:#06161D;color:#FBF3E2;font:20px sans-serif;text-align:center;padding:20vh 1em">
<h1 style="color:#F5B63A">{0}</h1>
<p>{1}</p>
)";
    return {status, "text/html; charset=utf-8", fmt::format(page, ForHtml(title), html)};
}

Reply SitePage(const std::string& title, int status = 200) {
    return Page(
        title,
        fmt::format(
            R"(This would be the page "{}" of the Lumora web site, which does not run on this machine.)",
            ForHtml(title)),
        status);
}

Reply Visit(const Request& request) {
    static const std::map<std::string, std::string> titles{
        {"home", "Home"},
        {"join", "Create an account"},
        {"contests", "Contests"},
        {"account", "My account"},
        {"stats", "My statistics"},
        {"paytables", "Pay tables"},
        {"help", "Help"},
        {"fblogin", "Sign in with Facebook"},
        {"forgotpass", "Forgotten password"},
        {"terms", "Terms and conditions"},
        {"find", "Find this game in casinos"},
    };
    const std::string wanted = request.form.Text("dest");
    const auto found = titles.find(wanted);
    return SitePage(found != titles.end() ? found->second : wanted.empty() ? "Home" : wanted);
}

}  // namespace

void Site::AddRoutes(Router& router) {
    for (const auto& [app, pages] : apps) router.Route("GET", fmt::format("/{}site/", pages), Visit);
    for (const auto& [address, title] : {std::pair{"/support/", "Support"},
                                         {"/ui/view/apps/", "Recent big hits"},
                                         {"/privacy/ccpa/", "Your California privacy rights"},
                                         {"/privacy/settings/", "Data sharing settings"}})
        router.Route("GET", address, [page = SitePage(title)](const Request&) { return page; });
    router.Route("GET", "/error", [](const Request&) { return SitePage("Page not found", 404); });
}

Reply Site::FrontPage() { return SitePage("Home"); }

void Site::AddDeveloperPages(Router& router, const Context& context, const Accounts& accounts) {
    const auto add = [&](const char* address, const char* title, const char* newLevel) {
        router.Route("GET", address, [&context, &accounts, title, newLevel](const Request& request) {
            const json account = accounts.Caller(request.form);
            if (account.is_null() || account["dev"] != 1) return Page("For developers only", "", 403);
            if (newLevel)
                context.database.Run(
                    "UPDATE accounts SET level = ?1, allowchat = ?1 != 'b', noads = ?1 != 'b' "
                    "WHERE id = ?2",
                    newLevel, account["id"]);
            return Page(
                title,
                fmt::format(
                    R"(<a style="color:inherit" href="renew_subscriptions.php?lmid={}&amp;token={}">Make my account Gold</a>)",
                    account["id"].dump(), ForHtml(request.form.Text("token"))));
        });
    };
    add("/dev/tools.php", "Developer tools", nullptr);
    add("/dev/expire_subscriptions.php", "Your account is Basic now", "b");
    add("/dev/renew_subscriptions.php", "Your account is Gold now", "g");
}

}  // namespace service
