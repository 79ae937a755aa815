/*
 * Shows the return of a pomm who was lent to a friend, from the view closing in on him to his
 * farewell. SetUpOpen gathers the records from before, OnOpenRequest fetches and saves the result,
 * OpenAction lets the panels pop up, and ShowGain plays what he has brought and then closes the
 * screen. The answer kept in gain is shared by these steps, and whether it is there decides in
 * OnClose if he leaves or goes on waiting.
 */
#include "town/quest/UI_StreetPommCameBack.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserCharaData.h"
#include "model/banner/MiniBanner.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/player/Badge.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "social/friendmessage/FriendMessageCampaign.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "town/SE_ID.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPomm.h"
#include "town/quest/ExpCollection.h"
#include "town/quest/QuestFriendPanel.h"
#include "town/quest/QuestRecords.h"
#include "town/quest/TownPommStatus.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float CameraTilt = 5;
constexpr float WAY_TO_POMM = 0.6f;
constexpr float APPEAR_TIME = 0.3f, VANISH_TIME_OF_ALL = 0.2f;
constexpr float LAST_LOOK = 1;

bool UI_StreetPommCameBack::SetUpOpen(TownPomm& newPomm) {
    outing = StreetManager::I()->RequestCharaQuest.Get(newPomm.CharaId());
    before = Data<UserCharaData>().Get(newPomm.CharaId());
    if (!IsClosed() || !outing || !before) return false;
    pomm = newPomm;
    // An answer left from an earlier visit would make OnClose send him away even after a refusal.
    gain = nullptr;
    taken = StreetView{.sharp = pomm->Object()}.TakeOver();
    pomm->Model().ChangeFace(Net::CharaModelFaceType::Glad);
    status->Set(*before);
    const auto host = Data<FriendData>().Get(outing->FriendUserId);
    friendPanel->Show(host ? host : outing->Friend);  // he may be no friend any more
    // With no time to take, the size is set at once, so the panels are tiny before OpenAction lets
    // them grow.
    Grow(0, 0, Ease::Linear, {});
    return Open();
}

// The server is asked while the view closes in on him.
Routine UI_StreetPommCameBack::OnOpenRequest() {
    Net::CharaQuestFinishOrderedToFriendApi api;
    api.Param.FriendUserId = outing->FriendUserId;
    api.HoldWhileSent(&Waiting::Plain);
    // Begun before the request and awaited after it, so the two overlap. The move takes 0.6
    // seconds: an answer after 0.2 still waits for the view, one after 1.5 doesn't.
    Ask<> there([&](auto arrived) {
        const Vec3 place = pomm->Object().Transform().WorldPosition() + cameraOffset;
        StreetManager::I()->Player()->FixedMove(place, FromEuler({CameraTilt, 0, 0}), WAY_TO_POMM, arrived);
    });
    const auto answer = co_await Net::WaitForApi(api);
    co_await there;
    // Closed with gain still empty, so OnClose returns him to his default state, and his outing
    // stays on the lists.
    if (!answer) {
        Close();
        co_return;
    }
    gain = std::make_shared<Net::CharaQuestFinishOrderedToFriendResponse>(answer.value);
    Save();
    PlaySE(SE_ID::TOWN_POMM_GRAD);
    const auto& latest = gain->FriendMessageMiniBanner;  // another campaign may have begun since the street opened
    const auto banner = latest && latest->FriendMessage ? latest : StreetManager::I()->Top().FriendMessageMiniBanner;
    if (gain->UserFriendMessage && gain->UserFriendMessage->Id && banner && banner->FriendMessage)
        co_await ShowFriendMessage(banner->FriendMessage, gain->UserFriendMessage->Id,
                                   TutorialManager::I()->IsTutorialPlaying);
}

