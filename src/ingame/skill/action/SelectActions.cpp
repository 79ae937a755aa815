/*
 * Searches the field for bubbles that pass a test and files them with the player under a group
 * name. Each action builds its test from a filter, to which some add an area or the size of the
 * connected group, and passes it to FindBubbles. Areas are functions that give the distance to
 * their edge, so circles and rectangles share one reach test. Two of the actions start from a
 * group that exists already, so the notes that fill it have to play before them.
 */
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/skill/action/BubbleFilter.h"
#include "ingame/skill/sequence/Action.h"
#include "model/puzzle/PuzzleItem.h"

// What selects bubbles of the field. Nothing is selected twice, so a bubble belongs to one group only.
namespace Orbwell::Skill {

namespace {

// To as many of its kind, itself included; 0: to any number.
bool IsConnected(const BubbleObject& chara, int count) {
    // A count below 1 is settled before the cast. With a count of 1 or more the bubble must be a
    // character, as the cast checks nothing. The match is exact: 3 doesn't take a group of 4.
    return count < 1 || static_cast<const BubbleChara&>(chara).GetSharedConnectedCount() == count;
}

// ---- By place

// From an area to a place, which is given from the centre of the area.
using Distance = std::function<float(Vec2)>;

// Negative inside the circle. With a radius of 3, a way of (3, 4) gives 5 - 3 = 2.
Distance Circle(float radius) {
    return [radius](Vec2 way) { return glm::length(way) - radius; };
}

bool ReachesInto(const BubbleObject& bubble, Vec2 center, const Distance& distance) {
    // Both places are in world space, so center is an offset from the field's origin, wherever the
    // field stands.
    const Vec2 place = bubble.CachedTransform().WorldPosition(),
               origin = FieldManager::I()->SpaceTrans().WorldPosition();
    // A bubble counts as soon as its rim is inside, even if its middle is not. At a distance of 2
    // a radius of 2.5 reaches in, while one of exactly 2 only touches and is left out.
    return distance(place - origin - center) < bubble.CalcColliderRealRadius();
}

// Whatever reaches into an area of the field.
class SelectAreaAction : public Action {
protected:
    // Takes six arguments from firstFilter on. The count sits between the filter's lists: with
    // firstFilter 5 the filter reads 5, 6, 7, 8 and 10, and the count is 9.
    SelectAreaAction(const Arguments& arguments, std::size_t firstFilter)
        : groupName(arguments.Text(0)),
          filter{arguments.Ids(firstFilter), arguments.Ids(firstFilter + 1), arguments.Ids(firstFilter + 2),
                 arguments.Ids(firstFilter + 3), arguments.Ids(firstFilter + 5)},
          selectCount(arguments.Float(firstFilter + 4)) {}

    void SelectAround(Player& player, Vec2 center, const Distance& distance) const {
        const auto isTarget = [&](const BubbleObject& bubble) {
            return filter(bubble) && ReachesInto(bubble, center, distance);
        };
        player.Select(groupName, FindBubbles(isTarget), player.CalcCount(selectCount));
    }

private:
    std::string groupName;
    BubbleFilter filter;
    VersatileFloat selectCount;
};

class SelectRectAction : public SelectAreaAction {
public:
    explicit SelectRectAction(const Arguments& arguments)
        : SelectAreaAction(arguments, 5),
          position(arguments.Vector(1)),
          width(arguments.Float(2)),
          height(arguments.Float(3)),
          angle(glm::radians(arguments.Number(4))) {}

