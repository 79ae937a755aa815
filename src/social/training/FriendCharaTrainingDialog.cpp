/*
 * Runs the training campaign's dialog as one session, from the first request to the last dialog
 * after the campaign. Play asks for the state, shows it and waits for the dialog to close; if the
 * campaign has ended meanwhile, it asks again and goes on to End. Response is the state that the
 * methods share: RequestTop replaces it with a new object, while lending and returning a pomm
 * change it in place. So a different pointer means a new answer from the server. The routine in
 * step is the return of a pomm or the start of a play, and OnClickClose waits for it.
 */
#include "social/training/FriendCharaTrainingDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "model/chara/CharaSkill.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "model/social/FriendCharaTraining.h"
#include "model/social/FriendRequest.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/web/UIWebView.h"
#include "platform/native/Native.h"
#include "social/friends/FriendRequests.h"
#include "social/training/FriendCharaTrainingHistoryDialog.h"
#include "social/training/FriendCharaTrainingItem.h"
#include "social/training/FriendCharaTrainingPlayConfiremDialog.h"
#include "social/training/FriendCharaTrainingReturnCharaDialog.h"
#include "social/training/FriendCharaTrainingSetCharaViewer.h"
#include "social/training/select/FriendCharaTrainingCharaSelect.h"
#include "ui/loading/Waiting.h"
#include "ui/message/ImageDialog.h"
#include "ui/message/MessageBox.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

static UIOutGameDialog& Hub() { return *OutGameUI::I()->OutgameDialog(); }
static DateTime Now() { return GlobalDataManager::I()->Now(); }

void FriendCharaTrainingDialog::OnInit() {
    FriendCharaTrainingSetCharaViewer& own = *friendCharaTrainingSetCharaViewer;
    own.OnSetChara = {this, &FriendCharaTrainingDialog::OnClickSetChara};
    // The arguments are force and showsWhatItHasEarned. Calling the pomm back is forced and shows
    // no result; receiving it isn't forced and does.
    own.OnReturnChara = {this, [this] { step = StartRoutine(ReturnChara(true, false)); }};
    own.OnReceive = {this, [this] { step = StartRoutine(ReturnChara(false, true)); }};
    own.OnHistory = {this, [this] {
                         Hub().Kept<FriendCharaTrainingHistoryDialog>().OpenHistory(Response->CampaignInfo->CampaignId);
                     }};
    // Closes directly, because OnClickClose would refuse while StartPlay is still in step at its
    // ticket check.
    OutGameUI::I()->Header()->onLeaveForTickets.Add({this, [this] { CloseDialog(); }});
}

// ---- From the first request to the last dialog

void FriendCharaTrainingDialog::OpenTraining(Action<> onClosed) {
    // There is one session at a time; a call during it starts nothing.
    if (!session.IsRunning()) session = StartRoutine(Play(std::move(onClosed)));
}

Routine FriendCharaTrainingDialog::Play(Action<> onClosed) {
    const Ref<UIFooterControl> footer = OutGameUI::I()->Footer();
    footer->HidePommButton();
    // Both guards act however the routine is left. They are destroyed in reverse order, so
    // onClosed runs before the button is shown again.
    const Guard partner({footer.Get(), &UIFooterControl::ShowPommButton});
    const Guard end({this, [onClosed] { onClosed(); }});
    hasEnded = false;
    // Holding the old state keeps it alive, so a new one can't get the same address and be taken
    // for it. If the pointers are equal after RequestTop, no usable answer came and the session
    // ends.
    Shared<Top> last = Response;
    co_await RequestTop();
    if (Response == last) co_return;
    if (!IsOver()) {
        ShowTop();
        co_await Ask<>([&](auto closed) { OpenDialog(true, {}, closed); });
        // Set only when the player has confirmed the message about the end; after any other
        // closing there is nothing more to show.
        if (!hasEnded) co_return;
        // The state from before the end is no longer enough: End needs to know whether a pomm is
        // still out now.
        last = Response;
        co_await RequestTop();
    }
    if (Response != last && IsOver()) co_await End();
}

