#pragma once
#include <memory>
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

// A vertical list of rows of several kinds and heights. A pinned row, such as the head of a section, stays at the top
// of the view until the next one pushes it away. Each kind has only as many views as fit.
class MixedItemScrollView : public UiBehaviour {
public:
    MEMBER_ENUM(PositionType, int, Top, Center, Bottom)

    struct IItemModel;

    struct IItemView {
        virtual Engine::RectTransform& RectTransform() = 0;
        virtual void Init(const IItemModel& model) = 0;
    };

    // What a row is about, and how it looks.
    struct IItemModel {
        virtual ~IItemModel() = default;
        virtual Ref<IItemView> Template() const = 0;
        virtual bool IsPinned() const = 0;
    };

    class ItemModel : public IItemModel {
    public:
        Ref<IItemView> Template() const override { return itemTemplate; }
        bool IsPinned() const override { return isPinned; }

    protected:
        ItemModel(Ref<IItemView> itemTemplate, bool isPinned) : itemTemplate(itemTemplate), isPinned(isPinned) {}

    private:
        const Ref<IItemView> itemTemplate;
        const bool isPinned;
    };

    // Shows models of the kind T.
    template<class T>
    class ItemView : public UiBehaviour, public IItemView {
    public:
        Engine::RectTransform& RectTransform() override { return Rectangle(); }
        void Init(const IItemModel& model) final { Init(dynamic_cast<const T&>(model)); }

    protected:
        virtual void Init(const T& model) = 0;

    private:
        REFLECT(ItemView, UiBehaviour)
    };

    virtual void Init(std::vector<Shared<IItemModel>> itemModels);

    // ---- Depths below the top of the content

    virtual float GetScrollPosition(PositionType type) const;
    virtual void SetScrollPosition(PositionType type, float scrollPosition, float duration, Action<> onComplete = {});

    // A row comes to rest below the head of its section.
    virtual int GetScrollPositionItemModelIndex(PositionType type) const;
    virtual void SetScrollPositionItemModelIndex(PositionType type, int itemModelIndex, float duration,
                                                 Action<> onComplete = {});

    // ---- Places in the content, which fall from 0 at its top

    int GetItemModelIndex(float contentPosition) const;
    float GetItemViewPosition(PositionType type, int itemModelIndex) const;
    Ref<IItemView> GetItemView(int itemModelIndex) const;

protected:
    void OnWake() override;
    virtual void OnScrollRectValueChanged(Vec2 normalizedPosition);

private:
    struct Kind {
        Ref<IItemView> original;
        std::vector<Ref<IItemView>> views;  // row after row takes the next one, round and round
        int rows = 0;
    };
    struct Row {
        Shared<IItemModel> model;
        int kind;
        int place;  // among the rows of its kind
        float top;  // these are depths
        float bottom;
    };

    int KindOf(Ref<IItemView> original);
    float ViewHeight() const;
    float ContentHeight() const { return rows.empty() ? 0 : rows.back().bottom; }
    int LastPinned(int index) const;
    int NextPinned(int index) const;
    void Place(int index, float position);
    void Show(int index, float position);

    Ref<Engine::ScrollView> scrollRect;

    std::vector<Kind> kinds;
    std::vector<Row> rows;
    int previousTopItemModelIndex = 0;
    int previousBottomItemModelIndex = -1;
    int previousPinnedItemModelIndex = -1;
    Tween scrollTweener;

    REFLECT(MixedItemScrollView, UiBehaviour, scrollRect)
};

}
