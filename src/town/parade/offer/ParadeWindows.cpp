/*
 * Fills the windows that offer a parade and turns the player's taps into the number each window
 * answers with. SetUpOpen writes points, tickets and cautions into the widgets, then OpenForChoice
 * returns the ask that a button's Choose answers. While a window with a live gauge is open,
 * OnFrame compares the street's points with shownPoint and redraws on a change. Every choice goes
 * through TakeTap first, so a tap it refuses chooses nothing.
 */
#include "town/parade/offer/ParadeWindows.h"
#include "assets/sprite/LoadingImage.h"
#include "core/resource/ResourceManager.h"
#include "core/text/MessageManager.h"
#include "core/time/Time.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserTreasureData.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/street/StreetManager.h"
#include "town/ui/StreetUIManager.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr const char* KeyVisualPath = "parade_key_visual_0000";
constexpr float PrepareWindowHeight = 590, ReadyWindowHeight = 700;
constexpr float CautionTextLineHeight = 18, CautionRoom = 50;

// ---- What would be lost

bool ParadeCaution::HasMostCopies(const Shared<Net::UserChara>& partner) {
    // Without a partner there is nothing to lose, so null means no caution; KnowsAll keeps the
    // same rule.
    return partner && partner->StackCnt == partner->MaxStackCount;
}
bool ParadeCaution::KnowsAll(const Shared<Net::UserChara>& partner) { return partner && partner->IsLevelMax(); }
bool ParadeCaution::IsShelfFull() { return Data<UserTreasureData>().HasMaxTreasure(); }

static std::string PointsText(const Net::UserParadePoint& points) {
    // 30 of 100 points reads 30/100, and the size tag enlarges only the first number.
    return fmt::format("<size=36>{}</size>/{}", points.Point, points.RequirePoint);
}

// Some may reach the gauge while a window is open.
static Shared<Net::UserParadePoint> ArrivedPoints() {
    // Null while there is no street or it has no UI yet. The callers then keep what they already
    // show.
    const auto street = StreetManager::I();
    return street && street->UI() ? street->UI()->NowParadePoint() : nullptr;
}

// ---- One kind

Ask<std::uint64_t> UI_StreetParade::SetUpOpen(const Net::UserParadePoint& points) {
    SetUp(points);
    keyVisual->Load(KeyVisualPath);
    return OpenForChoice();
}

// Runs at opening and again whenever the points change, so it sets each widget both ways instead
// of only switching things on. That lets an open window turn from waiting to ready in place.
void UI_StreetParade::SetUp(const Net::UserParadePoint& points) {
    shownPoint = points.Point;
    const bool isReady = points.IsParadeReady();
    const auto partner = GlobalDataManager::I()->User().MyChara();
    int cautions = 0;
    for (const auto& [text, isDue] : {std::pair(fullStackMessageText, ParadeCaution::HasMostCopies(partner)),
                                      {levelMaxMessageText, ParadeCaution::KnowsAll(partner)},
                                      {treasureFullMessageText, ParadeCaution::IsShelfFull()}}) {
        // Cautions wait until the parade is ready: with points missing, none can be held and
        // nothing can be lost.
        text->SetActive(isReady && isDue);
        cautions += isReady && isDue;
    }
    title->text = TextOf(isReady ? Message::PARADE_READY : Message::PARADE_PREPARE);
    paradePoint->text = PointsText(points);
    closeButton->SetActive(!isReady);
    prepareGroup->SetActive(!isReady);
    readyGroup->SetActive(isReady);
    // Two cautions take 18 * 2 + 50 = 86, which makes the ready window 786 high. With none, the
    // fixed 50 is left out too and it stays at 700.
    const float room = cautions > 0 ? CautionTextLineHeight * float(cautions) + CautionRoom : 0;
    windowTrans->SetSize({windowTrans->Size().x, isReady ? ReadyWindowHeight + room : PrepareWindowHeight});
}

void UI_StreetParade::OnFrame() {
    const auto points = IsOpen() ? ArrivedPoints() : nullptr;
    if (points && points->Point != shownPoint) SetUp(*points);
}

void UI_StreetParade::OnOpen() {
    TownChoiceDialog::OnOpen();
    // One above this window's own canvas, so that the header's points are drawn over it while it
    // is open.
    OutGameUI::I()->Header()->ParadePoint()->StartHighLightParadePoint(CachedCanvas()->sortingOrder + 1);
}

void UI_StreetParade::CloseAction(Action<> onComplete) {
    TownChoiceDialog::CloseAction({this, [onComplete] {
                                       // The highlight ends when the base class reports the
                                       // closing done. The hub may be gone by then, and onComplete
                                       // has to run in either case.
                                       if (const auto hub = OutGameUI::I())
                                           hub->Header()->ParadePoint()->EndHighLightParadePoint();
                                       onComplete();
                                   }});
}

void UI_StreetParade::OnStartButton() {
    if (TakeTap()) Choose(1);
}

// ---- Both

