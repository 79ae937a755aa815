#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct Chara;
struct StandbyChara;
}

class MiniCharaIcon;

// A pomm that an event expects, what it brings, and the key that takes it along.
class UIEventStandByPommListItem : public UiBehaviour {
public:
    void Set(const Net::StandbyChara& chara, Action<> onChoose);
    virtual void Refresh();  // whether it can be taken now

    virtual void OnClickChangeChara();

protected:
    virtual std::string GetBonusCaption() const;
    void ShowButton(const std::string& text, bool canBePressed);
    void Choose() { onClickSetChara(); }

    int charaId = 0;

private:
    void ShowChara(const Net::Chara& chara);
    void ShowBonuses(const Net::StandbyChara& chara);

    Ref<MiniCharaIcon> charaImage;
    Ref<Label> charaNameText, charaAppearanceText, charaScoreText;
    Ref<Button> changeCharaButton;
    Ref<Label> changeCharaButtonText;
    Ref<GameObject> noPossesionObject, standbyBonusObject, bonusRoot;
    Template<GameObject> bonuseResource;  // has a "Text"
    Ref<Label> bonusCaption;

    Action<> onClickSetChara;

    REFLECT(UIEventStandByPommListItem, UiBehaviour, charaImage, charaNameText, charaAppearanceText, charaScoreText,
            changeCharaButton, changeCharaButtonText, noPossesionObject, standbyBonusObject, bonusRoot, bonuseResource,
            bonusCaption)
    METHODS(OnClickChangeChara)
};

// The pomms that an event expects. The one that is chosen becomes the partner.
class UIEventStandByPommDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    // `onUpdateChara` hears whom the player has chosen.
    void Setup(const Zelkor::Net::List<Net::StandbyChara>& charas, Action<int> onUpdateChara = {});

protected:
    void OnOpen() override;
    virtual void OnSelectItem(int charaId);
    void Chosen(int charaId);

private:
    Template<UIEventStandByPommListItem> listItemResource;
    Ref<GameObject> contentRoot;
    std::vector<Ref<UIEventStandByPommListItem>> listItems;
    Action<int> onUpdateChara;

    REFLECT(UIEventStandByPommDialog, UIAutoDisplayFooterHeaderDialogBase, listItemResource, contentRoot)
};

// The player's data know him at once, and take it back where the server refuses.
void TakeAsPartner(int charaId);

// Opens it, or the one for the team where the event is played by one. Nothing opens without pomms.
void OpenStandbyPommDialog(Zelkor::Net::List<Net::StandbyChara> charas, bool isTeamEvent,
                           Action<int> onUpdateChara = {});

}
