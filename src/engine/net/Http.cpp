#include "engine/net/Http.h"

#include <deque>
#include <map>
#include <thread>

#include <curl/curl.h>

#include "engine/net/Transfer.h"

namespace engine {

namespace {

constexpr auto mostTimePerFrame = std::chrono::milliseconds(2);
constexpr auto realFrame = std::chrono::microseconds(16'667);
constexpr auto longestSilence = std::chrono::minutes(2);

}  // namespace

HttpBody FormBody(const NamedTexts& fields) {
    return {"application/x-www-form-urlencoded", FormEncode(fields)};
}
HttpBody JsonBody(std::string text) { return {"application/json", std::move(text)}; }

// All requests that have been sent and not yet answered. It outlives its Http for as long as a handler runs,
// since that handler may have destroyed the Http. No handler is ever called from within the network library.
class Http::Exchange {
public:
    explicit Exchange(int parallel) : parallel(parallel) {
        static const bool isLibraryReady = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
        if (isLibraryReady) multi = curl_multi_init();
        if (!multi) throw std::runtime_error("The network library does not start");
    }
    ~Exchange() { curl_multi_cleanup(multi); }

    void Send(std::shared_ptr<Transfer> transfer, bool skipsQueue) {
        if (clock) transfer->simulatedStart = clock();
        (skipsQueue ? urgent : waiting).push_back(transfer->id);
        transfers.emplace(transfer->id, std::move(transfer));
    }

    void Cancel(Id id) {
        const auto found = transfers.find(id);
        if (found == transfers.end()) return;
        const std::shared_ptr<Transfer> transfer = std::move(found->second);
        transfers.erase(found);
        std::erase(waiting, id);
        std::erase(urgent, id);
        std::erase(finished, id);
        delayed.erase(id);
        Close(*transfer);
    }

    void CancelAll() {
        while (!transfers.empty()) Cancel(transfers.begin()->first);
    }

    int Count() const { return static_cast<int>(transfers.size()); }
    bool HasFinished() const { return !finished.empty(); }

    void Wait(std::chrono::milliseconds patience) {
        curl_multi_poll(multi, nullptr, 0, static_cast<int>(patience.count()), nullptr);
    }

    // Goes on while there is data, so that a download is not held to one buffer a frame.
    void MoveData() {
        const auto end = std::chrono::steady_clock::now() + mostTimePerFrame;
        int ready = 0;
        do {
            while (MayOpenNext()) {
                std::deque<Id>& queue = urgent.empty() ? waiting : urgent;
                Transfer& next = *transfers.at(queue.front());
                queue.pop_front();
                Open(next);
            }
            int running = 0;
            curl_multi_perform(multi, &running);
            TakeEnded();
            curl_multi_poll(multi, nullptr, 0, 0, &ready);
        } while (ready > 0 && std::chrono::steady_clock::now() < end);
    }

    void Await(std::chrono::milliseconds patience) {
        if (clock) return AwaitAll();
        using Clock = std::chrono::steady_clock;
        const Clock::time_point start = Clock::now();
        MoveData();
        while (finished.size() < transfers.size()) {
            Clock::time_point end = start + realFrame;
            for (const auto& [id, transfer] : transfers)
                if (!std::ranges::count(finished, id)) end = std::max(end, transfer->sent + patience);
            const auto left = std::chrono::ceil<std::chrono::milliseconds>(end - Clock::now());
            if (left.count() <= 0) break;
            Wait(left);
            MoveData();
        }
        std::ranges::sort(finished);
    }

    void ReportProgress() {
        for (auto next = transfers.begin(); next != transfers.end();) {
            const std::shared_ptr<Transfer> transfer = next->second;
            transfer->ReportProgress();
            next = transfers.upper_bound(transfer->id);
        }
    }

    // Answers to what handlers send meanwhile wait for the next frame.
    void Answer() {
        for (size_t left = finished.size(); left > 0 && !finished.empty(); --left) {
            const auto transfer = transfers.extract(finished.front()).mapped();
            finished.pop_front();
            transfer->Answer();
        }
    }

