/*
 * Declares the panel of a group's ranking with its two scroll lists and their rows. The panel
 * hands the event's resource to both lists in SetupUIs, and they pass it to each row they create,
 * so that call belongs before the data. SetRanking keeps the members, and the questions about the
 * player himself are answered from them.
 */
#pragma once
#include "events/dailyranking/ranking/EventRankingRow.h"

namespace Orbwell {

namespace Net {
struct DailyRankingEventRankingPoint;
}

class UIEventRankingListItem : public EventRankingMemberRow {
public:
    bool UpdateListItem(const Shared<Net::DailyRankingEventUser>& newUser);
    // Public because the panel calls it on a row already filled, when the partner changes. It
    // needs a user in the row.
    void UpdateCharaImage();  // the player's partner, until he has a score

private:
    Ref<EventRankMark> rankMark;

    REFLECT(UIEventRankingListItem, EventRankingMemberRow, rankMark)
};

class UIEventRankingScrollView : public EventRankingScrollView<UIEventRankingListItem> {
    REFLECT(UIEventRankingScrollView, EventRankingScrollView<UIEventRankingListItem>)
};

class UIEventRankingCupPointListItem : public EventRankingRow {
public:
    bool Set(const Shared<Net::DailyRankingEventRankingPoint>& point, int myRank);

private:
    Ref<EventRankMark> rankMark;
    // What the row shows now. Set compares the next entry with it and skips the painting if they
    // are the same.
    Shared<Net::DailyRankingEventRankingPoint> rankingPoint;

    REFLECT(UIEventRankingCupPointListItem, EventRankingRow, rankMark)
};

class UIEventRankingCupPointRewardScrollView : public EventRankingScrollView<UIEventRankingCupPointListItem> {
    REFLECT(UIEventRankingCupPointRewardScrollView, EventRankingScrollView<UIEventRankingCupPointListItem>)
};

// How the player's group stands today, and in its place on request the points that each rank brings.
class UIEventRankingList : public Behaviour {
public:
    virtual void SetupUIs(Ref<EventRankingTopResource> resource);
    virtual void SetRanking(const Zelkor::Net::List<Net::DailyRankingEventUser>& users);
    // Call it after SetRanking, whose members tell which rank is the player's.
    void SetRankingPoint(const Zelkor::Net::List<Net::DailyRankingEventRankingPoint>& rankingPoints);
    void UpdateMyCharaImage();

    Shared<Net::DailyRankingEventUser> GetMyUser() const;  // none while he isn't in the group
    // Gives 0 for the first place in the list and also when he is missing. Use GetMyUser to tell
    // the two apart.
    int GetMyRankIndex() const;
    int GetMyRank() const;

    void OnClickChangeDisplayMode();
    void ImmediateChangeDisplayMode();

protected:
    // The members from the last SetRanking that wasn't empty. It holds nothing before that.
    Zelkor::Net::List<Net::DailyRankingEventUser> rankingUsers;

private:
    // Brings the blocks in line with currentDisplayIndex from the start, whichever of them were
    // active in the scene.
    void OnWake() override { UpdateDisplay(); }
    void UpdateDisplay();

    std::vector<Ref<GameObject>> displaySwitchableObjects;
    std::size_t currentDisplayIndex = 0;
    Ref<UIEventRankingScrollView> rankingListScrollView;
    Ref<UIEventRankingCupPointRewardScrollView> rankingCupPointScrollView;

    REFLECT(UIEventRankingList, Behaviour, displaySwitchableObjects, rankingListScrollView, rankingCupPointScrollView)
    METHODS(OnClickChangeDisplayMode)
};

}
