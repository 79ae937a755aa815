#pragma once
#include "core/Game.h"

namespace Orbwell {

class BubbleChara;
class BubbleItem;
class Gimmick;

// Which objects of the field are meant: all but those that are excluded, or certain kinds only.
class PhysicsObjectCondition {
public:
    PhysicsObjectCondition() = default;

    // "ia" for all, "ibt:1|2" kinds of bubbles, "iii:1001" items, "ici:3|7" characters, with a comma between them.
    explicit PhysicsObjectCondition(std::string_view text);

    void AddExcludeObject(Ref<GameObject> object) { excluded.push_back(object); }
    bool IsExludeObject(const GameObject& object) const;

    bool IsInclude(const BubbleChara& chara) const;
    bool IsInclude(const BubbleItem& item) const;
    bool IsInclude(const Gimmick&) const { return isIncludeAllGimmick; }

    // ---- Only other editions call these

    void RemoveExcludeObject(Ref<GameObject> object) { std::erase(excluded, object); }

private:
    bool isIncludeAllBubbleType = true;
    bool isIncludeAllGimmick = true;
    std::vector<int> includeBubbleTypes, includeCharaIds, includeItemIds;
    std::vector<Ref<GameObject>> excluded;
};

}
