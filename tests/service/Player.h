// Speaks to the service as the app does: signs in, opens a session and posts rounds.
#pragma once

#include <map>
#include <string>

#include <curl/curl.h>
#include <fmt/format.h>
#include <openssl/evp.h>

#include "support/Paths.h"
#include "support/RunningService.h"

inline constexpr int kenoClassic = 113;

class Player {
public:
    using json = nlohmann::json;
    using Values = std::map<std::string, std::string>;

    explicit Player(const RunningService& service) : service(service) {}

    json signIn, session;
    int deal = 0;

    json SignIn(const std::string& name, const std::string& password) {
        return signIn = Post("users/login/", {{"username", name}, {"password", password}});
    }
    json OpenSession(int game) {
        deal = 0;
        return session = Get("session/", Signed({{"gameid", std::to_string(game)}}));
    }
    // The form of a round as the app sends it, with its hash.
    Values Round(int bet, int win) const {
        const int id = session.value("sessionid", 0);
        return Signed({{"sessionid", std::to_string(id)},
                       {"day", session.value("day", "")},
                       {"handid", std::to_string(deal)},
                       {"totalbet", std::to_string(bet)},
                       {"totalwin", std::to_string(win)},
                       {"encstr", Sha1(fmt::format("{}{}{}{}{}", id, words[0], deal, words[1], win))}});
    }
    json PlayRound(int bet, int win) {
        ++deal;
        return Post("session/score/", Round(bet, win));
    }

    // The caller's id and token with further values.
    Values Signed(Values values = {}) const {
        values["lmid"] = std::to_string(signIn.value("lmid", 0));
        values["token"] = signIn.value("token", "");
        return values;
    }

    // What the service says about the caller.
    json Details() const {
        return Get("users/user_id/", Signed({{"loginStamp", signIn["loginStamp"].dump()}}));
    }

    // A reply that cannot be read comes back as null.
    json Get(const std::string& endpoint, const Values& values = {}) const {
        return Read(RunningService::Fetch(Url(endpoint) + "&" + Encode(values)));
    }
    json Post(const std::string& endpoint, const Values& values) const {
        return Read(RunningService::Fetch(Url(endpoint), Encode(values)));
    }

    // A picture as the app sends it: the first bytes of a JPEG file, and as many more as a real upload has.
    static std::string Picture() {
        const std::string bytes = "\xFF\xD8\xFF" + std::string(60'000, 'x');
        std::string text(bytes.size() / 3 * 4 + 5, '\0');
        text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                    reinterpret_cast<const unsigned char*>(bytes.data()),
                                    static_cast<int>(bytes.size())));
        return "data:image/jpeg;base64," + text;
    }

    std::string Url(const std::string& endpoint) const {
        return service.Address() + "lm_api/" + endpoint + "?lm_app=kenomobile&platform=android";
    }

private:
    static json Read(const RunningService::Answer& answer) {
        const json reply = json::parse(answer.body, nullptr, false);
        return answer.isWhole && answer.status == 200 && !reply.is_discarded() ? reply : json();
    }

    static std::string Encode(const Values& values) {
        std::string text;
        for (const auto& [name, value] : values) {
            char* escaped = curl_easy_escape(nullptr, value.data(), static_cast<int>(value.size()));
            text += (text.empty() ? "" : "&") + name + "=" + escaped;
            curl_free(escaped);
        }
        return text;
    }

    static std::string Sha1(const std::string& text) {
        unsigned char digest[EVP_MAX_MD_SIZE];
        unsigned length = 0;
        EVP_Digest(text.data(), text.size(), digest, &length, EVP_sha1(), nullptr);
        std::string hex;
        for (unsigned at = 0; at < length; ++at) hex += fmt::format("{:02x}", digest[at]);
        return hex;
    }

    const RunningService& service;
    const std::array<std::string, 2> words =
        json::parse(std::ifstream(SourcePath("service/settings.json")))["scoreWords"];
};
