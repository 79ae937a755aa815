#pragma once
#include "core/Game.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

class UIPageDot : public UiBehaviour {
public:
    void Select(bool isSelect);
    void Clear() { Select(false); }

private:
    Ref<Image> selectIcon;
    Ref<Image> unselectIcon;
    REFLECT(UIPageDot, UiBehaviour, selectIcon, unselectIcon)
};

// One dot for each page, and another look for that of the present one. A single page has none.
class UIPageDotList : public UiBehaviour {
public:
    void CreateList(int dotCount);
    void Create3() { CreateList(3); }
    void Create4() { CreateList(4); }
    void Create5() { CreateList(5); }
    void DestroyList();

    void Show(int dotCount, int selectIndex);
    void Select(int selectIndex);
    void Next() { Select(currentSelectIndex + 1); }
    void Prev() { Select(currentSelectIndex - 1); }
    int CurrentIndex() const { return currentSelectIndex; }

private:
    Ref<UIPageDot> baseDot;  // the one that is copied
    Ref<RectTransform> bgTrans;
    float dotIntervalX = 50;
    float padding = 0;

    std::vector<Ref<UIPageDot>> dotList;
    int currentShowIndex = 0;  // how many dots are shown
    int currentSelectIndex = 0;

    REFLECT(UIPageDotList, UiBehaviour, baseDot, Optional(bgTrans), dotIntervalX, padding)
    METHODS(CreateList, Create3, Create4, Create5, Next, Prev, DestroyList)
};

}
