#pragma once
#include "net/Model.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct IItemIconData;
struct ResultRewardChara;
struct RewardData;
struct RewardDataItem;
}

class ItemIcon;

// Shows what the player has just been given, item by item, each until OK. It serves one reward, and then destroys
// itself.
class UIEventItemGetDialog : public DialogBase {
public:
    static constexpr int DEFAULT_ORDER_IN_LAYER = 1000;

    static UIEventItemGetDialog& Create(GameObject& parent) { return Instantiate<UIEventItemGetDialog>(parent); }
    // Where the item is a pomm, with what it has made of that.
    static Shared<Net::RewardData> RewardOf(const Net::IItemIconData& item,
                                            const Net::List<Net::ResultRewardChara>& charas = {});

    // ---- Before it opens

    void SetHeader(const std::string& text, Ref<Sprite> header, Ref<Sprite> icon);  // none: the usual one, and no icon
    void HideHeader() { headerImage->Object().SetActive(false); }
    void SetHeaderEffect(GameObject& effect);
    void SetPlaneDistance(float distance) { CachedCanvas()->planeDistance = distance; }
    Image& FadeImage() const { return *fadeImage; }
    void SetDirectionPlayedAction(Action<> action) { onDirectionPlayedAction = std::move(action); }  // before the items
    void SetOnClickOkAction(Action<Action<>> action) { onClickOKAction = std::move(action); }  // gets what closes it

    void Open(Shared<Net::RewardData> reward, Action<> onClose, int orderInLayer = DEFAULT_ORDER_IN_LAYER);

    void OnClickOk();
    void EscapeClose() override { OnClickOk(); }
    bool CanNotificationMessage() const override { return true; }

private:
    Routine Play(Shared<Net::RewardData> reward, Action<> onClose);
    Routine Show(Shared<Net::RewardDataItem> item);

    Ref<Image> fadeImage, headerImage, headerIconImage;
    Ref<Label> headerText, itemText;
    Ref<GameObject> itemRoot, footerRoot;
    Ref<ItemIcon> itemIcon;

    Action<> onDirectionPlayedAction;
    Action<Action<>> onClickOKAction;

    REFLECT(UIEventItemGetDialog, DialogBase, fadeImage, headerImage, headerIconImage, headerText, itemText, itemRoot,
            footerRoot, itemIcon)
    METHODS(OnClickOk)
};

}
