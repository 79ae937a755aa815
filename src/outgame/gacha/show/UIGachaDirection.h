#pragma once
#include "ui/screen/UI_Base.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

class UICharaGetDialog;

namespace Net {
struct GachaLotResponse;
struct GachaResult;
}

// What lies over the scenery of a draw's show: its keys, the card of a pomm, the list of all, and the offer to draw
// once more. It has no will of its own: the show tells it what to show when.
class UIGachaDirection : public UI_Base {
public:
    // An offer to do the same again. Without it, the results have an OK key.
    struct Replay {
        int requireGold = 0;
        int leaveCount = 0, leaveCountMax = 0;
        Ref<Sprite> header;  // on the key
    };

    void SetClickAction(Action<> onSkip, Action<> onScreen, Action<> onReplay);
    void OpenUI();
    void SetSkipButtonEnabled(bool enabled) { skipButton->SetActive(enabled); }
    void SetFillEnabled(bool enabled) { fillButton->SetActive(enabled); }
    void SetupReplayGoldTexts(int requireGold);

    // ---- The card of a pomm

    void OpenCharaDialog(const Net::GachaResult& result, bool isSingle, const std::optional<Replay>& replay,
                         Action<> onClose);
    bool IsOpenedCharaDialog() const;
    void CloseCharaDialog();
    void StopJingle();
    void ReleaseJingle();
    Vec3 GetCharaGetEffectScreenPoint() const;

    // ---- The list of all pomms. Ends when the player has closed it

    Routine ShowCharaResults(Net::GachaLotResponse response, std::optional<Replay> replay);

    // Other dialogs take its place for a while.
    void HideCanvasAndEffect() { FadeWithEffects(0); }
    void ShowCanvasAndEffect() { FadeWithEffects(1); }

    void OnClickSkip();
    void OnClickScreen() { onClickScreenAction(); }
    void OnClickReplay();
    void OnClickBack();
    void OnClickShareTen();
    void EscapeClose() override;

protected:
    void OnClose() override;

private:
    // The key that offers another draw, beside how many of them are left.
    struct ReplayOffer {
        Ref<GameObject> root;
        Ref<Image> header;
        Ref<Label> leaveCount;
        FIELDS(root, header, leaveCount)
    };
    struct ShareKey {
        Ref<GameObject> root, tip;
        Ref<Label> count;
        FIELDS(root, tip, count)
    };

    void ShowReplay(const Replay& replay, bool isSingle);
    void HideOffers();
    void SetupShares();
    void ShowShareTips();
    Routine LoadOkButton(std::string path);
    Routine Share();
    Routine PosePomms();
    void FadeWithEffects(float alpha);

    Ref<UICharaGetDialog> charaGetDialog;
    Ref<GameObject> skipButton, fillButton;
    ShareKey shareSingle, shareMulti;
    Ref<GameObject> replayRoot;
    Ref<Label> headerGoldCountText, needGoldCountText;
    ReplayOffer single, multi;
    Ref<Button> customOKButton;

    Action<> onClickSkipAction, onClickScreenAction, onClickReplayAction;
    Ref<GameObject> customButtonObject;
    std::vector<int> drawnPomms;  // that are in the list

    REFLECT(UIGachaDirection, UI_Base, charaGetDialog, skipButton, fillButton, shareSingle, shareMulti, replayRoot,
            headerGoldCountText, needGoldCountText, single, multi, customOKButton)
    METHODS(OnClickSkip, OnClickScreen, OnClickReplay, OnClickBack, OnClickShareTen)
};

}
