/*
 * Runs the screen of a bingo event: it hands the event data to the card and the stamp show, hides
 * and restores what surrounds them, and answers the taps. Hiding rests on guards: a hiding method
 * switches things off at once and returns a Guard whose callback switches them on again. The bingo
 * data stays inside eventTopResponse and is changed in place when the player takes a new sheet.
 * SetUp comes first, since the start key passes on the outGameData stored there.
 */
#include "events/bingo/top/UIBingoEventTop.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "events/bingo/card/UIBingoEventTopCard.h"
#include "events/bingo/rewards/UIBingoEventRewardDialog.h"
#include "events/bingo/show/BingoStampShow.h"
#include "events/framework/scenes/EventStart.h"
#include "ingame/direction/bingo/BingoEventBingoCardDialog.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/bingo/BingoMissionApi.h"
#include "model/map/StandbyBonus.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameView.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

// Needs a response with a bingo part. It returns a reference, so what RequestChangeBingoCard
// writes lands in the response itself.
Net::BingoEventTop& UIBingoEventTop::Bingo() const { return *eventTopResponse->BingoEvent; }
UIBingoEventTopCard& UIBingoEventTop::BingoEventCard() const { return *bingoEventCard; }
BingoStampShow& UIBingoEventTop::Show() const { return *show; }

void UIBingoEventTop::SetUp(bool isFinished, BingoEventOutGameData& data) {
    outGameData = data;
    bingoEventCard->SetUp(eventTopResponse->Event->Id, eventTopResponse->BingoEvent, isFinished, data);
    show->SetUp(*bingoEventCard, data);
    // Objects for a running event are switched off here and not on again, so a later SetUp with
    // isFinished false would leave them hidden.
    if (isFinished)
        for (const auto& object : runningUI) object->SetActive(false);
    allUIHideButton->SetActive(Bingo().IsRewardComplete);
}

// ---- What is shown

Guard UIBingoEventTop::HideUIOtherBingoCard() {
    // The callback shares ownership of this guard, which keeps header and footer hidden until the
    // callback gives them back.
    const auto bars = std::make_shared<Guard>(OutGameView{.dim = false}.Hide());
    otherUI->SetActive(false);
    bingoEventCard->SetEnableFriendMissionButton(false);
    return Guard({this, [this, bars] {
                      otherUI->SetActive(true);
                      bingoEventCard->SetEnableFriendMissionButton(true);
                      bars->GiveBack();
                  }});
}

Guard UIBingoEventTop::HideAllUI() {
    // Builds on the smaller hiding, so giving back this one guard restores the card first and then
    // the rest.
    const auto others = std::make_shared<Guard>(HideUIOtherBingoCard());
    bingoEventCard->Object().SetActive(false);
    return Guard({this, [this, others] {
                      bingoEventCard->Object().SetActive(true);
                      others->GiveBack();
                  }});
}

void UIBingoEventTop::OnClickHideAllUI() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    hidden = HideAllUI();
}

void UIBingoEventTop::OnClickShowAllUI() {
    // An empty hidden means the interface is visible. Otherwise dropping the guard is what brings
    // it back.
    if (!hidden) return bingoEventCard->HideSelectedMissionUI();
    hidden.reset();
}

void UIBingoEventTop::EscapeClose() {
    // The first escape undoes the hiding; the next one reaches the base class.
    if (hidden) OnClickShowAllUI();
    else UIEventTopScreen::EscapeClose();
}

// ---- The keys

// The card comes along into the stage.
void UIBingoEventTop::OnClickStart() {
    const auto start = std::make_shared<EventStart>();
    start->bingoCard = std::make_shared<BingoEventBingoCardDirectionData>();
    start->bingoCard->bingoCommonResourceData = outGameData;
    StartStage(start);
}

void UIBingoEventTop::OnClickReward() { rewardDialog->OpenRewardDialog(eventTopResponse->BingoEvent); }

void UIBingoEventTop::OnClickCardChange() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Three cases: without info the tap just makes its sound, with a change allowed the player is
    // asked, and otherwise he is told his play count and the required one.
    const auto& info = Bingo().SheetChangeInfo;
    if (info && info->CanChangeSheet())
        MessageBox::Confirm(MessageManager::I()->GetSubMessage("50000_BINGO_CARD_CHANGE"),
                            {this, [this] { StartRoutine(RequestChangeBingoCard()); }});
    else if (info)
        MessageBox::Tell(MessageManager::I()->GetSubMessage("50000_BINGO_CARD_CHANGE_FAILED", info->SheetPlayCount,
                                                            info->RequirePlayCount),
                         {.buttons = Dialog::ButtonType::OK});
}

Routine UIBingoEventTop::RequestChangeBingoCard() {
    Net::EventChangeBingoSheetApi api;
    api.Param.EventId = eventTopResponse->Event->Id;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shade);
    // A failed request leaves missions, change info and card as they were.
    if (!answer) co_return;
    Bingo().NewMissions = answer.value.Missions;
    Bingo().RequestMissions = answer.value.RequestedMissions;
    Bingo().SheetChangeInfo = answer.value.SheetChangeInfo;
    SetStandbyChara(answer.value.StandbyCharas);
    // Comes last, so that the action finds the new missions and standby charas in place.
    onChangeCard();
}

}
