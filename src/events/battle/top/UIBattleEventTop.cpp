/*
 * Runs the top screen of the battle event. SetBattle comes first: it stores the event's art data,
 * which SetSelfUserInfo and ShowRival read, and fills in the league, the header panels and the
 * closing date. The two balloons are filled afterwards by their own calls, and ShowExpired strips
 * the screen down once the event is over. Init hooks the screen to the hub, so that the league
 * strip follows the global header and the player's balloon is filled again when his data changes.
 */
#include "events/battle/top/UIBattleEventTop.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "events/battle/leagues/LeagueEmblem.h"
#include "events/battle/leagues/UIBattleEventLeagueListDialog.h"
#include "events/battle/leagues/UIBattleEventLeagueReleaseConfirmDialog.h"
#include "events/battle/leagues/UIBattleEventRewardDialog.h"
#include "events/battle/top/UIBattleEventHeaderPanelSet.h"
#include "events/battle/users/UIBattleEventUserInfoBalloon.h"
#include "events/framework/data/BattleEventData.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/battle/BattleEventTop.h"
#include "model/player/User.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/effect/UIFooterButton.h"

namespace Orbwell {

constexpr float HidePositionY = 700;
constexpr float HEADER_SECONDS = 0.2f;

// ---- The league's strip comes and goes with the header above it

void UIBattleEventTop::Init() {
    UIEventTopScreen::Init();
    // The resting place has to be read before the first slide moves the strip, since both slide
    // targets are worked out from it.
    headerOriginalPosition = headerRect->AnchoredPosition();
    const auto hub = OutGameUI::I();
    // Without the hub none of the listeners below is added, not even the one on the user data.
    if (!hub) return;
    hub->Header()->onShow.Add({this, [this] { SlideHeader(true); }});
    hub->Header()->onHide.Add({this, [this] { SlideHeader(false); }});
    hub->OutgameDialog()->onClosedUserProfileEvent.Add(this, &UIBattleEventTop::RefreshSelf);
    Data().onChangeUser.Add(this, &UIBattleEventTop::RefreshSelf);
}

void UIBattleEventTop::SlideHeader(bool isShown) {
    // Ends a slide that is still running, so that two tweens don't pull at the strip. The new
    // target comes from the resting place, not from where the strip is now, so a slide cut off
    // halfway doesn't shift the next one.
    headerSlide.Kill();
    headerSlide =
        AnchoredMoveTo(headerRect, headerOriginalPosition + Vec2(0, isShown ? 0 : HidePositionY), HEADER_SECONDS);
}

void UIBattleEventTop::SetBattle(Ref<BattleEventOutGameData> data) {
    outGameData = data;
    const Net::BattleEventTop& battle = *eventTopResponse->BattleEvent;
    const auto league = battle.CurrentLeague();
    leagueFlagImage->Load(battle.IconBackgroundFlagAsset, {}, {}, false, true);
    currentLeague->Show(league);
    leagueNameText->text = league ? league->Name : "";
    headerPanelSet->Setup(battle);
    versusImage->sprite = outGameData->vsSprite;
    // Stays off until ShowRival finds somebody to stand against.
    versusImage->SetEnabled(false);
    eventFinishImage->SetActive(false);
    if (const auto end = eventTopResponse->Event->EndAt)
        eventLimitDateText->text = TextOf(Message::EVENT_LIOMIT_DATE, end->Month(), end->Day(), end->Hour(),
                                          fmt::format("{:02}", end->Minute()));
}

// ---- Who stands there

void UIBattleEventTop::SetSelfUserInfo(int charaId) {
    // Kept for RefreshSelf, which fills the balloon anew for the same pomm.
    selfCharaId = charaId;
    const Net::User& user = GlobalDataManager::I()->User();
    // A pomm that isn't found in the user's data is shown at level 1 with no stacks.
    const auto own = Data<UserCharaData>().Get(charaId);
    const auto self =
        std::make_shared<Net::BattleEventUser>(Net::BattleEventUser{.UserId = user.Id,
                                                                    .UserName = user.Name,
                                                                    .CharaId = charaId,
                                                                    .CharaLevel = own ? own->Level : 1,
                                                                    .CharaStackCnt = own ? own->StackCnt : 0});
    selfUserInfoBalloon->Setup(self, outGameData->userInfoDefinition,
                               eventTopResponse->BattleEvent->UserBattleEventStatus->WinningStreakCount);
}

// He may have a new name, or his pomm may have grown.
void UIBattleEventTop::RefreshSelf() {
    // Still 0 until SetSelfUserInfo has run, so a change that comes earlier is passed over;
    // outGameData may not be set by then.
    if (selfCharaId > 0) SetSelfUserInfo(selfCharaId);
}

void UIBattleEventTop::ShowRival() {
    const auto rival = eventTopResponse->BattleEvent->UserBattleEventStatus->Rival;
    // Without a rival both his balloon and the versus image stay as they are.
    if (!rival) return;
    rivalUserInfoBalloon->Setup(rival, outGameData->userInfoDefinition);
    versusImage->SetEnabled(true);
}

void UIBattleEventTop::ShowExpired() {
    eventFinishImage->SetActive(true);
    headerPanelSet->Object().SetActive(false);
    playButton->Object().SetActive(false);
    for (const auto& gone : {standbyCharaObject, howToButton, missionButton}) gone->SetActive(false);
    if (const auto hub = OutGameUI::I()) hub->Footer()->Hide();
}

// ---- Dialogs

void UIBattleEventTop::OpenReleaseLeagueDialog(const Shared<Net::BattleEventLeague>& league) {
    leagueReleaseDialog->OpenLeagueReleaseDialog(league);
}

void UIBattleEventTop::OnClickLeagueButton() {
    PlayOpenSE();
    StartRoutine(leagueListDialog->OpenLeagueListDialogAsync(eventTopResponse->Event->Id,
                                                             eventTopResponse->BattleEvent->Leagues,
                                                             outGameData->leagueListItemBackgroundDefinition));
}

void UIBattleEventTop::OnClickRewardButton() {
    const Net::BattleEventTop& battle = *eventTopResponse->BattleEvent;
    leagueRewardDialog->Open(battle.Leagues, battle.UserBattleEventStatus->CurrentLeagueId);
}

}
