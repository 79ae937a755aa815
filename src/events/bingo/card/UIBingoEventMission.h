#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct BingoEventMission;
struct BingoEventRequestMission;
}

// The panel of a bingo card, which tells of one mission: what it asks, and who helps with it or is helped.
class UIBingoEventMission : public Behaviour {
public:
    using Mission = Shared<Net::BingoEventMission>;
    using Request = Shared<Net::BingoEventRequestMission>;

    static constexpr float FADE_TIME = 0.25f;

    // With the player's request to friends, or with the friend's request that the player has taken on.
    void Setup(Mission mission, Request bingoRequestingMission, Request challengingMission);
    void SetAssetBundleUI(Ref<Sprite> missionClear);
    void SetMissionBonusPercentage(int percentage) { missionBonusPercentage = percentage; }  // of a play

    void Open(float fadeTime) { Fade(true, fadeTime); }
    void Close(float fadeTime) { Fade(false, fadeTime); }
    bool IsOpened() const;
    const Mission& BingoMission() const { return bingoMission; }

private:
    void Fade(bool opens, float fadeTime);

    Ref<CanvasGroup> canvasGroup;
    Ref<Image> backgroundImage, missionClearImage;
    Ref<Sprite> missionBackgroundSprite, friendMissionBackgroundSprite;
    Ref<Label> nameText, descriptionText;
    Ref<GameObject> missionBonusRoot;
    Ref<GameObject> friendInfoLayout;
    Ref<Image> friendIconImage;
    Ref<Label> missionStatusText;

    Mission bingoMission;
    int missionBonusPercentage = 0;
    Tween fade;
    RoutineHandle friendIconRoutine;

    REFLECT(UIBingoEventMission, Behaviour, Own(canvasGroup), backgroundImage, missionClearImage,
            missionBackgroundSprite, friendMissionBackgroundSprite, nameText, descriptionText, missionBonusRoot,
            friendInfoLayout, friendIconImage, missionStatusText)
};

}
