/*
 * Runs the visit of a friend's pomm, from the choice of a shop to the thanks after the delivery.
 * SetQuestInfo fills the window; OnExecuteQuest asks the server, saves the answer and then plays
 * the scene with the controls out of the way, while the partner brings the goods in Deliver.
 * IsQuestComplete links the two ends: OnExecuteQuest sets it once the server has agreed, and
 * OnClose reads it to decide whether the guest walks off or goes on waiting.
 */
#include "town/quest/UI_FriendPommQuest.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/FriendData.h"
#include "data/cache/UserCharaData.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/social/Friend.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/SE_ID.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownShopItem.h"
#include "town/quest/ExpCollection.h"
#include "town/quest/QuestFriendPanel.h"
#include "town/quest/QuestRecords.h"
#include "town/quest/TownPommStatus.h"
#include "town/quest/UI_TownPommQuestItemDetail.h"
#include "town/street/StreetGuests.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetPommManager.h"
#include "town/street/StreetView.h"
#include "town/ui/UI_TownPommName.h"
#include "town/view/TownCameraManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

constexpr int MOST_FOR_A_FRIEND = 10;  // where the server doesn't say
constexpr Vec3 PAIR_OFFSET{0.45f, 0, -0.6f};
constexpr float WAY_TO_PAIR = 0.3f;
constexpr float SWING_TIME = 2, THROW_TIME = 0.2f;  // until the partner lets it go
constexpr float THANKS_TIME = 1, FAREWELL_TIME = 1.5f, SHORT_LOOK = 0.5f;

// ---- What he would like

void UI_FriendPommQuest::SetQuestInfo() {
    friendPomm = Ref<StreetFriendPomm>::From(pomm);
    if (friendPomm->PommName()) friendPomm->PommName()->Hide();
    const auto& top = StreetManager::I()->Top();
    // Best friends have a limit of their own. A limit of zero from the server falls back to 10 for
    // either kind.
    const int limit = friendPomm->IsBestFriend ? top.RealFriendCharaQuestItemCount : top.FriendCharaQuestItemCount;
    itemDetail->ItemLimit = limit > 0 ? limit : MOST_FOR_A_FRIEND;
    // Holds until a guest has been served; OnExecuteQuest sets that flag as soon as the server
    // agrees.
    itemDetail->IsPresent = !StreetManager::I()->HasServedGuests;

    const auto chara = Data<CharaData>().Get(pomm->CharaId());
    const std::string name = chara ? Utility::ReplaceNewLineTag(chara->DisplayName) : "";
    status->SetName(TextOf(Message::TOWN_FRIEND_COME_POMM_NAME, friendPomm->FriendName, name),
                    chara && chara->IsSRarity());
    status->SetDescription(friendPomm->Quest->Desc, WishesOf(*friendPomm->Quest));
    const auto who = Data<FriendData>().Get(friendPomm->FriendId);
    questFriendBestFriendObject->SetActive(friendPomm->IsBestFriend);
    questFriendPointText->text = std::to_string(who ? who->FriendPoint : 0);
    friendPanel->Hide();
    ShowShops(true);
}

// The player may choose who serves him, and learns from that.
void UI_FriendPommQuest::OpenAction(Action<> onComplete) {
    const auto footer = OutGameUI::I()->Footer();
    // The guard keeps the duty to bring the other footer buttons back; CloseAction discharges it.
    partnerKey = Guard({footer.Get(), [footer] { footer->ShowAllButton(); }});
    footer->HideAllButton();
    footer->Show();
    UI_TownPommQuestBase::OpenAction(std::move(onComplete));
}

void UI_FriendPommQuest::CloseAction(Action<> onComplete) {
    OutGameUI::I()->Footer()->Hide();
    // The footer's buttons come back after the base has finished closing, and before the caller
    // hears of it. OnExecuteQuest also calls this directly, to clear the view for the delivery
    // long before the window itself closes.
    UI_TownPommQuestBase::CloseAction({this, [this, onComplete] {
                                           partnerKey.GiveBack();
                                           onComplete();
                                       }});
}

void UI_FriendPommQuest::OnClickClose() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    Close();
}

// His time may run out while the player is still choosing, but nobody is told while the list of partners is open. The
// street may also have a new quest for him.
void UI_FriendPommQuest::OnFrame() {
    UI_TownPommQuestBase::OnFrame();
    // While the box is up, farewell is running, which keeps later frames from asking for another
    // one.
    if (!IsOpened() || !friendPomm || farewell.IsRunning() || StreetManager::I()->StreetTimeCheckStop) return;
    if (!OutGameUI::I()->Footer()->IsShow()) return;
    if (friendPomm->Quest->GetRemainTime() <= 0) farewell = StartRoutine(TellThatHeIsGone());
}

