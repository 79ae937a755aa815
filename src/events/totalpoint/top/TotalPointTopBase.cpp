/*
 * Builds and runs the top screen of an event with a total point track. Setup completes the
 * server's answer, loads sounds, makes the screen, the reward overlay and the scenery, and leaves
 * the specifics to OnSetup. Open hides the UI, waits until the scene is uncovered, plays the
 * reward changes, fades the UI in and then lets tutorials run. Clicks reach OnClick by name and go
 * to the scene or open a dialog. Many steps wait, and what they work on may vanish meanwhile, so
 * screen, background and dialogs are tested again afterwards.
 */
#include "events/totalpoint/top/TotalPointTopBase.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OutGameUtil.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "core/view/CameraToMatchThinScreen.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "events/framework/data/TotalPointEventData.h"
#include "events/framework/kit/EventPommController.h"
#include "events/framework/kit/SoundsOf.h"
#include "events/framework/scenes/EventCover.h"
#include "events/framework/standby/UIEventStandByTeamPommDialog.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "events/totalpoint/reward/EventTopRewardOverlay.h"
#include "events/totalpoint/reward/UIEventTotalPointRewardDialog.h"
#include "events/totalpoint/shop/UIEventShopDialog.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/map/StandbyBonus.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "outgame/chara/team/UISetTeamPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/effect/UIFooterButton.h"
#include "ui/loading/UIShield.h"
#include "ui/team/TeamUIData.h"

