/*
 * Runs the first-run scene as two strands that meet in Leave: the screen where the player
 * registers, and the fetching of advices in PrepareSync. The player goes on to the out-game when
 * both are done, and a loading window can fill the wait between them. The movie has a strand of
 * its own: DownloadOpeningMovie gets a binder into cpkBinder, OnMovieProgress watches for a stall,
 * and PlayOpeningMovie uses the binder and lets go of it at the end.
 */
#include "scenes/firstrun/ScenePrepareOpening.h"
#include "assets/AssetBundleLoader.h"
#include "assets/DownloadList.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/time/Time.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Input.h"
#include "scenes/firstrun/OpeningSceneMovie.h"
#include "scenes/firstrun/SE_ID.h"
#include "scenes/firstrun/UICutAnimation.h"
#include "scenes/firstrun/UIOpeningMovieLoadingWindow.h"
#include "scenes/opening/StartUp.h"

namespace Orbwell {

constexpr float FADE_SECONDS = 0.25f;
constexpr float TimeOutMax = 15;  // seconds in which the movie's download gets no further

// The player chooses his name meanwhile.
Routine ScenePrepareOpening::PrepareSync() {
    Input::I().isMultiTouch = false;
    SoundManager::I()->StopBGM();
    CommonUIManager::I()->HideFade();
    const Ref<AssetBundleLoader> loader = AssetBundleLoader::I();
    // The loader has to be initialized and idle, with nothing loading and nothing queued, before
    // the messages are asked for.
    co_await Until([loader] { return !loader->HasLoading() && !loader->HasRequestQueue() && loader->Initialized(); });
    co_await MessageManager::I()->LoadMessage();

    for (const std::uint32_t id : SE_ID::PREPARE_OPENING_SE_IDS) SoundManager::I()->AddResourcesSE(id);
    // This isn't awaited: the player can type his name while the steps below go on. The sounds are
    // added first because this screen plays them.
    cutAnimationUI->OpenCutAnimationUI({this, &ScenePrepareOpening::OnFinishCutAnimation});
    co_await SceneAbstract::PrepareSync();

    co_await StartUp::FetchAdvices();
    StartRoutine(StartUp::LoadAdvicePictures());
    OnSuccessDownloadOpeningMovie();
}

void ScenePrepareOpening::UnloadSE() {
    SceneAbstract::UnloadSE();
    for (const std::uint32_t id : SE_ID::PREPARE_OPENING_SE_IDS) SoundManager::I()->UnloadResourcesSE(id);
}

// ---- On the way to the out-game

void ScenePrepareOpening::OnFinishCutAnimation() {
    isFinishCutAnimation = true;
    // With a binder at hand the loading window is left out. Otherwise it opens behind the finished
    // fade and then lifts the fade itself, so the change of screens isn't seen.
    if (cpkBinder) return;
    CommonUIManager::I()->ShowFade(
        FADE_SECONDS, 0, 1, {this, [this] { openingMovieLoadingUI->Open([] { CommonUIManager::I()->HideFade(); }); }});
}

void ScenePrepareOpening::OnSuccessDownloadOpeningMovie() {
    // PrepareSync comes here directly too, without a download, so the window shows its wagon but
    // no progress bar.
    openingMovieLoadingUI->HideProgress();
    RestartRoutine(leaving, Leave());
}

// Where the wagon is on its way already, it finishes its lap.
Routine ScenePrepareOpening::Leave() {
    // A flag rather than an event, so it doesn't matter whether the name was finished before this
    // routine started or comes later.
    co_await Until([this] { return isFinishCutAnimation; });
    // The window is still closed if it wasn't needed or if the fade before it is still running;
    // there is no lap to wait for then.
    if (!openingMovieLoadingUI->IsClosed()) {
        co_await openingMovieLoadingUI->FinishLap();
        openingMovieLoadingUI->Close();
    }
    SoundManager::I()->StopBGM();
    RequestUserTop();
}

// He has his account by now, so the title can let him in where this fails.
void ScenePrepareOpening::RequestUserTop() {
    StartUp::RequestUserTop({this, [] { SceneManager::I()->BackToTitleForce(); }});
}

// ---- The movie's download

Routine ScenePrepareOpening::WaitAcceptDownload() {
    while (!AssetBundleLoader::I()->CanLoadAssetBundle) co_await NextFrame();
    DownloadOpeningMovie({this, &ScenePrepareOpening::OnSuccessDownloadOpeningMovie});
}

void ScenePrepareOpening::DownloadOpeningMovie(Action<> onSuccess) {
    // What an earlier attempt left is cleared before the request, or its progress would make the
    // new download look stalled from the start.
    cpkBinder = nullptr;
    isLoadingError = false;
    lastProgress = stallSeconds = 0;
    const auto onBound = [this, onSuccess](Shared<CPKBindInfo> binder) {
        // The binder is stored before onSuccess runs, so that whatever the caller starts there can
        // already play the movie.
        cpkBinder = std::move(binder);
        onSuccess();
    };
    AssetBundleLoader::I()->LoadCPK(moviePath, 0, {this, onBound}, {this, &ScenePrepareOpening::OnMovieError},
                                    {this, &ScenePrepareOpening::OnMovieProgress});
}

// In each frame.
void ScenePrepareOpening::OnMovieProgress(float progress) {
    // While the player is being asked, time doesn't count and no second question opens.
    if (isLoadingError) return;
    if (progress > lastProgress) {
        openingMovieLoadingUI->SetProgress(progress);
        lastProgress = progress;
        stallSeconds = 0;
        return;
    }
    // Frames without a gain add up: a download that stays at 0.4 for more than 15 seconds leads to
    // the question, but a step to 0.41 sets the count back to zero.
    stallSeconds += Time::DeltaTime();
    if (stallSeconds <= TimeOutMax) return;

    isLoadingError = true;
    const auto onAnswer = [this](Dialog::Result result) {
        const bool goesOn = result == Dialog::Result::Yes;
        PlaySE(goesOn ? SE_ID::TAP_CLOSE : SE_ID::APPEAR_MENU_WINDOW);
        stallSeconds = 0;
        // Yes doesn't start the download again, it gives the running one another 15 seconds. After
        // No the flag stays set, which keeps the question away during the fade to the title.
        isLoadingError = !goesOn;
        if (!goesOn) CommonUIManager::I()->ShowFade(FADE_SECONDS, 0, 1, [] { SceneManager::I()->BackToTitleForce(); });
    };
    CommonUIManager::I()->OpenNetworkErrorDialog(
        Dialog::ButtonType::YesNo, TextOf(Message::DIALOG_NETWORK_ERROR_BACK_TITLE_TOTAL), {this, onAnswer});
}

void ScenePrepareOpening::OnMovieError(InstallError error) {
    // If the flag was set already, the player has been asked about a stall, and that dialog is
    // closed before the error is handled. Setting it here also ends the stall watch.
    if (std::exchange(isLoadingError, true)) CommonUIManager::I()->CloseNetworkErrorDialog();
    GiveUpMovie(error);
}

// ---- The movie

void ScenePrepareOpening::PlayOpeningMovie() {
    const Action<> onEnd(this, [this] {
        playingMovieEnd = true;
        cpkBinder = nullptr;
    });
    // Without a binder the end is reported at once, so HasMovieEnded turns true in both cases and
    // a wait for it can't hang.
    if (cpkBinder) return openingSceneMovie->PlayMovieFadeWithTapEnd(cpkBinder, moviePath, onEnd);
    LogError("Opening Movie cpkBinder is null");
    onEnd();
}

bool ScenePrepareOpening::TakeBackKey() {
    // The key counts as taken if the movie still has an action after this call, that is, while it
    // plays.
    openingSceneMovie->EventAction()();
    return bool(openingSceneMovie->EventAction());
}

}
