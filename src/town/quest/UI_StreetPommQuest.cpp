/*
 * Lets the player buy a pomm of his own what he wishes for, or send him to a friend. SetQuestInfo
 * starts on the page with the buttons, and ChangeState tilts the view between that page and the
 * shops. While he is still content after the last quest, OnFrame keeps the remaining time current
 * and brings his next wish when it is over. A purchase goes through OnExecuteQuest, which saves
 * the answer before it sends him shopping with the results in hand.
 */
#include "town/quest/UI_StreetPommQuest.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/FriendData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/edition/YbUserShare.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"
#include "model/social/FriendList.h"
#include "model/town/BuildingLevel.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/outing/UI_StreetQuestPommList.h"
#include "town/outing/UI_StreetQuestRequestWindow.h"
#include "town/pomm/TownPomm.h"
#include "town/quest/QuestRecords.h"
#include "town/quest/TownPommStatus.h"
#include "town/quest/UI_TownPommQuestItemDetail.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPommManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/ui/StreetUIManager.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

constexpr float TiltTime = 0.3f;
constexpr int MOST_FOR_ONE = 100;  // where the server doesn't say

void UI_StreetPommQuest::SetQuestInfo() {
    const int limit = StreetManager::I()->Top().CharaQuestItemCount;
    // Zero from the server falls back to 100; a limit of 20 is used as it is.
    itemDetail->ItemLimit = limit > 0 ? limit : MOST_FOR_ONE;
    userChara = Data<UserCharaData>().Get(pomm->CharaId());
    isAtShops = false;
    buttonsRoot->SetActive(true);
    // The partner can't be sent away, so the button and the list for it are hidden.
    const bool isPartner = pomm == StreetManager::I()->Pomm()->MyPomm();
    requestButton->Object().SetActive(!isPartner);
    questPommList->Object().SetActive(!isPartner);
    questPommList->Set(StreetManager::I()->RequestCharaQuest);
    status->Set(*userChara);
    // After the buttons are set up, since this decides which of them can be pressed.
    UpdateWish();
    UpdateRewardTime();
}

// ---- What he says

std::string ContentFor(const Net::UserChara& who, int seconds) {
    const auto chara = who.SelfChara();
    const std::string time = TimeManager::SetRemainTime(TimeSpan::FromSeconds(seconds), true);
    // The wait is set in smaller type than the sentence before it.
    return Format("{0}<size=22>{1}</size>",
                  TextOf(Message::TOWN_POMM_QUEST_BUY_ITEM_SATISFACTION, chara ? chara->Name : ""),
                  TextOf(Message::TOWN_POMM_QUEST_BUY_ITEM_WAIT, time));
}

void UI_StreetPommQuest::UpdateWish() {
    const auto quest = userChara->CharaQuest;
    // A pomm without a quest has no wait: the shops are open to him, and his description stays
    // empty.
    const int rest = quest ? quest->RemainInterval() : 0;
    isInterval = rest > 0;
    shoppingButton->isInteractable = !isInterval;
    // Besides the wait, there has to be room for one more pomm on an outing.
    requestButton->isInteractable =
        !isInterval && StreetManager::I()->RequestCharaQuest.Count() < Net::RequestCharaQuest::Max;
    status->SetHint(TextOf(isInterval ? Message::TOWN_POMM_QUEST_BUY_ITEM_RESET_DESC : Message::TOWN_POMM_QUEST_EXP));
    if (isInterval) status->SetDescription(ContentFor(*userChara, rest));
    else status->SetDescription(quest ? quest->Desc : "", quest ? WishesOf(*quest) : std::vector<int>());
}

void UI_StreetPommQuest::OnFrame() {
    UI_TownPommQuestBase::OnFrame();
    if (!IsOpened()) return;
    // Runs during the wait, once a frame. The call that finds no time left clears isInterval,
    // shows the new wish and frees the buttons, and with that these updates end.
    if (isInterval && !StreetManager::I()->StreetTimeCheckStop) UpdateWish();
    UpdateRewardTime();
}

void UI_StreetPommQuest::UpdateRewardTime() {
    const auto reward = GlobalDataManager::I()->ybUSerCharaReward;
    // The countdown belongs to the partner, so it stays hidden for the others. pomm is tested
    // first because a missing partner would otherwise equal a missing pomm.
    const bool isCounting = pomm && pomm == StreetManager::I()->Pomm()->MyPomm() && reward && reward->IsCounting();
    charaRewardTimeText->Object().SetActive(isCounting);
    if (isCounting) charaRewardTimeText->text = TextOf(Message::CHARAREWARD_TIME, reward->LastTimeStr());
}

// ---- To the shops and back

void UI_StreetPommQuest::OnClickQuest() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    StartRoutine(ChangeState(true));
}

void UI_StreetPommQuest::OnBack() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    // From the shops one step leads back to the buttons; from there it closes the window.
    if (isAtShops) StartRoutine(ChangeState(false));
    else Close();
}

