// Speaks to the players' club's service: fetches all that it knows of a member, and records rewards and
// redemptions, one after another. A request that fails is answered with a reply without `success`. While a
// redemption is on its way, a second one is dropped without an answer.
#pragma once

#include <deque>
#include <functional>

#include "engine/core/Component.h"
#include "webclient/club/ClubData.h"
#include "webclient/network/APIEndpoints.h"

namespace casino {

class PlayersClubAPI : public engine::Component {
public:
    template <class Reply>
    using Handler = std::function<void(const Reply&)>;

    static inline engine::Ref<PlayersClubAPI> instance;

    // Makes five requests, up to the first that fails. Takes the place of an earlier call, whose handler is
    // then not called.
    static void RequestClubData(int lmid, const std::string& token, Handler<ClubData> handler);

    static void RecordAdReward(int lmid, const std::string& token, Handler<RecordResponse> handler);
    static void RecordFeedback(int lmid, const std::string& token, int stars, const std::string& comment,
                               Handler<RecordResponse> handler);
    // If the request arrives twice, the service recognises it by the number.
    static void RedeemProduct(int lmid, const std::string& token, int productID, const std::string& number,
                              Handler<RedeemResponse> handler);
    // Spends nothing: the service only repeats its answer to the redemption of that number.
    static void RepeatAnswer(int lmid, const std::string& token, const std::string& number,
                             Handler<RedeemResponse> handler);
    static bool IsRedeeming() { return instance && instance->isRedeeming; }

protected:
    void OnWake() override { instance = this; }

private:
    struct Recording {
        std::string address;
        std::function<void(const std::string& body)> handler;
    };

    engine::Routine FetchClubData(engine::NamedTexts member, Handler<ClubData> handler);
    template <class Reply>
    static void Record(const Endpoint& endpoint, const engine::NamedTexts& values, Handler<Reply> handler);
    engine::Routine SendRecordings();

    std::deque<Recording> recordings;
    bool isRedeeming = false;
    engine::RunningRoutine fetching, sending;
};

}  // namespace casino
