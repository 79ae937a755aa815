#pragma once
#include "net/List.h"
#include "outgame/map/UIMapAbstract.h"
#include "outgame/map/stage/MapStagePool.h"
#include "outgame/map/stage/StageIconSprite.h"

namespace Engine {
class Label;
class RectTransform;
}

namespace Orbwell::Net {
struct Attraction;
struct Friend;
struct Stage;
}

namespace Orbwell {

class MapChara;
class MapLocationControl;
class StageFriendProgress;
class StageIcon;
struct SceneMapParam;

// The stage top: one location, taller than the screen, with its stages along a dotted path and the player's pomm on
// one of them. Who comes back from a stage sees here what he has won.
class UIMapStage : public UIMapAbstract {
public:
    using Param = Shared<SceneMapParam>;

    // ---- Coming and going: UIMapStage.cpp

    Routine Prepare() override;

    // Fills the screen, still hidden, and completes, maybe inside the call. Ignored while it is loading. Where the
    // background can't be had, it goes back instead.
    void Set(Shared<Net::Attraction> newAttraction, Param param, Action<> onComplete, Action<> onBack,
             const StageIconSprite& normalSprite = {}, const StageIconSprite& exSprite = {});
    void Show(Param param);
    void Hide(bool isUIFadeOut = true);  // also ends what is loading or playing
    void DestroyBackground();
    void SetUiDisplay();  // of the back button

    void OnClickClose();
    void EscapeClose() override;
    Event<> OnEscape;

    void Excute();  // late in each frame

    bool IsLoading() const { return isLoading; }  // or busy with its directions
    bool CanNotificationMessage() const override { return true; }

    // While another screen lies over this one.
    void CanvasDisable() { CachedCanvas()->SetEnabled(false); }
    void CanvasEnable() { CachedCanvas()->SetEnabled(true); }
    void FadeOutLocationAudio();  // these two are counted
    void FadeInLocationAudio();

    Ref<StageIcon> GetStageIconByStageId(int id) const;
    int GetUnClearStageId() const;  // the first that waits to be played, else the last

    void OnClickChapterRewardButton();

    // ---- Scrolling: UIMapStageScroll.cpp. Positions are heights of the background.

    float ScrollPosition() const;
    float GetStageScrollPosition(int stageId, bool limit = false) const;
    void SetScrollPosition(int stageId);

    void OnBeginDrag(Vec2 position);
    void OnUpdateDrag(Vec2 movement);
    void OnEndDrag(Vec2 position);

    // Those at the stage of an event's team, while its balloon needs their place.
    void SetFriendsAtTeamHidden(bool hidden) { areFriendsAtTeamHidden = hidden; }
    void UpdateFriends();  // one of them is none any more

    // ---- The pomm, and what a stage has changed: UIMapStageDirections.cpp

    bool IsPlayingDirection() const { return isPlayingDirection; }
    Vec3 GetCurrentCharaPosition() const;
    bool IsShowChara() const;  // not where the team of an event is in another attraction
    void CreateChara(int charaId);
    void CreateTeamChara();
    void OnOpenTopOverray();
    Routine ShowRewards(Param param);  // of the stage and its stars: for the park, where they haven't been shown here

protected:
    void Init() override;
    void OnDestroyAction() override;

private:
    using Friends = Zelkor::Net::List<Net::Friend>;

    // ---- UIMapStage.cpp
    void CreateLocationIcons(const StageIconSprite& normalSprite, const StageIconSprite& exSprite);
    void CreateStageDots(const Net::Stage& stage);
    Ref<StageIcon> GetPrevStageIcon(const SceneMapParam& param) const;
    Ref<StageIcon> GetTeamStageIcon() const;
    bool IsWaitingForEvent() const;
    Routine LoadBackground(Action<> onComplete);
    void GiveUp();  // where it can't be had
    void PlaceBackground();
    void SetChapterRewardButton();
    void OnClickStage(int stageId);

