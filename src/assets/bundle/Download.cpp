#include "assets/bundle/Download.h"

namespace Zelkor::AssetBundles {

using namespace Engine;

Download::Download(std::string url) : url(std::move(url)) { Start(); }

// Kept connections may all have died with the phone's last network, and each would cost an attempt.
void Download::Start() {
    HttpRequest request{.url = url, .connectSeconds = MOST_SILENCE, .totalSeconds = 0, .keepsAlive = attempts == 0};
    if (!file.empty())
        request.headers = {{"Range", fmt::format("bytes={}-", file.size())}, {"Accept-Encoding", "identity"}};
    www = Http::I().Send(std::move(request));
    ++attempts;
    loaded = 0;
    silence = 0;
}

bool Download::Update() {
    const std::int64_t now = www.Loaded();
    silence = std::exchange(loaded, now) == now ? silence + World::I().clock.UnscaledStep() : 0;
    if (!www.IsDone()) return IsLate();
    const HttpAnswer& answer = www.Answer();
    const bool isRest = !answer.Header("content-range").empty();
    if (!isRest && !answer.body.empty()) file.clear();
    file.insert(file.end(), answer.body.begin(), answer.body.end());
    return true;
}

// What was answered to its end, and wasn't wanted, is of no use. What came before a silence is lost.
bool Download::TryAgain() {
    if (attempts >= MAX_ATTEMPTS) return false;
    if (www.IsDone() && www.Answer().status != 0) {
        file.clear();
        before = 0;
    } else if (www.IsDone()) {
        before = Progress();
    }
    www.Cancel();
    Start();
    return true;
}

}
