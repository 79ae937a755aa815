#pragma once
#include "core/scene/SceneAbstract.h"
#include "core/ui/Escapable.h"

namespace Engine {
class Sprite;
}
namespace Orbwell {

class CPKBindInfo;
class OpeningSceneMovie;
class UICutAnimation;
class UIOpeningMovieLoadingWindow;
enum class InstallError;

// Where a player without an account chooses his name, and gets one.
class ScenePrepareOpening : public SceneAbstract, public ITakesBackKey {
public:
    Routine PrepareSync() override;
    void UnloadSE() override;

    Ref<Sprite> KoloLoginTipsSprite() const { return koloLoginTipsSprite; }

    // ---- The opening movie, which the first run of this edition leaves out

    void DownloadOpeningMovie(Action<> onSuccess);
    bool HasMovieEnded() const { return playingMovieEnd; }
    bool TakeBackKey() override;

    // ---- Only other editions call these

    Routine WaitAcceptDownload();
    void PlayOpeningMovie();

private:
    void OnFinishCutAnimation();
    void OnSuccessDownloadOpeningMovie();
    Routine Leave();
    void RequestUserTop();

    void OnMovieProgress(float progress);
    void OnMovieError(InstallError error);

    Ref<UICutAnimation> cutAnimationUI;
    Ref<UIOpeningMovieLoadingWindow> openingMovieLoadingUI;
    Ref<OpeningSceneMovie> openingSceneMovie;
    Ref<Sprite> koloLoginTipsSprite;
    std::string moviePath = "op170630.usm";

    bool isFinishCutAnimation = false;
    RoutineHandle leaving;

    Shared<CPKBindInfo> cpkBinder;
    bool playingMovieEnd = false;
    bool isLoadingError = false;  // the player is being asked about the download
    float lastProgress = 0;
    float stallSeconds = 0;

    REFLECT(ScenePrepareOpening, SceneAbstract, cutAnimationUI, openingMovieLoadingUI, openingSceneMovie,
            Optional(koloLoginTipsSprite), moviePath)
};

}
