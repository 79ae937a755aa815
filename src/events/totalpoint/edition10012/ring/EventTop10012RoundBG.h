#pragma once
#include "engine/template/Templates.h"
#include "events/framework/direction/EventTopBackGroundBase.h"

namespace Engine {
class Renderer;
}

namespace Orbwell {

class EventTop10012RoundBGHiddenMark;

// A part of the ring with three areas. What stands in it is only drawn where the camera looks.
class EventTop10012RoundBGBlock : public Behaviour {
public:
    static constexpr int AREAS = 3;

    std::vector<Ref<EventTop10012RoundBGHiddenMark>> HiddenMark() const;
    std::vector<Ref<GameObject>> ProgressSpots() const { return SpotsIn(progressCharaRoot); }  // one in each area
    std::vector<Ref<GameObject>> GuestSpots() const { return SpotsIn(guestCharaRoot); }

    void SetDrawn(const std::function<bool(Vec3 place)>& isDrawn);
    void ShowProgress(int progress) const;  // of what moves: "Flag_4" rests once four areas are open

private:
    void OnWake() override;
    static std::vector<Ref<GameObject>> SpotsIn(const Ref<GameObject>& root);

    Ref<GameObject> obj;  // all that stands on its ground
    Ref<GameObject> progressCharaRoot, guestCharaRoot;
    std::vector<Ref<Renderer>> objRenderer;

    REFLECT(EventTop10012RoundBGBlock, Behaviour, obj, progressCharaRoot, guestCharaRoot)
};

// The round world. The camera stands in its middle and looks outwards.
class EventTop10012RoundBG : public EventTopBackGroundBase {
public:
    void SetUp() override;

    const std::vector<Ref<EventTop10012RoundBGBlock>>& Blocks() const { return bgBlock; }

    // ---- What is drawn: all while the view turns

    void DrawAll();
    void DrawSeenFrom(const Transform& camera);

    // ---- Marks that wait to be found, in the areas that are open. One of them flickers now and then

    const std::vector<Ref<EventTop10012RoundBGHiddenMark>>& HiddenMarks() const { return hiddenMarks; }
    void SetActiveHiddenMark(int openedAreas, int count);

private:
    Routine AppealMarks();

    Ref<GameObject> bgBlockRoot;
    std::vector<Template<EventTop10012RoundBGBlock>> bgBlockTemplate;  // they share the circle
    Ref<GameObject> sky;                                               // goes where the camera looks

    std::vector<Ref<EventTop10012RoundBGBlock>> bgBlock;
    std::vector<Ref<EventTop10012RoundBGHiddenMark>> hiddenMarks;
    RoutineHandle appealing;

    REFLECT(EventTop10012RoundBG, EventTopBackGroundBase, bgBlockRoot, bgBlockTemplate, Optional(sky))
};

}
