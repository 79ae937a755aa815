#pragma once
#include "engine/template/Templates.h"
#include "ui/carousel/AnchoredList.h"

namespace Orbwell::UI {

// A list whose kinds fill their items themselves. It begins at any side of the view or in its middle, and may go round
// and round.
template<class T>
class ScrollAbstract : public AnchoredList {
public:
    // Later calls only change the number of items, and go to that one at once.
    void Init(int itemCount, Action<T&> init = {}, int defaultIndex = 0) {
        initAction = std::move(init);
        Build(itemCount, defaultIndex);
    }

    std::vector<Ref<T>> Items() const {
        std::vector<Ref<T>> items;
        for (const PoolItem& item : Pool()) items.push_back(static_cast<T&>(*item.Item));
        return items;
    }

protected:
    virtual void InitItem(T&) {}  // once for each
    virtual void UpdateItem(int, T&) {}

private:
    Ref<Component> ItemTemplate() const override { return resource; }
    void UpdateItemAt(int index, Component& item) override { UpdateItem(index, static_cast<T&>(item)); }
    void OnNewItem(PoolItem& item) override {
        initAction(static_cast<T&>(*item.Item));
        InitItem(static_cast<T&>(*item.Item));
    }

    Template<T> resource;
    Action<T&> initAction;

    REFLECT(ScrollAbstract, AnchoredList, resource)
};

}
