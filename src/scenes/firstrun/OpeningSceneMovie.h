#pragma once
#include "core/Game.h"
#include "engine/sound/Movie.h"

namespace Engine {
class Camera;
class RawImage;
}
namespace Orbwell {

class CPKBindInfo;
class UIShield;

// Turns the scene's camera black for as long as the movie has a picture.
class OpeningSceneMovieController : public MoviePlayer {
    void OnFrame() override;
    void OnDisable() override;
    void ShowBackground();

    Ref<Camera> openingCamera;  // without one, the main camera
    bool hadFrame = false;

    REFLECT(OpeningSceneMovieController, MoviePlayer, Optional(openingCamera))
};

// Plays the opening movie over the whole screen. A tap asks whether to skip it.
class OpeningSceneMovie : public Behaviour {
public:
    void PlayMovieFadeWithTapEnd(Shared<CPKBindInfo> binder, const std::string& path, Action<> onCompleted);
    const Action<>& EventAction() const { return eventAction; }  // asks so; empty while nothing plays

    void PrepareMovie(const CPKBindInfo& binder, const std::string& path);
    void PlayMovie(const CPKBindInfo& binder, const std::string& path);
    void StopMovie();
    bool IsPlayingMovie() const;  // also after an error, until the player skips it

private:
    void OnWake() override;
    void ShowPicture();
    void AskToSkip();
    Routine Play(Shared<CPKBindInfo> binder, std::string path, Action<> onCompleted);

    Ref<MoviePlayer> movieController;  // its object is the black screen around the picture
    Ref<RawImage> picture;
    Ref<UIShield> shield;

    std::string moviePath;  // that is prepared
    Action<> eventAction;
    bool isSkipped = false;

    REFLECT(OpeningSceneMovie, Behaviour, movieController, picture, shield)
};

}
