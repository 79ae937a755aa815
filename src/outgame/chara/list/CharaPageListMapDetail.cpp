/*
 * Fills and empties the cells of one series, and hands each tap on together with a callback that
 * starts the unlocking in that cell.
 */
#include "outgame/chara/list/CharaPageListMapDetail.h"
#include "model/edition/YbIllustrate.h"

namespace Orbwell {

void CharaPageListMapDetail::SetCharaParam(UIListCharaMapDetail& cell, const Shared<Net::YbIllustrateChara>& entry,
                                           const Loading& loading) {
    cell.ClearObjects();
    cell.SetCharaParam(entry);
    cell.LoadFace(loading);
    if (entry->Id == selectedId) PlaceCursor(cell);
    cell.SetOnClickAction({this, [this, &cell, entry] {
                               // Worked out before the listener runs, so what he changes in the
                               // entry doesn't count. Other characters are reported too, but the
                               // frame stays where it was.
                               const bool isHis = entry->UserHasChara || entry->IsNeedUnlock;
                               onSelectEntry(entry, {&cell, [&cell] { cell.StartUnlockAction(); }});
                               if (isHis) PlaceCursor(cell);
                           }});
}

void CharaPageListMapDetail::ClearCell(UIListCharaMapDetail& cell) {
    cell.Id = -1;
    cell.ClearObjects();
    CharaPageList::ClearCell(cell);
}

}
