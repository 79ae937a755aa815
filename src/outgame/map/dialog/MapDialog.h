#pragma once
#include "engine/tween/Tween.h"
#include "net/List.h"
#include "outgame/map/UIMapAbstract.h"

namespace Engine {
class Image;
}

namespace Orbwell::Net {
struct Friend;
struct GuideReward;
struct Item;
struct ResultRewardChara;
struct Stage;
}

namespace Orbwell {

class AreaIcon;
class AttractionCelebration;
class AttractionIcon;
class AttractionReleaseDialog;
class CastleReleaseDialog;
class ChapterRewardDialog;
class ClearStarRewardGetDialog;
class GuideListWindow;
class GuideReleaseDialog;
class ScoreAttackRewardDialog;
class StageFriendProgressWindow;

// Lies over the map while one of its dialogs is open. It makes each from its template when it is first needed, prepares
// the map around it, and puts all back when it closes. There is no queue: callers wait for each close.
class MapDialog : public UIMapAbstract {
public:
    // ---- What covers the map behind the guide list

    void ShowFade();
    void HideFade(float duration);
    void SetActiveBg(bool active) { bgGroup->SetActive(active); }

    // ---- The guide list. It also closes where the server refuses it.

    void OpenGuideListWindow(Action<> onClose);
    void CloseGuideList();
    Ref<GuideListWindow> GuideList() const { return guideListWindow; }

    // ---- What has changed on the attraction top

    void OpenAttractionCelebration(Vec3 position, Action<> onClose);
    void DestroyAttractionCelebration();
    void OpenAttractionReleaseDialog(Ref<AttractionIcon> attractionIcon, Ref<AreaIcon> areaIcon, Action<> onClose,
                                     Action<> onShow = {});
    void OpenGuideReleaseDialog(const std::string& assetSuffix, Action<> onClose);

    // ---- The castle

    void OpenCastleReleaseDialog(Ref<AttractionIcon> castle, Action<> onClose);
    void OpenScoreAttackReward(Action<> onClose);  // of the week that the server has told of

    // ---- For the stage top

    void OpenGuideRewardGetDialog(const std::string& attractionName, const std::string& starName,
                                  const Net::GuideReward& reward, Shared<Net::ResultRewardChara> rewardChara,
                                  Action<> onClose);
    static void OpenItemGetDialog(const std::string& header, const Net::Item& item,
                                  const Zelkor::Net::List<Net::ResultRewardChara>& charas, Action<> onClose,
                                  bool isStackKnown = false);  // then its pomm comes at once
    void OpenChapterRewardDialog(const Zelkor::Net::List<Net::Stage>& stages);
    void OpenFriendProgressWindow(const Zelkor::Net::List<Net::Friend>& friends);

    // ---- Only other editions call these

    bool IsOpenGuideList() const;
    void OnCloseAttractionRelease() { Active(false); }

protected:
    void Init() override;

private:
    template<class T>
    T& Enter(Ref<T>& dialog, const Template<T>& resource);
    Guard Hold();
    Action<> Leave(Action<> onClose);

    void OnCloseGuideList();
    void CoverBehindFriends();
    void CloseFriendProgressWindow();
    Tween& SlideFriendProgressWindow(float fromRest);

    Ref<GameObject> bgGroup, bgBubbleObj;
    Ref<Image> bgImage;
    Ref<Transform> leftAnchorTransform;

    Template<GuideListWindow> guideListWindowResource;
    Template<AttractionCelebration> attractionCelebrationResource;
    Template<AttractionReleaseDialog> attractionReleaseDialogResource;
    Template<GuideReleaseDialog> guideReleaseDialogResource;
    Template<CastleReleaseDialog> castleReleaseDialogResource;
    Template<ScoreAttackRewardDialog> ScoreAttackRewardDialogReserouce;
    Template<ClearStarRewardGetDialog> guideRewardGetDialogResource;
    Template<ChapterRewardDialog> m_ChapterRewardDialogResource;
    Template<StageFriendProgressWindow> stageFriendProgressWindowResource;

    Ref<GuideListWindow> guideListWindow;
    Ref<AttractionCelebration> attractionCelebration;
    Ref<AttractionReleaseDialog> attractionReleaseDialog;
    Ref<GuideReleaseDialog> guideReleaseDialog;
    Ref<CastleReleaseDialog> castleReleaseDialog;
    Ref<ScoreAttackRewardDialog> scoreAttackRewardDialog;
    Ref<ClearStarRewardGetDialog> guideRewardGetDialog;
    Ref<ChapterRewardDialog> m_ChapterRewardDialog;
    Ref<StageFriendProgressWindow> friendProgressWindow;

    Tween bgFade;
    Tween friendProgressSlide;
    Guard friendProgressHold;
    int openDialogs = 0;
    float StageFriendProgressWindowDefaultPositionX = 0;

    REFLECT(MapDialog, UIMapAbstract, bgGroup, bgBubbleObj, bgImage, leftAnchorTransform, guideListWindowResource,
            attractionCelebrationResource, attractionReleaseDialogResource, guideReleaseDialogResource,
            castleReleaseDialogResource, ScoreAttackRewardDialogReserouce, guideRewardGetDialogResource,
            m_ChapterRewardDialogResource, stageFriendProgressWindowResource)
};

}
