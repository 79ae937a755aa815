#pragma once
#include "events/party/parts/UIEventPartyPartsBase.h"
#include "outgame/chara/list/PommChoiceDialog.h"

namespace Orbwell {

class MiniCharaIcon;

// On the cell of a pomm that may come along: one who is on an outing is grey, and can't be chosen.
class UIPartyEventListCharaOrganize : public Behaviour {
public:
    void OnSetUp(const Net::UserChara& chara);

private:
    Ref<Button> button;
    Ref<Image> charaImage;

    REFLECT(UIPartyEventListCharaOrganize, Behaviour, Own(button), charaImage)
};

// Where the player takes another pomm into the party.
class UIEventPartySelectMyPommDialog : public PommChoiceDialog {
public:
    void OpenSelect(Action<> onClosed);
    void OnSetMyPommButton();

private:
    void OnShowCell(UIListCharaOrganize& cell, const Net::UserChara& chara) override;
    void SelectChara(int charaId) override;

    Ref<Button> setMyPommButton;

    REFLECT(UIEventPartySelectMyPommDialog, PommChoiceDialog, setMyPommButton)
    METHODS(OnSetMyPommButton)
};

// The player's partner. In a lobby he chooses another one on the spot, until the stage begins.
class UIEventPartySetMyPommParts : public UIEventPartyPartsBase {
public:
    static constexpr const char* DisableKey = "DisableMyPommSelectPartsEvent";

    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;
    void Invoke(const UiEventNotification& notification) override;

private:
    void OnClick(const UiEventNotification& notification) override;
    void OnChangeLobbyInfo(Lobby lobby) override;
    void OnDestroy() override;
    void UpdatemyPommImage();
    void OnClosePomms(int charaIdBefore);
    void DisableMyPommChangeParts(const UiEventNotification& notification);

    Ref<MiniCharaIcon> myPommImage;
    Template<UIEventPartySelectMyPommDialog> dialogTemplate;

    Ref<UIEventPartySelectMyPommDialog> selectPommDialog;
    bool isEnable = true;

    REFLECT(UIEventPartySetMyPommParts, UIEventPartyPartsBase, myPommImage, dialogTemplate)
};

}
