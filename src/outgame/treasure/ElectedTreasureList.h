#pragma once
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class ItemIcon;

namespace Net {
struct OpenTreasure;
}

// A pomm, or the coins or tickets of a whole opening.
class ElectedTreasureItem : public UiBehaviour {
public:
    bool Set(const Net::OpenTreasure& treasure);

private:
    Ref<GameObject> bgNormal, bgS, newLogo, stackIcon;
    Ref<ItemIcon> icon;
    Ref<Label> amountText;

    REFLECT(ElectedTreasureItem, UiBehaviour, bgNormal, bgS, newLogo, stackIcon, icon, amountText)
};

class ElectedTreasureScrollView : public ScrollViewBase<ElectedTreasureItem> {
    REFLECT(ElectedTreasureScrollView, ScrollViewBase)
};

// All that an opening of several treasures, or a draw of several pomms, has brought: the rarest pomms first.
class ElectedTreasureList : public UI_Base {
public:
    using Treasures = Zelkor::Net::List<Net::OpenTreasure>;

    // No entry for coins or tickets below 1.
    void Open(Treasures openTreasures, int coin, int ticket, bool isShowOK = true);
    void SetOnClickOk(Action<> action) { onClickOk = std::move(action); }  // at each close

    void OnClickOk();
    void EscapeClose() override;

    // ---- Only other editions call these

    void SetActiveOKButton(bool isShown) { okButton->SetActive(isShown); }

protected:
    void OnClose() override;

private:
    Routine Show(Treasures openTreasures, int coin, int ticket, bool isShowOK);

    Ref<ElectedTreasureScrollView> scroll;
    Ref<GameObject> okButton, backEffect;
    Action<> onClickOk;

    REFLECT(ElectedTreasureList, UI_Base, scroll, okButton, backEffect)
    METHODS(OnClickOk)
};

}
