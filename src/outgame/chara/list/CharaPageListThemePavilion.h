#pragma once
#include "outgame/chara/list/CharaPageList.h"
#include "outgame/chara/list/UIListCharaIllustrate.h"

namespace Engine {
class ScrollView;
}

namespace Orbwell {

// The pomms of a theme in one line, which is itself a row of a list.
class CharaPageListThemePavilion : public CharaPageList<UIListCharaThemePaviilion, int> {
public:
    // A finger that moves up or down moves the list around it.
    void OnPress(Pointer& pointer) override;
    void OnBeginDrag(Pointer& pointer) override;
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;

private:
    float CharaIntervalX() const override { return 138; }
    float CharaIntervalY() const override { return 145; }
    int CharaListLines() const override { return 1; }
    void SetCharaParam(UIListCharaThemePaviilion& cell, const int& charaId, const Loading& loading) override;
    void ClearCell(UIListCharaThemePaviilion& cell) override;
    Ref<ScrollView> Around() const;

    REFLECT(CharaPageListThemePavilion, CharaPageList)
};

}
