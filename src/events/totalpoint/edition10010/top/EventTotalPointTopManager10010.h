#pragma once
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/totalpoint/framework/EventTotalPointTopManagerBase.h"

namespace Orbwell {

namespace Net {
struct EventParadeResponse;
}

// The top of the great parade. Points take the floats from stop to stop, missions bring pomms who want to ride along,
// and with three of them the player holds the parade itself, which brings the rewards. That is done by noon, and then
// by night.
class EventTotalPointTopManager10010 : public EventTotalPointTopManagerBase {
public:
    static Ref<EventTotalPointTopManager10010> I() { return Current<EventTotalPointTopManager10010>(); }

    Routine HoldParade();
    Shared<Net::EventParadeResponse> CachedParadeResponse;  // what it brings: the player has it before he sees it
    void FinishParade();                                    // he has seen all of it

protected:
    Routine Prepare() override;
    Routine EventTutorialProcess() override;

private:
    void PlayMusic(int id);
    Routine ShowEnding();
    Routine ShowUntoldParade();

    int currentBgmId = -1;

    REFLECT(EventTotalPointTopManager10010, EventTotalPointTopManagerBase)
};

class EventTotalPointTopModelManager10010 : public EventTopModelManagerBase {
public:
    MEMBER_ENUM(DirectionState, int, Opening, Noon_March, Evening_Performance, Evening_ReadyForParade, Night_March,
                Night_Performance, Night_ReadyForParade, Night_Parade, Ending, Complete)

protected:
    const EnumInfo& EventTopDirectionEnumType() const override { return InfoOf(DirectionState()); }
    bool IsOpeningDue() const override;
    int PrepareDirectionData() const override;
    DirectionOrder PrepareDirectionOrder() const override;

private:
    REFLECT(EventTotalPointTopModelManager10010, EventTopModelManagerBase)
};

class EventTotalPointTopUiManager10010 : public EventTopUiManagerBase {
public:
    MEMBER_ENUM(TopUiStyleState, int, March, Performance, ReadyForParade, Parade, Complete, End)

protected:
    const EnumInfo& EventTopUiLayoutEnumType() const override { return InfoOf(TopUiStyleState()); }
    bool IsShowFooter() const override { return false; }
    int PrepareLayoutData() override;

private:
    REFLECT(EventTotalPointTopUiManager10010, EventTopUiManagerBase)
};

}
