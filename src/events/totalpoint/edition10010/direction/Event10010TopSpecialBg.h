#pragma once
#include "engine/template/Templates.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/totalpoint/edition10010/direction/EventTotalPoint10010TopSpecialChara.h"

namespace Orbwell {

// A piece of a street, with places for those who stand there.
class EventTotalPoint10010TopSpecialRepeatBg : public Behaviour {
public:
    void SetupChara(const Crowd& crowd);
    void DisableChara();
    void ChechFrustum(const Camera& camera) const;  // hides those whom it doesn't see
    bool FarDisableChara() const { return farDisableChara; }

private:
    std::vector<Ref<EventTotalPoint10010TopSpecialCharaPoint>> SinglePoints() const;

    bool farDisableChara = false;

    REFLECT(EventTotalPoint10010TopSpecialRepeatBg, Behaviour)
};

// A street without end: a piece that has passed its far end comes again from the near one, with other pomms. Those far
// away aren't seen.
class EventTotalPoint10010TopSpecialBgRoot : public Behaviour {
public:
    Routine Setup(std::vector<int> charaIds);  // who may stand there. Whoever can't be had doesn't

private:
    void OnFrame() override;
    bool IsValidScroll() const { return std::abs(scrollZ) > 0.00001f; }
    Routine LoadChara(int charaId);
    void SetupBgObjects();
    void UpdateBgPos();

    float scrollZ = 1;  // a second
    int createCount = 2;
    float disableDistance = 2;
    float range = 1;  // how deep a piece is
    Template<EventTotalPoint10010TopSpecialRepeatBg> bgBase;
    Ref<AnimatorController> controller;

    Crowd chara;
    std::vector<Ref<EventTotalPoint10010TopSpecialRepeatBg>> repeatBg;

    REFLECT(EventTotalPoint10010TopSpecialBgRoot, Behaviour, scrollZ, createCount, disableDistance, range, bgBase,
            controller)
};

class Event10010TopSpecialBg : public EventTopBackGroundBase {
public:
    Routine Setup(std::vector<int> charaIds) { return specialBg->Setup(std::move(charaIds)); }

private:
    Ref<EventTotalPoint10010TopSpecialBgRoot> specialBg;

    REFLECT(Event10010TopSpecialBg, EventTopBackGroundBase, specialBg)
};

}
