#pragma once
#include "engine/template/Templates.h"
#include "events/jigsaw/pictures/UIEventJigsawList10013Dialog.h"
#include "events/totalpoint/framework/EventTotalPointTopManagerBase.h"
#include "events/totalpoint/framework/EventTotalPointTopUiLayoutBase.h"
#include "events/totalpoint/parts/TotalPointParts.h"

namespace Orbwell {

namespace Net {
struct AdventureEventTop;
}

class Event10013TopModelDirection_Normal;

// The top of the adventure whose stages are pieces of pictures. Before anything else, the pieces that the last plays
// have won come to the board.
class EventTotalPointTopManager10013 : public EventTotalPointTopManagerBase, public IJigsawListOwner {
public:
    void OpenJigsawList() override;

private:
    Routine Prepare() override;
    Routine OnOpen() override;
    Routine EventInviteCardProcess() override;
    std::vector<Lesson> Lessons() const override { return {{"outgame_jigsaw_1"}, {"outgame_jigsaw_2"}}; }
    bool IsReminding() const override { return false; }

    const Net::AdventureEventTop& Adventure() const;
    Ref<Event10013TopModelDirection_Normal> Scenery() const;
    void SetCurrentPiece() const;

    Template<UIEventJigsawList10013Dialog> listDialog;
    Ref<UIEventJigsawList10013Dialog> list;  // while it is open

    REFLECT(EventTotalPointTopManager10013, EventTotalPointTopManagerBase, listDialog)
};

EVENT_TOP_LAYOUT(Event10013UiLayout_Normal, BackToMap, GameStart, StandByPomms, MyPomm, Help, RewardList, TotalPoint,
                 MissionList, Hide)
EVENT_TOP_LAYOUT(Event10013UiLayout_End, BackToMap, Help, RewardList, JigsawWindow, Hide)

}
