#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

class CharaGetCard;

namespace Net {
struct IGetCharaData;
}

// Tells of one pomm of a draw, before the scenery in which it stands.
class UICharaGetDialog : public DialogBase {
public:
    void Setup(const Net::IGetCharaData& result, bool isShowOK, Action<> lesson);  // which comes at the end

    // Until one of its keys, the back key or the show closes it.
    void OpenAndPlay(Action<> onClose);

    void StopJingle();
    void ReleaseJingle();
    Vec3 GetScreenGetEffectScreenPoint() const;
    void SetActiveCharaEffect(bool isShown);

    void OnClickOK();
    void OnClickShare();
    void EscapeClose() override;

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    Routine PlayCard();
    Routine Share();

    Ref<CharaGetCard> card;
    Ref<GameObject> okButton;
    Action<> onCloseAction, onPlayed;
    RoutineHandle playing;
    Guard light;

    REFLECT(UICharaGetDialog, DialogBase, card, okButton)
    METHODS(OnClickOK, OnClickShare)
};

}
