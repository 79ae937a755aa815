/*
 * Runs the street from the first request to each frame. Prepare fetches the server's answer into
 * top, which sizes the grid, the limits and the number of guests, then builds background, UI,
 * shops, decos and pomms in turn. PlayEntry brings the player in and makes the offers that wait
 * for him. After that OnFrame updates the parts and lets guests and returning pomms appear, fed by
 * ResponseCharaQuest and RequestCharaQuest. Parade points and friends' messages are handled here
 * as well, for windows, games and pomms to call.
 */
#include "town/street/StreetManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/BgmData.h"
#include "data/cache/FriendData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "model/banner/MiniBanner.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserUpdateResource.h"
#include "model/shop/BillingPack.h"
#include "model/social/Friend.h"
#include "model/social/FriendRequest.h"
#include "model/town/StreetGame.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "net/call/WaitForApi.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "social/friends/FriendRequests.h"
#include "town/parade/UntoldParade.h"
#include "town/parade/offer/ParadeOffer.h"
#include "town/pomm/TownShopItem.h"
#include "town/scene/SceneStreet.h"
#include "town/street/StreetGuests.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetPommManager.h"
#include "town/street/StreetVisit.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/deco/StreetDecoManager.h"
#include "town/street/dialogs/StreetSlotWindows.h"
#include "town/ui/StreetEffectManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_StreetParadePoint.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr const char* UI_BUNDLE = "streetui";
constexpr int POINTS_FONT_SIZE = 32;
constexpr float POINTS_FLIGHT = 0.5f;  // in seconds

// Whoever moves something in one row finds nothing to tap in the other.
static void RestWhileMoving(StreetSlotRow& row, StreetSlotRow& other) {
    // While a move lasts, the other row's colliders are off; its end turns them on again. Prepare
    // calls this once for each direction.
    row.onMove.Add({&other, [&other](bool moves) { other.SetObjectsColliderEnabled(!moves); }});
}

static std::vector<std::string> Goods() {
    std::vector<std::string> pictures;
    for (const Net::UserBuilding& shop : Data().UserBuilding)
        pictures.push_back(TownShopItem::ShopItemIconPath(shop.BuildingId));
    return pictures;
}

std::vector<std::string> StreetManager::Needs(const Shared<SceneParam>&) const {
    std::vector<std::string> names = Goods();
    names.push_back(UI_BUNDLE);
    return names;
}

Routine StreetManager::Prepare(Shared<SceneParam> param) {
    // Has to come first: it creates top, and the field, the player's limits and the background
    // below are all built from it.
    co_await DataRequest();
    field = std::make_shared<StreetField>();
    field->CalcGridWidth(top->BuildMaxCount);
    player->CalcLimits(top->BuildMaxCount, top->DecoMaxCount);
    pomm->InitializeGrid(field);
    co_await LoadGoods();
    co_await background->CreateStreetBackground(field, top);
    if (OutGameUI::IsValid()) OutGameUI::I()->Header()->UpdateHeader();
    co_await BringUI();
    co_await building->CreateBuildings();
    co_await deco->CreateDecos();
    RestWhileMoving(*building, *deco);
    RestWhileMoving(*deco, *building);
    Object().AddComponent<StreetSlotWindows>();
    Object().AddComponent<ParadeOffer>();
    messageBanner = FriendMessageMiniBanner::Show(top->FriendMessageMiniBanner);
    const auto street = std::dynamic_pointer_cast<SceneStreet::Param>(param);
    isFromCollectionRoom = street && street->isPrevSceneCollectionRoom;
    // A visit to a certain pomm counts only when the player doesn't come out of the collection
    // room; otherwise askedFor stays 0 and PlayEntry asks for nobody.
    if (street && !isFromCollectionRoom) askedFor = street->charaID;
    co_await pomm->CreateStreetPomms(askedFor);
    background->InitializeBackgroundChara();
    // OnFrame does nothing until now, so no part is updated before all of them have been created.
    // The tutorials come after it because the street must already be moving while they play.
    isUpdate = true;
    co_await StreetTutorials::PlayOnArrival();
}

