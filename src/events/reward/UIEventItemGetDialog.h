#pragma once
#include "net/Model.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell {

namespace Net {
struct IGetCharaData;
struct IItemIconData;
struct Item;
struct ResultRewardChara;
struct RewardData;
struct RewardDataItem;
struct ShareParam;
}

class CharaGetCard;
class EventItemGet3D;
class ItemIcon;
class TreasureBubble2D;

// Shows what the player has just been given, item by item, each until OK. It serves one reward, and then destroys
// itself.
class UIEventItemGetDialog : public DialogBase {
public:
    static constexpr int DEFAULT_ORDER_IN_LAYER = 1000;

    static UIEventItemGetDialog& Create(GameObject& parent) { return Instantiate<UIEventItemGetDialog>(parent); }
    // Where the item is a pomm, with what it has made of that.
    static Shared<Net::RewardData> RewardOf(const Net::IItemIconData& item,
                                            const Net::List<Net::ResultRewardChara>& charas = {});
    static Shared<Net::RewardData> PieceOf(int jigsawId, int pieceIndex);
    static Shared<Net::RewardData> RewardOf(const Net::List<Net::Item>& items,
                                            const Net::List<Net::ResultRewardChara>& charas = {});

    // ---- Before it opens

    void SetHeader(const std::string& text, Ref<Sprite> header, Ref<Sprite> icon);  // none: the usual one, and no icon
    void HideHeader() { headerImage->Object().SetActive(false); }
    void SetHeaderEffect(GameObject& effect, const Net::List<Net::ResultRewardChara>& charas = {});
    void SetAdditionalUI(GameObject& ui);
    void SetPlaneDistance(float distance) { CachedCanvas()->planeDistance = distance; }
    Image& FadeImage() const { return *fadeImage; }
    void SetDirectionPlayedAction(Action<> action) { onDirectionPlayedAction = std::move(action); }  // before the items
    void SetOnClickOkAction(Action<Action<>> action) { onClickOKAction = std::move(action); }  // gets what closes it
    bool skipCharaStackCountUpItemShow = false;  // a stack goes to its pomm without having been shown itself

    // Does nothing unless it is closed.
    void Open(Shared<Net::RewardData> reward, Action<> onClose, int orderInLayer = DEFAULT_ORDER_IN_LAYER);

    void OnClickOk();
    void OnClickShare();
    void EscapeClose() override { OnClickOk(); }
    bool CanNotificationMessage() const override { return true; }
    void FooterEnable(bool enabled) { footerRoot->SetActive(enabled); }

    // ---- Only other editions call these

    void SetTotalPoint(int point, Ref<Sprite> header);

protected:
    void OnClose() override;
    void CloseAction(Action<> onComplete) override;

private:
    Routine Play(Shared<Net::RewardData> reward, Action<> onClose);

    // ---- What frames the items: UIEventItemGetDialogDirections.cpp

    Routine LoadDirections(Shared<Net::RewardData> reward);
    Routine PlayDirection(std::string key, bool isWaitDelete);
    Routine ShowDirectionImpl(std::string key, int number);
    Routine ShowHeaderAnimation(float offset);

    // ---- One item: UIEventItemGetDialogKinds.cpp

    Routine Show(Shared<Net::RewardDataItem> item);
    Routine ShowThing(Shared<Net::RewardDataItem> item);
    Routine ShowChara(Shared<Net::RewardDataItem> item);
    Routine CreateThing(Shared<Net::RewardDataItem> item);
    Routine CreateModel(Shared<Net::Item> item);
    Routine CreateTreasure(Shared<Net::Item> item);
    Routine CreatePiece(Shared<Net::Item> item);
    Routine CreateItemEffect(std::string path);
    void ShowItemInfo(const std::string& text);
    void DestroyItemObjects();

    Ref<Image> fadeImage, headerImage, headerIconImage;
    Ref<Sprite> defaultSprite;
    Ref<Label> headerText, itemText;
    Ref<GameObject> headerRoot, itemRoot, uiAdditiveRoot;
    Ref<GameObject> itemIconRoot, showCommonEffectRoot;
    Ref<Animator> capsuleAnimator;
    Ref<ItemIcon> itemIcon;
    Ref<CharaGetCard> charaGetCard;
    Ref<GameObject> footerRoot, okButton, noShareButton, shareButton;

    Action<> onDirectionPlayedAction;
    Action<Action<>> onClickOKAction;

    std::map<std::string, Ref<GameObject>> directions;  // by their keys
    Ref<GameObject> overallDirection, effectRoot;       // which the items' own directions are in
    Ref<GameObject> itemObject, showEffectObj, headerEffect;
    Shared<Net::ShareParam> shareParam;
    Guard jingles;
    Guard light;

    REFLECT(UIEventItemGetDialog, DialogBase, fadeImage, headerImage, headerIconImage, defaultSprite, headerText,
            itemText, headerRoot, itemRoot, uiAdditiveRoot, itemIconRoot, showCommonEffectRoot, capsuleAnimator,
            itemIcon, charaGetCard, footerRoot, okButton, noShareButton, shareButton)
    METHODS(OnClickOk, OnClickShare)
};

}
