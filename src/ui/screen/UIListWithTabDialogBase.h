#pragma once
#include "engine/template/Templates.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/DialogBase.h"
#include "ui/select/UISelectButtonGroup.h"
#include "ui/select/UISelectButtonHighLightFrame.h"

namespace Orbwell {

// A dialog with a row of two or three tabs, one for each member of an enumeration. A last member "Max" is none.
class UIListWithTabDialogBase : public DialogBase {
public:
    // As many as wanted, or all.
    void SetUpTabs(int tabNum = -1);
    int EnumCount() const;

    // Where a tab is shown in several places it has several buttons.
    std::vector<Ref<UISelectButtonHighLightFrame>> GetTabButton(int tabType) const;
    Ref<Component> GetTabItemTemplate(int tabType) const;

    void SetTabButtonStr(int tabType, Vec2 strPositionOffset, Vec2 strSizeOffset, const std::string& buttonStr,
                         Ref<Sprite> buttonStrImg = {});
    void SetTabButtonStrColor(int tabType, const ButtonHighLightFrameTextColor& on,
                              const ButtonHighLightFrameTextColor& off);
    void SetTabButtonBgImage(int tabType, Ref<Sprite> buttonOnSprite, Ref<Sprite> buttonOffSprite);

    void OnClickBack();
    void EscapeClose() override { OnClickBack(); }

protected:
    virtual const EnumInfo& TabTypeEnum() const = 0;
    virtual void OnClickTab(int tapType) = 0;

    int IndexOf(int tabType) const;

private:
    struct TabButton {
        std::vector<Ref<RectTransform>> buttonRoots;
        std::vector<Ref<UISelectButtonHighLightFrame>> sameTabButtons;  // one below each
        FIELDS(buttonRoots, sameTabButtons)
    };

    std::vector<TabButton> TabButtons;
    Template<UISelectButtonHighLightFrame> tabButtonTemplate;  // for those that the layout lacks
    std::vector<Template<Component>> TabItemTemplates;         // the rows of each tab
    std::vector<std::pair<Ref<UISelectButtonHighLightFrame>, int>> listening;

    REFLECT(UIListWithTabDialogBase, DialogBase, TabButtons, Optional(tabButtonTemplate), TabItemTemplates)
    METHODS(OnClickBack)
};

// Each tab shows a list of records of its own, in rows of its own.
template<class Item, class Record>
class UIListWithHeaderTabDialogBase : public UIListWithTabDialogBase {
public:
    using Contents = std::map<int, std::vector<Record>>;  // by the tab

    void SetUp(Contents contents, int openTabType, int openGroupIndex = 0, int tabNum = -1) {
        OnSetUp(contents, openTabType, openGroupIndex);
        contentItemModelList = std::move(contents);
        SetUpTabs(tabNum);
        for (const auto& group : TabGroups) group->SetUp(IndexOf(openTabType));
        SetTabGroupEnable(openGroupIndex);
        ShowTypeContents(openTabType);
    }

    void ShowTypeContents(int tabType) {
        currentShowTab = tabType;
        const auto fill = [this](int index, Item& item) { return OnListUpdate(Records().at(index), item); };
        const auto pattern = GetTabItemTemplate(tabType);
        if (const auto row = pattern ? pattern->Object().template GetComponent<Item>() : nullptr) {
            ScrollView().Init(0, fill);  // the new rows would else ask for as many records as the last tab has
            ScrollView().ChangeResource(row);
        }
        OnInitScrollView(Records());
        ScrollView().Init(int(Records().size()), fill);
        for (const auto& item : ScrollView().PoolItems()) InitScrollViewItem(*item.Item);
        SetScrollPosition();
    }
    int CurrentShowTab() const { return currentShowTab; }

protected:
    virtual ScrollViewBase<Item>& ScrollView() = 0;
    virtual bool OnListUpdate(const Record& record, Item& item) = 0;
    void OnClickTab(int tapType) override { ShowTypeContents(tapType); }

    // ---- For kinds of dialogs, in the order in which they come

    virtual void OnSetUp(Contents&, int /*openTabType*/, int /*openGroupIndex*/) {}
    virtual void SetTabGroupEnable(int groupIndex) {
        for (int i = 0; i < int(TabGroups.size()); ++i) TabGroups[i]->Object().SetActive(i == groupIndex);
    }
    virtual void OnInitScrollView(std::vector<Record>&) {}  // the records of the tab that is about to show
    virtual void InitScrollViewItem(Item&) {}               // each row, once it has a record
    virtual void SetScrollPosition() {}

    const std::vector<Ref<UISelectButtonGroup>>& Groups() const { return TabGroups; }

private:
    std::vector<Record>& Records() { return contentItemModelList[currentShowTab]; }

    int currentShowTab = 0;
    Contents contentItemModelList;
    std::vector<Ref<UISelectButtonGroup>> TabGroups;  // headers, of which one is shown

    REFLECT(UIListWithHeaderTabDialogBase, UIListWithTabDialogBase, TabGroups)
};

}
