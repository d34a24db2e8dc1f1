#include "webclient/club/PlayersClubAPI.h"

#include "engine/Log.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

REGISTER_COMPONENT(PlayersClubAPI);

namespace {

// What the service is slow to book must not look refused in the meantime.
constexpr double recordingTimeout = 20;

engine::NamedTexts AsMember(int lmid, const std::string& token) {
    return {{"lmid", std::to_string(lmid)}, {"token", token}};
}

engine::Routine FetchBody(std::string address, double timeout, bool isRepeatable, std::string& body) {
    // The reply may come after the routine has been stopped.
    const auto reply = std::make_shared<std::optional<std::string>>();
    NetworkRequest::SendGetRequest(
        address, [reply](const std::string& text) { *reply = text; }, timeout, isRepeatable);
    while (!*reply) co_await engine::NextFrame();
    body = std::move(**reply);
}

// Asks for nothing once an earlier request has failed. A refused list holds up no other. The questions share
// a connection: over a slow line each new one takes longer than the answer.
template <class Reply>
engine::Routine FetchRecord(std::string address, Reply& record, bool& goesOn) {
    if (!goesOn) co_return;
    std::string body;
    co_await FetchBody(address, NetworkRequest::timeoutSeconds, true, body);
    record = APIResponse::Build<Reply>(body);
    goesOn = !record.requestFailed;
}

}  // namespace

void PlayersClubAPI::RequestClubData(int lmid, const std::string& token, Handler<ClubData> handler) {
    if (!instance) return handler({});
    engine::log::Debug("Request Club Data Internal {}", lmid);
    instance->fetching.Stop();
    instance->fetching = instance->Start(instance->FetchClubData(AsMember(lmid, token), std::move(handler)));
}

engine::Routine PlayersClubAPI::FetchClubData(engine::NamedTexts member, Handler<ClubData> handler) {
    using Api = APIEndpoints;
    const engine::NamedTexts anybody;
    ClubData data;
    bool goesOn = true;
    co_await FetchRecord(Api::GetUrl(Api::ClubPoints, member), data.userData, goesOn);
    // Without the member's points nobody could tell which rewards they have already had.
    goesOn = data.userData.success;
    co_await FetchRecord(Api::GetUrl(Api::ClubEarnRules, anybody), data.earnData, goesOn);
    co_await FetchRecord(Api::GetUrl(Api::ClubProducts, anybody), data.redeemData, goesOn);
    co_await FetchRecord(Api::GetUrl(Api::Achievements, anybody), data.achievementData, goesOn);
    co_await FetchRecord(Api::GetUrl(Api::UserAchievements, member), data.unlockData, goesOn);
    data.isAvailable = data.userData.success && data.earnData.success && data.redeemData.success &&
                       data.achievementData.success && data.unlockData.success;
    fetching = {};
    handler(data);
}

void PlayersClubAPI::RecordAdReward(int lmid, const std::string& token, Handler<RecordResponse> handler) {
    Record(APIEndpoints::ClubVideo, AsMember(lmid, token), std::move(handler));
}

void PlayersClubAPI::RecordFeedback(int lmid, const std::string& token, int stars, const std::string& comment,
                                    Handler<RecordResponse> handler) {
    engine::NamedTexts values = AsMember(lmid, token);
    values.emplace_back("stars", std::to_string(stars));
    values.emplace_back("comment", comment);
    Record(APIEndpoints::ClubFeedback, values, std::move(handler));
}

void PlayersClubAPI::RedeemProduct(int lmid, const std::string& token, int productID,
                                   const std::string& number, Handler<RedeemResponse> handler) {
    if (IsRedeeming()) return;
    engine::NamedTexts values = AsMember(lmid, token);
    values.emplace_back("productID", std::to_string(productID));
    values.emplace_back("post", number);
    if (instance) instance->isRedeeming = true;
    Record<RedeemResponse>(APIEndpoints::ClubRedeem, values, [handler](const RedeemResponse& reply) {
        if (instance) instance->isRedeeming = false;
        handler(reply);
    });
}

void PlayersClubAPI::RepeatAnswer(int lmid, const std::string& token, const std::string& number,
                                  Handler<RedeemResponse> handler) {
    engine::NamedTexts values = AsMember(lmid, token);
    values.emplace_back("post", number);
    NetworkRequest::Get(APIEndpoints::GetUrl(APIEndpoints::ClubRedeem, values), std::move(handler));
}

template <class Reply>
void PlayersClubAPI::Record(const Endpoint& endpoint, const engine::NamedTexts& values,
                            Handler<Reply> handler) {
    if (!instance) return handler({});
    instance->recordings.push_back(
        {APIEndpoints::GetUrl(endpoint, values),
         [handler](const std::string& body) { handler(APIResponse::Build<Reply>(body)); }});
    if (!instance->sending.IsRunning()) instance->sending = instance->Start(instance->SendRecordings());
}

engine::Routine PlayersClubAPI::SendRecordings() {
    while (!recordings.empty()) {
        const Recording next = std::move(recordings.front());
        recordings.pop_front();
        std::string body;
        co_await FetchBody(next.address, recordingTimeout, false, body);
        next.handler(body);
    }
}

}  // namespace casino
