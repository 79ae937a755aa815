/*
 * Shows how the ranking has changed, in steps that the scenery triggers. SetUp creates the rows
 * hidden, notes who has to move, and listens for two keys. The first starts ShowRanking, which
 * slides the rows in, glides them to their new places and then answers. The second frees the
 * scrolling and shows the OK button, whose press gives the last answer. If the player's place is
 * the same as before, the current ranking is shown at once and nothing glides.
 */
#include "events/teammatch/ranking/UIEventTeamMatchResultRankingDialog.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "engine/tween/Tween.h"
#include "engine/ui/control/ScrollView.h"
#include "engine/ui/control/Slider.h"
#include "events/teammatch/SE_ID.h"
#include "events/teammatch/ranking/UIEventTeamMatchRankingListItem.h"
#include "model/event/EventTop.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr float PICKED_UP = 1.2f, PRESSED = 0.6f;  // sizes of the player's row
constexpr float AFTER_OWN_ROW = 0.5f, BEFORE_PICK_UP = 1, AFTER_PICK_UP = 0.2f, AFTER_GLIDE = 0.1f;

// ---- The rows. A place counts from 0, also where two members share a rank

static int PlaceOf(int userId, const Net::TeamMatchEventTop::Users& ranking) {
    return FindIndex(SharesOf(ranking), [=](const auto& user) { return user->UserId == userId; });
}

Routine UIEventTeamMatchResultRankingDialog::SetUp(UiEventNotification top) {
    match = top.eventTopResponse->TeamMatchEvent;
    look = (co_await LoadRowLook(top.eventTopResource)).value;
    const Members &before = match->PrevRankUsers, &now = match->RankUsers;
    const int player = GlobalDataManager::I()->User().Id;
    // A player who isn't in the ranking is treated as being in the first place.
    placeNow = std::max(PlaceOf(player, now), 0);
    // Without an earlier place the current one is used for both, which leads to the short story
    // without gliding.
    placeBefore = PlaceOf(player, before) < 0 ? placeNow : PlaceOf(player, before);

    const Members& first = placeBefore == placeNow ? now : before;
    for (int i = 0; i < int(first.size()); ++i) {
        RectTransform& row = AddRow(first, i);
        const bool isMate = first[std::size_t(i)].GroupType == match->GetMyTeamType();
        // Team mates start on the left and opponents on the right. SlideIn later brings x to 0.
        row.position.x = isMate ? -moveDistance : moveDistance;
        rows.push_back(row);
    }
    if (placeBefore != placeNow) {
        // A member gets a second row if place or score differs. From place 4 to 2, the old row 4
        // is paired with a hidden new one at 2. A newcomer has old at -1, which differs from i, so
        // the earlier scores aren't read for him. The player is included here, since his place has
        // changed, and ShowRanking depends on that.
        for (int i = 0; i < int(now.size()); ++i)
            if (const int old = PlaceOf(now[std::size_t(i)].UserId, before);
                old != i || before[std::size_t(old)].Score != now[std::size_t(i)].Score)
                moves.push_back({old < 0 ? nullptr : rows[std::size_t(old)], AddRow(now, i)});
        // Members who have dropped out have no place to glide to. Their rows are just switched off
        // at the end.
        for (int i = 0; i < int(before.size()); ++i)
            if (PlaceOf(before[std::size_t(i)].UserId, now) < 0) moves.push_back({rows[std::size_t(i)], nullptr});
    }
    scrollRect->isVertical = false;
    // Room for the longer of the two rankings. With rows of 90 and a space of 10, 20 members need
    // 2010.
    scrollRect->content->sizeDelta.y = HeightOf(int(std::max(first.size(), now.size()))) - HeightOf(0) + space;
    // Needs the content's height from the line above, because ScrollTo limits itself by it.
    scrollRect->content->position.y = ScrollTo(placeBefore);
    scrollRect->verticalBar->Object().SetActive(false);
    okButton->SetActive(false);

    auto& bus = UiEventNotificationCenter::I();
    const auto begin = [this](const UiEventNotification& said) { StartRoutine(ShowRanking(said)); };
    bus.AddEventListener(ShowRankingKey, {this, begin});
    bus.AddEventListener(ShowOKButtonKey, {this, &UIEventTeamMatchResultRankingDialog::ShowOKButton});
}

RectTransform& UIEventTeamMatchResultRankingDialog::AddRow(const Members& ranking, int place) {
    UIEventTeamMatchRankingListItemBuilder row{ranking[std::size_t(place)]};
    if (look) row.SetLook(*look);
    row.SetScores(*match);
    // Replaces the character that SetScores has chosen, so it has to come after that call.
    row.charaId = row.user.CharaId;
    if (!row.rank) row.rankPoint.reset();
    UIEventTeamMatchRankingListItem& item = rowTemplate.Instantiate(scrollRect->content->Object());
    item.SetUp(row);
    item.Object().SetActive(false);
    RectTransform& rect = RectOf(item.Object());
    // Anchored to the middle of the upper edge, so a negative y is the distance below that edge.
    rect.anchorMin = rect.anchorMax = {0.5f, 1};
    rect.pivot = Vec2(0.5f);
    rect.SetAnchoredPosition({0, -HeightOf(place)});
    return rect;
}

