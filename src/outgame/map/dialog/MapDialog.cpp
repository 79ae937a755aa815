/*
 * Opens the dialogs of the map under one object and keeps that object active as long as one of
 * them needs it. Enter hands out a dialog, and Leave wraps the caller's action so that the count
 * raised by Hold goes down again once the dialog closes. Fades, blur and dim are put up around the
 * openings that need them. The item dialog stands outside this count, and the friends window keeps
 * its hold in a field until it has slid out.
 */
#include "outgame/map/dialog/MapDialog.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/Untold.h"
#include "engine/ui/Graphic.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/Item.h"
#include "model/social/Friend.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/AreaIcon.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/castle/CastleReleaseDialog.h"
#include "outgame/map/castle/ScoreAttackRewardDialog.h"
#include "outgame/map/dialog/AttractionCelebration.h"
#include "outgame/map/dialog/AttractionReleaseDialog.h"
#include "outgame/map/dialog/GuideReleaseDialog.h"
#include "outgame/map/guide/GuideListWindow.h"
#include "outgame/map/reward/ChapterRewardDialog.h"
#include "outgame/map/reward/ClearStarRewardGetDialog.h"
#include "outgame/map/stage/friends/StageFriendProgressWindow.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

constexpr float GUIDE_LIST_BLUR = 3;
constexpr int ITEM_GET_ORDER = 550;
constexpr float SLIDE_WAY = 500;
constexpr float SLIDE_TIME = 0.2f;

static UIOutGameDialog& Dim() { return *OutGameUI::I()->OutgameDialog(); }

void MapDialog::Init() {
    HideFade(0);
    SetGroupAlpha(1);
}

// ---- What every opening begins and ends with

template<class T>
T& MapDialog::Enter(Ref<T>& dialog, const Template<T>& resource) {
    Active(true);  // what is set before it opens may load pictures
    // Made once and used again at later openings, so a dialog has to reset whatever its last
    // showing left behind.
    if (!dialog) dialog = resource.Instantiate(Object());
    return *dialog;
}

// A reward may come up over the guide list, or over friends: the others stay when one closes.
Guard MapDialog::Hold() {
    // With the guide list open the count is 1. A reward over it makes 2, and closing the reward
    // leaves 1, so the object stays active until the list closes and brings it to 0.
    ++openDialogs;
    Active(true);
    return Action<>(this, [this] { Active(--openDialogs > 0); });
}

// Who drops the action has closed, too.
Action<> MapDialog::Leave(Action<> onClose) { return GivingBack(Hold(), std::move(onClose)); }

// ---- The guide list

void MapDialog::ShowFade() {
    // A fade still running would go on lowering the alpha set next.
    bgFade.Kill();
    bgImage->color.a = 1;
    bgImage->SetEnabled(true);
    bgBubbleObj->SetActive(true);
}

void MapDialog::HideFade(float duration) {
    bgFade.Kill();
    bgBubbleObj->SetActive(false);
    // With no duration the image is switched off at once; otherwise it stays enabled and only its
    // alpha runs to 0.
    if (duration == 0) bgImage->SetEnabled(false);
    else bgFade = FadeTo(bgImage->color, *bgImage, 0, duration);
}

void MapDialog::OpenGuideListWindow(Action<> onClose) {
    GuideListWindow& window = Enter(guideListWindow, guideListWindowResource);
    ShowFade();
    OutGameUI::I()->Header()->Hide();
    mapManager->ShowBlur(GUIDE_LIST_BLUR);
    // The header, the blur and the fade are put back before the caller's action, so that it finds
    // the map as it was.
    window.OpenRequest(*mapManager, Leave({this, [this, onClose] {
                                               OnCloseGuideList();
                                               onClose();
                                           }}));
}

void MapDialog::OnCloseGuideList() {
    OutGameUI::I()->Header()->Show();
    mapManager->HideBlur(0);
    HideFade(0);
}

void MapDialog::CloseGuideList() {
    if (guideListWindow) guideListWindow->OnBack();
}

bool MapDialog::IsOpenGuideList() const { return guideListWindow && guideListWindow->IsOpen(); }

// ---- What has changed on the attraction top

void MapDialog::OpenAttractionCelebration(Vec3 position, Action<> onClose) {
    Enter(attractionCelebration, attractionCelebrationResource).Open(position, Leave(std::move(onClose)));
}

void MapDialog::DestroyAttractionCelebration() { Utility::DestroySceneObject(attractionCelebration); }

void MapDialog::OpenAttractionReleaseDialog(Ref<AttractionIcon> attractionIcon, Ref<AreaIcon> areaIcon,
                                            Action<> onClose, Action<> onShow) {
    mapManager->MapAttraction()->SetFadeEnable(true);
    // ShowOpenAttraction takes onShow before onClose, this method the other way round. Both have
    // the same type, so a swap would still compile.
    Enter(attractionReleaseDialog, attractionReleaseDialogResource)
        .ShowOpenAttraction(attractionIcon, std::move(onShow),
                            Leave({this, [this, areaIcon, onClose] {
                                       if (areaIcon) areaIcon->Show();
                                       mapManager->MapAttraction()->SetFadeEnable(false);
                                       onClose();
                                   }}));
}

void MapDialog::OpenGuideReleaseDialog(const std::string& assetSuffix, Action<> onClose) {
    // Without a suffix there is no guide to show, and onClose runs at once, before the dim, so
    // that the caller can go on.
    if (assetSuffix.empty()) return onClose();
    Dim().ShowBlackFade();
    Enter(guideReleaseDialog, guideReleaseDialogResource)
        .Open(assetSuffix, mapManager->ButtonGuideTransform()->WorldPosition(), Leave(std::move(onClose)));
}

// ---- The castle

