#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
class Label;
}

namespace Orbwell {

namespace Net {
struct AdMission;
struct GameMissionFinishAdMissionResponse;
}

class ItemIcon;

// Offers a video to watch for a reward, a few times a day. It is a part of the missions and of the ticket dialogs.
class UIAdMission : public Behaviour {
public:
    static constexpr float ItemSize = 80;

    // `onFinishMovie` hears of each reward.
    void Setup(Shared<Net::AdMission> adMission, float itemSize, Action<bool> onFinishMovie = {});

    void OnClickPlayAdMovie();

private:
    void UpdateAdMissionInfo(Shared<Net::AdMission> mission, float itemSize);
    Routine PlayMovie();
    void Tell(const Net::GameMissionFinishAdMissionResponse& reward);

    Ref<GameObject> rewardRoot;
    Ref<Label> adMissionTitleText, adMissionNameText, nextWatchAvailableText, remainText;
    Ref<Button> playButton;
    Ref<GameObject> unAvailableImage;

    Shared<Net::AdMission> adMission;
    Ref<ItemIcon> itemIcon;
    Action<bool> onFinishMovieAction;
    bool isPlayingMovie = false;

    REFLECT(UIAdMission, Behaviour, rewardRoot, adMissionTitleText, adMissionNameText, nextWatchAvailableText,
            remainText, playButton, unAvailableImage)
    METHODS(OnClickPlayAdMovie)
};

}