namespace Orbwell {

constexpr float THIN_SCREEN_RATE = 0.5f;
constexpr Color BLACK{0, 0, 0, 1};

// ---- What there is to know

const Net::GameEvent& TotalPointTopBase::Event() const { return *eventTopResponse->Event; }
// Dereferences without a test: Setup calls FillIn first, which puts an empty record where the
// server sent none.
Net::TotalPointEventTop& TotalPointTopBase::Top() const { return *eventTopResponse->TotalPointEvent; }
bool TotalPointTopBase::IsOver() const { return Event().IsEnded || Event().IsExpire(); }
bool TotalPointTopBase::IsTeamEvent() const { return bool(eventTopResponse->UserEventTeam); }

// Each change of it brings a new record from the server.
Shared<Net::UserEventTeam> TotalPointTopBase::Team() const {
    const auto team = eventTopResponse->UserEventTeam;
    // The stored record wins, as it may be newer than the one that came with the top; that one is
    // the fallback.
    const auto present = team ? Data().GetTeam(team->GetKey()) : nullptr;
    return present ? present : team;
}

int TotalPointTopBase::MyCharaId() const {
    const auto team = Team();
    // The member whose turn it is, if the index lies within the team. The cast turns a negative
    // index into a huge one, so the same comparison catches it, and the player's own character is
    // used.
    const int turn = team ? team->CurrentIndexAddRetry() : 0;
    return team && std::size_t(turn) < team->Members.size() ? int(team->Members[std::size_t(turn)].CharaId)
                                                            : GlobalDataManager::I()->User().CharaId;
}

void TotalPointTopBase::FillIn(Net::EventTopResponse& response) const {
    const auto fill = [](auto& record) {
        if (!record) record = std::make_shared<typename std::decay_t<decltype(record)>::element_type>();
    };
    // The event comes first, because the other two records are inside it.
    fill(response.TotalPointEvent);
    fill(response.TotalPointEvent->UserPointEventStatus);
    fill(response.TotalPointEvent->EventParam);
}

bool TotalPointTopBase::IsMissionNext() const {
    return !Top().isCompleteReward() && Top().NextReward && Top().NextReward->IsMission();
}

int TotalPointTopBase::WonCount() const {
    return int(std::ranges::count(Top().Rewards, true, &Net::TotalPointEventReward::IsAcquired));
}

// Counts the won rewards at the head of the list, up to the last accepted one. With 11, 12 and 13
// won and 13 as that id, the result is 2. If the id isn't met, the count ends at the first reward
// not won yet.
int TotalPointTopBase::WonBefore() const {
    int before = 0;
    for (const Net::TotalPointEventReward& reward : Top().Rewards) {
        if (!reward.IsAcquired || reward.Id == flagData.LastAcceptedRewardId) break;
        ++before;
    }
    return before;
}

// ---- Making it

Routine TotalPointTopBase::Setup(Ref<GameObject> root, Shared<Net::EventTopResponse> response, Ref<Asset> asset) {
    co_await EventTopViewModelBase::Setup(root, response, asset);
    root->SetActive(true);
    // Before anything that calls Top().
    FillIn(*response);
    resource = Ref<EventTotalPointOutGameData>::From(asset);
    flagData = Data().GetEventResultResponseFlag(Event().Id).value_or(ServerDataManager::EventResultResponseFlagData());
    // Without the event's data or its screen the setup ends early and screen stays empty; Open
    // then sends the player back to the map.
    if (!resource) co_return;
    for (const std::uint32_t id : resource->audioIds)
        if (id != 0) loadSeIds.push_back(id);
    co_await LoadSeAsync();
    co_await PrepareEventTeam(response);
    // This may fire before the screen is made; OnUpdateCharacter ignores it until then. The
    // character is worked out at the time of the call, as the team may have changed.
    OutGameUI::I()->onUpdateTeamPomm.Add({this, [this] { OnUpdateCharacter(MyCharaId()); }});

    screen = Make<UIEventTop10001>(resource->EventTopUI, *root);
    if (!screen) co_return;
    SetupScreen();
    co_await SetupNextRewards();
    co_await OnSetup();
}

void TotalPointTopBase::SetupScreen() {
    screen->SetListener(this);
    // The screen gets a Ref and tests it first, so with this object gone the answer is no.
    screen->SetAllowBackFunc([top = Ref(this)] { return top && top->AllowBack(); });
    screen->SetupExpire(IsOver());
    screen->SetEndDate(Event().GetExpireText());
    screen->SetTotalPointText(Utility::FormatNumber(Top().UserPointEventStatus->Point));
    screen->SetHideButtonEnable(Top().isCompleteReward());
    screen->SetEventFinishCompleteIcon(Top().isCompleteReward());
    if (const auto key = screen->TeamButton(); key && IsTeamEvent()) key->ShowTeam(*eventTopResponse->UserEventTeam);
    // Stored before the menu badge and the mission count are drawn below.
    if (eventTopResponse->Badge) Data().Badge = eventTopResponse->Badge;
    OutGameUI::I()->Header()->UpdateMenuBadge();
    screen->SetBadgeCount(Badges().MissionClearCount);
    SetupStandByPomms();
}

// Those that have just been won make room before the player sees them.
Routine TotalPointTopBase::SetupNextRewards() {
    // An event that is over gets no overlay, so other methods test nextRewards before they use it.
    if (!IsOver()) nextRewards = Make<EventTopRewardOverlay>(resource->EventTopRewardListUI, screen->Get3DRoot());
    if (!nextRewards) co_return;
    nextRewards->SetCamera(OutGameUI::I()->UiCamera());
    nextRewards->Setup(Top(), resource->EventTopRewardListItemUI);
    // The sounds have to be there before PlayOut, which may follow at once.
    co_await LoadSoundsOf(nextRewards->Object());
    if (IsRewardChanged()) co_await nextRewards->PlayOut();
}

void TotalPointTopBase::SetupStandByPomms() {
    const auto& charas = eventTopResponse->StandbyCharas;
    const auto root = screen->GetStandByCharaRoot();
    root->Parent()->SetActive(!charas.empty());
    for (const Net::StandbyChara& chara : charas)
        if (const auto item = Make<UIEventStandByPommItem>(resource->StandByPommListItem, *root))
            item->SetCharaImage(chara.CharaId);
}

void TotalPointTopBase::ShowFirst(Ref<GameObject> row, int count) {
    if (!row) return;
    // The count drops with each child: with 2 and five children the first two are shown and three
    // hidden. Zero or less hides them all.
    for (const auto& thing : row->Children()) SetActiveCheck(thing, count-- > 0);
}

void TotalPointTopBase::Adopt(UI_Base& dialog) const { dialog.CachedCanvas()->camera = OutGameUI::I()->UiCamera(); }

// ---- The scenery

// Unless the event names another one, it's named like the event's data.
std::string TotalPointTopBase::SceneryName() const {
    return Event().BackgroundAsset.empty() ? eventTopResponse->OutGameUIAsset + "_scenery" : Event().BackgroundAsset;
}

Ref<GameObject> TotalPointTopBase::Scenery() const { return screen->GetBackgroundObject(); }

// What an event gets if it doesn't override this. An override that wants the scenery too has to
// call it, as EventTop10001 does after making its row.
Routine TotalPointTopBase::OnSetup() { return CreateBackground(SceneryName()); }

Routine TotalPointTopBase::CreateBackground(std::string path) {
    const auto loaded = co_await EventUtilityBase::LoadModelPrefab(path);
    // The screen may have gone while the model was loading, and the copy needs its root.
    if (!loaded.value || !screen) co_return;
    const Ref<GameObject> background = Copy(*loaded.value, screen->Get3DRoot());
    screen->SetBackGround(*background);
    if (const auto camera = background->FindComponent<Camera>(Inactive::Include))
        AddComponentIfNotExists<CameraToMatchThinScreen>(camera->Object())->InitCamera(THIN_SCREEN_RATE);
    // The player's place is settled first; CastOthers then gets the same id, so that nobody else
    // is drawn as that character.
    co_await SetupCharacter(MyCharaId());
    co_await CastOthers(background, MyCharaId());
    if (background) co_await LoadSoundsOf(background);
    // Tested again after the waiting above. The animations start only now, when the characters are
    // in place and the sounds loaded.
    if (!background) co_return;
    for (const auto& moving : background->FindComponents<EventAnimatorGameObject>(Inactive::Include))
        moving->PlayAnimation();
}

// Begins at once. Who is always the same comes as himself.
static Ask<> Become(Ref<EventPommController> pomm, int charaId) {
    return Ask<>([&](Reply<std::monostate> changed) {
        const auto tell = [changed](EventPommController&) { changed(); };
        if (pomm->IsStatic()) pomm->UpdateChara(tell);
        else pomm->ChangeChara(charaId, tell);
    });
}

static std::vector<Ref<EventPommController>> FreePommsOf(Ref<GameObject> background) {
    if (!background) return {};
    // The order of this list matters: the first free pomm is the player's place, and the rest are
    // filled in turn.
    auto pomms = background->FindComponents<EventPommController>(Inactive::Include);
    std::erase_if(pomms, [](const auto& pomm) { return pomm->IsStatic(); });
    return pomms;
}

Routine TotalPointTopBase::SetupCharacter(int charaId) {
    const auto pomms = FreePommsOf(Scenery());
    if (!pomms.empty()) co_await Become(pomms[0], charaId);
}

// The player's own come first, and where he has too few, others may come along.
static std::vector<int> DrawOthers(std::size_t count, std::vector<int> taken, bool withStrangers) {
    // Draws from the player's own first, then from the wider list. For 4, with own 1, 2 and 3 and
    // 1 taken, it draws 2 and 3, and then two strangers. Without strangers the second list is
    // empty and the result may be shorter than count.
    std::vector<int> drawn, own = Data().UserChara.GetAllUserCharaIds(), all;
    if (withStrangers)
        for (const auto& chara : Data().Chara.GetAllWithoutExtraPomm()) all.push_back(chara.Id);
    for (std::vector<int>* candidates : {&own, &all}) {
        // Done anew for each list, since what the first round drew is in taken by the second. That
        // keeps a character from standing twice.
        std::erase_if(*candidates, [&](int id) { return std::ranges::count(taken, id) > 0; });
        // Not more than what is still needed, nor more than the candidates there are.
        const std::size_t wanted = std::min(candidates->size(), count - drawn.size());
        for (const int id : Utility::GetRandomIds(int(wanted), *candidates, {}))
            for (std::vector<int>* list : {&drawn, &taken}) list->push_back(id);
    }
    return drawn;
}

// The first place is the player's. Some are always the same pomm, who stands nowhere else.
Routine TotalPointTopBase::CastOthers(Ref<GameObject> background, int myCharaId) {
    if (!background) co_return;
    std::vector<int> taken{myCharaId};
    std::vector<Ask<>> changes;
    // Goes before the draw, because the fixed characters have to be in taken by then. Inactive
    // ones count too.
    for (const auto& pomm : background->FindComponents<EventPommController>(Inactive::Include)) {
        if (!pomm->IsStatic()) continue;
        taken.push_back(pomm->WantedCharaID());
        changes.push_back(Become(pomm, taken.back()));
    }
    const auto pomms = FreePommsOf(background);
    // Companions given by the event replace the draw altogether; only an empty answer leads to a
    // random one.
    auto drawn = Companions();
    if (drawn.empty()) drawn = DrawOthers(pomms.size(), std::move(taken), InvitesStrangers());
    // Place i takes drawn[i - 1], as place 0 is the player's. With five places and two drawn,
    // places 1 and 2 are filled, and 3 and 4 are hidden.
    for (std::size_t i = 1; i < pomms.size(); ++i)
        if (i <= drawn.size()) changes.push_back(Become(pomms[i], drawn[i - 1]));
        else pomms[i]->HideChara();
    // The changes have all begun by now, so this takes about as long as the slowest, not their
    // sum.
    for (Ask<>& change : changes) co_await change;
}

void TotalPointTopBase::OnUpdateCharacter(int charaId) {
    // A newer change takes the place of one that is still running, so the last chosen character is
    // the one who stays.
    if (screen) RestartRoutine(casting, ChangeCharacter(charaId));
}

// Who stood there already gives way.
Routine TotalPointTopBase::ChangeCharacter(int charaId) {
    const auto background = Scenery();
    co_await SetupCharacter(charaId);
    const auto pomms = FreePommsOf(background);
    // Counted after the player's place has changed, so that place is one of the matches; a second
    // one means that a companion looks the same. Given companions are cast again in either case,
    // as they may differ after the change.
    const bool standsTwice = std::ranges::count(pomms, charaId, [](const auto& pomm) { return pomm->CharaID(); }) > 1;
    if (standsTwice || !Companions().empty())
        co_await CastOthers(background, charaId);  // the player's data may not know him yet
}

// However this ends, the screen is seen again.
Routine TotalPointTopBase::BehindBlack(Routine change, float darkensFor) {
    const auto common = CommonUIManager::I();
    const Guard black({common.Get(), [common] { common->HideFade(); }});
    co_await common->ShowFadeAsync(BLACK, darkensFor);
    co_await change;
}

static void PlayCue(const std::string& cue) {
    std::string_view rest = cue;
    // Cues that begin with another word are ignored.
    if (CutItem(rest) == "PlaySE") PlaySE(std::uint32_t(LeadingNumber(rest)));
}

Routine TotalPointTopBase::LoadSoundsOf(Ref<GameObject> object) {
    // Two kinds of components name sounds; the ids of both are gathered, so that one call can set
    // them all up.
    const auto ids = std::make_shared<OutGameUtil::SoundIds>(
        SoundsOf(object->FindComponents<EventAnimatorGameObject>(Inactive::Include)));
    for (const auto& player : object->FindComponents<AnimationPlaySE>(Inactive::Include))
        std::ranges::copy(player->GetUintSeIds(), std::back_inserter(*ids));
    co_await OutGameUtil::SetupAnimationEventReceivers(object, ids, &PlayCue);
    loadSeIds.insert(loadSeIds.end(), ids->begin(), ids->end());
}

// ---- Opening

Routine TotalPointTopBase::Open() {
    // Setup ended without a screen, so there is nothing to open.
    if (!screen) {
        SceneManager::I()->Dispatch(SceneType::EventTop, "ForceBackMap");
        co_return;
    }
    const auto hub = OutGameUI::I();
    hub->Footer()->HideAllButton();
    co_await Ask<>([this](auto opened) { screen->Open(opened); });
    SetInputEnabled(false);
    // Hidden before the scene is uncovered, so that the UI first appears with the reward changes
    // and the fade.
    HideAllUI();
    co_await UntilUncovered();
    co_await EventInviteCardProcess();
    {
        // Holds the shield through the opening steps. The block ends before the tutorial, so the
        // shield is lifted by the time a lesson asks for input.
        const Guard shield = hub->Shield()->Hold(false, true);
        co_await OnOpen();
        co_await ShowNextRewards();
        co_await FadeIn();
        co_await OnShown();
    }
    co_await PlayTutorialProcess();
    SetInputEnabled(true);
}

Routine TotalPointTopBase::ShowNextRewards() {
    if (!nextRewards || !IsRewardChanged()) co_return;
    // HideAllUI has switched this canvas off with the rest; the rewards move in while the other UI
    // is still hidden.
    nextRewards->GetCanvas()->SetEnabled(true);
    if (Top().isCompleteReward()) co_await nextRewards->CompleteUIDirection();
    else co_await nextRewards->PlayIn();
}

Routine TotalPointTopBase::FadeIn() {
    // Set before the screen becomes active, or it would be seen at full strength before the fade.
    screen->SetGroupAlpha(0);
    if (HeaderComesFirst()) ShowAllUI();
    else screen->Active(true);
    co_await OutGameUtil::CommonTween<float>(0, 1, AppearsFor(),
                                             {this, [this](float alpha) { screen->SetGroupAlpha(alpha); }});
    // Brings in header and footer where HeaderComesFirst left them out; where they are there
    // already, it repeats what was done.
    ShowAllUI();
    if (!IsOver()) screen->CreatePlayEffect();
    if (nextRewards) nextRewards->ShowDetails();
}

// A team's member stands in the place that the footer has for the partner.
void TotalPointTopBase::HideAllUI() {
    screen->Active(false);
    if (nextRewards) nextRewards->GetCanvas()->SetEnabled(false);
    const auto hub = OutGameUI::I();
    hub->Header()->Hide();
    hub->Footer()->Hide();
}

void TotalPointTopBase::ShowAllUI() {
    screen->Active(true);
    if (nextRewards) nextRewards->GetCanvas()->SetEnabled(true);
    const auto hub = OutGameUI::I();
    hub->Header()->Show();
    // A team event keeps the footer hidden here; OnCloseTreasure follows the same rule.
    if (!IsTeamEvent()) hub->Footer()->Show();
}

Routine TotalPointTopBase::PlayLessons(std::vector<std::pair<const char*, bool>> lessons) {
    if (IsOver()) co_return;
    // Open has switched input off, and a lesson needs the player's taps.
    SetInputEnabled(true);
    // At most one lesson per call: the first that is due and not yet in the save data. If the
    // first of three has been seen and the other two are due, the second plays and the third waits
    // for another visit.
    for (const auto& [lesson, isDue] : lessons)
        if (isDue && !TutorialManager::I()->IsTutorialPlaying && !LocalTutorials::CheckSaveData(lesson)) {
            co_await LocalTutorials::BeginOnce(lesson);
            break;
        }
    // Also waits for a tutorial that was already playing, in which case no lesson was begun above.
    co_await TutorialManager::I()->WaitTutorialEnd();
    co_await OutgameTutorials::RemindOnEventTop({this, [this] { OnClick("BackMap"); }});
}

// The next visit begins with what comes from now on.
void TotalPointTopBase::Close() {
    // Close also has to work after a setup that ended early, so screen and answer are both tested.
    if (screen) SetInputEnabled(false);
    StopRoutines();
    Data().ResetEventResultResponseFlag();
    // Needs the answer's team, so it comes before the base class closes.
    if (eventTopResponse && IsTeamEvent()) TeamUIData::UnloadTeamUIAsset(*eventTopResponse->UserEventTeam);
    EventTopViewModelBase::Close();
}

// ---- What the scene passes on

void TotalPointTopBase::OnCloseTreasure() {
    OutGameUI::I()->IsOpenHeaderOnCloseTreasure = true;
    OutGameUI::I()->IsOpenFooterOnCloseTreasure = !IsTeamEvent();
}

void TotalPointTopBase::SetInputEnabled(bool enabled) {
    if (screen) screen->SetInputEnabled(enabled);
}

void TotalPointTopBase::SetEscapeEnabled(bool enabled) {
    if (screen) screen->SetEscapeEnabled(enabled);
}

void TotalPointTopBase::UpdateMissionBadge(int count) {
    if (screen) screen->SetBadgeCount(count);
}

void TotalPointTopBase::EventPlayAnimation(Action<> onComplete) { StartRoutine(PlayStart(std::move(onComplete))); }

// The callback comes last, after the ticket and whatever the event adds in OnStart, so the caller
// goes on only when both are done. The ticket gets a null button if there is no screen.
Routine TotalPointTopBase::PlayStart(Action<> onComplete) {
    co_await ThrowTicket(screen ? screen->FooterButton() : nullptr, TicketTurn());
    co_await OnStart();
    onComplete();
}

// ---- The keys

static bool IsAway(Ref<UI_Base> dialog) { return !dialog || dialog->IsClosed(); }

bool TotalPointTopBase::AllowBack() const {
    // Going back is allowed only while no web view and none of these dialogs is open. A dialog
    // that was never made or has been destroyed counts as closed.
    const auto dialogs = OutGameUI::I()->OutgameDialog();
    return !CommonUIManager::I()->IsOpenWebView() && dialogs->IsClosedMissionDialog() && IsAway(rewardListDialog) &&
           IsAway(shopDialog) && IsAway(dialogs->Find<UIEventStandByPommDialog>()) &&
           IsAway(dialogs->Find<UIEventStandByTeamPommDialog>()) && IsAway(dialogs->Find<UISetTeamPomm>());
}

void TotalPointTopBase::OnClick(const std::string& name) {
    // The names are those that the screen's buttons send; a new button needs an entry here. An
    // unknown name does nothing.
    static const std::map<std::string_view, void (TotalPointTopBase::*)()> CLICKS{
        {"Play", &TotalPointTopBase::Play},
        {"Back", &TotalPointTopBase::GoBack},
        {"BackMap", &TotalPointTopBase::GoToMap},
        {"Help", &TotalPointTopBase::OpenHelp},
        {"Mission", &TotalPointTopBase::OpenMissions},
        {"ShowReward", &TotalPointTopBase::OpenRewards},
        {"ShowStandBy", &TotalPointTopBase::OpenStandBy},
        {"Team", &TotalPointTopBase::OpenTeam},
        {"Shop", &TotalPointTopBase::OpenShop},
        {"HideUI", &TotalPointTopBase::HideAllUI},
        {"ShowUI", &TotalPointTopBase::ShowAllUI},
    };
    if (const auto click = CLICKS.find(name); click != CLICKS.end()) (this->*click->second)();
}

void TotalPointTopBase::Play() {
    screen->CreatePlayEffect();
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnSelectStart");
}

void TotalPointTopBase::GoBack() { SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop"); }
void TotalPointTopBase::GoToMap() {
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop", SceneType::Map);
}
void TotalPointTopBase::OpenHelp() { SceneManager::I()->Dispatch(SceneType::EventTop, "OpenHelp"); }

void TotalPointTopBase::OpenMissions() {
    OutGameUI::I()->OutgameDialog()->OpenMissionDialogForEvent(Event().Id,
                                                               {this, &TotalPointTopBase::UpdateMissionBadge});
}

void TotalPointTopBase::OpenRewards() {
    // Made at the first opening and kept, so points and rewards are filled in once; later clicks
    // only open it again.
    if (!rewardListDialog) {
        rewardListDialog = Make<UIEventTotalPointRewardDialog>(resource->RewardListDialog, screen->Get3DRoot());
        if (!rewardListDialog) return;
        Adopt(*rewardListDialog);
        rewardListDialog->SetTotalPointText(Utility::FormatNumber(Top().UserPointEventStatus->Point));
        rewardListDialog->SetLogo(RewardLogo());
        rewardListDialog->Setup(Top().Rewards);
    }
    rewardListDialog->OpenDialog();
}

void TotalPointTopBase::OpenStandBy() { OpenStandbyPommDialog(eventTopResponse->StandbyCharas, IsTeamEvent()); }

void TotalPointTopBase::OpenTeam() {
    // A second tap is ignored while the choice is still running.
    if (IsTeamEvent() && !choosingTeam.IsRunning())
        choosingTeam = ChooseEventTeam(eventTopResponse->UserEventTeam->GetKey());
}

void TotalPointTopBase::OpenShop() {
    // Unlike the reward list, the shop is made anew for each opening: a click does nothing while
    // one exists, and makes another once it has gone.
    if (shopDialog) return;
    shopDialog = Make<UIEventShopDialog>(resource->ShopDialog, screen->Get3DRoot());
    if (!shopDialog) return;
    Adopt(*shopDialog);
    StartRoutine(ShowShop());
}

Routine TotalPointTopBase::ShowShop() {
    // The answer has to be in before the dialog opens. If none comes the dialog destroys itself,
    // hence the test that follows.
    co_await shopDialog->OpenRequest(Top().EventParam->ShopId);
    if (shopDialog) EventTopUiManagerBase::OpenOnce(*shopDialog);
}

}