Routine StreetManager::LoadGoods() {
    const std::vector<std::string> pictures = Goods();
    // With no shops there is nothing to request, and goods stays empty.
    if (!pictures.empty()) goods = (co_await AssetBundleLoader::I()->LoadSync(pictures, {.isOptional = true})).value;
}

Routine StreetManager::BringUI() {
    const auto over = co_await AssetBundleLoader::I()->LoadSync<GameObject>(UI_BUNDLE);
    // Without the bundle the street opens all the same, but ui and effect stay empty. Whatever
    // uses them must check first, as ApplyParadePoint does.
    if (!over.value) co_return;
    GameObject& object = Copy(*over.value, Object());
    ui = object.GetComponent<StreetUIManager>();
    effect = object.GetComponent<StreetEffectManager>();
}

Guard StreetManager::BlockInput() { return input->Block(); }

Routine StreetManager::PlayEntry() {
    std::optional<Vec3> door;
    // Only a player from the collection room gets a door to start from; otherwise StartAnimation
    // receives an empty position.
    if (isFromCollectionRoom) door = building->CollectionRoom()->Object().Transform().WorldPosition();
    co_await Ask<>([&](auto arrived) { player->StartAnimation(door, arrived); });
    // The steps from here on are awaited one after another, so that the untold parade, the friend
    // requests and the visit don't come up on top of each other. The visit is last, and a running
    // tutorial holds back both it and the parade.
    if (OutGameUI::IsValid() && !TutorialManager::I()->IsTutorialPlaying) co_await UntoldParade::Show();
    if (OutGameUI::IsValid()) co_await OfferFriendRequests();
    if (askedFor && !TutorialManager::I()->IsTutorialPlaying) StreetVisit::Ask(askedFor);
}

// ---- What the server tells

// Whoever was refused once has read so, and the second try says nothing: without an answer he would see his collection
// room under construction, and no empty plot. If that fails, too, there is a street all the same, from which he can go
// back to the map. What he knew before holds, and the view reaches as far as what he has put up.
Routine StreetManager::DataRequest() {
    Net::StreetTopApi api;
    auto answer = co_await WaitForApi(api);
    // Set after the first call, so that only the second try is silent. That try is made for
    // Outcome::Failed alone; any other outcome is kept as it is.
    api.ignoreError = true;
    if (answer.outcome == Outcome::Failed) answer = co_await WaitForApi(api);
    if (const auto tutorials = TutorialManager::I()) tutorials->isStreetRefused = !answer;
    // Made even when both tries fail, so top is never null after this line and Top() can be
    // dereferenced. UpdateResponceCharaQuest takes a null top to mean that the street is still
    // opening.
    top = std::make_shared<Net::StreetTopResponse>(answer.value);
    if (const auto hub = OutGameUI::I())  // the park's banner leads nowhere from here
        hub->MiniBanner()->SetBannerData(UIMiniBanner::MiniBannerButtonPosition::Left, nullptr);
    // With an answer, Save does the rest. Everything below is the way without one and works from
    // what the player's data already holds.
    if (answer) co_return Save();
    const ServerDataManager& data = Data();
    // The limit only grows: if it stands at 2 and shops are at locations 1, 5 and 3, it becomes 5,
    // so that the farthest shop still lies within the street. Decos are treated likewise below.
    for (const Net::UserBuilding& house : data.UserBuilding.GetBuildBuildings())
        top->BuildMaxCount = std::max(top->BuildMaxCount, int(house.Location));
    for (const Net::UserDeco& deco : data.UserDeco.GetStreetBuildDecos())
        top->DecoMaxCount = std::max(top->DecoMaxCount, int(deco.Location));
    for (const auto& outing : SharesOf(data.UserRequestCharaQuest.GetAll())) {
        const TimeSpan left = GlobalDataManager::I()->Time.GetRemainingTime(outing->ExpireDate);
        // The fraction is cut off and a time already past becomes 0: 90.7 seconds left give 90,
        // and -5 give 0. With 0 the pomm is due to come back as soon as UpdateRequestPomm looks.
        outing->ExpireSec = std::max(0, int(left.TotalSeconds()));  // which count from now on
        RequestCharaQuest.Save(outing);
    }
}

