/*
 * Lets tests describe items in param with Add, before Play starts the stage, and place them in the
 * running field with PutItem.
 */
#pragma once
#include "StageWorld.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/target/Damage.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

// A stage with items.
class ItemWorld : public StageWorld {
protected:
    void Add(int id, Net::PuzzleEffectType type, const std::string& params, int hp = 1) {
        Net::PuzzleItem item;
        item.Id = id;
        item.EffectType = type;
        item.EffectParams = params;
        item.Hp = hp;
        // Other kinds of damage, such as Sharp, leave these items unharmed.
        item.DamageTypeSet = int(DamageType::Shot) | int(DamageType::Blast);
        param->puzzle->Items.Add(item);
    }

    static BubbleItem& PutItem(int id, Vec2 place) {
        // May be a used object from the pool.
        const auto item = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(id);
        item->Emit(place, Vec2(0));
        return *item;
    }

    static const Damage& Shot() {
        static const Damage shot;
        return shot;
    }
};

}
