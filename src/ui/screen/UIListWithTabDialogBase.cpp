/*
 * Lays out the tabs of a list dialog from the members of an enum and sends their taps to
 * OnClickTab. SetUpTabs can run again: it first drops its old listeners and hides the roots, then
 * places, fills and connects as many tabs as are wanted. The other methods find the buttons or the
 * item template of a tab by its member's position in the enum, so TabButtons and TabItemTemplates
 * have to follow that order.
 */
#include "ui/screen/UIListWithTabDialogBase.h"

namespace Orbwell {

// Anchored position and size of the root of one tab.
struct TabLayer {
    Vec2 position;
    Vec2 size;
};
constexpr TabLayer Tab2Layer[] = {{{-112, -49}, {246, 70}}, {{130.7f, -50}, {241.44f, 73}}};
constexpr TabLayer Tab3Layer[] = {{{-162, -49}, {168, 70}}, {{0, -50}, {168, 73}}, {{162, -49}, {168, 70}}};

int UIListWithTabDialogBase::EnumCount() const {
    const auto& members = TabTypeEnum().members;
    // A closing Max member only marks the end and gets no tab: A, B, Max counts as 2.
    const bool hasMax = !members.empty() && (members.back().first == "Max" || members.back().first == "MAX");
    return int(members.size()) - hasMax;
}

// Gives the position and not the value: among members of values 1, 2 and 5, type 5 is at 2. A type
// that isn't there gives the number of members.
int UIListWithTabDialogBase::IndexOf(int tabType) const {
    const auto& members = TabTypeEnum().members;
    return int(std::ranges::find(members, tabType, [](const auto& member) { return int(member.second); }) -
               members.begin());
}

void UIListWithTabDialogBase::SetUpTabs(int tabNum) {
    // Without this, a second setup would leave two listeners on a button, and one tap would call
    // OnClickTab twice.
    for (const auto& [button, token] : std::exchange(listening, {}))
        if (button) button->OnButtonSelected.Remove(token);
    for (const TabButton& tab : TabButtons)
        for (const Ref<RectTransform>& root : tab.buttonRoots) root->Object().SetActive(false);

    // A negative number asks for the whole enum. The 3 is the length of Tab3Layer, the longest
    // layout there is.
    const int count = std::min({tabNum < 0 ? EnumCount() : tabNum, EnumCount(), int(TabButtons.size()), 3});
    for (int i = 0; i < count; ++i) {
        // A single tab also uses the layout for three, and stands at its left place.
        const TabLayer& place = count == 2 ? Tab2Layer[i] : Tab3Layer[i];
        const int value = int(TabTypeEnum().members[i].second);
        auto& [roots, buttons] = TabButtons[i];
        // There may be more buttons than roots. Those beyond the roots aren't moved, but they are
        // connected like the others.
        buttons.resize(std::max(buttons.size(), roots.size()));
        for (std::size_t j = 0; j < buttons.size(); ++j) {
            if (j < roots.size()) {
                roots[j]->Object().SetActive(true);
                roots[j]->SetAnchoredPosition(place.position);
                roots[j]->sizeDelta = place.size;
                // A button made here stays in the list, so the next setup finds it and makes no
                // second one.
                if (!buttons[j]) buttons[j] = tabButtonTemplate.Instantiate(roots[j]->Object());
            }
            // The listener keeps the enum value of its tab, and ignores the number that the button
            // passes.
            const auto token = buttons[j]->OnButtonSelected.Add({this, [this, value](int) { OnClickTab(value); }});
            listening.emplace_back(buttons[j], token);
        }
    }
}

// ---- What belongs to a tab

std::vector<Ref<UISelectButtonHighLightFrame>> UIListWithTabDialogBase::GetTabButton(int tabType) const {
    const std::size_t index = IndexOf(tabType);
    return index < TabButtons.size() ? TabButtons[index].sameTabButtons : decltype(TabButton::sameTabButtons)();
}

Ref<Component> UIListWithTabDialogBase::GetTabItemTemplate(int tabType) const {
    const std::size_t index = IndexOf(tabType);
    return index < TabItemTemplates.size() ? Ref<Component>(TabItemTemplates[index]) : nullptr;
}

void UIListWithTabDialogBase::SetTabButtonStr(int tabType, Vec2 strPositionOffset, Vec2 strSizeOffset,
                                              const std::string& buttonStr, Ref<Sprite> buttonStrImg) {
    for (const auto& button : GetTabButton(tabType))
        button->SetButtonStr(strPositionOffset, strSizeOffset, buttonStr, buttonStrImg);
}

void UIListWithTabDialogBase::SetTabButtonStrColor(int tabType, const ButtonHighLightFrameTextColor& on,
                                                   const ButtonHighLightFrameTextColor& off) {
    for (const auto& button : GetTabButton(tabType)) button->SetButtonStrColor(on, off);
}

void UIListWithTabDialogBase::SetTabButtonBgImage(int tabType, Ref<Sprite> buttonOnSprite,
                                                  Ref<Sprite> buttonOffSprite) {
    for (const auto& button : GetTabButton(tabType)) {
        // A null sprite leaves that image as it is, so one of the two can be changed alone.
        if (buttonOnSprite) button->SetHighLightFrameSprite(buttonOnSprite);
        if (buttonOffSprite) button->SetButtonSprite(buttonOffSprite);
    }
}

void UIListWithTabDialogBase::OnClickBack() {
    // In any other state a tap neither sounds nor starts a close.
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialog();
}

}