Routine UI_StreetPommQuest::ChangeState(bool toShops) {
    // Held over the whole turn, through the wait for the view.
    const Guard covered = Waiting::Covered();
    isAtShops = toShops;
    // Both pages are hidden while the view tilts, and the one that was asked for appears when it
    // has arrived.
    buttonsRoot->SetActive(false);
    ShowShops(false);
    co_await Look(toShops ? ShopSelectTilt : ModeSelectTilt, TiltTime);
    buttonsRoot->SetActive(!toShops);
    ShowShops(toShops);
}

// ---- To a friend

void UI_StreetPommQuest::OnClickFriendRequest() {
    // Fetching the friends takes a while; a second tap in that time would ask for them again.
    if (!IsOpened() || asking.IsRunning()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    asking = StartRoutine(QuestRequestFriendSelect());
}

static void OfferNewFriends() { OutGameUI::I()->Footer()->OpenFriendMenu(FriendWindowState::FriendCreateWindow); }

Routine UI_StreetPommQuest::QuestRequestFriendSelect() {
    Net::FriendListApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    // Saved before the test below, so that an empty list is taken over as well.
    Data<FriendData>().Save(answer.value.Friends);
    Data<FriendCampaignData>().Save(answer.value.FriendCampaigns);
    if (answer.value.Friends.empty()) {
        // The friend menu is handed to Close as what comes next, rather than opened over this
        // window.
        MessageBox::Confirm(TextOf(Message::FRIEND_NOT_ENOUGH), {this, [this] { Close(&OfferNewFriends); }});
        co_return;
    }
    const auto window = co_await StreetManager::I()->UI()->Window<UI_StreetQuestRequestWindow>("streetouting");
    if (!window.value) co_return;
    window.value->SetUpOpen(userChara, SharesOf(answer.value.Friends), {this, &UI_StreetPommQuest::GoingOutFriend},
                            {this, [this] { Close(); }});
    co_await StreetTutorials::StartFriendOrderPartTutorial();
}

void UI_StreetPommQuest::GoingOutFriend() {
    // He sets off before the window closes.
    if (pomm) pomm->DoGoingOutFriend();
    Close();
}

// ---- Buying

static void Save(const Net::CharaQuestFinishOrderResponse& answer, int prevLevel) {
    GlobalDataManager& all = *GlobalDataManager::I();
    if (answer.User) SaveUser(answer.User);
    // Unlike the other fields, this is taken over even when it is missing, and UpdateRewardTime
    // then hides the countdown.
    all.ybUSerCharaReward = answer.YbUserCharaReward;
    // Zero means that the step stays as it is.
    if (answer.TutorialStep > 0) TutorialManager::I()->SetTutorialStep(answer.TutorialStep);
    SaveQuestGain(answer.UserChara, prevLevel, answer.UserParadePoint);
}

// The window closes however this ends. After a refusal he goes on as before.
Routine UI_StreetPommQuest::OnExecuteQuest(Shared<const Net::UserBuilding> shop, int count) {
    // Asked while the window is still open, so after a "no" the player can go on choosing.
    if (userChara->IsLevelMax()) {
        WaitForCommonDialog question("", TextOf(Message::TOWN_POMM_QUEST_LEVEL_MAX));
        co_await question.DialogYesNo().EnableSE(SE_ID::APPEAR_MENU_WINDOW, {}, {}, SE_ID::TAP_CLOSE);
        if (question.Result() != Dialog::Result::Yes) co_return;
    }
    SetState(UIState::Closing);
    const Guard closes({this, [this] { Close(); }});
    const Guard covered = Waiting::Covered();
    Net::CharaQuestFinishOrderApi api;
    api.Param = {.UserCharaId = userChara->Id, .BuildingId = shop->BuildingId, .BuyCount = count};
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Plain);
    if (!answer) co_return;
    // Wishes {2, 6, 9} against a shop with 6 and 9 give 2; without a quest it is 0. This and the
    // level come from the record held since SetQuestInfo, before the new one is saved.
    const int matches = userChara->CharaQuest ? MatchPoint(WishesOf(*userChara->CharaQuest), *shop) : 0;
    const int prevLevel = userChara->Level;
    Save(answer.value, prevLevel);
    // Comes after the save, so it starts when the player's new data is in place.
    co_await UseCoin();
    const auto house = StreetManager::I()->Building()->GetBuildingById(shop->BuildingId);
    // The gain is saved by now, so without the pomm or the building just the walk is left out.
    // Where the server sends no new record, nextLevel equals prevLevel and no rise is passed on.
    if (pomm && house)
        pomm->DoShopping({.shop = house,
                          .matchPoint = matches,
                          .addExp = answer.value.AddExp,
                          .prevLevel = prevLevel,
                          .nextLevel = answer.value.UserChara ? answer.value.UserChara->Level : prevLevel,
                          .paradePoint = answer.value.AddParadePoint});
}

}
