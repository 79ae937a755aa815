/*
 * Puts characters on a top: a list of those the event expects, and a button with the player's
 * team. For the team, PrepareEventTeam settles which team object the answer holds, fills in its
 * rests and loads its look; only then can ShowTeam draw it. A tap goes through ChooseEventTeam to
 * ChangeTeamMember, which opens the window and sends the team if something has changed. That
 * routine runs on the hub, and the part keeps just its handle.
 */
#include "events/framework/top/parts/UIEventPommParts.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserTeamData.h"
#include "engine/ui/control/Selectable.h"
#include "events/framework/standby/UIEventStandByPommDialog.h"
#include "events/framework/top/EventTopDataBase.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/jigsaw/JigsawEventTop.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/map/StandbyBonus.h"
#include "outgame/chara/team/TeamStateSign.h"
#include "outgame/chara/team/UISetTeamPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/team/TeamUIData.h"
#include "ui/team/UIFooterTeamButton.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

// ---- Those whom the event expects

constexpr std::size_t NormalStandbyCharaCount = 3;  // for whom the root is wide enough
constexpr float CharaGrp = 8;

void UIEventStandByPommItem::SetCharaImage(int charaId) {
    charaImage->Show(charaId);
    const auto showOwned = [this, charaId] { activeRoot->SetActive(Data<UserCharaData>().ContainsKey(charaId)); };
    showOwned();
    // Asked again whenever the user data changes, so a character gained while the item is there is
    // marked without a new set up.
    Data().onChangeUser.Add({this, showOwned});
}

Routine UIEventStandbyPommParts::SetUp(Ref<RectTransform> partsRoot, Shared<Net::EventTopResponse> response,
                                       Ref<EventTopDataBase>) {
    const std::size_t count = response->StandbyCharas.size();
    // For 5 characters and an item 100 wide, the root grows by (100 + 8) * 2 = 216. The count is
    // tested first because the subtraction is unsigned and would wrap for fewer than 3.
    if (partsRoot && count > NormalStandbyCharaCount)
        partsRoot->sizeDelta.x +=
            (standByPommListItem->Rectangle().sizeDelta.x + CharaGrp) * float(count - NormalStandbyCharaCount);
    for (const Net::StandbyChara& chara : response->StandbyCharas)
        standByPommListItem.Instantiate(*itemRoot).SetCharaImage(chara.CharaId);
    // Without expected characters the whole part is hidden, its button included.
    Object().SetActive(count > 0);
    return {};
}

void UIEventStandbyPommParts::OnClick(const UiEventNotification& notification) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OpenStandbyPommDialog(notification.eventTopResponse->StandbyCharas, notification.eventTopResource->IsTeamEvent);
}

// ---- The team

void EventTopTeamButton::SetupTeamButton(Ref<TeamUIData> look, std::uint32_t eventId) {
    // The button is made on the first call only; later calls change its look and members. The
    // hub's listener is added in here, too, so that it isn't registered again with each call.
    if (!footerTeamButton) {
        footerTeamButton = Instantiate<UIFooterTeamButton>(*teamButtonRoot);
        footerTeamButton->InitTrans();
        teamButton->targetGraphic = footerTeamButton->ButtonMainImage();
        if (const auto hub = OutGameUI::I())
            hub->onUpdateTeamPomm.Add({footerTeamButton.Get(), [team = footerTeamButton] { team->SetMembers(0); }});
    }
    // Without a look the caption image is set to null, while the backgrounds of the icons stay as
    // they are.
    footerTeamButton->SetCaptionImage(look ? look->FooterTeamButtonImage : nullptr);
    if (look) footerTeamButton->SetCharaIconBgImages(look->FooterTeamCharaIconBgImages);
    footerTeamButton->SetMembers(eventId);
}

void EventTopTeamButton::ShowTeam(const Net::UserEventTeam& team) {
    SetupTeamButton(team.own.TeamUIData, team.GetKey());
    // Has to follow the set up, as it does nothing before there is a button.
    SetMembersEnable(false);
}

void EventTopTeamButton::SetMembersEnable(bool isShowMember) {
    if (footerTeamButton) footerTeamButton->SetMembersEnable(isShowMember);
}

