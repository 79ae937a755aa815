/*
 * Sends requests and hands their answers to callbacks on the main thread. Send files the state of
 * each call in waiting under a new id and picks who answers: a server set for the address, the
 * program's own files or the network. Local answers wait in a queue for their frame and, where the
 * rate is limited, go on through slowAnswers; those of the network come in through World::Post.
 * Whichever way it took, an answer ends in Finish, which takes the id out of waiting. Cancel takes
 * it out too, so an answer that comes later finds nothing and is dropped.
 */
#include "engine/http/Http.h"
#include "engine/base/Text.h"
#include "engine/device/Crypto.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/flow/ThreadPool.h"
#include "engine/http/Latency.h"
#include "engine/http/Network.h"

namespace Engine {

struct HttpCall::State {
    const int id;
    Action<const HttpAnswer&> onDone;
    HttpProgress onProgress;
    HttpAnswer answer{};
    bool isDone = false;
    Network::Progress progress = std::make_shared<Network::ByteCount>();
    std::int64_t told = 0;  // to onProgress

    void TellProgress() {
        const std::int64_t loaded = progress->loaded;
        if (std::exchange(told, loaded) != loaded) onProgress(loaded, progress->total);
    }
};

struct Http::Machinery {
    struct LocalAnswer {
        int id;
        std::uint64_t frame;
        std::function<HttpAnswer()> answer;
    };

    struct SlowAnswer {
        int id;
        HttpAnswer answer;
        double loaded = 0;  // bytes
    };

    void TellProgress();
    void Finish(int id, HttpAnswer answer);
    void GiveLocalAnswers();
    void GiveSlowAnswers();