    void Play(Player& player) override {
        const Vec2 half = Vec2(player.Calc(width), player.Calc(height)) / 2.f;
        // The rectangle's own axes. At 0 degrees they are (1, 0) and (0, 1), at 90 degrees (0, -1)
        // and (1, 0).
        const Vec2 right(std::cos(angle), -std::sin(angle)), up(std::sin(angle), std::cos(angle));
        SelectAround(player, player.Calc(position), [&](Vec2 way) {
            // The way measured along those axes. The rectangle is symmetric, so abs lets one
            // corner stand for all four.
            const Vec2 inside(std::abs(glm::dot(way, right)), std::abs(glm::dot(way, up)));
            // What is left beyond the edge; inside it is 0, never negative. For a half of (2, 1)
            // and a way of (5, 5) without an angle, (3, 4) is left, which makes 5.
            return glm::length(glm::max(inside - half, Vec2(0)));
        });
    }

private:
    VersatileVector3 position;
    VersatileFloat width, height;
    float angle;  // clockwise
};

class SelectCircleAction : public SelectAreaAction {
public:
    explicit SelectCircleAction(const Arguments& arguments)
        : SelectAreaAction(arguments, 3), position(arguments.Vector(1)), radius(arguments.Float(2)) {}

    void Play(Player& player) override { SelectAround(player, player.Calc(position), Circle(player.Calc(radius))); }

private:
    VersatileVector3 position;
    VersatileFloat radius;
};

// Around each bubble that another group has before this begins.
class SelectCircleFromSelectedAction : public SelectAreaAction {
public:
    explicit SelectCircleFromSelectedAction(const Arguments& arguments)
        : SelectAreaAction(arguments, 3), selectedGroupName(arguments.Text(1)), radius(arguments.Float(2)) {}

    void Play(Player& player) override {
        // Each bubble brings a selection of its own, so the count is handed over anew for every
        // circle and is no total.
        for (const auto& bubble : player.Selected(selectedGroupName))
            SelectAround(player, bubble->CachedTransform().LocalPosition(), Circle(player.Calc(radius)));
    }

private:
    std::string selectedGroupName;
    VersatileFloat radius;
};

// Characters of the deck that chance chooses for each use of the skill.
class SelectRandomCharaInCircleAction : public Action {
public:
    explicit SelectRandomCharaInCircleAction(const Arguments& arguments)
        : groupName(arguments.Text(0)),
          position(arguments.Vector(1)),
          radius(arguments.Float(2)),
          randomSeed(arguments.Int(3)),
          targetCharaIndexCandidates(arguments.Ids(4)),
          targetIndexes(arguments.Ids(5)),
          targetConnectCount(arguments.Int(6)),
          selectCount(arguments.Float(7)) {}

    void Play(Player& player) override {
        BubbleFilter filter;
        // The draw is made at Play, and its result is the only thing that goes into this filter.
        for (const auto& chara : player.DrawCharas(randomSeed, targetCharaIndexCandidates, targetIndexes))
            filter.charaIds.push_back(chara->CharaId);
        // Centre and circle are worked out once here, because the test below runs for one bubble
        // after another.
        const Vec2 center = player.Calc(position);
        const Distance circle = Circle(player.Calc(radius));
        const auto isTarget = [&](const BubbleObject& bubble) {
            // The filter comes first, so IsConnected, which casts to a character, sees only what
            // has passed it.
            return filter(bubble) && IsConnected(bubble, targetConnectCount) && ReachesInto(bubble, center, circle);
        };
        player.Select(groupName, FindBubbles(isTarget), player.CalcCount(selectCount));
    }

private:
    std::string groupName;
    VersatileVector3 position;
    VersatileFloat radius;
    int randomSeed;
    std::vector<int> targetCharaIndexCandidates, targetIndexes;
    int targetConnectCount;
    VersatileFloat selectCount;
};

// ---- By what they are, wherever they are

class SelectCharaAction : public Action {
public:
    // The filter's two lists are arguments 1 and 4; the connected count and the number to select
    // lie between them.
    explicit SelectCharaAction(const Arguments& arguments)
        : groupName(arguments.Text(0)),
          filter{.charaIds = arguments.Ids(1), .charaIndexes = arguments.Ids(4)},
          targetConnectCount(arguments.Int(2)),
          selectCount(arguments.Float(3)) {}

