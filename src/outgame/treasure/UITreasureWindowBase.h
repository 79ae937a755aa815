#pragma once
#include "net/List.h"
#include "outgame/treasure/TreasureBubbleItem.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/OutGamePanel.h"

namespace Orbwell {

namespace Net {
struct OpenTreasure;
}

class DizuDadEffectTable;
class UserTreasureData;

class UITreasureScrollView : public ScrollViewBase<TreasureBubbleItem> {
    REFLECT(UITreasureScrollView, ScrollViewBase)
};

// The shelf of treasure bubbles. All of its slots are seen at once.
class UITreasureWindowBase : public OutGamePanel {
public:
    bool OpenWindow(Action<> onOpened = {});
    void CreateTreasureList();

    void ShowTreasure(std::uint64_t userTreasureId, bool active);
    void RemoveTreasure(const std::vector<std::uint64_t>& ids);  // their slots stay until the list is made anew

    // From the middle of the window, in its units; the middle itself for a slot that isn't there.
    Vec3 GetTargetItemPos(int index) const;

protected:
    virtual int MaxCount() const { return 50; }
    virtual UserTreasureData& TreasureData();
    virtual bool CheckTreasureStatusAccepted() const { return true; }  // whether opened ones are dropped
    virtual bool CheckTreasureRemainTime() const { return true; }      // and expired ones
    virtual bool SetItem(TreasureBubbleItem& item, Shared<Net::UserTreasure> treasure, int index);
    int TrailEffectIndexOf(const Net::OpenTreasure& treasure) const;  // of the shot that opens it

    Ref<UITreasureScrollView> scrollView;
    Ref<DizuDadEffectTable> EffectTable;
    Zelkor::Net::List<Net::UserTreasure> userTreasures;
    std::vector<std::uint64_t> toRemoveTreasureId;

    REFLECT(UITreasureWindowBase, OutGamePanel, scrollView, Own(EffectTable))
};

}
