#include "Site.h"

#include <map>

#include <fmt/format.h>

#include "Context.h"

namespace service {

namespace {

Reply SitePage(const std::string& title, int status = 200) {
    constexpr std::string_view page = R"(<!doctype html>
<meta charset="utf-8">
<title>{0} - Lumora</title>
<body style="background:#06161D;color:#FBF3E2;font:20px sans-serif;text-align:center;padding:20vh 1em">
<h1 style="color:#F5B63A">{0}</h1>
<p>This would be the page "{0}" of the Lumora web site, which does not run on this machine.</p>
)";
    return {status, "text/html; charset=utf-8", fmt::format(page, ForHtml(title))};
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
    for (const char* app : {"lmapp", "lmmobileapp", "kenoapp", "kenomobileapp"})
        router.Route("GET", fmt::format("/{}/site/", app), Visit);
    for (const auto& [address, title] : {std::pair{"/support/", "Support"},
                                         {"/privacy/ccpa/", "Your California privacy rights"},
                                         {"/privacy/settings/", "Data sharing settings"}})
        router.Route("GET", address, [page = SitePage(title)](const Request&) { return page; });
    router.Route("GET", "/error", [](const Request&) { return SitePage("Page not found", 404); });
}

}  // namespace service
