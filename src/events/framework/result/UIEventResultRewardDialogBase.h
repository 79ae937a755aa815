#pragma once
#include "outgame/scene/SceneOutGameSubSceneBase.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

namespace Net {
struct KoloTimeLine;
}

// All of the dialog below but its reward.
class UIEventResultRewardDialog : public DialogBase, public ITreasureAvoidAction {
public:
    virtual void OnClickOk() { CloseOnce(); }
    void OnClickCancel() { CloseOnce(); }
    void OnClickShare();
    void EscapeClose() override { OnClickOk(); }

    // The dim behind it gives way to the treasure panel.
    void OpenTreasureAction() override;
    void CloseTreasureAction() override { OnCloseTreasureAction(); }
    Action<> OnOpenTreasureAction, OnCloseTreasureAction;

protected:
    virtual bool IsKoloShare() const { return false; }  // there is something worth telling
    virtual void PlayAnimation() {}                     // as it opens, with its effects still at rest

    void SetupButtons();
    void CloseOnce() {
        if (IsOpened()) CloseDialog();
    }

    void OnOpen() override;
    void OnClose() override;
    void OpenAction(Action<> onComplete) override;
    float CanvasGroupFadeInDuration() const override { return 0.65f; }
    Vec2 HidePos() const override { return {0, -1200}; }

    Ref<GameObject> rewardsRoot;
    Ref<Label> shareText;
    std::vector<Ref<GameObject>> effects;
    Shared<Net::KoloTimeLine> koloTimeLine;

private:
    struct Effect {
        Ref<GameObject> root;
        Template<Transform> pattern;
        FIELDS(root, pattern)
    };

    void PlaceRoot();

    Ref<GameObject> defaultButtonsRoot, koloButtonsRoot;
    std::vector<Effect> effectTemplates;
    float rootPosition = 0, rootScale = 0;  // both go beyond 1 and back, each in its own way

    REFLECT(UIEventResultRewardDialog, DialogBase, rewardsRoot, shareText, defaultButtonsRoot, koloButtonsRoot,
            effectTemplates)
    METHODS(OnClickOk, OnClickCancel, OnClickShare)
};

// What an event has brought by its result, which the server had still to count. The dialog springs up, bounces, and
// comes to rest. `OpenEventRewardDialog` in outgame/hub/ReceivedRewards.h shows one. A kind's dialog names
// `Base` as its base in REFLECT.
template<class Reward, class Base = UIEventResultRewardDialog>
class UIEventResultRewardDialogBase : public Base {
public:
    virtual Routine OnLoad(Reward) { return {}; }

    void Set(const Reward& reward) {
        SetImpl(reward);
        this->SetupButtons();
    }

protected:
    virtual void SetImpl(const Reward& reward) = 0;
};

}
