#pragma once
#include "engine/template/Templates.h"
#include "outgame/stage/event/EventStagePresentation.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
struct UserEventTeam;
}

class EventPommController;
class UIPartsTeamStageProgress;
class UITeamMark;

// The scenery of an event behind the preparation of its stages, in which the player's team stands in the order of its
// turns. A mark floats over the next one.
class EventBgModel : public EventStagePresentation {
public:
    static constexpr float POMM_HEIGHT = 0.045f;

    // What the screen in front has of the team. Either may be absent.
    void Join(Ref<UITeamMark> teamMark, Ref<UIPartsTeamStageProgress> progress);

    // Only those who are others than before. Those whose model can't be had leave their place empty.
    void ReloadPomm(Action<> onComplete = {}) { RestartRoutine(loading, Reload(std::move(onComplete))); }

    int GetNextPommIndex() const;  // among the places
    Vec3 GetNextPommMarkPosition() const;

    // ---- For the preparation

    void SetPlaying(bool playing) override;
    bool IsLoading() const override { return loading.IsRunning(); }
    std::vector<Member> Members() const override;
    Ref<GameObject> NextMemberRoot() const override;
    Vec2 NextMarkScreenPosition() const override;
    void SetupPommMarkPosition() override;
    void SetupProgress(const std::vector<std::uint32_t>& points, const Net::StageClearMission& mission,
                       int currentIndex) override;

protected:
    virtual void OnCreatePomm() {}  // all stand in their places

    std::vector<Ref<EventPommController>> pommControllers;

private:
    void OnDestroy() override;
    Routine Reload(Action<> onComplete);
    Routine PlaceTeam(Shared<Net::UserEventTeam> team);
    Routine LoadSE();
    std::vector<int> GetTeamOrder(const Net::UserEventTeam& team) const;
    Ref<EventPommController> NextPomm() const;

    Ref<Camera> modelCamera;
    bool isChangePommByOrder = true;  // the next one always stands in the first place
    bool isResetAnimatorWhenModelChanged = false;
    float nextPommMarkOffsetY = 0;
    bool pommMarkFollowX = true, pommMarkFollowZ = true;  // its motions, else only its place

    Ref<UITeamMark> mark;
    Ref<UIPartsTeamStageProgress> gauge;
    RoutineHandle loading;
    std::vector<std::uint32_t> bgSoundIDs;

    REFLECT(EventBgModel, EventStagePresentation, modelCamera, pommControllers, isChangePommByOrder,
            isResetAnimatorWhenModelChanged, nextPommMarkOffsetY, pommMarkFollowX, pommMarkFollowZ)
};

// One in which pomms hold something, by their places.
class EventBgModelWithEquipment : public EventBgModel {
    struct Equipment {
        std::string jointName;
        Template<Transform> equipment;
        Vec3 equipmentOffset{0}, equipmentRotation{0};
        FIELDS(jointName, equipment, equipmentOffset, equipmentRotation)
    };

    void OnCreatePomm() override;

    std::vector<Equipment> equipments;
    std::vector<Ref<GameObject>> held;

    REFLECT(EventBgModelWithEquipment, EventBgModel, equipments)
};

}