// At once: nothing of it can be lost, or asked for again.
void UI_StreetPommCameBack::Save() {
    SaveQuestGain(gain->UserChara, before->Level, gain->UserParadePoint);
    Data<FriendCampaignData>().Save(gain->FriendCampaigns);
    Badges().SetUserPresentCount(gain->PresentCount);
    Data<FriendData>().Save(gain->FulfilledByFriend);
    // Must follow the save above, which could otherwise put him back among the friends.
    if (outing->FriendUserId == FRIEND_OF_LESSONS) Data<FriendData>().Remove(FRIEND_OF_LESSONS);
    FriendMessageMiniBanner::UpdateBadgeCount(gain->FriendMessageMiniBanner);
    // Our own share of the record outlives its removal here, so IsWishMet can still read the
    // wishes during ShowGain.
    StreetManager::I()->RequestCharaQuest.Remove(outing->CharaId);
    Data<UserRequestCharaQuestData>().Remove(outing->CharaId);
    OutGameUI::I()->Footer()->UpdatePommQuestMark();
}

// ---- What he has brought

Routine UI_StreetPommCameBack::ShowGain() {
    // The screen has no close button of its own, so the end of this routine, whichever steps it
    // went through, is what closes it.
    const Guard closes({this, [this] { Close(); }});
    // Success is measured by friendship against the record shown in SetUpOpen: from 40 to 45
    // points counts, from 40 to 40 doesn't. The tutorial at the end is told the same result.
    const bool isSuccess = friendPanel->IsCloser(gain->FulfilledByFriend);
    if (isSuccess) {
        pomm->Model().PlayMotion(TownMotion::MotionGladQuest);
        if (IsWishMet()) pomm->CreateGreatEffect();
    }
    if (gain->AddExp && gain->UserChara) co_await exp->Collect({pomm, before, gain->UserChara, gain->AddExp, status});
    co_await friendPanel->CollectPoints(gain->AddParadePoint, gain->FulfilledByFriend);
    co_await Utility::SkipableWait(LAST_LOOK);
    co_await StreetTutorials::StartStreetCameBackTutorial(isSuccess);
}

bool UI_StreetPommCameBack::IsWishMet() const {
    const auto& bought = gain->BuyBuildingCategoryIds;
    // One wished kind among the goods bought is enough. Wishes {2, 6} and purchases {6, 6, 9} give
    // true; with no wishes left it is false.
    return std::ranges::any_of(WishesOf(*outing), [&](int wish) { return std::ranges::count(bought, wish) > 0; });
}

// ---- Coming and going

void UI_StreetPommCameBack::OpenAction(Action<> onComplete) {
    status->ShowInPlace(*pomm);
    // The caller hears first that the opening is over; after that ShowGain may start, whose end
    // closes the screen again.
    Grow(1, APPEAR_TIME, Ease::OutBack, {this, [this, onComplete] {
                                             onComplete();
                                             StartRoutine(ShowGain());
                                         }});
}

void UI_StreetPommCameBack::OnClose() {
    taken.GiveBack();
    if (!pomm) return;
    // The walk runs on the pomm himself, because this screen is already closing.
    if (gain) pomm->StartRoutine(pomm->WalkOff());
    else pomm->SetDefaultState();
}

void UI_StreetPommCameBack::CloseAction(Action<> onComplete) {
    // The status is kept until it has shrunk, and released before the caller is told.
    Grow(0, VANISH_TIME_OF_ALL, Ease::InOutCubic, {this, [this, onComplete] {
                                                       status->Release();
                                                       onComplete();
                                                   }});
}

void UI_StreetPommCameBack::Grow(float to, float seconds, Ease ease, Action<> onComplete) {
    // Remembers the size it has reached, so that a new tween starts from there: closing at 0.6
    // shrinks from 0.6 without a jump. The scale itself has a lower bound, as in SetGrowth.
    const auto place = [this](float size) {
        grown = size;
        status->SetGrowth(size);
        for (const auto& root : {captionRoot, windowRoot})
            root->scale = Vec3(std::max(size, Constant::VECTOR3_SMALL_UI.x));
    };
    // The old tween has to stop first, or both would write the size in turn.
    growing.Kill();
    // Set at once, in which case onComplete isn't called.
    if (seconds <= 0) return place(to);
    growing = TweenFromTo(this, grown, to, seconds, place).SetEase(ease).OnComplete(std::move(onComplete));
}

}
