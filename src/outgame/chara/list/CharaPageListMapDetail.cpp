#include "outgame/chara/list/CharaPageListMapDetail.h"
#include "core/resource/ResourceManager.h"
#include "model/edition/YbIllustrate.h"

namespace Orbwell {

void CharaPageListMapDetail::SetCharaParam(UIListCharaMapDetail& cell, const Shared<Net::YbIllustrateChara>& entry,
                                           const Loading& loading) {
    cell.ClearObjects();
    cell.SetCharaParam(entry);
    const auto show = [&cell, id = entry->Id, loading](Ref<Sprite> face) {
        if (cell.Id == id) cell.SetCharaSprite(face);
    };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(entry->Id, {&cell, show}, true);
    cell.SetOnClickAction({this, [this, &cell, entry] {
                               onSelectEntry(entry, {&cell, [&cell] { cell.StartUnlockAction(); }});
                               PlaceCursor(cell);
                           }});
}

void CharaPageListMapDetail::ClearCell(UIListCharaMapDetail& cell) {
    cell.Id = -1;
    cell.ClearObjects();
    CharaPageList::ClearCell(cell);
}

}
