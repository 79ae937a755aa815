#pragma once
#include "core/Game.h"
#include "engine/flow/Guard.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct IItemIconData;
}

class DecoViewerPommListDialog;
class DecoViewerPommPlayDialog;
class DecoViewerPommReplaceDialog;
class DecoViewerRewardEffect;
class SlidingPanel;

// What lies over a decoration: its name, the keys, the dialogs about its pomms and the way of a reward. All of it can
// be hidden, until the player taps anywhere.
class DecoViewerUIManager : public Behaviour {
public:
    void Init(const std::string& decoName);

    // ---- Its keys. The first three are the scene's

    void OnClickBack() { CallScene("OnClickBack"); }
    void OnClickPreviousDeco() { CallScene("OnClickPreviousDeco"); }
    void OnClickNextDeco() { CallScene("OnClickNextDeco"); }
    void OnClickHideUI() { HideAll(); }
    void OnClickReplacePomm();

    void HideAll();
    void ShowAll();
    void OpenPommListDialog();
    void OpenPommReplaceDialog(int place);
    void OpenPommPlayDialog();

    void PlayTransitionAnimation();  // the name swings in again
    void HideBarsForReward();
    void PlayRewardAnimation(const Net::IItemIconData& item);
    void ShowBarsAfterReward();

private:
    void OnWake() override;
    static void CallScene(std::string_view method);
    bool IsAnyDialogOpen() const;
    Guard TakeStage();

    Ref<SlidingPanel> header, leftFooter, rightFooter;
    Ref<GameObject> namePlate;  // appears with a motion
    Ref<Label> decoNameText;
    Ref<DecoViewerRewardEffect> rewardEffect;
    Ref<DecoViewerPommListDialog> pommListDialog;
    Ref<DecoViewerPommReplaceDialog> pommReplaceDialog;
    Ref<DecoViewerPommPlayDialog> pommPlayThisDecoDialog, pommPlayAnotherDecoDialog;

    bool hiddenAll = false;
    Guard banners;  // while all is hidden
    int takes = 0;  // by dialogs, between which the pomms don't come back

    REFLECT(DecoViewerUIManager, Behaviour, header, leftFooter, rightFooter, namePlate, decoNameText, rewardEffect,
            pommListDialog, pommReplaceDialog, pommPlayThisDecoDialog, pommPlayAnotherDecoDialog)
    METHODS(OnClickBack, OnClickPreviousDeco, OnClickNextDeco, OnClickHideUI, OnClickReplacePomm)
};

}
