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
struct Friend;
}

// What a mission asks, and how far it has come. A bonus of the play is told apart.
std::string DescriptionText(const Net::BingoEventMission& mission, bool hasBonus = false);

// Asks the messaging service how it calls that friend, if he is known there. His DisplayName then tells.
Routine FetchKoloName(Shared<Net::Friend> who);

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
    void SetEventFinished(bool isFinished) { isEventFinished = isFinished; }

    void Open(float fadeTime) { Fade(true, fadeTime); }
    void Close(float fadeTime) { Fade(false, fadeTime); }
    bool IsOpened() const;
    const Mission& BingoMission() const { return bingoMission; }
    const Request& BingoRequestingMission() const { return bingoRequestingMission; }

private:
    void Fade(bool opens, float fadeTime);
    Routine ShowFriend(Shared<Net::Friend> who, bool isHelped);

    Ref<CanvasGroup> canvasGroup;
    Ref<Image> backgroundImage, missionClearImage;
    Ref<Sprite> missionBackgroundSprite, friendMissionBackgroundSprite;
    Ref<Label> nameText, descriptionText;
    Ref<GameObject> missionBonusRoot;
    Ref<GameObject> friendInfoLayout;
    Ref<Image> friendIconImage;
    Ref<Label> missionStatusText;
    Ref<GameObject> requestButton, cancelButton;  // where friends can be asked
    Ref<GameObject> friendMissionButton;          // leads from the helped friend to what others ask

    Mission bingoMission;
    Request bingoRequestingMission;
    int missionBonusPercentage = 0;
    bool isEventFinished = false;
    Tween fade;
    RoutineHandle friendRoutine;

    REFLECT(UIBingoEventMission, Behaviour, Own(canvasGroup), backgroundImage, missionClearImage,
            missionBackgroundSprite, friendMissionBackgroundSprite, nameText, descriptionText, missionBonusRoot,
            friendInfoLayout, friendIconImage, missionStatusText, Optional(requestButton), Optional(cancelButton),
            Optional(friendMissionButton))
};

}