// Who rests, and what it costs to end that, is told by each kind in its own block.
static void TakeRests(Net::UserEventTeam& team, const Net::EventTopResponse& top) {
    const auto take = [&](const std::string& rests, int price) {
        team.SetBreakTimeParam(rests);
        team.own.ResetIntervalPrice = price;
    };
    // The first block that fits decides. Total points without an EventParam are passed over, so a
    // jigsaw is still tried. Only total points bring locked characters, and without a fitting
    // block the team keeps what it had.
    if (const auto event = top.AdventureEvent) take(event->CharaIntervalInfo, event->CharaIntervalResetCoinAmount);
    else if (const auto points = top.TotalPointEvent; points && points->EventParam) {
        take(points->EventParam->CharaIntervalInfo, points->EventParam->ResetCoinAmount);
        team.own.lockedCharaIds = points->EventParam->LockedCharaIds;
    } else if (const auto jigsaw = top.JigsawEvent)
        take(jigsaw->CharaIntervalInfo, jigsaw->CharaIntervalResetCoinAmount);
}

Routine PrepareEventTeam(Shared<Net::EventTopResponse> response) {
    if (!response->UserEventTeam) co_return;
    // A team that is already known replaces the answer's before the rests are taken, so that they
    // are written into the one that is shown afterwards.
    if (const auto known = Data<UserTeamData>().Get(response->UserEventTeam->GetKey())) response->UserEventTeam = known;
    const auto team = response->UserEventTeam;
    TakeRests(*team, *response);
    const auto points = response->TotalPointEvent;
    const bool isMissionNext = points && points->NextReward && points->NextReward->IsMission();
    // False is passed on as well, so the sign follows each answer and not only those with a
    // mission next.
    if (const auto sign = TeamStateSign::I()) sign->EnableLockedLogo(isMissionNext);
    // A team that has its look already skips this wait.
    if (!team->own.TeamUIData) co_await TeamUIData::LoadTeamUIAsset(team);
}

// Elsewhere the footer has the partner in that place.
Routine UIEventMyPommCoolButtonParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                            Ref<EventTopDataBase> resource) {
    const bool isWanted = response->UserEventTeam && resource->IsTeamEvent;
    Object().SetActive(isWanted);
    if (!isWanted) co_return;
    co_await PrepareEventTeam(response);
    // Read from the response only now, since the preparation may have put another team there.
    mypommCoolButton->ShowTeam(*response->UserEventTeam);
}

Routine ChangeTeamMember(Ref<OutGameUI> hub, std::uint32_t eventId, int place, Action<bool> onClosed) {
    const auto window = (co_await hub->OutgameDialog()->Brought<UISetTeamPomm>("teams")).value;
    if (!window) co_return;
    // The hub's kept team and the ids in before are both taken ahead of the window, as they have
    // to show the state before the player changes it.
    hub->KeepCurrentTeamPomm(eventId);
    // Looked up anew at each use, as the data may hold another team, or none, once the window has
    // closed.
    const auto team = [eventId] { return Data<UserTeamData>().Get(eventId); };
    const std::vector<int> before = team() ? team()->CharaIds() : std::vector<int>();
    co_await Ask<>([&](auto closed) { window->OpenSetTeamPommWindow(place, closed); });
    // A changed favorite counts, too, so the team is sent even when its members are the same as
    // before.
    const bool hasChanged = !hub->IsMatchCharaIdOnMember(eventId) || !hub->IsEmptyFavoriteStateChangeLog();
    if (hasChanged && team()) hub->SendTeam(team(), before);
    onClosed(hasChanged);
}

// Whoever is chosen plays next: he may have cost coins. The window outlives the top.
RoutineHandle ChooseEventTeam(std::uint32_t eventId) {
    // Without a hub or a known team the handle is empty and isn't running, so the next tap can try
    // again.
    const auto hub = OutGameUI::I();
    const auto team = Data<UserTeamData>().Get(eventId);
    return hub && team ? hub->StartRoutine(ChangeTeamMember(hub, eventId, team->CurrentIndexAddRetry()))
                       : RoutineHandle();
}

void UIEventMyPommCoolButtonParts::OnClick(const UiEventNotification& notification) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto team = notification.eventTopResponse->UserEventTeam;
    // While the window's routine runs, further taps play the sound but open no second window.
    if (team && !choosing.IsRunning()) choosing = ChooseEventTeam(team->GetKey());
}

}