    std::function<double()> clock;  // set while time is simulated

private:
    bool IsAwaitingReply() const {
        return std::ranges::any_of(
            transfers, [](const auto& one) { return one.second->isOpen && !one.second->IsPaced(); });
    }

    // Under simulated time requests go one by one: the service would take a handful in any order.
    bool MayOpenNext() const {
        if (clock && IsAwaitingReply()) return false;
        return !urgent.empty() || (open < parallel && !waiting.empty());
    }

    void AwaitAll() {
        const auto end = std::chrono::steady_clock::now() + longestSilence;
        EndDelays();
        for (MoveData(); IsAwaitingReply() || MayOpenNext(); MoveData()) {
            if (std::chrono::steady_clock::now() > end)
                throw std::runtime_error("The service does not answer");
            if (IsAwaitingReply()) Wait(std::chrono::milliseconds(100));
        }
        if (open > 0) std::this_thread::sleep_for(realFrame);
        std::ranges::sort(finished);
    }

    void EndDelays() {
        for (const auto& [id, code] : std::map(delayed)) {
            Transfer& transfer = *transfers.at(id);
            const double delay = transfer.SimulatedDelay();
            if (clock() < *transfer.simulatedStart + std::min(delay, transfer.Timeout())) continue;
            delayed.erase(id);
            End(transfer, delay > transfer.Timeout() ? CURLE_OPERATION_TIMEDOUT : code);
        }
    }

    void End(Transfer& transfer, CURLcode code) {
        if (transfer.TakeEnd(code))
            Open(transfer);
        else
            finished.push_back(transfer.id);
    }

    void Open(Transfer& transfer) {
        if (!transfer.Prepare()) {
            finished.push_back(transfer.id);
            return;
        }
        curl_multi_add_handle(multi, transfer.Line());
        transfer.isOpen = true;
        ++open;
    }

    void Close(Transfer& transfer) {
        if (!transfer.isOpen) return;
        curl_multi_remove_handle(multi, transfer.Line());
        transfer.isOpen = false;
        --open;
    }

    void TakeEnded() {
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
            const CURLcode code = message->data.result;
            Transfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            Close(*transfer);
            if (transfer->simulatedStart && transfer->SimulatedDelay() > 0)
                delayed[transfer->id] = code;
            else
                End(*transfer, code);
        }
    }

    const int parallel;
    CURLM* multi = nullptr;
    int open = 0;
    std::map<Id, std::shared_ptr<Transfer>> transfers;
    std::deque<Id> waiting, urgent;
    std::deque<Id> finished;
    std::map<Id, CURLcode> delayed;  // ended on the line, but not yet in simulated time
};

Http::Http(int parallel) : exchange(std::make_shared<Exchange>(parallel)) {}

Http::~Http() { exchange->CancelAll(); }

Http::Id Http::Send(HttpRequest request, Handler handler) {
    const bool skipsQueue = request.skipsQueue;
    exchange->Send(std::make_shared<Transfer>(++lastId, std::move(request), std::move(handler)), skipsQueue);
    return lastId;
}

void Http::Cancel(Id id) { exchange->Cancel(id); }

void Http::Update(std::chrono::milliseconds patience) {
    if (exchange->Count() == 0) return;
    const std::shared_ptr<Exchange> held = exchange;
    held->MoveData();
    if (patience.count() > 0 && !held->HasFinished()) {
        held->Wait(patience);
        held->MoveData();
    }
    held->ReportProgress();
    held->Answer();
}

void Http::Await(std::chrono::milliseconds patience) {
    if (exchange->Count() > 0) exchange->Await(patience);
}

void Http::SimulateTime(std::function<double()> clock) { exchange->clock = std::move(clock); }

int Http::Outstanding() const { return exchange->Count(); }

}  // namespace engine
