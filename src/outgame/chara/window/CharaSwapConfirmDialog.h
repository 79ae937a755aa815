/*
 * Declares the yes-or-no question about a swap: Set gives it two pomms and the callbacks, and each
 * key, escape included, ends in Answer.
 */
#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

class MiniCharaIcon;

// Asks whether two pomms shall change places. The dialog hub opens it.
class CharaSwapConfirmDialog : public DialogBase {
public:
    void Set(int leftCharaId, const std::string& leftName, int rightCharaId, const std::string& rightName,
             Action<> onYes, Action<> onClose);

    void OnClickYes() { Answer(true); }
    void OnClickNo() { Answer(false); }
    void EscapeClose() override { OnClickNo(); }

protected:
    void OnInit() override;

private:
    void Answer(bool isYes);

    Ref<MiniCharaIcon> leftChara, rightChara;
    Ref<Label> leftCaption, rightCaption;

    Action<> onClickYes, onClosed;
    // One handle for each side, so that restarting one face leaves the other alone.
    RoutineHandle leftFace, rightFace;

    REFLECT(CharaSwapConfirmDialog, DialogBase, leftChara, leftCaption, rightChara, rightCaption)
    METHODS(OnClickYes, OnClickNo)
};

}
