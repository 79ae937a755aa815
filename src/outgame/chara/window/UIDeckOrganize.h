#pragma once
#include "ui/effect/EffectPool.h"
#include "ui/motion/SlideIn.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

namespace Net {
struct CharaTopResponse;
struct UserChara;
}

class CharaPageListMyPomm;
class PommSortBar;
class UICharaInfo;
class UIPommPlusDialogHeader;

// The window in which the player looks through his pomms: the one that he has chosen above, all of them below. What he
// chooses one for is the matter of each kind: his partner, or a member of an event's team.
//
// It takes over the whole out-game while it is open, with its own music, light and character stage, and the scene below
// rests.
class UIDeckOrganize : public UI_Base {
public:
    // False, and nothing is called, unless it is closed. `onClose` is called each time it has closed, until the next
    // opening: it may come back by itself.
    bool OpenUIDeckOrganizeWindow(Action<> onClose);
    virtual void CloseUI(Action<> onCompleted = {});

    // Back from under another screen: one that lay over it, or one for which it had closed.
    void ReOpen();
    void ReOpenAdvanced();

    void OnUpdatePommData();  // there are more pomms, or one of them has grown
    void ShowPommPage(int charaId);
    static void SaveNews(const Net::CharaTopResponse& news);  // which each opening asks for

    void EscapeClose() override;  // as its key does

protected:
    // ---- What a kind adds

    virtual std::string BlueBaseBundleName() const { return "pomm_base005"; }
    virtual std::string CharaBaseBundleName() const { return "pomm_base001"; }

    virtual int OpenedSetupCharaId() const;  // whom it shows first
    virtual int ChosenCharaId() const;       // whom its keys are about: the one that he sees chosen
    virtual void OpenRequestFinish() {}      // the server has told its news
    virtual void ReOpened() {}

    virtual void SelectChara(int charaId);  // in the list
    virtual void OnSelectChara(int) {}      // and now it stands there
    virtual void OnClickSetMyPomm() {}
    virtual void OnClickBack();
    virtual void OnClickPommPlus() { OpenPommPlus({}); }

    // ---- What it can use

    void CloseWindow(Action<> onCompleted = {});  // without any question
    void OpenPommPlus(Action<> onGoto);
    void SetEnablePommPlusDiscount(int charaId);
    void SetInteractiveBackButton(bool enabled);

    Ref<GameObject> rootObject;  // active while it is in use
    Ref<UICharaInfo> charaInfo;
    Ref<CharaPageListMyPomm> charaPageList;
    Ref<Button> myPommButton;
    Ref<Label> optionTxt;  // of that key
    int currentSelectCharaId = 0;

    // ---- The framework's steps

    void Init() override;
    void OnOpen() override;
    Routine OnOpenRequest() override;
    void OpenAction(Action<> onComplete) override;
    void OnClose() override;
    void CloseAction(Action<> onComplete) override;
    float CanvasGroupFadeInDuration() const override { return CANVAS_FADE_DURATION; }
    float CanvasGroupFadeOutDuration() const override { return CANVAS_FADE_DURATION; }

private:
    static constexpr float CANVAS_FADE_DURATION = 0.15f;

    void SetupCharaListOnFavoriteChanged(int charaId);
    void TakeMusicAndView();
    void TakeOver();
    void GiveBack();
    void ShowChara();

    Ref<PommSortBar> sortBar;
    Ref<Button> backButton;
    Ref<UIPommPlusDialogHeader> pommPlusDialogHeader;
    Ref<GameObject> pommPlusDiscount;
    std::vector<SlideInBlock> blocks;
    Template<EffectControl> myPommChangeEffectTemplate;

    EffectPool myPommChangeEffects;
    bool canEsc = true;
    int prevBGMId = -1;
    Guard opening;                                 // nobody touches anything meanwhile
    Guard view, hushedPlace, restingScene, stage;  // until it closes

    REFLECT(UIDeckOrganize, UI_Base, rootObject, charaInfo, charaPageList, myPommButton, optionTxt, sortBar, backButton,
            pommPlusDialogHeader, Optional(pommPlusDiscount), blocks, myPommChangeEffectTemplate)
    METHODS(OnClickSetMyPomm, OnClickBack, OnClickPommPlus)
};

}
