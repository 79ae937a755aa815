#pragma once
#include "events/framework/direction/EventDraggableDirectionBase.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class Event10012TopFriendPomm;
class EventTop10012RoundBG;
class EventTop10012RoundBGChara;
class EventTop10012RoundBGHiddenMark;
class EventTopUiLayoutBase;
class UIEventTotalPoint10012HiddenMarkNoticeParts;
class UIEventTotalPoint10012NoticeParts;

// The ring, which a finger turns as far as its areas are open. The player's pomm and those whom he has found in this
// block walk after the view; the others wait where they will be found. When another direction follows, it shows who has
// just been found.
class Event10012TopModelDirection_Normal : public EventDraggableDirectionBase {
public:
    Routine PlayDirection() override;

    // ---- Only other editions call these

    // The short way round. Nobody can touch anything meanwhile.
    void TweenCameraRotate(float angle, float seconds = -1, Ease ease = Ease::InOutSine, Action<> onComplete = {});

protected:
    void Prepare() override;
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;
    DirectionStateInfo PrepareStateData() const override { return {0, IsComplete()}; }
    Routine OnSetUp() override;

    void OnUpdate() override;
    void OnBegunDrag() override;

private:
    enum CharaEnum { MyPomm, EventPomm, FriendPomm, GuestPomm };

    bool IsComplete() const;
    bool IsLast() const { return NextDirectionEnumIndex() < 0; }
    float Yaw() const { return Target()->EulerAngles().y; }

    void SetRoundCamera();
    void SetupRoundBg();
    void PlaceCharas();
    void InviteFriends();
    void FollowCamera();
    void PlayRotateBGM();
    void Find(EventTop10012RoundBGHiddenMark& mark);
    Routine PlayNewcomer();

    // ---- What the screen points at: RingNotices.cpp

    bool FindNotices();
    void UpdateNotices();
    void ShowFriendArrows() const;
    void ShowHiddenMarks();
    bool IsSeen(const Transform& thing) const;
    Routine LookAround();

    Ref<EventTop10012RoundBGChara> chara;  // the player's
    std::vector<Ref<EventTop10012RoundBGChara>> eventChara, guestChara;
    std::vector<Ref<Event10012TopFriendPomm>> friendPomms;
    std::vector<float> outfiledChaseAngle;  // beside the player's, for who follows him
    std::vector<int> eventCharaIds;         // in the order in which they are found, three in a block
    std::vector<int> guestCharaIds;         // at the places of guests; 0, and where there is none: anybody
    std::vector<int> roundBgmId;            // for each quarter of the ring
    float bgmFadeTime = 0.8f;
    float cameraAngleRange = 23;           // that the view is wide
    Ref<Animator> cutIn;                   // the ring is back
    Ref<GameObject> newcomerCutIn;         // somebody was found
    float directionChangeDuration = 3.5f;  // how long he is shown

    int bgProgressIndex = 0;  // how many areas are open
    Ref<EventTop10012RoundBG> roundBg;
    bool isMoving = false;
    Guard untouched;  // until the screen is there: what is found flies into it

    Ref<EventTopUiLayoutBase> shownLayout;
    Ref<UIEventTotalPoint10012NoticeParts> friendNotice, areaNotice;
    Ref<UIEventTotalPoint10012HiddenMarkNoticeParts> markNotice;
    RoutineHandle lookingAround;

    REFLECT(Event10012TopModelDirection_Normal, EventDraggableDirectionBase, chara, eventChara, guestChara, friendPomms,
            outfiledChaseAngle, eventCharaIds, guestCharaIds, roundBgmId, bgmFadeTime, cameraAngleRange, cutIn,
            newcomerCutIn, directionChangeDuration)
};

}