Routine UI_FriendPommQuest::TellThatHeIsGone() {
    const auto told = co_await Ask<>(
        [](auto closed) { MessageBox::Tell(TextOf(Message::TOWN_FRIEND_COME_POMM_BACK), {.onClosed = closed}); });
    // The window may have been closed in the meantime, so its state is checked again after the
    // wait.
    if (told && IsOpened()) Close();  // or again, as soon as there is a box for it
}

void UI_FriendPommQuest::OnClose() {
    // The walk is started on the guest himself, not on this window, which is just closing.
    if (friendPomm && friendPomm->IsQuestComplete) friendPomm->StartRoutine(friendPomm->WalkOff());
    else if (friendPomm) {
        friendPomm->SetDefaultState();
        if (friendPomm->PommName()) friendPomm->PommName()->Show();
    }
    const auto partner = StreetManager::I()->Pomm()->MyPomm();
    // He is sent home if he is still in one of the two states of this quest; in another state he
    // is left to what he is doing.
    if (partner && (partner->Controller().IsState(TownPommState::MY_POMM_FRIEND_QUEST) ||
                    partner->Controller().IsState(TownPommState::MY_POMM_FRIEND_QUEST_LEAVE)))
        partner->GoHome();
    // After a full delivery this is done already, but OnClose is also reached when the window
    // closes without one.
    partnerStatus->Release();
    friendPanel->Hide();
    partnerTaken.GiveBack();
    UI_TownPommQuestBase::OnClose();
}

// ---- He gets it

// Until the server has agreed, the partner stays where he is. The window closes however this ends.
Routine UI_FriendPommQuest::OnExecuteQuest(Shared<const Net::UserBuilding> shop, int count) {
    // The record from before the quest serves to the end of the routine: for the old level in
    // SaveQuestGain, for the gauge at the start, and as the "before" that the experience is
    // counted from.
    const Shared<const Net::UserChara> before = Data<UserCharaData>().Get(GlobalDataManager::I()->User().CharaId);
    // Asked before anything is under way, so a "no" leaves the window open for another choice.
    if (before->IsLevelMax()) {
        WaitForCommonDialog question("", TextOf(Message::TOWN_FRIEND_POMM_QUEST_LEVEL_MAX));
        co_await question.DialogYesNo().EnableSE(SE_ID::APPEAR_MENU_WINDOW, {}, {}, SE_ID::TAP_CLOSE);
        if (question.Result() != Dialog::Result::Yes) co_return;
    }
    // The question may have stood open for a while, and the window may have closed or the guest's
    // time run out behind it.
    if (!IsOpened() || farewell.IsRunning()) co_return;
    SetState(UIState::Closing);
    // Declared before the cover, so it is destroyed after it: on each way out below, the cover is
    // lifted first and then the window closes.
    const Guard closes({this, [this] { Close(); }});
    const Guard covered = Waiting::Covered();
    Net::CharaQuestFinishFriendOrderApi api;
    api.Param = {.UserCharaId = before->Id,
                 .BuildingId = shop->BuildingId,
                 .BuyCount = count,
                 .FriendUserId = friendPomm->FriendId};
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Plain);
    // After a refusal nothing has been saved and IsQuestComplete isn't set, so OnClose puts the
    // guest back into his default state.
    if (!answer) co_return;

    const auto& gain = answer.value;
    // Has to be fetched before the new record is saved below. The panel compares the two, and with
    // the new one on both sides it would find no gain in friendship.
    const Shared<const Net::Friend> friendBefore = Data<FriendData>().Get(friendPomm->FriendId);
    if (gain.User) SaveUser(gain.User);
    SaveQuestGain(gain.UserChara, before->Level, gain.UserParadePoint);
    Data<FriendData>().Save(gain.OrderedFriend);
    friendPomm->IsQuestComplete = StreetManager::I()->HasServedGuests = true;
    // His quest is done, so it leaves the street's list before the scene begins.
    StreetManager::I()->ResponseCharaQuest.Remove(friendPomm->FriendId);

    co_await UseCoin();
    // The routine waits until the controls are gone, then hides the shops and sets up the panels
    // for the scene.
    co_await Ask<>([this](auto hidden) { CloseAction(hidden); });
    ShowShops(false);
    const auto goods = TownShopItem::ShopItemIconPath(shop->BuildingId);
    const auto picture = co_await AssetBundleLoader::I()->LoadSync<Sprite>(goods);
    Utility::DrawSprite(*goodChoiceIcon, picture.value, bool(picture.value), false);
    partnerStatus->Set(*before);
    friendPanel->Show(friendBefore);
    co_await Deliver(shop->BuildingId);

    const auto partner = StreetManager::I()->Pomm()->MyPomm();
    // A single match is enough: wishes {2, 4} against a shop that has 4 give 1, and both pomms
    // show the great effect instead of the good one.
    const bool isLiked = MatchPoint(WishesOf(*friendPomm->Quest), *shop) > 0;
    const auto thank = [isLiked](TownPomm& who) { isLiked ? who.CreateGreatEffect() : who.CreateGoodEffect(); };
    thank(*friendPomm);
    PlaySE(SE_ID::TOWN_POMM_GRAD);
    co_await Seconds(THANKS_TIME);
    if (partner) thank(*partner);
    // Without a partner in the street, or without both records from the server, the count is left
    // out; friendship and parade points still follow.
    if (partner && gain.AddExp && gain.UserChara)
        co_await exp->Collect({partner, before, gain.UserChara, gain.AddExp, partnerStatus});
    co_await friendPanel->CollectPoints(gain.AddParadePoint, gain.OrderedFriend);
    co_await Utility::SkipableWait(SHORT_LOOK);
    friendPanel->Hide();
    partnerStatus->Release();
    if (partner) partner->Controller().CreateSetState(TownPommState::MY_POMM_FRIEND_QUEST_LEAVE);
    // Gives the partner time for his leave. When the routine ends, the guard closes the window,
    // and OnClose sends him home at once.
    co_await Seconds(FAREWELL_TIME);
}

