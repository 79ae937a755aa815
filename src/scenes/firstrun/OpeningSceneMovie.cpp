/*
 * Plays the opening movie under a shield that catches taps, and lets the player skip it after a
 * question. Play is the centre: it starts the movie, waits for its end or for isSkipped, then
 * cleans up, saves that it was shown and calls back. AskToSkip only sets the flag that Play waits
 * on. The controller meanwhile matches the camera's background to whether there is a picture.
 */
#include "scenes/firstrun/OpeningSceneMovie.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/save/SaveData.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Pointer.h"
#include "ui/loading/UIShield.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

void OpeningSceneMovieController::OnFrame() {
    MoviePlayer::OnFrame();
    ShowBackground();
}

void OpeningSceneMovieController::OnDisable() {
    MoviePlayer::OnDisable();
    ShowBackground();
}

void OpeningSceneMovieController::ShowBackground() {
    const Ref<Camera> camera = openingCamera ? openingCamera : Camera::Main();
    // The colour changes only when a picture appears or goes, so the camera isn't written to on
    // every frame.
    if (std::exchange(hadFrame, HasFrame()) != HasFrame() && camera)
        camera->backgroundColor = HasFrame() ? Constant::COLOR_BLACK : Constant::COLOR_WHITE;
}

void OpeningSceneMovie::OnWake() {
    movieController->onFrameAvailable.Add(this, &OpeningSceneMovie::ShowPicture);
    // Looks up eventAction at each tap, so Play can change what a tap does without registering
    // again.
    shield->Trigger()->onUp.Add({this, [this](Pointer&) { eventAction(); }});
    StopMovie();
}

// ---- The player

void OpeningSceneMovie::PrepareMovie(const CPKBindInfo& binder, const std::string& path) {
    movieController->Object().SetActive(true);
    movieController->SetFile(binder.id, path);
    movieController->Prepare();
    moviePath = path;
}

void OpeningSceneMovie::PlayMovie(const CPKBindInfo& binder, const std::string& path) {
    // A movie prepared beforehand under the same path starts without being prepared again.
    if (path != moviePath) PrepareMovie(binder, path);
    movieController->Play();
}

void OpeningSceneMovie::ShowPicture() {
    picture->texture = movieController->Picture();
    picture->SetEnabled(true);
}

bool OpeningSceneMovie::IsPlayingMovie() const {
    using enum MoviePlayer::Status;
    const MoviePlayer::Status status = movieController->State();
    // States in between, such as loading, count as playing; otherwise the wait in Play could end
    // before the first picture.
    return status != Stop && status != Ready && status != PlayEnd;
}

void OpeningSceneMovie::StopMovie() {
    movieController->Stop();
    movieController->Object().SetActive(false);
    picture->SetEnabled(false);
    // Forgetting the path makes the next PlayMovie prepare the file again, as the player has been
    // stopped.
    moviePath.clear();
}

// ---- The showing

void OpeningSceneMovie::PlayMovieFadeWithTapEnd(Shared<CPKBindInfo> binder, const std::string& path,
                                                Action<> onCompleted) {
    StartRoutine(Play(std::move(binder), path, std::move(onCompleted)));
}

// Path and binder are taken by value because the routine outlives the call that started it.
Routine OpeningSceneMovie::Play(Shared<CPKBindInfo> binder, std::string path, Action<> onCompleted) {
    // A skip from an earlier showing would otherwise end this one at once.
    isSkipped = false;
    eventAction = {this, &OpeningSceneMovie::AskToSkip};
    PlayMovie(*binder, path);
    Guard shielded = shield->Hold(true);
    co_await Until([this] { return isSkipped || !IsPlayingMovie(); });

    StopMovie();
    shielded.GiveBack();
    eventAction = {};
    // Saved after a skip as well as after a full showing.
    SaveData::SetInt(SaveData::Key::Opening, {}, Constant::OpeningSceneMoviePlayed);
    SaveData::Save();
    // The movie plays on behind the question, so it can end before the player answers.
    if (!isSkipped) CommonUIManager::I()->CloseDialog();  // the question has answered itself
    onCompleted();
}

void OpeningSceneMovie::AskToSkip() {
    // Further taps don't stack a second question on the first.
    if (CommonUIManager::I()->IsOpenDialog()) return;
    MessageBox::Confirm(TextOf(Message::DIALOG_SKIP_OP_CONFIRMATION), {this, [this] { isSkipped = true; }});
}

}
