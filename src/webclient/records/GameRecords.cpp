#include "webclient/records/GameRecords.h"

#include "webclient/network/APIEndpoints.h"
#include "webclient/records/TextValues.h"

namespace casino {

void ScoreUpdateRequest::ToForm(Form& form) const {
    form("lmid", lmid)("token", token)("sessionid", sessionId)("day", day)("handid", dealNum);
    form("totalbet", totalBet)("totalwin", totalWin)("encstr", encryptedString);
}

void ScoreUpdateRequest::Describe(RecordFields& fields) {
    fields("lmid", lmid)("gameId", gameId)("sessionId", sessionId)("day", day)("dealNum", dealNum);
    fields("totalBet", totalBet)("totalWin", totalWin)("encryptedString", encryptedString);
}

void UploadBigHitRequest::ToForm(Form& form) const {
    form("lmid", lmid)("token", sessionToken)("gameid", gameId);
    form.Jpeg("img", base64Image)("handid", dealNum)("totalwin", totalWin);
    form("ar", isWidescreen ? "1.6" : "1.333")("debug", debug ? "True" : "False");
}

void SessionResponse::Describe(RecordFields& fields) {
    APIResponse::Describe(fields);
    fields("sessionid", sessionid)("dealnum", dealnum)("credits", credits)("day", day);
    fields("screenHand", screenHand)("screenTotal", screenTotal)("dayscore", dayscore);
}

int SessionResponse::Credits() const { return ReadInt(credits); }

std::optional<std::chrono::year_month_day> SessionResponse::SessionDay() const {
    if (day.size() != 6 || day.find_first_not_of("0123456789") != day.npos) return std::nullopt;
    const auto part = [this](size_t at) { return static_cast<unsigned>(ReadInt(day.substr(at, 2))); };
    const std::chrono::year_month_day date{std::chrono::year(2000 + static_cast<int>(part(0))),
                                           std::chrono::month(part(2)), std::chrono::day(part(4))};
    return date.ok() ? std::optional(date) : std::nullopt;
}

void ScoreUpdateResponse::Describe(RecordFields& fields) {
    APIResponse::Describe(fields);
    fields("success", success)("message", message)("msg", msg);
    fields("permitted", permitted)("bankroll", bankroll)("dayscore", dayscore);
}

void BigHitValidationResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("shareUrl", shareUrl)("url", url);
}

void LeaderboardEntry::Describe(RecordFields& fields) {
    fields("name", name)("score", score)("rank", rank)("profile_pic", profile_pic)("veep", veep);
}

std::string LeaderboardEntry::Username() const { return DecodeHtml(name); }
int LeaderboardEntry::Score() const { return ReadInt(score); }

std::string LeaderboardEntry::ProfilePictureUrl() const {
    std::string path = profile_pic;
    std::erase(path, '\\');
    return APIEndpoints::SiteUrl(path);
}

void LeaderboardResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("leaders", leaders)("thedate", thedate);
}

void GameInfoResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("desc", desc);
}

void StoplightResponse::Describe(RecordFields& fields) {
    SuccessValidationResponse::Describe(fields);
    fields("training", training);
}

}  // namespace casino
