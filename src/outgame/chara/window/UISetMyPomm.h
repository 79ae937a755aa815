#pragma once
#include "outgame/chara/window/UIDeckOrganize.h"

namespace Orbwell {

namespace Net {
struct RequestCharaQuest;
}

class UICharaSupport;

// The window in which the player chooses his partner. A second panel, in place of the chosen pomm's, has those who
// support him.
class UISetMyPomm : public UIDeckOrganize {
public:
    // Asks first where the one that stands there isn't his partner.
    void CloseUI(Action<> onCompleted = {}) override;

    void SetShowCharaSupport(bool isShown);

    // ---- Its keys

    void OnSupportClick();
    void OnClickHandbook();
    void OnClickThemePavilionPlus();
    void OnGoToBtnClicked();  // to the street, where that pomm learns

    // ---- Only other editions call these

    bool IsShowCharaSupport() const { return isShowCharaSupport; }

protected:
    void Init() override;
    void OnOpen() override;
    void OnClose() override;
    void OpenRequestFinish() override { SetPommHandBookBadge(); }
    void ReOpened() override;
    int ChosenCharaId() const override;

    void SelectChara(int charaId) override;
    void OnSelectChara(int charaId) override;
    void OnClickSetMyPomm() override;
    void OnClickBack() override;
    void OnClickPommPlus() override;

private:
    void ShowPanel(bool isSupport);
    void SetPommHandBookBadge();

    // ---- The partner

    Routine ChoosePartner(int charaId);
    Routine Leave(Action<> onCompleted);
    Routine SetMyPomm();
    Routine CallBack(Shared<Net::RequestCharaQuest> quest);
    void SendPartner(int charaId, Action<> onRefused = {});
    void UpdatePommData(int charaId);

    // ---- His supports

    void ShowSupports();
    Routine RequestSupports();
    Routine ChangeSupport(int charaId);
    void SupportSelectChara(int charaId);
    void ShowSupportKey(int charaId);
    void RefreshCurrentPageData();

    Ref<Canvas> infoPanel;
    Ref<UICharaSupport> charaSupport;
    Ref<GameObject> pommSupportBtn;
    Ref<GameObject> pommHandBookBadgeObj;

    bool isShowCharaSupport = false;
    int supportCurrentSelectCharaID = -1;
    RoutineHandle deciding;  // one question at a time
    Guard hiddenPomm;

    REFLECT(UISetMyPomm, UIDeckOrganize, infoPanel, charaSupport, pommSupportBtn, pommHandBookBadgeObj)
    METHODS(OnSupportClick, OnClickHandbook, OnClickThemePavilionPlus, OnGoToBtnClicked)
};

}
