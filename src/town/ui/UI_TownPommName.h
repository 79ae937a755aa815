/*
 * Declares plain and friends' name plates and the owner that pools them. A plate is seen only
 * while its user wants it and its pomm is shown, so a hidden one stays hidden when the pomm comes
 * back. The friend's plate shares all handling of text but the breaking into rows.
 */
#pragma once
#include "town/ui/WorldWidget.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// A pomm's name below his feet.
class UI_TownPommNameControl : public PommWidget {
public:
    // Makes the plate wanted again, since its last user may have hidden it.
    void SetUp(TownPomm& pomm, const std::string& name);
    void Removal() { Release(); }

    void Show() { SetWanted(true); }
    void Hide() { SetWanted(false); }
    bool IsShow() const { return IsSeen(); }

    // The text as laid out: a friend's long name contains a line break and differs from the name
    // that was given.
    const std::string& NameText() const;
    void UpdateNameText(const std::string& name);

    // ---- Only other editions call these

    void SetFontSize(int size);

protected:
    bool IsTargetShown() const override { return isWanted && PommWidget::IsTargetShown(); }
    // Applied to each new text before the label gets it.
    virtual std::string Rows(const std::string& name) const { return name; }

    Ref<Label> nameText;

private:
    void SetWanted(bool wanted);

    bool isWanted = true;

    REFLECT(UI_TownPommNameControl, PommWidget, nameText)
};

// A friend's, with the friend's name. A long one takes two rows.
class UI_TownFriendPommNameControl : public UI_TownPommNameControl {
public:
    void SetIsBestFriend(bool isBestFriend);

private:
    std::string Rows(const std::string& name) const override;

    Ref<GameObject> normalIcon, bestFriendIcon;

    REFLECT(UI_TownFriendPommNameControl, UI_TownPommNameControl, normalIcon, bestFriendIcon)
};

// All names on the street.
class UI_TownPommName : public Behaviour {
public:
    Ref<UI_TownPommNameControl> ShowName(TownPomm& pomm, const std::string& name);
    Ref<UI_TownPommNameControl> ShowFriendName(TownPomm& pomm, const std::string& name, bool isBestFriend);

protected:
    void OnWake() override;

private:
    int poolCount = 2, friendPoolCount = 2;
    Template<UI_TownPommNameControl> nameTemplate;
    Template<UI_TownFriendPommNameControl> friendNameTemplate;
    // Plain and friends' plates come from different templates, so each kind has its own pool.
    WorldWidgets<UI_TownPommNameControl> nameList;
    WorldWidgets<UI_TownFriendPommNameControl> friendNameList;

    REFLECT(UI_TownPommName, Behaviour, poolCount, friendPoolCount, nameTemplate, friendNameTemplate)
};

}