    // ---- UIMapStageScroll.cpp
    void StartScrolling(float backgroundHeight);
    void StopScrolling();
    float GetIconPositionY(int stageId, bool limit) const;
    void SetLimitScrollPosition();
    void UpdateScroll();
    void DoScroll(float step);
    float SubBgmVolume() const;

    // ---- UIMapStageDirections.cpp
    void StartDirections(const Param& param);
    void StopDirections();
    Routine PrepareCharaAndEffect(Param param);
    Guard PrepareNextStage();
    Ref<StageIcon> GetCharaPosStageIcon(const SceneMapParam& param) const;
    Ref<StageIcon> GetNextClearStarZeroPosition() const;
    int ShownCharaId() const;
    Routine PlaceChara(Ref<StageIcon> icon);
    Routine LoadEventStarEffect(Ref<StageIcon> icon);
    Routine PlayResult(Param param, Ref<StageIcon> icon);
    Routine PlayClearStar(Param param, Ref<StageIcon> icon);
    Routine PlayComplete(Vec3 position);
    Routine MoveCharaToNextStage(Param param);
    Routine ShowChapterReward(int stageId);
    Routine ShowRewardGetDialog(Param param);
    Routine GoOn(Param param);
    Routine CheckUnlockHard();

    // ---- UIMapStageFriends.cpp
    void SetFriendProgress();
    int StageIdOf(const Net::Friend& other) const;
    void CreateFriendProgress(StageIcon& icon, Friends friends);
    void SetFriendPosition(const StageIcon& icon, StageFriendProgress& marker) const;
    void UpdateFriendPosition();
    void DestroyFriendProgress();

    // The roots of icons, dots and the pomm lie in that of the background, which scrolls.
    Ref<Transform> backgroundRoot, stageDotRoot, stageLocationRoot;
    Ref<MapChara> charaRoot;
    Ref<RectTransform> friendRoot, backButtonTrans;
    Ref<GameObject> m_Chest;
    Ref<Label> m_Desc;
    Template<StageIcon> locationIconResource;
    Template<Transform> stageDotTemplate, completeEffectResource, charaHighliteEffectTemplate;
    Template<StageFriendProgress> friendProgressResource;

    Shared<Net::Attraction> attraction;
    Action<> onBackAction;
    MapStagePool<StageIcon> iconPool;
    MapStagePool<Transform> dotPool;
    std::vector<Ref<StageIcon>> stageIcons;  // one for each stage, in their order
    Ref<GameObject> backgroundObj;
    Ref<MapLocationControl> mapLocationControl;
    int locationAudioFadeOutCount = 0;
    RoutineHandle fill;
    bool isLoading = false;
    bool isShow = false;

    float minY = 0;                  // from the middle of the view to its lower edge
    float scrollAreaY = 0;           // how far the background goes up, and down
    float limitScrollPositionY = 0;  // lowest: parts of the location that are still closed lie beyond
    float velocity = 0;              // units a frame
    double dragTime = 0;
    bool isDrag = false;

    RoutineHandle directions, appReview;
    bool isPlayingDirection = false;
    Ref<StageIcon> cachedPlayClearStarIcon;
    Ref<StageIcon> nextStageicon, nextStageiconTemp;  // a stage just opened, and the locked copy that stands for it
    Ref<Transform> stageAppealEffect;

    std::vector<std::pair<Ref<StageIcon>, Ref<StageFriendProgress>>> friendProgresses;
    bool areFriendsAtTeamHidden = false;

    REFLECT(UIMapStage, UIMapAbstract, backgroundRoot, stageDotRoot, stageLocationRoot, charaRoot, friendRoot,
            backButtonTrans, m_Chest, m_Desc, locationIconResource, stageDotTemplate, completeEffectResource,
            charaHighliteEffectTemplate, friendProgressResource)
    METHODS(OnClickClose, OnClickChapterRewardButton)
};

}