// Until there is a new state the last one stays: other requests may still be on their way.
Routine FriendCharaTrainingDialog::RequestTop() {
    Net::FriendCharaTrainingTopApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shaded);
    if (!answer || !answer.value.CampaignInfo) co_return;
    Response = std::make_shared<Top>(answer.value);
    intervals = UserCharaIntervals(Response->UserCharaIntervals);
    OnUpdateFriendCharaButtonNotificationBadge(Response->NeedNotification);
}

// The span after the campaign in which it can still be visited. With EndAt 12:00 and AccessEndAt
// 18:00 it is false at 12:00, true at 12:01 and at 18:00, and false at 18:01.
bool FriendCharaTrainingDialog::IsOver() const {
    return Now() > Response->CampaignInfo->EndAt && Now() <= Response->CampaignInfo->AccessEndAt;
}

void FriendCharaTrainingDialog::OnClickClose() {
    // While step waits for the server or for the player's reply, the button has no effect.
    if (!IsOpened() || step.IsRunning()) return;
    PlayCloseSE();
    CloseDialog();
}

// What it has led to goes with it.
void FriendCharaTrainingDialog::OnClose() {
    // There are two loops because the dialogs have different bases and close by different calls.
    // Find may give nothing for one of them, hence the test for each.
    for (const Ref<ClosableDialog>& open : {Ref<ClosableDialog>(Hub().Find<FriendCharaTrainingPlayConfiremDialog>()),
                                            Ref<ClosableDialog>(Hub().Find<FriendCharaTrainingCharaSelect>())})
        if (open && open->IsOpened()) open->CloseSilently();
    for (const Ref<DialogBase>& open :
         {Ref<DialogBase>(Hub().Find<FriendCharaTrainingReturnCharaDialog>()),
          Ref<DialogBase>(Hub().Find<FriendCharaTrainingHistoryDialog>()), Ref<DialogBase>(Hub().Find<ImageDialog>())})
        if (open && open->IsOpened()) open->CloseDialog();
    // The watch ends with its object. WatchForEnd makes a new one only when none is left here.
    if (expireActionObj) expireActionObj->Destroy();
}

// ---- What it shows

void FriendCharaTrainingDialog::ShowTop() {
    expireAtLabel->text =
        Response->CampaignInfo->EndAt.ToText(TextOf(Message::FRIEND_CHARA_TRAINING_TOPBANNER_DATEFORMAT),
                                             TextOf(Message::FRIEND_CHARA_TRAINING_TOPBANNER_CULTURENAME));
    canPlayCountText->text = TextOf(Message::FRIEND_CHARA_TRAINING_CAN_PLAY_COUNT, Response->CanPlayCount);
    // Exactly one of the three roots is shown, and the offer goes first: with an offer and 3
    // friends only the offer appears, and without an offer 0 friends give the empty one.
    const bool isOffer = Response->FriendRequestAutoSend && Response->FriendRequestAutoSend->IsShow;
    const int friends = int(Response->FriendList.size());
    randomRequestRootObject->SetActive(isOffer);
    friendListRootObject->SetActive(!isOffer && friends > 0);
    emptyRootObject->SetActive(!isOffer && friends == 0);
    if (!isOffer && friends > 0)
        friendCharaTrainingList->Init(friends, [this](int index, FriendCharaTrainingItem& row) {
            // The row keeps only its index. That stays right because Response isn't replaced while
            // the dialog is open, and the changes made in place leave FriendList alone.
            return row.SetUp(Response->FriendList[std::size_t(index)].Friend,
                             {this, [=, this] { OnClickFriend(index); }});
        });
    friendCharaTrainingSetCharaViewer->UpdateInfo(Response, true);
    WatchForEnd();
}

