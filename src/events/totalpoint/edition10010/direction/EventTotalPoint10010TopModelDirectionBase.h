#pragma once
#include "core/view/CameraFogRenderBase.h"
#include "events/framework/direction/EventPerformanceDirectionBase.h"
#include "events/totalpoint/edition10010/top/EventTotalPointTopManager10010.h"
#include "model/event/totalpoint/EventParadeApi.h"

namespace Orbwell {

class Event10010ParadeController_Complete;

// How far one sees, by the time of day.
class EventTotalPoint10010TopSpecialCameraFog : public CameraFogRenderBase {
public:
    void SetIndex(int index) { current = index; }
    const FogSetting& GetSetting() const override;

private:
    std::vector<FogSetting> fogSettings;
    int current = 0;

    REFLECT(EventTotalPoint10010TopSpecialCameraFog, CameraFogRenderBase, fogSettings)
};

// What all sceneries of the parade have. Their backgrounds are those of noon, evening and night.
class EventTotalPoint10010TopModelDirectionBase : public EventDirectionBase {
protected:
    enum CharaState { Normal, Professional };
    static CharaState CharaStateFor(Net::VehicleState vehicle);
    int BackGroundByName() const;  // as the direction is called

    static Ref<EventTotalPointTopManager10010> Top() { return EventTotalPointTopManager10010::I(); }
    int EventId() const;
    const Zelkor::Net::List<int>& DirectionCharaIds() const;  // who has joined the parade, one after the other
    void CastAudience(int group) const;                       // anybody, maybe twice
    void SelectFog() const;

    // The nearer they are, the louder. They play with everything else that moves.
    void AddMovingObjects(const GameObject& parade);

private:
    Ref<EventTotalPoint10010TopSpecialCameraFog> cameraFog;

    REFLECT(EventTotalPoint10010TopModelDirectionBase, EventDirectionBase, Optional(cameraFog))
};

// All have done their best, and so has the player.
class Event10010TopModelDirection_ED : public EventPerformanceDirectionBase {
    void Prepare() override;
    Routine ChangeToNextDirection() override { return {}; }  // whoever has called for it goes on

    REFLECT(Event10010TopModelDirection_ED, EventPerformanceDirectionBase)
};

// The night parade goes on for ever.
class Event10010TopModelDirection_Complete : public EventTotalPoint10010TopModelDirectionBase {
    enum CharaEnum { Audience_L, Audience_R };
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override {}
    Routine OnSetUp() override;

    Ref<Event10010ParadeController_Complete> paradeController;

    REFLECT(Event10010TopModelDirection_Complete, EventTotalPoint10010TopModelDirectionBase, paradeController)
};

}
