#pragma once
#include "net/Model.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
struct Item;
struct RewardData;
struct ShareParam;
}

class AssetBundleContext;

// Lists all that a reward has brought, in a look that comes with it. It serves one reward, and then destroys itself.
class UIItemGetRewardDialog : public DialogBase {
public:
    static UIItemGetRewardDialog& Create(GameObject& parent) { return Instantiate<UIItemGetRewardDialog>(parent); }

    // `onClosed` also hears of a look that can't be had.
    void Open(Shared<Net::RewardData> reward, Ref<Camera> camera, Action<> onClosed);

    void OnClickOK();
    void EscapeClose() override;

private:
    Routine Load(Shared<Net::RewardData> reward);
    void SetUp(const Net::RewardData& reward, GameObject& row);
    Net::List<Net::Item> ShowTreasures(const Net::RewardData& reward);
    void ShowButtons(const Net::RewardData& reward);
    void OnClickShare(Shared<Net::ShareParam> param);

    Ref<GameObject> instanceRoot;
    Ref<AssetBundleContext> itemContext;
    Action<> closedAction;

    REFLECT(UIItemGetRewardDialog, DialogBase, instanceRoot)
    METHODS(OnClickOK)
};

}