    void Play(Player& player) override {
        const auto isTarget = [&](const BubbleObject& bubble) {
            return filter(bubble) && IsConnected(bubble, targetConnectCount);
        };
        player.Select(groupName, FindBubbles(isTarget), player.CalcCount(selectCount));
    }

private:
    std::string groupName;
    BubbleFilter filter;
    int targetConnectCount;
    VersatileFloat selectCount;
};

class SelectItemAction : public Action {
public:
    explicit SelectItemAction(const Arguments& arguments)
        : groupName(arguments.Text(0)),
          filter{.itemEffectTypes = arguments.Ids(1), .itemIds = arguments.Ids(2)},
          selectCount(arguments.Float(3)),
          exclusiveTagIds(arguments.Ids(4)) {}

    void Play(Player& player) override {
        const auto isTarget = [&](const BubbleObject& bubble) {
            // Has to come first: ShouldExclude is given a cast to BubbleItem that only holds for
            // items.
            if (bubble.ObjectType() != BubbleObject::Type::Item) return false;
            // Given tags switch the filter off altogether. With tag 7 excluded, an item tagged 3
            // and 7 stays out and one tagged 3 is taken, whatever its id or effect type.
            return exclusiveTagIds.empty() ? filter(bubble) : !ShouldExclude(static_cast<const BubbleItem&>(bubble));
        };
        player.Select(groupName, FindBubbles(isTarget), player.CalcCount(selectCount));
    }

private:
    bool ShouldExclude(const BubbleItem& item) const {
        return std::ranges::any_of(item.Data()->TagIds, [this](int tag) { return Has(exclusiveTagIds, tag); });
    }

    std::string groupName;
    BubbleFilter filter;
    VersatileFloat selectCount;
    std::vector<int> exclusiveTagIds;  // when there are any, all items but these are meant
};

// More of the kinds that another group holds: for each bubble there at most so many.
class SelectBySelectedBubbleTypeAction : public Action {
    // What each bubble of the group adds when the limit comes out as 0.
    static constexpr int NO_LIMIT = 100;
    using Kind = std::pair<BubbleObject::Type, int>;

public:
    explicit SelectBySelectedBubbleTypeAction(const Arguments& arguments)
        : fromGroupName(arguments.Text(0)), toGroupName(arguments.Text(1)), maxSelectCount(arguments.Float(2)) {}

    void Play(Player& player) override {
        const int limit = player.CalcCount(maxSelectCount);
        std::map<Kind, int> rest;
        // Adds up over the group: two bubbles of a kind with a limit of 3 allow 6 more of it, and
        // with a limit of 0 they allow 200.
        for (const auto& bubble : player.OpenGroup(fromGroupName))
            rest[KindOf(*bubble)] += limit == 0 ? NO_LIMIT : limit;
        // However the limit comes out, each kind in the group may still gain one bubble.
        for (auto& [kind, count] : rest) count = std::max(1, count);
        const auto isTarget = [&](const BubbleObject& bubble) {
            const auto kind = rest.find(KindOf(bubble));
            // The test uses up the allowance as it goes, so it has to be asked just once for each
            // bubble. Below 0 it keeps refusing.
            return kind != rest.end() && kind->second-- > 0;
        };
        // No count is passed, since the test has already applied the limits.
        player.Add(toGroupName, FindBubbles(isTarget));
    }

private:
    static Kind KindOf(const BubbleObject& bubble) {
        const auto type = bubble.ObjectType();
        // The type belongs to the key because an item and a character may share a number. Whatever
        // is not an item is cast to a character here.
        return {type, type == BubbleObject::Type::Item ? static_cast<const BubbleItem&>(bubble).ItemId()
                                                       : static_cast<const BubbleChara&>(bubble).CharaId()};
    }

    std::string fromGroupName, toGroupName;
    VersatileFloat maxSelectCount;
};

}

KNOWN_ACTION(SelectRect)
KNOWN_ACTION(SelectCircle)
KNOWN_ACTION(SelectCircleFromSelected)
KNOWN_ACTION(SelectRandomCharaInCircle)
KNOWN_ACTION(SelectChara)
KNOWN_ACTION(SelectItem)
KNOWN_ACTION(SelectBySelectedBubbleType)

}
