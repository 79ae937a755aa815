#pragma once
#include "engine/flow/Answer.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class MoviePlayer;
class RawImage;
class Slider;
}

namespace Orbwell {

namespace Net {
struct GameMissionFinishAdMissionResponse;
}

class CPKBindInfo;

// Shows a video over the whole screen, for which the server gives a reward. Whoever closes it early gets none:
//
//     const auto view = co_await AdMovie::Watch(mission.Id);
//     if (view.value) Take(*view.value);
class AdMovie : public UI_Base {
public:
    // The answer is false where the server refuses the view, and null where the player hasn't seen it to its end.
    using Reward = Shared<Net::GameMissionFinishAdMissionResponse>;
    static Ask<Reward> Watch(int missionId);

    void OnClickClose() { isClosed = true; }
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnLateFrame() override;

private:
    Routine Play(int missionId, Reply<Reward> reply);
    Routine Show(Shared<CPKBindInfo> movie);
    bool IsOver() const;

    Ref<MoviePlayer> player;
    Ref<RawImage> picture;
    Ref<Slider> progress;

    bool isClosed = false;  // early
    bool isSeen = false;    // to its end

    REFLECT(AdMovie, UI_Base, player, picture, progress)
    METHODS(OnClickClose)
};

}
