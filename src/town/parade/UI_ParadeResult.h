#pragma once
#include "model/player/Item.h"
#include "net/List.h"
#include "town/scene/SceneStreet.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

class ItemIcon;
class SlicedImageFillHorizon;

// What a parade has brought, and what the player's partner has learned by it.
class UI_ParadeResult : public DialogBase {
public:
    Routine Show(Shared<SceneParade::Param> param);  // ends when it has closed
    void OnClickOk();
    void EscapeClose() override { OnClickOk(); }

protected:
    Vec2 HidePos() const override { return {0, 2000}; }

private:
    // A row for each type that there can be. Those that brought nothing aren't shown.
    struct RewardItemObj {
        Net::ItemType type{};
        Ref<RectTransform> groupObj;
        Ref<GameObject> icon;
        Ref<Label> amountText;
        FIELDS(type, groupObj, icon, amountText)
    };

    void SetUpRewards(const Zelkor::Net::List<Net::Item>& rewards);
    Routine SetUpChara(Shared<Net::UserChara> before, Shared<Net::UserChara> after);
    Routine Proc();
    float RowStep() const;

    std::vector<RewardItemObj> rewardItems;
    Ref<RectTransform> windowTrans, itemsPanelTrans;
    Ref<GameObject> charaPanel, levelupLogo, okButton, effect;
    Ref<Image> charaIcon;
    Ref<Label> charaLevelText;
    Ref<SlicedImageFillHorizon> charaExpGauge;

    std::vector<Ref<RectTransform>> shown;
    std::vector<Ref<ItemIcon>> icons;
    bool levelup = false;
    float beforeExpAmount = 0, currentExpAmount = 0;

    REFLECT(UI_ParadeResult, DialogBase, rewardItems, windowTrans, itemsPanelTrans, charaPanel, levelupLogo, okButton,
            effect, charaIcon, charaLevelText, charaExpGauge)
    METHODS(OnClickOk)
};

}
