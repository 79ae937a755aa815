#pragma once
#include "ingame/bubble/BubbleManager.h"
#include "model/puzzle/PuzzleBubbleRecipe.h"

namespace Orbwell {

// What one place of a new line is to hold.
struct SpawnBubbleInfo {
    MEMBER_ENUM(Type, int, DontCreate, CharaData, ItemId, Recipe)

    Type CreateType = Type::DontCreate;
    Shared<const BubbleCharaData> CharaData;
    int BubbleSize = 1;
    int ItemId = 0;
    Net::PuzzleBubbleRecipe Recipe;
    std::function<void(Ref<BubbleObject>)> onCreateBubble;  // with none where nothing could be made

    Ref<BubbleObject> Create() const;
};

}
