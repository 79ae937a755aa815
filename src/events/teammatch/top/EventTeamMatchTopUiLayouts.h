/*
 * Declares which parts each state of a match has on the screen and how its layout opens and is
 * left. The framework gets the part names through EventTopUiPartsEnumType, so each concrete layout
 * has an enum of its own under the same name. Leaving by escape is settled in the common base, and
 * Result alone switches it off.
 */
#pragma once
#include "events/framework/top/EventTopUiLayoutBase.h"

// The layouts of a match, in the order of its states. Each part is known by its name here.
namespace Orbwell {

class EventTeamMatchTopUiLayoutBase : public EventTopUiLayoutBase {
public:
    void EscapeClose() override;  // also where no key leads back

    REFLECT(EventTeamMatchTopUiLayoutBase, EventTopUiLayoutBase)
};

class EventTeamMatchTopUiLayoutCommon_Entry : public EventTeamMatchTopUiLayoutBase {
public:
    // OnSetUp listens for this key, so it takes effect only once the layout has been set up.
    static constexpr const char* TeamMatchEntryUIHideKey = "TeamMatchEntryUIHide";
    MEMBER_ENUM(EventTeamMatchTopUiPartsType, int, BackToMap, EntryButton, DailyTitle, Help)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventTeamMatchTopUiPartsType()); }
    Routine PlayOpenDirection() override;

protected:
    Routine OnSetUp() override;

    REFLECT(EventTeamMatchTopUiLayoutCommon_Entry, EventTeamMatchTopUiLayoutBase)
};

class EventTeamMatchTopUiLayoutCommon_Normal : public EventTeamMatchTopUiLayoutBase {
public:
    MEMBER_ENUM(EventTeamMatchTopUiPartsType, int, BackToMap, Reward, Ranking, StartGame, OpenMember, StandByPomm,
                Mission, Help, Record, Cheer, CheerPerform, CheerNotification, ChallengeInformation, CheerFever,
                RivalChallengeInformation, TextInformation, UpPointText, ChallengeMission)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventTeamMatchTopUiPartsType()); }
    // The opening isn't over until the rewards have been shown.
    Routine PlayOpenDirection() override;
    // Hands the change on to the challenge information, if that part is there.
    void OnUpdateCharacter() override;

    REFLECT(EventTeamMatchTopUiLayoutCommon_Normal, EventTeamMatchTopUiLayoutBase)
};

// The scenery leads through it.
class EventTeamMatchTopUiLayoutCommon_Result : public EventTeamMatchTopUiLayoutBase {
public:
    MEMBER_ENUM(EventTeamMatchTopUiPartsType, int, ResultRanking, ResultText)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventTeamMatchTopUiPartsType()); }
    // Backing out does nothing here, so the scenery isn't broken off halfway.
    void EscapeClose() override {}

    REFLECT(EventTeamMatchTopUiLayoutCommon_Result, EventTeamMatchTopUiLayoutBase)
};

class EventTeamMatchTopUiLayoutCommon_End : public EventTeamMatchTopUiLayoutBase {
public:
    // PlayOpenDirection dispatches this name as a string, so the two have to stay the same.
    MEMBER_ENUM(EventTeamMatchTopUiPartsType, int, EndRecord)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventTeamMatchTopUiPartsType()); }
    Routine PlayOpenDirection() override;

    REFLECT(EventTeamMatchTopUiLayoutCommon_End, EventTeamMatchTopUiLayoutBase)
};

// A past day. The manager's state doesn't lead here: OpenRecordSceneAsync asks for this layout
// itself, while the state stays what it was.
class EventTeamMatchTopUiLayoutCommon_Record : public EventTeamMatchTopUiLayoutBase {
public:
    // The manager clicks RecordRanking by its name as a string; whoever renames it here must do so
    // there, too.
    MEMBER_ENUM(EventTeamMatchTopUiPartsType, int, RecordRanking, ResultImage)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(EventTeamMatchTopUiPartsType()); }

    REFLECT(EventTeamMatchTopUiLayoutCommon_Record, EventTeamMatchTopUiLayoutBase)
};

}
