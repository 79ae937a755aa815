#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Camera;
class Label;
}

namespace Orbwell {

namespace Net {
struct BattleEventUser;
struct OpenTreasure;
struct UserTreasure;
}

class ItemIcon;
class TreasureBubble2D;

// Shows what was inside a treasure: its bubble comes off the shelf and bursts. The dialog serves one treasure, and
// destroys itself when it has closed.
class DizuDadDialog : public DialogBase {
public:
    // `bubble` is what it looked like on the shelf, if it was there.
    void Setup(Shared<Net::OpenTreasure> treasure, const Shared<Net::UserTreasure>& bubble);
    // `onShown`: the content and the OK button are there. `onClose`: it begins to close.
    void Open(Ref<Camera> canvasCamera, Vec3 openPos, Action<> onShown, Action<> onClose);

    void OnClickOk();
    void EscapeClose() override;

    // ---- After a stage, beside OK

    void SetButtonActive(bool active, bool withRetry);
    void SetInGameButtonEnable(bool enable) { inGameButtonObj->SetActive(enable); }
    void SetOnClickRetry(Action<> action) { onRetry = std::move(action); }
    void SetOnTreasure(Action<> action) { onTreasure = std::move(action); }
    void OnClickRetry() { onRetry(); }
    void OnClickTreasure() { onTreasure(); }

    // Who plays next, or against whom.
    void CreateTeamInfoOnRetryButton();
    void CreateNextRivalInfoOnRetryButton(const Net::BattleEventUser& rival);
    void SetPartyRetryButtonImage() { retryButtonImage->sprite = partyRetrySprite; }

protected:
    float CanvasGroupFadeInDuration() const override { return 0.3f; }
    void OnClose() override { std::exchange(onCloseAction, {})(); }

private:
    Routine Present(Vec3 openPos, Action<> onShown);
    Routine ShowChara();
    void ShowItem();
    void ShowOnRetryButton(int charaId);

    Ref<TreasureBubble2D> capsuleObject;
    Ref<GameObject> contentObject, charaObjRoot, newObject;
    Ref<ItemIcon> itemIcon;
    Ref<Label> nameText, detailText;
    Ref<GameObject> okButton, inGameButtonObj;
    Ref<Image> retryButtonImage, nextCharaImage;
    Ref<Sprite> partyRetrySprite;

    Shared<Net::OpenTreasure> treasure;
    Action<> onCloseAction, onRetry, onTreasure;

    REFLECT(DizuDadDialog, DialogBase, capsuleObject, contentObject, charaObjRoot, newObject, itemIcon, nameText,
            detailText, okButton, inGameButtonObj, retryButtonImage, nextCharaImage, partyRetrySprite)
    METHODS(OnClickOk, OnClickRetry, OnClickTreasure)
};

}