void FriendCharaTrainingDialog::WatchForEnd() {
    const DateTime end = Response->CampaignInfo->EndAt;
    // ShowTop may come here again, but one watch is enough, and an end that has passed needs none.
    if (end <= Now() || expireActionObj) return;
    expireActionObj = Object().AddChild("FriendCharaTrainingDialog_ExpireActionObject");
    const Action<> leave(this, [this] {
        // Must be set before closing, since Play goes on when the dialog closes and reads it then.
        hasEnded = true;
        CloseDialog();
    });
    // The time may run out after the dialog has closed, and then nothing is said. Otherwise the
    // player stays until he presses OK.
    const auto tell = [this, leave] {
        if (IsOpened())
            MessageBox::Tell(TextOf(Message::FRIEND_CHARA_TRAINING_EXPIRED),
                             {.sound = SE_ID::APPEAR_MENU_WINDOW, .buttons = Dialog::ButtonType::OK, .onOk = leave});
    };
    GlobalDataManager::I()->Time.SetExpireAction(*expireActionObj, end, {this, tell});
}

void FriendCharaTrainingDialog::OnClickNews() {
    PlayOpenSE();
    CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->EventNewsUrl(Response->CampaignInfo->NewsUrl), {},
                                          this);
}

// After the campaign: the pomm that is still out, and what friends have done with it.
Routine FriendCharaTrainingDialog::End() {
    // A CharaId of 0 means that no pomm is out. The return is awaited with its result dialog, so
    // the history comes up only after it.
    if (Response->CharaId > 0) co_await ReturnChara(false, true);
    co_await Ask<>([&](auto closed) {
        Hub().Kept<FriendCharaTrainingHistoryDialog>().OpenHistory(Response->CampaignInfo->CampaignId, closed);
    });
}

// ---- The player's own pomm

void FriendCharaTrainingDialog::OnClickSetChara() {
    Hub().Kept<FriendCharaTrainingCharaSelect>().OpenSelect(Response, intervals,
                                                            {this, &FriendCharaTrainingDialog::SetMyRentalChara});
}

// Writes the new loan into the present state instead of requesting it again. The object stays the
// same, so Play doesn't take this for a new answer.
void FriendCharaTrainingDialog::SetMyRentalChara(int charaId, DateTime returnAt, bool needNotification) {
    Response->CharaId = charaId;
    Response->ReturnAt = returnAt;
    Response->Count = 0;
    friendCharaTrainingSetCharaViewer->UpdateInfo(Response, true);
    OnUpdateFriendCharaButtonNotificationBadge(needNotification);
}

Routine FriendCharaTrainingDialog::ReturnChara(bool force, bool showsWhatItHasEarned) {
    const auto owned = Data<UserCharaData>().Get(Response->CharaId);
    // A copy, because Save below puts the server's record into the cache and the result dialog
    // needs the values from before.
    const auto before = owned ? std::make_shared<Net::UserChara>(*owned) : nullptr;
    Net::FriendCharaTrainingReturnCharaApi api;
    api.Param.CampaignId = Response->CampaignInfo->CampaignId;
    api.Param.Force = force;
    const auto answer = co_await WaitForApi(api, &Waiting::Shaded);
    // Without an answer nothing has been changed: the pomm still counts as out and its return can
    // be tried again.
    if (!answer) co_return;

    if (answer.value.UserChara) Data<UserCharaData>().Save(answer.value.UserChara);
    intervals.AddOrUpdate(answer.value.UserCharaInterval);
    // Cleared only now, as the lookup at the top needs the id.
    Response->CharaId = 0;
    // End also comes here, when the dialog has already closed and its viewer needs no update.
    if (!IsClosed()) friendCharaTrainingSetCharaViewer->UpdateInfo(Response, force);
    OnUpdateFriendCharaButtonNotificationBadge(answer.value.NeedNotification);
    PlaySE(SE_ID::SELECT_MYPOMMU);
    // The result compares two records, so it is left out if either is absent.
    if (showsWhatItHasEarned && before && answer.value.UserChara)
        co_await Ask<>([&](auto closed) {
            Hub().Kept<FriendCharaTrainingReturnCharaDialog>().OpenResult(*before, answer.value, closed);
        });
}

// ---- Playing with a friend's