Ask<std::uint64_t> HoldParadeDialog::SetUpOpen(const Net::UserParadePoint& points) {
    // Points come before tickets, because ShowTickets reads isReady for the title and the advice.
    ShowPoints(points);
    ShowTickets();
    keyVisual->Load(KeyVisualPath);
    return OpenForChoice();
}

void HoldParadeDialog::ShowPoints(const Net::UserParadePoint& points) {
    shownPoint = points.Point;
    isReady = points.IsParadeReady();
    possessPointText->text = PointsText(points);
    requiredPointText->text = std::to_string(points.RequirePoint);
    requiredPointText->color = isReady ? WHITE : TextColorOfPointLacking;
    holdNormalButton->isInteractable = isReady;
}

void HoldParadeDialog::OnFrame() {
    if (!IsOpen()) return;
    const auto points = ArrivedPoints();
    const bool haveArrived = points && points->Point != shownPoint;
    if (haveArrived) ShowPoints(*points);
    // New points redraw the tickets as well, since the title depends on both. Otherwise once a
    // second is enough to notice a ticket running out.
    if (haveArrived || Time::Now() >= nextLook) ShowTickets();
}

// They expire while the player looks at them.
void HoldParadeDialog::ShowTickets() {
    nextLook = Time::Now() + 1;
    const auto& tickets = Data<UserSpecialParadeTicketData>();
    // The ticket that would be used next, or null if none can be. It alone decides the special
    // button, its effect and the balloon with the time left.
    const auto next = tickets.GetUseTicket();
    possessTicketText->text = TextOf(Message::UNIT_SHEET, tickets.GetEnableCount());
    requiredTicketText->color = next ? WHITE : TextColorOfPointLacking;
    holdSpecialButton->isInteractable = bool(next);
    buttonEffectRoot->SetActive(bool(next));
    timeLimitBalloonRoot->SetActive(bool(next));
    if (next) timeLimitText->text = RemainText(GlobalDataManager::I()->Time.GetRemainingTime(next->ExpireAt));
    // Either way of paying is enough for the inviting title: with too few points but one valid
    // ticket it still invites, and the advice stays hidden.
    title->text = TextOf(isReady || next ? Message::LETS_HOLD_PARADE : Message::PARADE_PREPARE);
    adviceText->SetActive(!isReady && !next);
}

std::string HoldParadeDialog::RemainText(TimeSpan left) {
    // Less than a second is told as time out, so the balloon doesn't count down to zero.
    if (left < TimeSpan::FromSeconds(1)) return TextOf(Message::COMMON_TIME_OUT);
    return fmt::format("还剩\n<size=20>{}</size>", TimeManager::SetRemainTime(left));
}

void HoldParadeDialog::Wish(ParadeWish wish) {
    if (TakeTap()) Choose(std::uint64_t(wish));
}

void HoldParadeDialog::OnClickTickets() {
    // Wish takes the tap itself, so here it is taken only on the way to the message.
    if (Data<UserSpecialParadeTicketData>().ExistsEnableTicket()) return Wish(ParadeWish::Tickets);
    if (TakeTap())
        MessageBox::Tell(TextOf(Message::DO_NOT_HAVE_SPECIAL_PARADE_TICKET), {.buttons = Dialog::ButtonType::OK});
}

// ---- Asking once more

Ask<std::uint64_t> HoldNormalParadeConfirmDialog::SetUpOpen(const Net::UserParadePoint& points) {
    confirmText->text =
        TextOf(Message::HOLD_NORMAL_PARADE_CONFIRM_FORMAT, points.RequirePoint, TextOf(Message::PARADE_POINT));
    possessParadePointText->text = PointsText(points);
    // Cautions and points are read once, at opening; this window has no OnFrame to refresh them.
    maxLevelCaution->SetActive(ParadeCaution::KnowsAll(GlobalDataManager::I()->User().MyChara()));
    shelfFilledCaution->SetActive(ParadeCaution::IsShelfFull());
    return OpenForChoice();
}

void HoldNormalParadeConfirmDialog::OnClickYes() {
    if (TakeTap()) Choose(1);
}

Ask<std::uint64_t> HoldSpecialParadeConfirmDialog::SetUpOpen() {
    // The price is one ticket, so the 1 is fixed here, while the count below tells how many the
    // player has.
    confirmText->text = TextOf(Message::HOLD_SPECIAL_PARADE_CONFIRM_FORMAT, TextOf(Message::UNIT_SHEET, 1),
                               TextOf(Message::SPECIAL_PARADE_TICKET));
    possessTicketCountText->text = std::to_string(Data<UserSpecialParadeTicketData>().GetEnableCount());
    myCharaIcon->sprite =
        ResourceManager::I()->CharaSpriteHolder.GetCharaSprite(GlobalDataManager::I()->User().CharaId);
    return OpenForChoice();
}

void HoldSpecialParadeConfirmDialog::OnClickYes() {
    if (TakeTap()) Choose(1);
}

}
