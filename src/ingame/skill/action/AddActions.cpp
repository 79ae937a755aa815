/*
 * Puts new character and item bubbles into the field and files them under named groups of the
 * skill's player. Each action reads its arguments in its constructor and works out the variable
 * ones in Play, with the help of the player it is given. Bubbles come in two ways: Emit takes them
 * from a maker function built by Charas or Items, while LightIn has ItemEffectUtility make them
 * already selected. DuplicateSelectedCharaAction adds each bubble to its group at once; the others
 * collect what they made and add it together at the end.
 */
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/itemeffect/ItemEffect.h"
#include "ingame/skill/action/Pop.h"
#include "ingame/skill/action/RandomCharas.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

// What brings new bubbles into the field.
namespace Orbwell::Skill {

namespace {

// LightIn uses it as it stands; the actions that go through Emit pass it to With along with their
// own arguments.
constexpr Pop ADDED_POP{1.3f, 0.15f};

// So many, all in one place. None where the stage has no such thing.
void Emit(Player::Bubbles& added, int count, Vec2 place, const Pop& pop,
          const std::function<Ref<BubbleObject>()>& make) {
    // A count of 0 or less makes nothing. The first null from the maker ends the loop, and the
    // bubbles made before it stay in the list.
    for (int i = 0; i < count; ++i) {
        const auto bubble = make();
        if (!bubble) return;
        bubble->Emit(place, Vec2(0), Vec3(0));
        bubble->PunchScaleAnimation(pop.TotalDuration(), pop.scaleRate);
        added.push_back(bubble);
    }
}

// Captures by value, since the maker is called after this function has returned. The character has
// to exist: both callers leave early when Choose finds none. An inner count of 0 is raised to 1.
auto Charas(Shared<const BubbleCharaData> chara, int innerCount, float pointRate) {
    return [=] {
        const auto bubble = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(chara, std::max(1, innerCount));
        bubble->SetPointRate(pointRate);
        return bubble;
    };
}

// Asks for nothing yet: the item is fetched when Emit calls the maker, and Emit tests each result
// for null.
auto Items(int itemId) {
    return [=] { return BubbleManager::I()->GetBubbleItemFromPoolOrCreate(itemId); };
}

// By its id, or else by its place in the stage's list.
Shared<const BubbleCharaData> Choose(int charaId, int index) {
    // An id of 0 or less counts as not given: id 0 with index 2 asks for CharaAt(2). The result
    // may be null, which the callers test.
    return charaId > 0 ? Player::FindChara(charaId) : Player::CharaAt(index);
}

// The callers fill in the character, place, count and point rate; the selection is set here, so
// that no caller has to remember it.
Ref<BubbleObject> LightIn(NewChara made) {
    made.isSelected = true;
    BubbleChara& bubble = ItemEffectUtility::LightInChara(made);
    bubble.PunchScaleAnimation(ADDED_POP.TotalDuration(), ADDED_POP.scaleRate);
    return bubble;
}

// Emits a number of one character at one place, which is worked out from the arguments and not
// from a selected bubble.
class AddCharaAction : public Action {
public:
    explicit AddCharaAction(const Arguments& arguments)
        : charaId(arguments.Int(1)),
          position(arguments.Vector(2)),
          innerCount(arguments.Float(3)),
          emitCount(arguments.Float(4)),
          pop(ADDED_POP.With(arguments, 6)),
          skillPointRate(arguments.Float(8, "0,1")),
          charaDataIndex(arguments.Int(10)) {
        // Older skills name a group that must exist, and may name another one for what is new.
        addDestinationGroupName = arguments.Text(9);
        // With argument 9 the new bubbles go to that group and no other has to exist. Without it,
        // argument 0 names the required group: "A" there and "B" in argument 5 means that A must
        // exist and B receives, while "A" alone does both.
        if (!addDestinationGroupName.empty()) return;
        requiredGroupName = arguments.Text(0);
        addDestinationGroupName = arguments.Text(arguments.Has(5) ? 5 : 0);
    }

