/*
 * Runs a rewarded video from the server's permission to its reward. Watch starts Play on the
 * common screen; Play asks for a token, loads the movie, has Show play it and hands the token
 * back. Show tells Play through isSeen how it ended, and the close button ends its wait through
 * isClosed. Each way out of Play answers the reply once, because the caller waits for it.
 */
#include "outgame/mission/AdMovie.h"
#include "assets/AssetBundleLoader.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/ui/CommonUIManager.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/control/Slider.h"
#include "model/mission/AdMission.h"
#include "model/player/UserUpdateResource.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr const char* MOVIE = "ad_town";
constexpr int MOVIE_VERSION = 0;

Ask<AdMovie::Reward> AdMovie::Watch(int missionId) {
    return Ask<Reward>([&](Reply<Reward> reply) {
        AdMovie& screen = CommonUIManager::I()->Common<AdMovie>();
        screen.StartRoutine(screen.Play(missionId, reply));
    });
}

Routine AdMovie::Play(int missionId, Reply<Reward> reply) {
    const Guard cover = Waiting::Covered();
    Net::GameMissionStartAdMissionApi start;
    start.Param.MissionId = missionId;
    const auto started = co_await WaitForApi(start);
    if (!started) {
        reply.Fail();
        co_return;
    }

    using Movie = Shared<CPKBindInfo>;
    const auto movie = co_await Ask<Movie>([](Reply<Movie> loaded) {
        // Both outcomes must answer, or Play would wait here for good.
        AssetBundleLoader::I()->LoadCPK(MOVIE, MOVIE_VERSION, loaded, [loaded](InstallError) { loaded.Fail(); });
    });
    // The screen is used again, and a failed load skips Show. Without the reset, the last view's
    // result would count for this one.
    isSeen = false;
    if (movie) co_await Show(movie.value);
    if (!isSeen) {
        reply();
        co_return;
    }

    Net::GameMissionFinishAdMissionApi finish;
    finish.Param.MissionId = missionId;
    finish.Param.Token = started.value.Token;
    const auto finished = co_await WaitForApi(finish);
    if (finished && finished.value.UserUpdateResource) finished.value.UserUpdateResource->Save();
    // A finish that fails answers null, like a video closed early, and not with a failure.
    reply(finished ? std::make_shared<Net::GameMissionFinishAdMissionResponse>(finished.value) : nullptr);
}

// ---- The screen

Routine AdMovie::Show(Shared<CPKBindInfo> movie) {
    isClosed = false;
    Open();
    const Guard screen({this, [this] { Close(); }});
    player->SetFile(movie->id, MOVIE);
    player->Play();
    co_await Until([this] { return isClosed || IsOver(); });
    // Read before Stop, while the state still tells how the video ended. An error ends the wait,
    // too, but doesn't count as seen.
    isSeen = player->State() == MoviePlayer::Status::PlayEnd;
    player->Stop();
}

bool AdMovie::IsOver() const {
    const MoviePlayer::Status status = player->State();
    return status == MoviePlayer::Status::PlayEnd || status == MoviePlayer::Status::Error;
}

void AdMovie::OnLateFrame() {
    if (!IsOpen()) return;
    picture->texture = player->Picture();
    picture->SetEnabled(player->HasFrame());
    const float length = player->Length();
    // At 15,000,000 microseconds of a length of 30, the bar stands at 0.5. While the length is
    // still 0, it stays at 0.
    progress->SetValue(length > 0 ? float(player->Microseconds()) / 1e6f / length : 0);
}

}
