#pragma once
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/totalpoint/framework/EventTotalPointTopManagerBase.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct AdventureEventTop;
}

// The top of the ring: a round world that opens area by area. In between the player's pomm flies on, hanging from a
// balloon, as long as there are missions.
class EventTotalPointTopManager10012 : public EventTotalPointTopManagerBase {
public:
    static constexpr int AREAS = 12;

    static Ref<EventTotalPointTopManager10012> I() { return Current<EventTotalPointTopManager10012>(); }

    // All that this top is made of may count on its parts.
    Net::AdventureEventTop& Adventure() const;

    enum BalloonCount { BlueBalloons, RedBalloons, WaitingPresents };  // as the event counts them
    int& Count(BalloonCount what) const;

protected:
    Routine Prepare() override;
    std::vector<Lesson> Lessons() const override;

private:
    REFLECT(EventTotalPointTopManager10012, EventTotalPointTopManagerBase)
};

class EventTotalPointTopModelManager10012 : public EventTopModelManagerBase {
public:
    MEMBER_ENUM(DirectionEnum, int, Opening, Normal, Special, Ending)

    // What the server wants to be shown: "Normal" or "Special", and how many areas or missions are done.
    struct Scene {
        DirectionEnum direction = DirectionEnum::Normal;
        int progress = 0;

        explicit Scene(const Zelkor::Net::List<std::string>& names);
    };

protected:
    const EnumInfo& EventTopDirectionEnumType() const override { return InfoOf(DirectionEnum()); }
    DirectionOrder PrepareDirectionOrder() const override;

private:
    REFLECT(EventTotalPointTopModelManager10012, EventTopModelManagerBase)
};

class EventTotalPointTopUiManager10012 : public EventTopUiManagerBase {
public:
    MEMBER_ENUM(LayoutEnum, int, Normal, Special, Complete, End)

protected:
    const EnumInfo& EventTopUiLayoutEnumType() const override { return InfoOf(LayoutEnum()); }
    int PrepareLayoutData() override;
    bool IsShowFooter() const override { return false; }

private:
    REFLECT(EventTotalPointTopUiManager10012, EventTopUiManagerBase)
};

}
