#pragma once
#include "core/view/LightManager.h"

namespace Orbwell {

namespace Net {
struct StageClearMission;
}

// What the preparation of an event's stage needs of that event's scenery, in which its team stands.
class EventStagePresentation : public Behaviour {
public:
    struct Member {
        int charaId = 0;
        Ref<GameObject> root;
    };

    // Without one of the type for it, its team stands in the light of any stage.
    const LightData& Light() const { return light; }

    virtual void SetPlaying(bool playing) = 0;
    virtual bool IsLoading() const = 0;

    virtual std::vector<Member> Members() const = 0;
    virtual Ref<GameObject> NextMemberRoot() const = 0;  // of the one whose turn it is
    virtual Vec2 NextMarkScreenPosition() const = 0;
    virtual void SetupPommMarkPosition() {}

    // What each member has won so far.
    virtual void SetupProgress(const std::vector<std::uint32_t>& points, const Net::StageClearMission& mission,
                               int currentIndex) = 0;

private:
    LightData light;

    REFLECT(EventStagePresentation, Behaviour, light)
};

}