void StreetManager::Save() {
    GlobalDataManager& all = *GlobalDataManager::I();
    ServerDataManager& data = all.Data;
    data.UserSpecialParadeTicket.Save(top->UserSpecialParadeTickets);
    // An answer without this value leaves the known one alone.
    if (top->FriendRequestAutoSend) data.FriendRequestAutoSend = top->FriendRequestAutoSend;
    // Must precede SaveVisits, which drops visits from friends it can't find in this list.
    data.Friend.Save(top->OrderedFriends);
    data.PickupFooters = top->PickupFooters;
    data.MiniBannerRight = top->MiniBanner;
    data.UpdateNewBillingPackLimitDateTime(top->BillingPackOutlines);
    data.BGM.Reset(top->OverrideBgms);
    all.UnlockGameEvent = top->EventUnlocked;
    all.ybUSerCharaReward = top->YbUserCharaReward;

    TutorialManager::I()->TutorialCharaQuestParam = top->TutorialCharaQuest;
    // True also when there is no tutorial quest at all; false only while one exists that isn't the
    // friend's order.
    HasServedGuests = !top->TutorialCharaQuest || top->TutorialCharaQuest->IsTutorialFriendOrder;
    TutorialManager::I()->TutorialCollectionRoom = top->TutorialCollectionRoom;
    IntervalFriends.Save(top->IntervalFriends);
    RequestCharaQuest.Save(top->RequestCharaQuests);
    SaveVisits(top->ResponseCharaQuests);
    if (const auto hub = OutGameUI::I())
        hub->MiniBanner()->SetBannerData(UIMiniBanner::MiniBannerButtonPosition::Right, top->MiniBanner);
}

// A friend whom the answer doesn't tell of can't have a guest here.
void StreetManager::SaveVisits(const Net::List<Net::ResponseCharaQuest>& visits) {
    const GlobalDataManager& all = *GlobalDataManager::I();
    // All visits of one answer share this start, EARLY_SEC before the present time. If that were
    // 60 and the clock stood at 1000, the start would be 940.
    const std::int64_t start = all.Time.CurrentUnixTime() - Net::ResponseCharaQuest::EARLY_SEC;
    for (const auto& visit : SharesOf(visits)) {
        visit->ExpireStartTime = start;
        if (visit->GetRemainTime() > 0 && all.Data.Friend.ContainsKey(visit->FriendUserId))
            ResponseCharaQuest.Save(visit);
    }
}

// Whoever isn't on the new list leaves.
Routine StreetManager::UpdateResponceCharaQuest() {
    if (!top) co_return;  // the street is still opening, and its own answer will tell
    Net::StreetFriendCharaQuestApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // After a failed call nothing has been touched yet: the guests here and their quests stay as
    // they were.
    if (!answer) co_return;
    Data().Friend.Save(answer.value.OrderedFriends);
    // Cleared before saving, or quests that the new answer no longer names would linger and
    // CheckCreateFriendPomm could bring their guests back.
    ResponseCharaQuest.Clear();
    SaveVisits(answer.value.ResponseCharaQuests);
    for (const auto& pomm : pomm->GetAllPomm())
        if (const auto guest = Ref<StreetFriendPomm>::From(pomm); guest && guest->Quest) {
            // A guest whose quest is still listed gets the new object in place of his old one,
            // which has just left the list. For the others the time is set to run out, and their
            // own OnUpdate then ends the visit and sends them off.
            const auto visit = ResponseCharaQuest.Get(guest->FriendId);
            if (visit && visit->QuestId == guest->Quest->QuestId) guest->Quest = visit;
            else guest->Quest->ExpireSec = -1;
        }
    top->AcceptableUserFriendMessages = answer.value.AcceptableUserFriendMessages;
}

