#pragma once
#include "outgame/chara/list/CharaPageList.h"
#include "outgame/chara/list/UIListCharaIllustrate.h"

namespace Orbwell {

// The characters of one series in the handbook. Whoever listens gets what was tapped, and what its cell does once that
// is unlocked.
class CharaPageListMapDetail : public CharaPageList<UIListCharaMapDetail, Shared<Net::YbIllustrateChara>> {
public:
    using OnSelect = Action<Shared<Net::YbIllustrateChara>, Action<>>;

    void RegistCharaSelectAction(OnSelect action) { onSelectEntry = std::move(action); }
    void SetSelected(int charaId) { selectedId = charaId; }  // who has the frame when his page is shown

private:
    float CharaIntervalX() const override { return 138; }
    float CharaIntervalY() const override { return 145; }
    void OnLoadPage() override { HideCursor(); }
    void SetCharaParam(UIListCharaMapDetail& cell, const Shared<Net::YbIllustrateChara>& entry,
                       const Loading& loading) override;
    void ClearCell(UIListCharaMapDetail& cell) override;

    OnSelect onSelectEntry;
    int selectedId = -1;

    REFLECT(CharaPageListMapDetail, CharaPageList)
};

}