void MapDialog::OpenCastleReleaseDialog(Ref<AttractionIcon> castle, Action<> onClose) {
    Enter(castleReleaseDialog, castleReleaseDialogResource).ShowOpenCastle(castle, Leave(std::move(onClose)));
}

void MapDialog::OpenScoreAttackReward(Action<> onClose) {
    ScoreAttackRewardDialog& dialog = Enter(scoreAttackRewardDialog, ScoreAttackRewardDialogReserouce);
    // Reads the first week, so the news must hold at least one when this is called.
    dialog.Set(Data<UntoldNews>().Weeks[0]);
    dialog.OnOpenTreasureAction = [] {
        Dim().HideFade();
        TutorialManager::I()->StartRoutine(OutgameTutorials::StartEventSceneTutorial());
    };
    dialog.OnCloseTreasureAction = [] { Dim().ShowBlackFade(); };
    Dim().ShowBlackFade();
    dialog.OpenDialog(false, {}, Leave([onClose] {
                          // The dim goes before onClose runs, since that may put up the dim again
                          // for a next dialog.
                          Dim().HideFade();
                          onClose();
                      }));
}

// ---- Rewards

void MapDialog::OpenGuideRewardGetDialog(const std::string& attractionName, const std::string& starName,
                                         const Net::GuideReward& reward, Shared<Net::ResultRewardChara> rewardChara,
                                         Action<> onClose) {
    ClearStarRewardGetDialog& dialog = Enter(guideRewardGetDialog, guideRewardGetDialogResource);
    dialog.Set(attractionName, starName, reward, std::move(rewardChara));
    Dim().ShowBlackFade();
    dialog.OpenClearStarRewardDialog(Leave([onClose] {
        Dim().HideFade();
        onClose();
    }));
}

void MapDialog::OpenItemGetDialog(const std::string& header, const Net::Item& item,
                                  const Net::List<Net::ResultRewardChara>& charas, Action<> onClose,
                                  bool isStackKnown) {
    // Hangs under the common UI and not under this object, so it takes no Hold, and onClose goes
    // to it without Leave.
    UIEventItemGetDialog& dialog = UIEventItemGetDialog::Create(CommonUIManager::I()->Object());
    dialog.skipCharaStackCountUpItemShow = isStackKnown;
    if (header.empty()) dialog.HideHeader();
    else dialog.SetHeader(header, nullptr, nullptr);
    dialog.Open(UIEventItemGetDialog::RewardOf(item, charas), std::move(onClose), ITEM_GET_ORDER);
}

void MapDialog::OpenChapterRewardDialog(const Net::List<Net::Stage>& stages) {
    ChapterRewardDialog& dialog = Enter(m_ChapterRewardDialog, m_ChapterRewardDialogResource);
    // Tested before Leave, so a second call neither raises the count nor changes the stages on
    // show.
    if (dialog.IsOpen()) return;
    dialog.Set(stages);
    dialog.OpenDialog(false, {}, Leave({}));
}

// ---- The friends at a stage, in a window that slides in from the left

void MapDialog::OpenFriendProgressWindow(const Net::List<Net::Friend>& friends) {
    // A call during the slide in or out is ignored, so that the two do not fight over the
    // position.
    if (friendProgressSlide.IsActive()) return;
    // Kept in a field, because this object has to stay active until the slide out is over, not
    // just until the window is told to close.
    friendProgressHold = Hold();
    if (!friendProgressWindow) {
        friendProgressWindow = stageFriendProgressWindowResource.Instantiate(leftAnchorTransform->Object());
        // Read once, before the window is first moved; a later reading could take a shifted
        // position for the resting place. The event is added here too, since adding it at each
        // opening would pile up calls of CoverBehindFriends.
        StageFriendProgressWindowDefaultPositionX = friendProgressWindow->Object().Transform().position.x;
        Dim().onClosedUserProfileEvent.Add(this, &MapDialog::CoverBehindFriends);
    }

    const auto onFriend = [](const Net::Friend& tapped) {
        Dim().OpenProfileDialog(tapped.UserId, {.state = FriendWindowState::OpenMap});
    };
    friendProgressWindow->Set(friends, onFriend, {this, &MapDialog::CloseFriendProgressWindow});
    // With a resting x of 40, the window starts at -460 and slides to 40.
    friendProgressWindow->Object().Transform().position.x = StageFriendProgressWindowDefaultPositionX - SLIDE_WAY;
    friendProgressWindow->Open();
    CoverBehindFriends();
    // CloseFriendProgressWindow turns this off, and the same window is used again.
    friendProgressWindow->CachedCanvasGroup()->isInteractable = true;
    SlideFriendProgressWindow(0);
}

// Again when the card of one of them has closed, and with it the dim.
void MapDialog::CoverBehindFriends() {
    if (friendProgressWindow->IsOpen()) Dim().ShowClearFade();
}

void MapDialog::CloseFriendProgressWindow() {
    friendProgressWindow->CachedCanvasGroup()->isInteractable = false;
    // The window closes only when the slide is done. The hold goes last, as giving it back may
    // switch off this object.
    SlideFriendProgressWindow(-SLIDE_WAY).OnComplete({this, [this] {
                                                          friendProgressWindow->Close();
                                                          Dim().HideFade();
                                                          friendProgressHold.GiveBack();
                                                      }});
}

Tween& MapDialog::SlideFriendProgressWindow(float fromRest) {
    Transform& window = friendProgressWindow->Object().Transform();
    // The old tween writes to the same x and must end before a new one starts.
    friendProgressSlide.Kill();
    return friendProgressSlide =
               TweenField(window, window.position.x, StageFriendProgressWindowDefaultPositionX + fromRest, SLIDE_TIME);
}

}