// Its lesson leads to the sign, which windows may still cover.
static Routine TeachParade(Ref<StreetManager> street) {
    while (street->IsProcStopped()) co_await NextFrame();
    StreetTutorials::CheckAndPlayParadeTutorial();
}

void StreetManager::ApplyParadePoint(Net::UserParadePoint points) {
    if (ui) ui->SetNowParadePoint(points);
    if (!OutGameUI::IsValid()) return;
    const auto gauge = OutGameUI::I()->Header()->ParadePoint();
    gauge->SetParadePointGauge(points.PointRate());
    // What follows belongs to a full gauge only: the header's sequence, the night and the lesson.
    // Without the hub the method has already returned, and only the street's own display has
    // changed.
    if (!points.IsParadeReady()) return;
    gauge->ParadePointMaxSequence();
    background->ChangeToNight();
    StartRoutine(TeachParade(this));
}

void StreetManager::AddParadePoint(int points) {
    if (points <= 0 || !ui) return;
    // Works on a copy of what the display shows now, not on the player's data, which this method
    // leaves unchanged. Keep is what stores a new total.
    Net::UserParadePoint seen = *ui->NowParadePoint();
    seen.AddPoint(points);
    ApplyParadePoint(seen);
}

static bool Keep(const Net::MiniGameFinishResponse& won) {
    // Returns false, storing nothing, when no points were won or the response carries no total;
    // the callers then show nothing either.
    if (won.AddParadePoint <= 0 || !won.UserParadePoint) return false;
    Data().UserParadePoint = won.UserParadePoint;
    return true;
}

void StreetManager::ReceiveParadePoint(const Net::MiniGameFinishResponse& won, Ref<Transform> target, Vec3 offset) {
    if (!Keep(won)) return;
    // With the UI the points won fly from the target. Without it there is nothing to fly to, so
    // the new total is applied directly.
    if (ui) ShowParadePoint(won.AddParadePoint, target, offset);
    else ApplyParadePoint(*won.UserParadePoint);
}

void StreetManager::ShowParadePoint(int points, Ref<Transform> target, Vec3 offset) {
    ui->ParadePoint()->Show(target, offset, points, POINTS_FONT_SIZE, POINTS_FLIGHT, {});
}

// Taken by value, since the routine still reads it after the caller has moved on.
Routine StreetManager::ReceiveParadePointAtGauge(Net::MiniGameFinishResponse won) {
    if (Keep(won) && ui) co_await ui->ParadePoint()->ShowAtGauge(won.AddParadePoint);
}

void StreetManager::UpdatedByPresentReceive(const Net::UserUpdateResource& received) {
    building->Renew(received.UserBuildings, &StreetBuilding::UpdatedByPresentReceive);
    deco->Renew(received.UserDecos, &StreetDeco::UpdatedByPresentReceive);
}

bool StreetManager::IsAvailableFriendMessage() const {
    return top->FriendMessageMiniBanner && top->FriendMessageMiniBanner->FriendMessage;
}

bool StreetManager::IsAvailableFriendMessageFriend(const Net::Friend& who) const {
    return IsAvailableFriendMessage() && who.FriendMessageStatus != Net::FriendMessageStatus::None &&
           !TutorialManager::I()->IsTutorialPlaying;
}

// None of a campaign that has begun since the street opened: its dialogs are others, and it is still there at the next
// visit.
Shared<Net::UserFriendMessage> StreetManager::MessageOf(int friendId) const {
    // Guards the dereference below, as the banner or its campaign may be absent. Callers get null
    // then, just as for a friend who has sent nothing.
    if (!IsAvailableFriendMessage()) return nullptr;
    const int campaign = top->FriendMessageMiniBanner->FriendMessage->Id;
    for (const auto& message : SharesOf(top->AcceptableUserFriendMessages))
        if (message->FromUserId == friendId && message->FriendMessageId == campaign) return message;
    return nullptr;
}