// The partner stands beside him at once, whatever he was doing, and throws it over. Without one, whose model can't be
// had, the guest helps himself.
Routine UI_FriendPommQuest::Deliver(int itemId) {
    const auto street = StreetManager::I();
    const auto partner = street->Pomm()->MyPomm();
    if (!partner) {
        co_await friendPomm->Take(itemId);
        co_return;
    }
    co_await partner->Changing();  // the player may have chosen him just now
    // Idle first, whatever he was doing, so that he takes the goods from a known state.
    partner->Controller().CreateSetState(TownPommState::IDLE);
    co_await partner->Take(itemId);
    // The player's view shifts to make room for two: with the camera at (3, 2, -8) it goes to
    // (3.45, 2, -8.6) in 0.3 seconds. The delivery waits until it is there.
    co_await Ask<>([&](auto there) {
        const Vec3 view = street->Camera()->Main()->Object().Transform().WorldPosition();
        street->Player()->FixedMove(view + PAIR_OFFSET, FromEuler({ModeSelectTilt, 0, 0}), WAY_TO_PAIR, there);
    });
    // The target is set before the state that needs it is created.
    partner->Controller().interactiveTarget = friendPomm;
    partner->Controller().CreateSetState(TownPommState::MY_POMM_FRIEND_QUEST);
    // Held in a member rather than in this routine, so the partner stays sharp through the thanks
    // as well, until OnClose gives it back.
    partnerTaken = StreetView{.sharp = partner->Object()}.TakeOver();
    friendPomm->Show();
    friendPomm->Controller().interactiveTarget = partner;
    friendPomm->Model().PlayMotion(TownMotion::MotionItemReceiveA);
    // The two have different types, and a braced list in a loop needs one, hence the casts to
    // their common base.
    for (TownPomm* const who : {static_cast<TownPomm*>(partner.Get()), static_cast<TownPomm*>(friendPomm.Get())})
        who->Model().ChangeFace(Net::CharaModelFaceType::Glad);
    partnerStatus->ShowInPlace(*partner);

    // The sound comes after 2 seconds and the goods leave his hand 0.2 seconds later, at 2.2 in
    // all.
    co_await Seconds(SWING_TIME);
    PlaySE(SE_ID::TOWN_POMM_FRIENDQUEST_ROTATION);
    co_await Seconds(THROW_TIME);
    co_await partner->HandOver(friendPomm);
    // The thanks in OnExecuteQuest wait for this, so that they don't start in the middle of the
    // movement.
    co_await Until([partner] { return partner->Controller().interactiveMoveEnd; });
}

}
