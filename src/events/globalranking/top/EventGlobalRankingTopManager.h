/*
 * Declares what makes up the top screen of the global ranking: a manager that leads the player
 * through it, a model manager that chooses the scenery, and two layouts, one for the running event
 * and one for its end. They fill in hooks of the shared event framework, which calls them. What
 * the managers have in common is the event response, from which the ranking record and the name of
 * the scenery are read.
 */
#pragma once
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiLayoutBase.h"

namespace Orbwell {

namespace Net {
struct FixedTermRankingEventTop;
}

// The top of the global ranking: cars with the player's best pomms, in the light of four days, and the ceremony at the
// end.
class EventGlobalRankingTopManagerCommon : public EventTopManagerBase {
public:
    static Ref<EventGlobalRankingTopManagerCommon> I() { return Current<EventGlobalRankingTopManagerCommon>(); }

    // Usable once Prepare has run, which makes sure there is a record to refer to.
    Net::FixedTermRankingEventTop& Event() const;

protected:
    Routine Prepare() override;
    Routine OnOpen() override;
    Routine EventTutorialProcess() override;

private:
    bool IsFirstVisit() const;
    Routine PlayTopTutorial();
    // The views point at string literals, so they stay valid after the vector is gone.
    std::vector<std::string_view> DueTutorials() const;
    Routine OpenNews();
    Routine EventResultProcess();

    REFLECT(EventGlobalRankingTopManagerCommon, EventTopManagerBase)
};

class EventGlobalRankingTopModelManagerCommon : public EventTopModelManagerBase {
public:
    // Names and order both matter: the text in the response is matched against the names, and a
    // value below FirstDay is raised to it by number.
    MEMBER_ENUM(DirectionState, int, Opening, FirstDay, SecondDay, ThirdDay, FourthDay, Ending)

protected:
    const EnumInfo& EventTopDirectionEnumType() const override { return InfoOf(DirectionState()); }
    bool IsOpeningDue() const override;
    int PrepareDirectionData() const override;

private:
    REFLECT(EventGlobalRankingTopModelManagerCommon, EventTopModelManagerBase)
};

class EventGlobalRankingTopUiLayoutCommon_Normal : public EventTopUiLayoutBase {
    // SubPommList is also the text under which notifications are sent to the deck part.
    MEMBER_ENUM(EventGlobalRankingTopUiPartsType, int, BackToMap, StartGame, Help, ShowStandBy, RewardList, SupportItem,
                TotalScore, ScoreInfo, ScoreRanking, RankIcon, SubPommList)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventGlobalRankingTopUiPartsType()); }
    void OnUpdateCharacter() override;

    REFLECT(EventGlobalRankingTopUiLayoutCommon_Normal, EventTopUiLayoutBase)
};

class EventGlobalRankingTopUiLayoutCommon_End : public EventTopUiLayoutBase {
    // Start, support items and deck are gone here. EventResult has the same spelling as the
    // notification sent on opening.
    MEMBER_ENUM(EventGlobalRankingTopUiPartsType, int, BackToMap, RewardList, HideUi, TotalScore, ScoreInfo,
                ScoreRanking, RankIcon, EventResult)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventGlobalRankingTopUiPartsType()); }

    REFLECT(EventGlobalRankingTopUiLayoutCommon_End, EventTopUiLayoutBase)
};

}
