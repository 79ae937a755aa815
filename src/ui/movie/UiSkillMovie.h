#pragma once
#include "core/Game.h"
#include "engine/ui/control/Controls.h"

namespace Engine {
class MoviePlayer;
}

namespace Orbwell {

class CPKBindInfo;

// Shows what the skill of a character does: a still picture, and at a tap its movie in the same place.
class UiSkillMovie : public Behaviour {
public:
    MEMBER_ENUM(MovieStatus, int, Stop, Loading = 2, Playing)

    void SetChara(int charaId);  // one that the game knows
    void SetMovie(std::string name, int version, const std::string& picture);
    void OnClickMovie();

    void PlayMovie();
    void StopMovie(bool releasesPack);  // one that is kept plays again at once
    MovieStatus Status() const { return movieStatus; }

protected:
    void OnLateFrame() override;

private:
    Routine LoadSkillThumbnail(std::string bundle);
    Routine LoadAndPlay(std::string name);

    Ref<MoviePlayer> skillMovieController;
    Ref<RawImage> skillMovieImage;
    Ref<Image> skillPreviewImage;
    bool isPreviewNativeSize = false;
    Ref<Label> skillNoticeText;

    std::string movieName;
    int movieVersion = 0;
    MovieStatus movieStatus = MovieStatus::Stop;
    Shared<CPKBindInfo> movieBindInfo;
    std::string movieCurrentPath;  // which that is
    RoutineHandle thumbnailLoad, movieLoad;

    REFLECT(UiSkillMovie, Behaviour, Own(skillMovieController), skillMovieImage, Optional(skillPreviewImage),
            isPreviewNativeSize, skillNoticeText)
    METHODS(OnClickMovie)
};

}