void FriendCharaTrainingDialog::OnClickFriend(int index) {
    // The last play is still allowed: 1 goes on to the confirmation, 0 gets the message.
    if (Response->CanPlayCount < 1) {
        PlayOpenSE();
        return CommonUIManager::I()->OpenOKDialog(TextOf(Message::FRIEND_CHARA_TRAINING_PLAY_COUNT_LIMIT));
    }
    Hub().Kept<FriendCharaTrainingPlayConfiremDialog>().OpenConfirm(Response->FriendList[std::size_t(index)],
                                                                    {this, [=, this] {
                                                                         // Checked at the confirmation and not at the click
                                                                         // on the row, since a step may have begun in
                                                                         // between.
                                                                         if (!step.IsRunning())
                                                                             step = StartRoutine(StartPlay(index));
                                                                     }});
}

// His pomm's skill may need a newer game, which the player can get first.
static bool CanPlayItsSkill(const Shared<Net::Chara>& chara) {
    // Where there is no chara, no skill or no version, nothing stands in the way and the answer is
    // yes.
    const auto version = chara && chara->CharaSkill ? chara->CharaSkill->PlayableVersion : nullptr;
    return !version || version->IsPlayable();
}

Routine FriendCharaTrainingDialog::StartPlay(int index) {
    // Keeps the friend himself through the waits below, so the later steps don't depend on the
    // list.
    const Shared<Net::Friend> user = Response->FriendList[std::size_t(index)].Friend;
    const auto chara = co_await Data<CharaData>().GetOrRequest(user->CharaId);
    if (!CanPlayItsSkill(chara.value)) {
        WaitForCommonDialog question("", TextOf(Message::USE_SKILL_VERSION_UPDATE));
        question.DialogYesNo().EnableSE({}, {}, {}, SE_ID::TAP_CLOSE);
        co_await question;
        // Only No leads to the store and ends the start; any other result goes on to the ticket
        // check.
        if (question.Result() == Dialog::Result::No) {
            Native::launchMyselfMarket();
            co_return;
        }
    }
    const auto hasTicket =
        co_await Ask<bool>([](auto reply) { OutGameUI::I()->Header()->CheckTicket(1, reply, {}, false); });
    // The player may have taken his time over the questions above, so the end is checked again. A
    // missing reply counts like a missing ticket.
    if (!hasTicket || !hasTicket.value || Now() > Response->CampaignInfo->EndAt) co_return;
    OnPlayFriendCharaTraining(Response->CampaignInfo->CampaignId, user->UserId, user->CharaId);
}

// ---- For a player whose friends lend none

void FriendCharaTrainingDialog::OnClickRandomRequest() {
    if (step.IsRunning()) return;
    PlayOpenSE();
    // Hidden at once so that it can't be pressed twice. The sending isn't kept in step, so the
    // player can close the dialog meanwhile.
    randomRequestRootObject->SetActive(false);
    StartRoutine(SendRandomRequests());
}

// He may do something else meanwhile, or leave. When he has come again, there is something else to see.
Routine FriendCharaTrainingDialog::SendRandomRequests() {
    // Kept for comparison: if Response is another object after the wait, the dialog shows a newer
    // state that must not be touched.
    const Shared<Top> asked = Response;
    const auto successes = co_await RequestRecommendedFriends(asked->FriendRequestAutoSend->SendCount);
    if (Response != asked) co_return;
    // No result differs from a result of 0. Without one the offer returns; with 0 the routine goes
    // on, and the picture below carries the text for failure, while 3 would give the one for
    // success.
    if (!successes) co_return randomRequestRootObject->SetActive(true);  // he can try again
    emptyRootObject->SetActive(true);
    const auto picture =
        co_await AssetBundleLoader::I()->LoadSync<Sprite>(asked->FriendRequestAutoSend->ImageAssetPath);
    // Loading takes time too, so the dialog is checked once more before anything opens over it.
    if (picture.value && IsOpened())
        Hub().Kept<ImageDialog>().Open(picture.value, ImageDialog::Type::Ok,
                                       successes.value == 0 ? "申请好友失败" : "好友申请已发送");
}

}