    // Only the main thread knows the states: what onDone holds must go there.
    std::map<int, std::shared_ptr<HttpCall::State>> waiting;
    int lastId = 0;
    std::vector<std::pair<std::string, Server>> servers;
    std::deque<LocalAnswer> localAnswers;
    std::vector<SlowAnswer> slowAnswers;  // on their way
    // Declared last, so it is destroyed first, while the members that its callback reaches still
    // exist.
    Network network{[this](int id, HttpAnswer answer) {
        World::I().Post([this, id, answer = std::move(answer)]() mutable { Finish(id, std::move(answer)); });
    }};
};

Http::Http() : machinery(std::make_unique<Machinery>()) {
    World::I().onInput.Add([this] {
        machinery->TellProgress();
        machinery->GiveLocalAnswers();
        machinery->GiveSlowAnswers();
    });
    // While the phone sleeps, servers close connections that seem to have rested for a moment.
    World::I().onPause.Add([this](bool) { machinery->network.ForgetConnections(); });
}

// Whoever is called back may hold the call, which would keep both for ever.
Http::~Http() {
    for (const auto& [id, state] : std::exchange(machinery->waiting, {})) {
        state->onDone = {};
        state->onProgress = {};
    }
}

// ---- Sending

static std::function<HttpAnswer()> ReadPackageFile(const std::string& path) {
    if (!Files::IsInside(path, Device::I().packagePath))
        return [path] { return HttpAnswer{.status = 403, .error = "not among the program's files: " + path}; };
    // The reading starts now, and the answer waits for it in the frame when it is due, however
    // slow the disk is. The future is shared because std::function needs something that it can
    // copy.
    return [bytes = std::make_shared<std::future<std::optional<Bytes>>>(Files::ReadLater(path)), path] {
        auto read = bytes->get();
        if (!read) return HttpAnswer{.status = 404, .error = "no such file: " + path};
        return HttpAnswer{.status = 200, .body = std::move(*read)};
    };
}

// It would end its own header and begin another.
static bool HasLineBreak(const HttpRequest& request) {
    return std::ranges::any_of(request.headers, [](const auto& header) {
        return (header.first + header.second).find_first_of("\r\n") != std::string::npos;
    });
}

HttpCall Http::Send(HttpRequest request, Action<const HttpAnswer&> onDone, HttpProgress onProgress) {
    const int id = ++machinery->lastId;
    const auto state = std::make_shared<HttpCall::State>(HttpCall::State{id, std::move(onDone), std::move(onProgress)});
    machinery->waiting[id] = state;

    const auto answerLater = [&](std::function<HttpAnswer()> answer) {
        // Even an answer that is ready goes through the queue, so onDone isn't called inside Send.
        // With 3 frames of latency, a request of frame 10 is due in frame 13.
        machinery->localAnswers.push_back({id, World::I().clock.Frame() + Latency::I().frames, std::move(answer)});
    };
    constexpr std::string_view FILE = "file://";
    // Searched from the back: where several prefixes fit, the one set last wins, even over a
    // longer one.
    const auto server = std::find_if(machinery->servers.rbegin(), machinery->servers.rend(),
                                     [&](const auto& entry) { return request.url.starts_with(entry.first); });
    if (HasLineBreak(request)) answerLater([] { return HttpAnswer{.error = "a header with a line break"}; });
    else if (server != machinery->servers.rend())
        answerLater([serve = server->second, request = std::move(request)] { return serve(request); });
    else if (request.url.starts_with(FILE)) answerLater(ReadPackageFile(request.url.substr(FILE.size())));
    else machinery->network.Start(id, std::move(request), state->progress);
    return {state};
}

void Http::SetServer(std::string addressPrefix, Server server) {
    // The old entry goes in any case, so an empty server just removes it, and a new one moves to
    // the back, where Send looks first.
    std::erase_if(machinery->servers, [&](const auto& entry) { return entry.first == addressPrefix; });
    if (server) machinery->servers.emplace_back(std::move(addressPrefix), std::move(server));
}

void Http::SetAuthorities(std::string certificates) { machinery->network.SetAuthorities(std::move(certificates)); }

// ---- Answers

void Http::Machinery::TellProgress() {
    std::vector<std::shared_ptr<HttpCall::State>> told;  // who hears of it may cancel or send others
    for (const auto& [id, state] : waiting)
        if (state->onProgress) told.push_back(state);
    for (const auto& state : told)
        if (!state->isDone) Protect("the progress of a request", [&] { state->TellProgress(); });
}

void Http::Machinery::GiveLocalAnswers() {
    while (!localAnswers.empty() && localAnswers.front().frame <= World::I().clock.Frame()) {
        LocalAnswer next = std::move(localAnswers.front());
        localAnswers.pop_front();
        if (!waiting.contains(next.id)) continue;
        HttpAnswer answer;
        // What the server throws becomes the error of the answer, so the caller still hears of the
        // end.
        try {
            answer = next.answer();
        } catch (const std::exception& exception) {
            answer.error = exception.what();
        }
        if (Latency::I().bytesPerSecond > 0) slowAnswers.push_back({next.id, std::move(answer)});
        else Finish(next.id, std::move(answer));
    }
}

void Http::Machinery::GiveSlowAnswers() {
    std::erase_if(slowAnswers, [this](const SlowAnswer& slow) { return !waiting.contains(slow.id); });
    if (slowAnswers.empty()) return;
    const int rate = Latency::I().bytesPerSecond;
    // Those on their way share the rate. At 64,000 bytes a second and a step of 1/64 s, two
    // answers get 500 bytes each, so a body of 1,500 takes three frames while both are loading.
    const double share = double(rate) * double(World::I().clock.UnscaledStep()) / double(slowAnswers.size());
    // Taken out of the member first, because Finish calls code that may send or cancel; unfinished
    // ones are put back.
    for (SlowAnswer& slow : std::exchange(slowAnswers, {})) {
        const auto found = waiting.find(slow.id);
        if (found == waiting.end()) continue;  // cancelled by the one before
        slow.loaded += share;
        Network::ByteCount& progress = *found->second->progress;
        progress.total = std::int64_t(slow.answer.body.size());
        progress.loaded = std::int64_t(slow.loaded);
        if (rate > 0 && progress.loaded < progress.total) slowAnswers.push_back(std::move(slow));
        else Finish(slow.id, std::move(slow.answer));
    }
}

void Http::Machinery::Finish(int id, HttpAnswer answer) {
    const auto found = waiting.find(id);
    if (found == waiting.end()) return;  // cancelled
    const auto state = std::move(found->second);
    waiting.erase(found);
    state->answer = std::move(answer);
    if (state->onProgress) Protect("the progress of a request", [&] { state->TellProgress(); });
    // Set before onDone is called, so a Cancel in there changes nothing. The exchange empties
    // onDone, so that a callback which holds the call doesn't keep the state alive.
    state->isDone = true;
    state->onProgress = {};
    Protect("an answer", [&] { std::exchange(state->onDone, {})(state->answer); });
}

// ---- What the caller keeps

bool HttpCall::IsDone() const { return state && state->isDone; }

float HttpCall::Progress() const {
    // A call that ended with status 0 still tells the part that was loaded, such as 0.25 for 512
    // of 2,048 bytes.
    if (!state || (IsDone() && state->answer.status != 0)) return IsDone() ? 1 : 0;
    const std::int64_t total = state->progress->total;
    return total > 0 ? float(double(state->progress->loaded) / double(total)) : 0;
}

std::int64_t HttpCall::Loaded() const { return state ? state->progress->loaded.load() : 0; }

const HttpAnswer& HttpCall::Answer() const { return state->answer; }

void HttpCall::Cancel() {
    if (!state || state->isDone) return;
    Http& http = Http::I();
    // Local and slow answers stay queued, but are skipped once their id is missing here.
    http.machinery->waiting.erase(state->id);
    http.machinery->network.Cancel(state->id);
    state->answer.error = "cancelled";
    state->isDone = true;
    state->onDone = {};
    state->onProgress = {};
}

std::string HttpAnswer::Header(std::string_view name) const {
    // Compares the names with their case; the first of several wins, and a missing header looks
    // like an empty one.
    for (const auto& [known, value] : headers)
        if (known == name) return value;
    return {};
}

// Works on bytes, so a UTF-8 letter outside ASCII becomes several codes. Slashes are encoded as
// well, which suits single parts but no whole address: "a/b c" becomes "a%2Fb%20c".
std::string UrlEncode(std::string_view text) {
    std::string encoded;
    for (const char c : text) {
        const bool isPlain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                             std::string_view("-._~").find(c) != std::string_view::npos;
        if (isPlain) encoded += c;
        else encoded += fmt::format("%{:02X}", std::uint8_t(c));
    }
    return encoded;
}

std::string UrlDecode(std::string_view text) {
    std::string decoded;
    for (; !text.empty(); text.remove_prefix(1)) {
        // A code takes three characters for one, so "%2Fa" becomes "/a". A percent sign with fewer
        // than two characters behind it stays as it is, as in "50%", and so does a plus sign.
        const bool mayBeCode = text.size() > 2 && text[0] == '%';
        const auto code = mayBeCode ? ReadNumber<std::uint8_t>(text.substr(1, 2), 16) : std::nullopt;
        decoded += code ? char(*code) : text[0];
        if (code) text.remove_prefix(2);
    }
    return decoded;
}

}
