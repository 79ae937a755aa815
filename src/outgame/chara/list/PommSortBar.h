#pragma once
#include "core/Game.h"
#include "outgame/chara/list/PommComparer.h"

namespace Orbwell {

class UI_SwitchButton;

// The keys over a list of the player's pomms: by what it is sorted, and which way.
class PommSortBar : public Behaviour {
public:
    Event<> onChange;
    CharaSortType SortType() const { return currentSortType; }
    void Sort(std::vector<Shared<Net::UserChara>>& list) const;

    // As the player left it, on this device.
    void Load(CharaSortType unsaved = CharaSortType::SCORE);
    void Save() const;

    void OnClickSort();  // opens the other keys, or closes them
    void Close();

private:
    struct Option {
        CharaSortType type{};
        Ref<Button> key;
        FIELDS(type, key)
    };

    void OnWake() override;
    void OnClickSortButtonToSetType(CharaSortType type);
    void OnClickSortOrder(int index);
    void Show();

    Ref<UI_SwitchButton> sortOrderButton;
    Ref<Label> sortOptionButtonText;
    Ref<Transform> sortOptionButtons;
    std::vector<Option> options;
    Ref<Transform> sortSelectCursorRect;

    CharaSortType currentSortType = CharaSortType::SCORE;
    SortOrderType currentSortOrderType = SortOrderType::DOWN;

    REFLECT(PommSortBar, Behaviour, sortOrderButton, sortOptionButtonText, sortOptionButtons, options,
            sortSelectCursorRect)
    METHODS(OnClickSort)
};

}