    void Play(Player& player) override {
        const auto chara = Choose(charaId, charaDataIndex);
        // Tests first whether a group is required at all, so the newer form, which leaves the name
        // unset, gets past this without one.
        if (!chara || (requiredGroupName && !player.HasGroup(*requiredGroupName))) return;
        const Vec3 place = player.Calc(position);
        // Size and point rate are worked out once here, so all the bubbles of this use share them.
        const auto charas = Charas(chara, player.CalcCount(innerCount), player.Calc(skillPointRate));
        Player::Bubbles added;
        Emit(added, player.CalcCount(emitCount), place, pop, charas);
        player.Add(addDestinationGroupName, added);
    }

private:
    std::optional<std::string> requiredGroupName;
    std::string addDestinationGroupName;
    int charaId;
    VersatileVector3 position;
    VersatileFloat innerCount, emitCount;
    Pop pop;
    VersatileFloat skillPointRate;
    int charaDataIndex;
};

// Beside each selected bubble. Without a group for them the new ones stay unselected.
class AddCharaOnSelectedAction : public Action {
public:
    explicit AddCharaOnSelectedAction(const Arguments& arguments)
        : groupName(arguments.Text(0)),
          charaId(arguments.Int(1)),
          innerCount(arguments.Int(2, 1)),
          emitCount(arguments.Int(3, 1)),
          isSelectAddChara(arguments.Has(4)),
          selectGroupName(arguments.Text(4)),
          pop(ADDED_POP.With(arguments, 5)),
          skillPointRate(arguments.Float(7, "0,1")),
          charaDataIndex(arguments.Int(8)) {}

    // Each source gets its own batch: three selected bubbles and an emit count of 2 make six. Size
    // and point rate are the same for all of them.
    void Play(Player& player) override {
        const auto chara = Choose(charaId, charaDataIndex);
        if (!chara || !player.HasGroup(groupName)) return;
        const auto charas = Charas(chara, innerCount, player.Calc(skillPointRate));
        Player::Bubbles added;
        for (const auto& source : player.Selected(groupName))
            Emit(added, emitCount, source->CachedTransform().LocalPosition(), pop, charas);
        // Comes after the loop, so that new bubbles don't become sources themselves when both
        // names are the same.
        if (isSelectAddChara) player.Add(selectGroupName, added);
    }

private:
    std::string groupName;
    int charaId, innerCount, emitCount;
    bool isSelectAddChara;
    std::string selectGroupName;
    Pop pop;
    VersatileFloat skillPointRate;
    int charaDataIndex;
};

// Copies take the character and place of their source, but their size and point rate come from the
// arguments, whatever the source has.
class DuplicateSelectedCharaAction : public Action {
public:
    explicit DuplicateSelectedCharaAction(const Arguments& arguments)
        : duplicateTargetGroupNames(arguments.Names(0)),
          addDestinationGroupName(arguments.Text(1)),
          innerCount(arguments.Float(2)),
          emitCount(arguments.Float(3)),
          skillPointRate(arguments.Float(4)) {}

    void Play(Player& player) override {
        if (duplicateTargetGroupNames.empty()) return;
        player.OpenGroup(addDestinationGroupName);
        const int count = std::max(1, player.CalcCount(innerCount));
        const float pointRate = player.Calc(skillPointRate);
        const int copies = player.CalcCount(emitCount);
        for (const std::string& name : duplicateTargetGroupNames)
            for (const auto& source : player.OpenGroup(name)) {
                // Null for a bubble that isn't a character, such as an item. It then gets 0 copies
                // below: two characters and an item with 3 copies each make six bubbles.
                const auto chara = Ref<BubbleChara>::From(source);
                for (int rest = chara ? copies : 0; rest > 0; --rest) {
                    const Vec2 place = chara->CachedTransform().LocalPosition();
                    player.Add(addDestinationGroupName, {LightIn({chara->Data(), place, count, pointRate})});
                }
            }
    }

private:
    std::vector<std::string> duplicateTargetGroupNames;
    std::string addDestinationGroupName;
    VersatileFloat innerCount, emitCount, skillPointRate;
};

// Of the deck, by chance.
class RandomCharaAction : public Action {
protected:
    // The list of characters starts where the subclass says, at argument 1 or 2; arguments 6 to 8
    // mean the same in both subclasses.
    RandomCharaAction(const Arguments& arguments, std::size_t firstOfCharas)
        : charas(arguments, firstOfCharas),
          innerCount(arguments.Float(6)),
          emitCount(arguments.Float(7)),
          skillPointRate(arguments.Float(8, "0,1")) {}

