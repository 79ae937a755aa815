/*
 * Sends the bubbles of a group to a common goal, or makes them stay for a while. Group names and
 * times are read at construction, but the groups themselves are looked up at Play, so an action
 * works on whatever they hold by then. A goal is either given by the note or taken from a bubble
 * of a second group.
 */
#include "engine/base/Random.h"
#include "ingame/bubble/BubbleObject.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

// What moves selected bubbles, or holds them where they are.
namespace Orbwell::Skill {

namespace {

class MoveToSelectedAction : public Action {
public:
    explicit MoveToSelectedAction(const Arguments& arguments)
        : groupName(arguments.Text(0)),
          hasPosition(arguments.Has(1)),
          position(arguments.Vector(1)),
          duration(arguments.Float(2)),
          stayDuration(arguments.Number(3)) {}

    void Play(Player& player) override {
        // The position is read even when the note has none, so only this flag tells a missing goal
        // from a real one.
        if (!hasPosition) return;
        // Worked out once before the loop, so that the whole group shares one goal and one time.
        const Vec3 goal = player.Calc(position);
        const float seconds = player.Calc(duration);
        for (const auto& bubble : player.Selected(groupName)) bubble->MoveTo(goal, seconds, stayDuration, false, true);
    }

private:
    std::string groupName;
    bool hasPosition;
    VersatileVector3 position;
    VersatileFloat duration;
    float stayDuration;
};

// To one of another group, whichever chance chooses.
class MoveToTargetGroupAction : public Action {
public:
    explicit MoveToTargetGroupAction(const Arguments& arguments)
        : selectFromGroup(arguments.Text(0)),
          moveToTargetGroup(arguments.Text(1)),
          duration(arguments.Float(2)),
          stayDuration(arguments.Number(3)) {}

    void Play(Player& player) override {
        const Player::Bubbles moved = player.OpenGroup(selectFromGroup);
        const Player::Bubbles targets = player.OpenGroup(moveToTargetGroup);
        // The draw below needs at least one target to index.
        if (targets.empty()) return;
        // One draw for the whole group: all of its bubbles go to the same target. The place is
        // copied now, so they don't follow a target that moves later.
        const Vec3 goal = targets[GameRandom().Range(0, int(targets.size()))]->CachedTransform().LocalPosition();
        for (const auto& bubble : moved) {
            bubble->Separate();
            bubble->MoveTo(goal, player.Calc(duration), stayDuration, false, true);
        }
    }

private:
    std::string selectFromGroup, moveToTargetGroup;
    VersatileFloat duration;
    float stayDuration;
};

class StayOnSelectedAction : public Action {
public:
    explicit StayOnSelectedAction(const Arguments& arguments)
        : groupName(arguments.Text(0)), duration(arguments.Number(1)) {}

    void Play(Player& player) override {
        for (const auto& bubble : player.OpenGroup(groupName)) bubble->StayOn(duration, false);
    }

private:
    std::string groupName;
    float duration;
};

}

KNOWN_ACTION(MoveToSelected)
KNOWN_ACTION(MoveToTargetGroup)
KNOWN_ACTION(StayOnSelected)

}
