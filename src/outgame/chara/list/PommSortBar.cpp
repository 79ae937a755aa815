#include "outgame/chara/list/PommSortBar.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "data/save/SaveData.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "ui/input/UI_SwitchButton.h"

namespace Orbwell {

constexpr const char* sortOptionButtonsTweenId = "sortOptionButtonsTweenId";
constexpr float OPEN_TIME = 0.2f;
constexpr float CLOSE_TIME = 0.15f;
constexpr Vec3 CLOSED_SCALE{0.001f, 0.001f, 1};

// The level of the skill has no key.
constexpr std::pair<CharaSortType, Message> NAMES[] = {{CharaSortType::GETTIME, Message::MYPOMM_POMM_SORT_GETTIME},
                                                       {CharaSortType::LEVEL, Message::MYPOMM_POMM_SORT_LEVEL},
                                                       {CharaSortType::RARITY, Message::MYPOMM_POMM_SORT_RARITY},
                                                       {CharaSortType::SAMEPOMM, Message::MYPOMM_POMM_SORT_SAMEPOMM},
                                                       {CharaSortType::SERIES, Message::MYPOMM_POMM_SORT_SERIES},
                                                       {CharaSortType::SCORE, Message::MYPOMM_POMM_SORT_SCORE},
                                                       {CharaSortType::FAVORITE, Message::MYPOMM_POMM_SORT_FAVORITE}};

void PommSortBar::OnWake() {
    sortOrderButton->SetOnButtonClickEvent({this, &PommSortBar::OnClickSortOrder});
    for (const Option& option : options)
        option.key->onClick.Add({this, [this, type = option.type] { OnClickSortButtonToSetType(type); }});
    Close();
}

void PommSortBar::Sort(std::vector<Shared<Net::UserChara>>& list) const {
    PommComparer::Sort(list, currentSortOrderType, currentSortType);
}

// ---- What the device remembers

void PommSortBar::Load(CharaSortType unsaved) {
    using Key = SaveData::Key;
    currentSortType = CharaSortType(SaveData::GetInt(Key::MyPommSortType, {}, int(unsaved)));
    currentSortOrderType = SortOrderType(SaveData::GetInt(Key::MyPommSortOrderType));
    sortOrderButton->Init(int(currentSortOrderType));
    Show();
}

void PommSortBar::Save() const {
    using Key = SaveData::Key;
    if (SaveData::GetInt(Key::MyPommSortType) == int(currentSortType) &&
        SaveData::GetInt(Key::MyPommSortOrderType) == int(currentSortOrderType))
        return;
    SaveData::SetInt(Key::MyPommSortType, {}, int(currentSortType));
    SaveData::SetInt(Key::MyPommSortOrderType, {}, int(currentSortOrderType));
    SaveData::Save();
}

// ---- The keys

void PommSortBar::Show() {
    for (const auto& [type, name] : NAMES)
        if (type == currentSortType) sortOptionButtonText->text = TextOf(name);
    for (const Option& option : options)
        if (option.type == currentSortType) sortSelectCursorRect->position = option.key->Object().Transform().position;
}

void PommSortBar::OnClickSort() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    KillTweens(sortOptionButtonsTweenId);
    GameObject& panel = sortOptionButtons->Object();
    if (panel.IsActive()) {
        ScaleTo(sortOptionButtons, CLOSED_SCALE, CLOSE_TIME)
            .SetEase(Ease::InBack)
            .SetId(sortOptionButtonsTweenId)
            .OnComplete({this, &PommSortBar::Close});
    } else {
        panel.SetActive(true);
        ScaleTo(sortOptionButtons, Vec3(1), OPEN_TIME).SetEase(Ease::OutBack).SetId(sortOptionButtonsTweenId);
    }
}

void PommSortBar::Close() {
    KillTweens(sortOptionButtonsTweenId);
    sortOptionButtons->scale = CLOSED_SCALE;
    sortOptionButtons->Object().SetActive(false);
}

void PommSortBar::OnClickSortButtonToSetType(CharaSortType type) {
    PlaySE(SE_ID::SORT_MYPOMMU);
    currentSortType = type;
    Show();
    Close();
    onChange();
}

void PommSortBar::OnClickSortOrder(int index) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (index == int(currentSortOrderType)) return;
    currentSortOrderType = SortOrderType(index);
    Close();
    onChange();
}

}
