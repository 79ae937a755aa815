#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/itemeffect/ItemEffect.h"
#include "ingame/skill/action/RandomCharas.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

// What brings new bubbles into the field.
namespace Orbwell::Skill {

namespace {

// How a new bubble shows itself: larger, smaller and back, so many seconds each.
struct Pop {
    float scaleRate, duration;

    Pop(const Arguments& arguments, std::size_t first)
        : scaleRate(arguments.Number(first, 1.3f)), duration(arguments.Number(first + 1, 0.15f)) {}

    void Emit(BubbleObject& bubble, Vec2 place) const {
        bubble.Emit(place, Vec2(0), Vec3(0));
        bubble.PunchScaleAnimation(3 * duration, scaleRate);
    }
};

// By its id, or else by its place in the stage's list.
std::shared_ptr<const BubbleCharaData> Choose(int charaId, int index) {
    return charaId > 0 ? Player::FindChara(charaId) : Player::CharaAt(index);
}

Ref<BubbleObject> LightIn(const NewChara& made) {
    BubbleChara& bubble = ItemEffectUtility::LightInChara(made);
    bubble.PunchScaleAnimation(0.45f, 1.3f);
    return bubble;
}

class AddCharaAction : public Action {
public:
    explicit AddCharaAction(const Arguments& arguments)
        : charaId(arguments.Int(1)),
          position(arguments.Vector(2)),
          innerCount(arguments.Float(3)),
          emitCount(arguments.Float(4)),
          pop(arguments, 6),
          skillPointRate(arguments.Float(8, "0,1")),
          charaDataIndex(arguments.Int(10)) {
        // Older skills name a group that must exist, and may name another one for what is new.
        addDestinationGroupName = arguments.Text(9);
        if (!addDestinationGroupName.empty()) return;
        requiredGroupName = arguments.Text(0);
        addDestinationGroupName = arguments.Has(5) ? arguments.Text(5) : requiredGroupName;
    }

    void Play(Player& player) override {
        const auto chara = Choose(charaId, charaDataIndex);
        if (!chara || (!requiredGroupName.empty() && !player.HasGroup(requiredGroupName))) return;
        const Vec3 place = player.Calc(position);
        const int count = std::max(1, player.CalcCount(innerCount));
        const float pointRate = player.Calc(skillPointRate);
        Player::Bubbles added;
        for (int rest = player.CalcCount(emitCount); rest > 0; --rest) {
            const auto bubble = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(chara, count);
            pop.Emit(*bubble, place);
            bubble->SetPointRate(pointRate);
            added.push_back(bubble);
        }
        player.Add(addDestinationGroupName, added);
    }

private:
    std::string requiredGroupName, addDestinationGroupName;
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
          innerCount(std::max(1, arguments.Int(2, 1))),
          emitCount(arguments.Int(3, 1)),
          isSelectAddChara(arguments.Has(4)),
          selectGroupName(arguments.Text(4)),
          pop(arguments, 5),
          skillPointRate(arguments.Float(7, "0,1")),
          charaDataIndex(arguments.Int(8)) {}

    void Play(Player& player) override {
        const auto chara = Choose(charaId, charaDataIndex);
        if (!chara || !player.HasGroup(groupName)) return;
        const float pointRate = player.Calc(skillPointRate);
        Player::Bubbles added;
        for (const auto& source : player.Selected(groupName))
            for (int i = 0; i < emitCount; ++i) {
                const auto bubble = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(chara, innerCount);
                pop.Emit(*bubble, source->CachedTransform().LocalPosition());
                bubble->SetPointRate(pointRate);
                added.push_back(bubble);
            }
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

class DuplicateSelectedCharaAction : public Action {
public:
    explicit DuplicateSelectedCharaAction(const Arguments& arguments)
        : duplicateTargetGroupNames(arguments.Names(0)),
          addDestinationGroupName(arguments.Text(1)),
          innerCount(arguments.Float(2)),
          emitCount(arguments.Float(3)),
          skillPointRate(arguments.Float(4)) {}

    void Play(Player& player) override {
        const int count = std::max(1, player.CalcCount(innerCount));
        const float pointRate = player.Calc(skillPointRate);
        const int copies = player.CalcCount(emitCount);
        for (const std::string& name : duplicateTargetGroupNames)
            for (const auto& source : player.Selected(name)) {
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
    RandomCharaAction(const Arguments& arguments, std::size_t firstOfCharas)
        : charas(arguments, firstOfCharas),
          innerCount(arguments.Float(6)),
          emitCount(arguments.Float(7)),
          skillPointRate(arguments.Float(8, "0,1")) {}

    void AddAt(Player& player, Vec2 place, Player::Bubbles& added) const {
        const int count = std::max(1, player.CalcCount(innerCount));
        for (const auto& chara : charas.Choose(player, player.CalcCount(emitCount)))
            added.push_back(LightIn({chara, place, count, player.Calc(skillPointRate)}));
    }

private:
    RandomCharas charas;
    VersatileFloat innerCount, emitCount, skillPointRate;
};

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
        for (const auto& source : player.Selected(selectTargetGroupName))
            AddAt(player, source->CachedTransform().LocalPosition(), added);
        player.Add(addDestinationGroupName, added);
    }

private:
    std::string selectTargetGroupName, addDestinationGroupName;
};

class AddItemAction : public Action {
public:
    explicit AddItemAction(const Arguments& arguments)
        : itemId(arguments.Int(0)),
          position(arguments.Vector(1)),
          emitCount(arguments.Float(2)),
          addDestinationGroupName(arguments.Text(3)),
          pop(arguments, 4) {}

    void Play(Player& player) override {
        const Vec3 place = player.Calc(position);
        Player::Bubbles added;
        for (int rest = player.CalcCount(emitCount); rest > 0; --rest) {
            const auto item = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(itemId);
            if (!item) return;
            pop.Emit(*item, place);
            added.push_back(item);
        }
        player.Add(addDestinationGroupName, added);
    }

private:
    int itemId;
    VersatileVector3 position;
    VersatileFloat emitCount;
    std::string addDestinationGroupName;
    Pop pop;
};

class AddItemOnSelectedAction : public Action {
public:
    explicit AddItemOnSelectedAction(const Arguments& arguments)
        : selectTargetGroupName(arguments.Text(0)),
          itemId(arguments.Int(1)),
          emitCount(arguments.Int(2, 1)),
          shouldAddDestinationGroupName(arguments.Has(3)),
          addDestinationGroupName(arguments.Text(3)),
          pop(arguments, 4) {}

    void Play(Player& player) override {
        Player::Bubbles added;
        for (const auto& source : player.Selected(selectTargetGroupName))
            for (int i = 0; i < emitCount; ++i) {
                const auto item = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(itemId);
                if (!item) return;
                pop.Emit(*item, source->CachedTransform().LocalPosition());
                added.push_back(item);
            }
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