// With rows of 90 and a space of 10, place 0 has its middle at 55 and place 2 at 255.
float UIEventTeamMatchResultRankingDialog::HeightOf(int place) const {
    const float row = RectOf(rowTemplate->Object()).sizeDelta.y;
    return space + row / 2 + float(place) * (row + space);
}

// With that place in the middle, as far as the list allows.
float UIEventTeamMatchResultRankingDialog::ScrollTo(int place) const {
    // With a view of 500 and a content of 2010, place 0 gives 0, place 10 gives 805, and place 19
    // stops at 1510.
    const float view = scrollRect->viewport->Size().y;
    return std::clamp(HeightOf(place) - view / 2, 0.f, std::max(scrollRect->content->sizeDelta.y - view, 0.f));
}

// ---- The story

Routine UIEventTeamMatchResultRankingDialog::ShowRanking(UiEventNotification notification) {
    co_await Until([this] { return IsOpened(); });
    const Ref<RectTransform> own = rows.at(std::size_t(placeBefore));
    PlaySE(SE_ID::EVENT_TOPRESULT_TEAMMATCH_SHOW_RANKUSER);
    SlideIn(*own);
    co_await Seconds(moveDuration + AFTER_OWN_ROW);
    if (rows.size() > 1) {
        PlaySE(SE_ID::EVENT_TOPRESULT_TEAMMATCH_SHOW_RANKUSER);
        for (const auto& row : rows)
            if (row != own) SlideIn(*row);
        co_await Seconds(moveDuration);
    }
    // Last among its siblings, the player's row is drawn over the others when it grows and glides.
    own->Object().SetAsLastSibling();
    if (placeBefore == placeNow) {
        Highlight(*own);
        co_return notification.Done();
    }

    co_await Seconds(BEFORE_PICK_UP);
    PlaySE(SE_ID::EVENT_TOPRESULT_TEAMMATCH_MOVE_MY_RANKING);
    co_await ScaleTo(own, Vec3(PICKED_UP, PICKED_UP, 1), pickUpDuration).SetEase(Ease::InOutQuart);
    co_await Seconds(AFTER_PICK_UP);

    Ref<RectTransform> ownNow;
    // These glides aren't awaited one by one. They take as long as the scrolling below, which is
    // awaited and so covers them all.
    for (const Move& move : moves) {
        if (move.before == own) ownNow = move.now;
        if (move.before && move.now)
            AnchoredMoveTo(move.before, move.now->AnchoredPosition(), updateDuration).SetEase(Ease::InOutQuad);
    }
    RectTransform& list = *scrollRect->content;
    co_await TweenField(list, list.position.y, ScrollTo(placeNow), updateDuration).SetEase(Ease::InOutQuad);
    // The new rows, with the new scores, replace the old ones where those have just arrived. Rows
    // without a move stay as they are.
    for (const Move& move : moves) {
        if (move.before) move.before->Object().SetActive(false);
        if (move.now) move.now->Object().SetActive(true);
    }
    ownNow->Object().SetAsLastSibling();
    co_await Seconds(AFTER_GLIDE);
    co_await ScaleTo(ownNow, Vec3(PRESSED, PRESSED, 1), rankFixedDuration);
    co_await ScaleTo(ownNow, Vec3(1), rankFixedDuration);
    Highlight(*ownNow);
    notification.Done();
}

void UIEventTeamMatchResultRankingDialog::SlideIn(RectTransform& row) {
    row.Object().SetActive(true);
    AnchoredMoveTo(row, {0, row.AnchoredPosition().y}, moveDuration).SetEase(Ease::OutQuad);
}

void UIEventTeamMatchResultRankingDialog::Highlight(RectTransform& row) {
    highlightEffect.Instantiate(row.Object());
    PlaySE(SE_ID::EVENT_TOPRESULT_TEAMMATCH_MY_RANKING_FIXED);
}

// ---- The end

void UIEventTeamMatchResultRankingDialog::ShowOKButton(const UiEventNotification& notification) {
    scrollRect->isVertical = true;
    scrollRect->verticalBar->Object().SetActive(true);
    okButton->SetActive(true);
    // Keeps the notification until the press, so the direction that sent it goes on waiting.
    onOk = [notification] {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        notification.Done();
    };
}

// Taken out before it is called, so one notification isn't answered twice by a second press.
void UIEventTeamMatchResultRankingDialog::OnClickOk() { std::exchange(onOk, {})(); }

// ---- The part

std::vector<std::uint32_t> UIEventTeamMatchResultRankingParts::UseSeArray() const {
    // What ShowRanking and Highlight play. The sound of the OK button isn't among them.
    return {SE_ID::EVENT_TOPRESULT_TEAMMATCH_SHOW_RANKUSER, SE_ID::EVENT_TOPRESULT_TEAMMATCH_MY_RANKING_FIXED,
            SE_ID::EVENT_TOPRESULT_TEAMMATCH_MOVE_MY_RANKING};
}

void UIEventTeamMatchResultRankingParts::OnClick(const UiEventNotification& notification) {
    // Stored before the base class acts on the click, because OnOpenDialog calls it once the
    // dialog opens.
    onOpen = [notification] { notification.Done(); };
    UIEventOpenDialogButtonParts::OnClick(notification);
}

}
