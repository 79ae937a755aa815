/*
 * Declares a dialog that lists the members of an event's team, and the row that stands for one of
 * them. Setup takes the members, a format for the captions on the ribbons and a callback that
 * takes an int. A row is filled through its setters, and its key answers through the callback
 * handed to Set.
 */
#pragma once
#include "engine/template/Templates.h"
#include "net/List.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct EventTeamMember;
}

class MiniCharaIcon;
class OutlineAndShadow;
struct MemberCaptionColor;

// A member of an event's team, and the key that replaces it.
class UITeamCharaListItem : public UiBehaviour {
public:
    void Set(const Net::EventTeamMember& member, Action<> onClickSetChara);
    void SetRibbon(Ref<Sprite> ribbon, const std::string& caption, const MemberCaptionColor& captionColor);
    void SetMemberBreaking(bool isBreaking);
    void SetChangeButtonEnable(bool enable);

    // The row doesn't know its place in the list: it only runs what Set was given, so whoever
    // fills the row decides which member a click stands for.
    void OnClickChangeChara() { onClickSetChara(); }

private:
    Ref<MiniCharaIcon> charaImage;
    Ref<Label> charaNameText, charaAppearanceText, charaScoreText, levelText;
    Ref<Image> headerRibbon;
    Ref<Label> headerCaption;
    Ref<OutlineAndShadow> captionShadow;
    Ref<RawImage> breakLogo;
    Ref<Button> changeCharaButton;

    Action<> onClickSetChara;
    Guard shownLogo;

    REFLECT(UITeamCharaListItem, UiBehaviour, charaImage, charaNameText, charaAppearanceText, charaScoreText, levelText,
            headerRibbon, headerCaption, captionShadow, breakLogo, changeCharaButton)
    METHODS(OnClickChangeChara)
};

// Lists the members of an event's team in the order of their turns.
class UITeamCharaListDialog : public ClosableDialog {
public:
    void SetHeaderText(const std::string& header) { headerText->text = header; }

    // `onSelectChara` hears whose place is to be filled anew.
    void Setup(const Zelkor::Net::List<Net::EventTeamMember>& members, const std::string& ribbonCaptionFormat,
               Action<int> onSelectChara);

protected:
    void OnOpen() override;

private:
    Template<UITeamCharaListItem> listItemResource;
    Ref<GameObject> contentRoot;
    Ref<Label> headerText;
    // Not in REFLECT, unlike the template and the root: these rows are state of the running
    // dialog, not part of its layout.
    std::vector<Ref<UITeamCharaListItem>> listItems;

    REFLECT(UITeamCharaListDialog, ClosableDialog, listItemResource, contentRoot, headerText)
};

}
