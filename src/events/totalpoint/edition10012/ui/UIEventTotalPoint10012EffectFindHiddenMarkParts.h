#pragma once
#include "core/sound/SE_ID.h"
#include "events/framework/top/EventTopUiPartsBase.h"
#include "town/SE_ID.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell {

class EventTop10012RoundBGHiddenMark;
class UIFollowTransformObject;

// The cheer for a mark that was found, and the points that fly from there into the gauge. Until they are there, nothing
// else can be touched.
class UIEventTotalPoint10012EffectFindHiddenMarkParts : public EventTopUiPartsBase {
public:
    void Show(EventTop10012RoundBGHiddenMark& mark) { StartRoutine(Celebrate(mark)); }

    std::vector<std::uint32_t> UseSeArray() const override {
        return {SE_ID::TOWN_HIDE_TOBBIN_FIND, SE_ID::TOWN_POMM_PARADEPOINT_UP, SE_ID::RESULT_SCORE_OR_COIN_COUNT};
    }

private:
    Routine Celebrate(Ref<EventTop10012RoundBGHiddenMark> mark);
    Routine FindOut();
    Routine FlyIntoGauge();

    Ref<UIFollowTransformObject> cheer, points;  // over the mark
    Ref<Animator> cheerAnim, pointsAnim;
    Ref<Label> pointText;

    int total = 0;  // that the player has now, as the server says

    REFLECT(UIEventTotalPoint10012EffectFindHiddenMarkParts, EventTopUiPartsBase, cheer, points, cheerAnim, pointsAnim,
            pointText)
};

}
