#pragma once
#include "events/framework/data/EventAttractionData.h"
#include "outgame/map/UIMapAbstract.h"

// What a guide event brings to the map: two assets from its bundles, and two objects that the map makes from the
// templates of their names. Those are in src/events/guide/.
namespace Orbwell {

namespace Net {
enum class AttractionDifficulty : int;
struct AttractionDirection;
struct EventTopResponse;
}

class EventStagePresentation;
class UIMapStageSelect;

// Lies over the stage top, with the event's progress, its rewards and the ways to its other attractions.
class EventAttractionStageTop : public UIMapAbstract {
public:
    bool HasEscapeClose() const override { return false; }  // the stage top takes the back key, and its taps

    // Before each opening. There may be no data.
    virtual Routine Setup(Shared<Net::EventTopResponse> top, Ref<EventAttractionTopData> data, Action<> onBack) = 0;

    virtual Routine ShowDirection(Shared<Net::AttractionDirection> direction) = 0;
    virtual Ref<UI_Base> AttractionSelectDialog() const = 0;

    virtual void Excute() {}           // late in each frame
    virtual void CheckUnlockHard() {}  // after the stage top has shown what it had to
    virtual void UpdateProgress() {}
    virtual void UpdateMissionBadge(int) {}
    virtual void SetTeamButtonRoot(Ref<Transform>) {}
    virtual void StartAutoUpdateTeamData() {}

    // How lessons show a difficulty that the player has just opened: on the key that changes it, in the choice of
    // attractions, which is prepared before it opens, or on the top itself.
    virtual Routine UnlockAnimation() { return {}; }
    virtual void SetUnlockTutorial(Net::AttractionDifficulty) {}
    virtual Routine UnlockTutorial(Net::AttractionDifficulty) { return {}; }
    virtual Routine UnlockDifficultyDirection(Net::AttractionDifficulty) { return {}; }

    REFLECT(EventAttractionStageTop, UIMapAbstract)
};

// Makes and owns the event's screens for the preparation of a stage, one for extra stages and one for the others, and
// the scenery in which the team stands behind them.
class EventStageSelectInstaller : public Behaviour {
public:
    virtual Routine Setup(Ref<MapManager> map, int eventId, Net::AttractionDifficulty difficulty) = 0;
    virtual Ref<UIMapStageSelect> StageSelect(bool isExtra) const = 0;

    // A new one, which is the caller's. `onLoaded` hears when the team stands in it.
    virtual EventStagePresentation& CreateBgModel(bool isExtra, GameObject& parent, Action<> onLoaded) = 0;

    virtual void ResetTeamOrder() {}

    REFLECT(EventStageSelectInstaller, Behaviour)
};

}
