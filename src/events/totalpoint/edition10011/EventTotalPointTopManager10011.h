#pragma once
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/totalpoint/framework/EventTotalPointTopManagerBase.h"

// The house of snacks. Points fill its shelf, and each mission makes a finer house of it, until all is won.
namespace Orbwell {

// What the server says of it, as in "Normal|BgProgress1|ItemProgress3": the direction, the stage of the house, and how
// many snacks are on its shelf. What can't be read is as at the beginning.
struct SnackHouse {
    MEMBER_ENUM(DirectionEnum, int, Opening, Normal, Special, Ending, Complete)
    MEMBER_ENUM(BgProgressEnum, int, BgProgress0, BgProgress1, BgProgress2, BgProgress3, BgProgress4, BgProgress5,
                BgProgress6, BgProgress7, BgProgress8, BgProgress9, BgProgress10)
    MEMBER_ENUM(ItemProgressEnum, int, ItemProgress0, ItemProgress1, ItemProgress2, ItemProgress3, ItemProgress4,
                ItemProgress5)

    DirectionEnum direction = DirectionEnum::Normal;
    int stage = 0, snacks = 0;

    static SnackHouse Read(const std::string& text);
};

// What the player has seen of it last, on this device: -1 for nothing.
namespace EventTotalPointUtility10011 {

int LoadBgProgress(int eventId);
void SaveBgProgress(int eventId, int stage);
int LoadItemProgress(int eventId);
void SaveItemProgress(int eventId, int snacks);

}

class EventTotalPointTopManager10011 : public EventTotalPointTopManagerBase {
    Routine Prepare() override;
    std::vector<Lesson> Lessons() const override;

    REFLECT(EventTotalPointTopManager10011, EventTotalPointTopManagerBase)
};

// A change is always told from what the player has seen last.
class EventTotalPointTopModelManager10011 : public EventTopModelManagerBase {
    const EnumInfo& EventTopDirectionEnumType() const override { return InfoOf(SnackHouse::DirectionEnum()); }
    bool IsOpeningDue() const override;
    int PrepareDirectionData() const override;
    DirectionOrder PrepareDirectionOrder() const override;

    REFLECT(EventTotalPointTopModelManager10011, EventTopModelManagerBase)
};

class EventTotalPointTopUiManager10011 : public EventTopUiManagerBase {
    MEMBER_ENUM(LayoutEnum, int, Normal, Special, Complete, End)
    const EnumInfo& EventTopUiLayoutEnumType() const override { return InfoOf(LayoutEnum()); }
    int PrepareLayoutData() override;

    REFLECT(EventTotalPointTopUiManager10011, EventTopUiManagerBase)
};

}
