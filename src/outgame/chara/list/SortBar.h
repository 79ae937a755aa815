#pragma once
#include "core/sound/PlaySE.h"
#include "engine/ui/control/Selectable.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/list/PommComparer.h"

namespace Orbwell {

class UI_SwitchButton;

// The keys over a list: by what it is sorted, and which way.
class SortBar : public Behaviour {
public:
    Event<> onChange;
    SortOrderType SortOrder() const { return currentSortOrderType; }

    void OnClickSort();  // opens the other keys, or closes them
    void Close();

protected:
    void OnWake() override;
    void SetOrder(SortOrderType order);
    void ShowKey(const std::string& name, Ref<Button> key);  // the present one
    void CloseAfterChoice() { keysLinger ? Shrink() : Close(); }

private:
    void OnClickSortOrder(int index);
    void Shrink();

    bool keysLinger = false;  // they shrink away after a choice, and stay while the order is turned
    std::uint32_t keySound = SE_ID::APPEAR_MENU_WINDOW, orderSound = SE_ID::SORT_MYPOMMU;
    Ref<UI_SwitchButton> sortOrderButton;
    Ref<Label> sortOptionButtonText;
    Ref<Transform> sortOptionButtons;
    Ref<Transform> sortSelectCursorRect;

    SortOrderType currentSortOrderType = SortOrderType::DOWN;

    REFLECT(SortBar, Behaviour, keysLinger, keySound, orderSound, sortOrderButton, sortOptionButtonText,
            sortOptionButtons, sortSelectCursorRect)
    METHODS(OnClickSort)
};

// What there is to choose from are the members of `Type`, which its kind names.
template<class Type>
class SortBarOf : public SortBar {
public:
    Type SortType() const { return currentSortType; }

    void Set(Type type, SortOrderType order) {  // tells nobody
        SetOrder(order);
        Show(type);
    }

protected:
    virtual std::string NameOfKey(Type type) const = 0;

    void OnWake() override {
        SortBar::OnWake();
        for (const Option& option : options)
            option.key->onClick.Add({this, [this, type = option.type] { OnClickSortButtonToSetType(type); }});
    }

    Type currentSortType{};

private:
    struct Option {
        Type type{};
        Ref<Button> key;
        FIELDS(type, key)
    };

    void Show(Type type) {
        currentSortType = type;
        const auto shown = std::ranges::find(options, type, &Option::type);
        ShowKey(NameOfKey(type), shown == options.end() ? nullptr : shown->key);
    }

    void OnClickSortButtonToSetType(Type type) {
        if (ignoresPresentType && type == currentSortType) return;
        PlaySE(SE_ID::SORT_MYPOMMU);
        Show(type);
        CloseAfterChoice();
        onChange();
    }

    std::vector<Option> options;
    bool ignoresPresentType = false;  // else the list begins anew

    REFLECT(SortBarOf, SortBar, options, ignoresPresentType)
};

}
