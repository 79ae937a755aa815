/*
 * Declares a dialog that shows the characters of a deck in a scroll view with pooled rows. The
 * dialog's SetUp takes the list and the row's SetUp shows one entry of it. Opening, closing and
 * the hiding of the bars come from the base.
 */
#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct EventDeckChara;
}

class MiniCharaIcon;

class UIEventSubPommListItem : public UiBehaviour {
public:
    // Can be called again on the same row with another character, so it must set each field every
    // time.
    bool SetUp(const Net::EventDeckChara& chara);

private:
    Ref<MiniCharaIcon> pommIconImage;
    Ref<GameObject> myPommImage;  // the partner's mark
    Ref<Label> pommName, pommPlus, pommTitle, pommLevelText, pommScoreText;

    REFLECT(UIEventSubPommListItem, UiBehaviour, pommIconImage, myPommImage, pommName, pommPlus, pommTitle,
            pommLevelText, pommScoreText)
};

class UIEventSubPommListScrollView : public ScrollViewBase<UIEventSubPommListItem> {
    REFLECT(UIEventSubPommListScrollView, ScrollViewBase)
};

// The pomms of a deck, with what each is worth in the event.
class UIEventSubPommListDialog : public UIAutoDisplayFooterHeaderListDialogBase<UIEventSubPommListItem> {
public:
    void SetUp(Zelkor::Net::List<Net::EventDeckChara> charas);

private:
    // Hands the base the rows from the scroll view's pool, since the dialog keeps no list of its
    // own.
    std::vector<PoolItem> GetPoolItemList() const override { return subPommListScrollView->PoolItems(); }

    Ref<UIEventSubPommListScrollView> subPommListScrollView;

    REFLECT(UIEventSubPommListDialog, UIAutoDisplayFooterHeaderListDialogBase, subPommListScrollView)
};

}