    // Appends to the list and leaves it to the caller to put the bubbles in a group. Each chosen
    // character becomes one bubble, so the emit count is how many characters to draw and the inner
    // count is how big each one is.
    void AddAt(Player& player, Vec2 place, Player::Bubbles& added) const {
        const int count = std::max(1, player.CalcCount(innerCount));
        const float pointRate = player.Calc(skillPointRate);
        for (const auto& chara : charas.Choose(player, player.CalcCount(emitCount)))
            added.push_back(LightIn({chara, place, count, pointRate}));
    }

private:
    RandomCharas charas;
    VersatileFloat innerCount, emitCount, skillPointRate;
};

// Draws once, for a single place given by the arguments.
class AddCharaRandomlyAction : public RandomCharaAction {
public:
    explicit AddCharaRandomlyAction(const Arguments& arguments)
        : RandomCharaAction(arguments, 1), addDestinationGroupName(arguments.Text(0)), position(arguments.Vector(5)) {}

    void Play(Player& player) override {
        Player::Bubbles added;
        AddAt(player, player.Calc(position), added);
        player.Add(addDestinationGroupName, added);
    }

private:
    std::string addDestinationGroupName;
    VersatileVector3 position;
};

class AddCharaRandomlyOnSelectedAction : public RandomCharaAction {
public:
    explicit AddCharaRandomlyOnSelectedAction(const Arguments& arguments)
        : RandomCharaAction(arguments, 2),
          selectTargetGroupName(arguments.Text(0)),
          addDestinationGroupName(arguments.Text(1)) {}

    void Play(Player& player) override {
        Player::Bubbles added;
        // Draws anew for each source, so two selected bubbles can get different characters. Size,
        // number and point rate are worked out anew too.
        for (const auto& source : player.Selected(selectTargetGroupName))
            AddAt(player, source->CachedTransform().LocalPosition(), added);
        player.Add(addDestinationGroupName, added);
    }

private:
    std::string selectTargetGroupName, addDestinationGroupName;
};

// Unlike the character actions it needs no group to exist beforehand and has no size or point rate
// to set.
class AddItemAction : public Action {
public:
    explicit AddItemAction(const Arguments& arguments)
        : itemId(arguments.Int(0)),
          position(arguments.Vector(1)),
          emitCount(arguments.Float(2)),
          addDestinationGroupName(arguments.Text(3)),
          pop(ADDED_POP.With(arguments, 4)) {}

    void Play(Player& player) override {
        const Vec3 place = player.Calc(position);
        Player::Bubbles added;
        Emit(added, player.CalcCount(emitCount), place, pop, Items(itemId));
        player.Add(addDestinationGroupName, added);
    }

private:
    int itemId;
    VersatileVector3 position;
    VersatileFloat emitCount;
    std::string addDestinationGroupName;
    Pop pop;
};

// The emit count is for each source: 2 beside four selected bubbles makes eight items.
class AddItemOnSelectedAction : public Action {
public:
    explicit AddItemOnSelectedAction(const Arguments& arguments)
        : selectTargetGroupName(arguments.Text(0)),
          itemId(arguments.Int(1)),
          emitCount(arguments.Int(2, 1)),
          shouldAddDestinationGroupName(arguments.Has(3)),
          addDestinationGroupName(arguments.Text(3)),
          pop(ADDED_POP.With(arguments, 4)) {}

    void Play(Player& player) override {
        Player::Bubbles added;
        for (const auto& source : player.Selected(selectTargetGroupName))
            Emit(added, emitCount, source->CachedTransform().LocalPosition(), pop, Items(itemId));
        // Without the destination argument the items stay in the field but are handed to no group.
        if (shouldAddDestinationGroupName) player.Add(addDestinationGroupName, added);
    }

private:
    std::string selectTargetGroupName;
    int itemId, emitCount;
    bool shouldAddDestinationGroupName;
    std::string addDestinationGroupName;
    Pop pop;
};

}

KNOWN_ACTION(AddChara)
KNOWN_ACTION(AddCharaOnSelected)
KNOWN_ACTION(DuplicateSelectedChara)
KNOWN_ACTION(AddCharaRandomly)
KNOWN_ACTION(AddCharaRandomlyOnSelected)
KNOWN_ACTION(AddItem)
KNOWN_ACTION(AddItemOnSelected)

}
