#pragma once
#include "engine/template/Templates.h"
#include "ui/list/ScrollList.h"

namespace Orbwell {

// The list under nearly every list screen: rows or cells of one kind, filled by the screen.
//
//     class PresentList : public ScrollViewBase<PresentRow> {
//         REFLECT(PresentList, ScrollViewBase)
//     };
//     ...
//     list->Init(presents.size(), [this](int index, PresentRow& row) { return row.Show(presents[index]); });
//
// What fills the items tells whether the item now shows something else. It is called as long as the list lives, so the
// list belongs below the screen that fills it.
template<class T>
class ScrollViewBase : public ScrollList {
public:
    using UpdateDelegate = std::function<bool(int index, T& item)>;

    struct PoolItem {
        Ref<RectTransform> CacheRect;
        Ref<CanvasGroup> CacheCanvasGroup;
        Ref<T> Item;
    };

    void Init(int itemCount, UpdateDelegate updateDelegate) {
        m_OnUpdateDelegate = std::move(updateDelegate);
        Build(itemCount);
    }

    void ChangeResource(Ref<T> resource) {
        static_cast<Ref<T>&>(m_Resource) = resource;
        Rebuild();
    }
    Ref<T> Resource() const { return m_Resource; }

    // First those in use, then spare ones.
    std::vector<PoolItem> PoolItems() const {
        std::vector<PoolItem> items;
        for (const auto& item : Pool())
            items.push_back({item.CacheRect, item.CacheCanvasGroup, static_cast<T&>(*item.Item)});
        return items;
    }

protected:
    virtual bool UpdateView(int index, T& item) {
        if (m_OnUpdateDelegate) return m_OnUpdateDelegate(index, item);
        LogError("Delegate is null");
        return false;
    }

    // Once for each item, before it is filled for the first time.
    virtual void OnCreateItem(T&) {}

private:
    Ref<Component> ItemTemplate() const override { return m_Resource; }
    bool UpdateItem(int index, Component& item) override { return UpdateView(index, static_cast<T&>(item)); }
    void OnNewItem(RecycledList::PoolItem& item) override {
        ScrollList::OnNewItem(item);
        OnCreateItem(static_cast<T&>(*item.Item));
    }

    Template<T> m_Resource;
    UpdateDelegate m_OnUpdateDelegate;

    REFLECT(ScrollViewBase, ScrollList, m_Resource)
};

}
