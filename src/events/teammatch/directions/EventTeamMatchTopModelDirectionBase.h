#pragma once
#include "engine/base/DateTime.h"
#include "events/framework/direction/EventDirectionBase.h"
#include "events/framework/top/UiEventNotificationCenter.h"

namespace Orbwell {

namespace Net {
struct TeamMatchEventDailyRecord;
struct TeamMatchEventTop;
}

class EventTeamMatchBalloonsController;
class EventTeamMatchOutGameData;

// The sceneries of a match. This one shows only the sky, when it is over.
class EventTeamMatchTopModelDirectionBase : public EventDirectionBase {
public:
    virtual void SetInputEnable(bool) {}

protected:
    void Prepare() override { AddBackGround(BackGroundsAssetName()); }
    virtual std::string BackGroundsAssetName() const;

    Net::TeamMatchEventTop& Match() const;
    Ref<EventTeamMatchOutGameData> Look() const;
    Transform& Sky() const;  // what moves when the balloons rise

    void ShowScenery();  // in motion; the pomms wait for theirs

    // What the scenery tells the parts of the screen.
    UiEventNotification Said(std::vector<Argument> args = {}, std::string function = "") const;

    REFLECT(EventTeamMatchTopModelDirectionBase, EventDirectionBase)
};

// With the balloons of both teams. Places 0 to 4 of the pomms are on that of the player's team, and he has the first
// one.
class EventTeamMatchTopModelDirectionBalloonBase : public EventTeamMatchTopModelDirectionBase {
public:
    MEMBER_ENUM(CharaEnum, int, MyChara, MyTeamChara1, MyTeamChara2, MyTeamChara3, MyTeamChara4, RivalTeamChara1,
                RivalTeamChara2, RivalTeamChara3, RivalTeamChara4, RivalTeamChara5)

    void SetInputEnable(bool enabled) override;
    Ref<Transform> BalloonUIFollowTarget(int index) const;
    Routine PlayDirection() override;

    // The sky of that hour: the day has as many parts as the event's data have heights.
    float GetBgHeightFromDateTime(DateTime time) const;

protected:
    void Prepare() override;
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;
    Routine OnSetUp() override;

    bool ShowsRecord() const { return bool(record); }
    EventTeamMatchBalloonsController& Balloons() const;

    // What the boards show before their points rise, and then that they do.
    void SetupUpPointAnimationParameter(int balloonIndex, int totalPoint, int prevTotalPoint);
    Routine PlayUpPointPerform();

    void PlayRiders();  // glad or sad, by the points on the boards

private:
    Ref<EventTeamMatchBalloonsController> balloonController;

    Shared<Net::TeamMatchEventDailyRecord> record;  // the past day that is shown
    std::array<int, 2> totalPoints{};

    REFLECT(EventTeamMatchTopModelDirectionBalloonBase, EventTeamMatchTopModelDirectionBase, balloonController)
};

}
