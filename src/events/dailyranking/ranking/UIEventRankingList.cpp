/*
 * Fills two scroll lists, the members of the group and the points for each rank, and switches
 * between the blocks of the panel. SetRanking stores the members, and the own rank that
 * SetRankingPoint needs is looked up in that stored list, so SetRanking has to come first. The
 * scroll lists call back into the row classes whenever a row needs its content, and a row answers
 * whether anything changed.
 */
#include "events/dailyranking/ranking/UIEventRankingList.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "events/framework/kit/EventRankMark.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/player/User.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

using PositionType = ScrollList::PositionType;

// ---- A member

bool UIEventRankingListItem::UpdateListItem(const Shared<Net::DailyRankingEventUser>& newUser) {
    if (!SetUser(newUser)) return false;
    valueText->text = Utility::FormatNumber(user->Score);
    // The text needs both a rank and a score. A member of rank 3 with a score of 0 gets Show(3,
    // "") and one with a score of 50 gets the text for rank 3, while an NPC gets 0 and no text.
    const bool hasRank = !user->IsNpc && user->Rank > 0 && user->Score > 0;
    rankMark->Show(user->IsNpc ? 0 : user->Rank, hasRank ? fmt::format("第{}名", user->Rank) : "");
    UpdateCharaImage();
    return true;
}

void UIEventRankingListItem::UpdateCharaImage() {
    // The partner is read from the player's own data and not from the ranking answer, so calling
    // this again after a change of partner is enough to show the new one.
    const bool showsPartner = user->IsMe() && user->Score < 1;
    charaImage->Show(showsPartner ? GlobalDataManager::I()->User().CharaId : user->CharaId);
}

// ---- What a rank brings

bool UIEventRankingCupPointListItem::Set(const Shared<Net::DailyRankingEventRankingPoint>& point, int myRank) {
    if (rankingPoint == point) return false;
    rankingPoint = point;
    if (uiResource)
        SetupUIs(point->Rank == myRank ? uiResource->CupPointView.selfElement : uiResource->CupPointView.otherElement);
    rankMark->Show(point->Rank, TextOf(Message::DAILY_RANKING_EVENT_ENTRYSTYLE_RANK, point->Rank));
    valueText->text = fmt::format("+{}", point->RankingPoint);
    return true;
}

// ---- The panel

void UIEventRankingList::SetupUIs(Ref<EventRankingTopResource> resource) {
    rankingListScrollView->Setup(resource, resource->RankingView);
    rankingCupPointScrollView->Setup(resource, resource->CupPointView);
}

void UIEventRankingList::SetRanking(const Zelkor::Net::List<Net::DailyRankingEventUser>& users) {
    // An empty list leaves the rows and rankingUsers as they were.
    if (users.empty()) return;
    rankingUsers = users;
    // The callback holds its own copy of the list, since rows ask for their content long after
    // this method has returned.
    rankingListScrollView->Init(int(users.size()), [users](int index, UIEventRankingListItem& row) {
        return row.UpdateListItem(users.Share(std::size_t(index)));
    });
    rankingListScrollView->SetContentPositionByIndex(GetMyRankIndex(), 0, 0, PositionType::CENTER);
}

void UIEventRankingList::SetRankingPoint(const Zelkor::Net::List<Net::DailyRankingEventRankingPoint>& points) {
    if (points.empty()) return;
    // Without a stored own entry this is 0, which matches no ranked row, and the list then starts
    // at its top.
    const int myRank = GetMyRank();
    rankingCupPointScrollView->Init(int(points.size()), [=](int index, UIEventRankingCupPointListItem& row) {
        return row.Set(points.Share(std::size_t(index)), myRank);
    });
    // Takes the points to be sorted by rank from 1 on without gaps: rank 3 stands at index 2. Rank
    // 0 would give -1 and is raised to 0.
    rankingCupPointScrollView->SetContentPositionByIndex(std::max(myRank - 1, 0), 0, 0, PositionType::CENTER);
}

void UIEventRankingList::UpdateMyCharaImage() {
    const int ownId = GlobalDataManager::I()->User().Id;
    // Goes through the pooled rows alone. A row that has no user reports the id 0 and is passed
    // over, which matters because UpdateCharaImage reads its user unchecked.
    for (const auto& row : rankingListScrollView->PoolItems())
        if (row.Item->UserId() == ownId) row.Item->UpdateCharaImage();
}

int UIEventRankingList::GetMyRankIndex() const {
    for (std::size_t i = 0; i < rankingUsers.size(); ++i)
        if (rankingUsers[i].IsMe()) return int(i);
    // Also the answer when the player is not in the list, so index 0 doesn't prove that he is
    // first. GetMyUser therefore looks at the entry once more.
    return 0;
}

Shared<Net::DailyRankingEventUser> UIEventRankingList::GetMyUser() const {
    const auto index = std::size_t(GetMyRankIndex());
    return !rankingUsers.empty() && rankingUsers[index].IsMe() ? rankingUsers.Share(index) : nullptr;
}

int UIEventRankingList::GetMyRank() const {
    const auto me = GetMyUser();
    return me ? me->Rank : 0;
}

// ---- One of its blocks at a time

void UIEventRankingList::UpdateDisplay() {
    for (std::size_t i = 0; i < displaySwitchableObjects.size(); ++i)
        displaySwitchableObjects[i]->SetActive(i == currentDisplayIndex);
}

void UIEventRankingList::ImmediateChangeDisplayMode() {
    // Keeps the remainder below from dividing by zero. With three blocks the index runs 0, 1, 2
    // and back to 0.
    if (displaySwitchableObjects.empty()) return;
    currentDisplayIndex = (currentDisplayIndex + 1) % displaySwitchableObjects.size();
    UpdateDisplay();
}

void UIEventRankingList::OnClickChangeDisplayMode() {
    ImmediateChangeDisplayMode();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

}