// ---- A frame

void StreetManager::OnFrame() {
    if (!isUpdate) return;
    input->Update();
    player->Update();
    camera->Control()->OnExecute();
    pomm->Update();
    building->Update();
    deco->Update();
    // An open screen stops only new arrivals; everything above goes on moving behind it.
    // StreetTimeCheckStop below is narrower: it holds back the steps that depend on the time or
    // the quest lists, while UpdateCreateNextPomm has already run.
    if (IsProcStopped()) return;
    pomm->UpdateCreateNextPomm();
    if (StreetTimeCheckStop) return;
    CheckCreateFriendPomm();
    UpdateRequestPomm();
    UpdateFooterBadge();
}

// One at a time, and only who has time to stay for a while.
void StreetManager::CheckCreateFriendPomm() {
    if (pomm->IsCreateFriendPomm()) return;
    const auto guests = pomm->GetPommsByTypes({TownPomm::PommType::FriendPomm, TownPomm::PommType::TutorialFriend});
    // The street takes as many guests as BuildMaxCount, tutorial friends included: with 3, a
    // fourth must wait until one has gone.
    if (int(guests.size()) >= top->BuildMaxCount) return;
    for (int i = 0; i < ResponseCharaQuest.Count(); ++i) {
        const auto quest = ResponseCharaQuest.GetByIndex(i);
        if (quest->Status != Net::UserResponseCharaQuestStatus::Responsed) continue;
        if (quest->GetRemainTime() < Net::ResponseCharaQuest::EARLY_SEC) continue;
        // Quests whose guest is already here are passed over. The first one left is created and
        // ends the search, so a frame starts one guest at most.
        if (!pomm->CheckExistFriendQuestPomm(quest->QuestId)) return pomm->CreateFriendPomm(quest, true);
    }
}

// One at a time, so that each finds a place of his own.
void StreetManager::UpdateRequestPomm() {
    using enum Net::UserRequestCharaQuestStatus;
    if (pomm->IsCreateCameBackPomm()) return;
    const std::int64_t now = GlobalDataManager::I()->Time.CurrentUnixTime();
    for (int i = 0; i < RequestCharaQuest.Count(); ++i) {
        const auto quest = RequestCharaQuest.GetByIndex(i);
        // Due from the very second it ends: with a start of 1000 and 60 seconds, the pomm is still
        // away at 1059 and comes back at 1060.
        if (quest->Status != Requested || quest->ExpireStartTime + quest->ExpireSec > now) continue;
        // Marked before the pomm is created, so that the next search doesn't pick the same quest
        // again.
        quest->Status = Complete;
        return pomm->CreateCameBackPomm(quest, true);
    }
}

void StreetManager::UpdateFooterBadge() {
    const int count = ResponseCharaQuest.Count() + int(RequestCharaQuest.GetCameBackPomms().size());
    // The exchange stores the new count as it compares. As waiting starts at -1, the first pass
    // gets through even with a count of 0; later ones stop here unless the number has changed.
    if (count == std::exchange(waiting, count)) return;
    auto& known = Data().UserRequestCharaQuest;
    // The player's data is replaced by the street's list, so pomms that the street no longer holds
    // vanish there, too. DataRequest reads this data when the server gives no answer.
    known.Clear();
    known.Save(RequestCharaQuest.GetAllByList());
    if (!OutGameUI::IsValid()) return;
    OutGameUI::I()->Footer()->UpdateTownBadge(count);
    OutGameUI::I()->Footer()->UpdatePommQuestMark();
}

Guard StreetManager::StopProc() {
    // Counted rather than switched, since screens may overlap: with two guards held stops is 2,
    // and arrivals resume only when both have been released. Each guard takes back exactly its own
    // step.
    ++stops;
    return Guard({this, [this] { --stops; }});
}

}
