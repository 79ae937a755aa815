#include "events/reward/UIEventItemGetDialog.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr const char* COMMON_AMOUNT = "{0}x\u00A0{1:N0}";
constexpr float BEFORE_OK = 0.5f;

Shared<Net::RewardData> UIEventItemGetDialog::RewardOf(const Net::IItemIconData& item,
                                                       const Net::List<Net::ResultRewardChara>& charas) {
    Net::RewardDataItem entry;
    entry.Item = std::make_shared<Net::Item>();
    static_cast<Net::IItemIconData&>(*entry.Item) = item;
    if (item.GivesChara())
        for (std::size_t i = charas.size(); i-- > 0;)
            if (charas[i].CharaId == entry.Item->CharaId() || (i == 0 && !entry.ResultRewardChara))
                entry.ResultRewardChara = charas.Share(i);
    const auto reward = std::make_shared<Net::RewardData>();
    reward->RewardDataItems.Add(entry);
    return reward;
}

void UIEventItemGetDialog::SetHeader(const std::string& text, Ref<Sprite> header, Ref<Sprite> icon) {
    headerImage->Object().SetActive(true);
    headerText->text = text;
    if (header) headerImage->sprite = header;
    Utility::DrawSprite(*headerIconImage, icon, bool(icon), false);
}

void UIEventItemGetDialog::SetHeaderEffect(GameObject& effect) {
    Utility::InstantiateSceneObject(effect, headerImage->Object());
}

// ---- Item by item

void UIEventItemGetDialog::Open(Shared<Net::RewardData> reward, Action<> onClose, int orderInLayer) {
    CachedCanvas()->sortingOrder = orderInLayer;
    if (OpenDialog()) StartRoutine(Play(std::move(reward), std::move(onClose)));
}

Routine UIEventItemGetDialog::Play(Shared<Net::RewardData> reward, Action<> onClose) {
    onDirectionPlayedAction();
    for (std::size_t i = 0; i < reward->RewardDataItems.size(); ++i)
        if (reward->RewardDataItems[i].Item) co_await Show(reward->RewardDataItems.Share(i));
    if (onClickOKAction) co_await Ask<>([&](auto close) { onClickOKAction(close); });
    CloseDialog({}, {this, [this, onClose] {
                         onClose();
                         Object().Destroy();
                     }});
}

Routine UIEventItemGetDialog::Show(Shared<Net::RewardDataItem> item) {
    const auto sounds = SoundManager::I();
    const std::uint32_t jingle = item->JingleId > 0 ? std::uint32_t(item->JingleId) : SE_ID::COIN_GET_JINGLE;
    if (sounds) co_await sounds->LoadSESync(jingle);
    if (sounds) sounds->PlayJingle(jingle);
    itemRoot->SetActive(true);
    itemIcon->SetItem(*item->Item, ItemIcon::MEDIUM_ICON_SIZE, false);
    itemText->text = Format(COMMON_AMOUNT, item->Item->Name, item->Item->Amount);

    co_await Seconds(BEFORE_OK);
    footerRoot->SetActive(true);
    co_await Until([this] { return !footerRoot->IsActive(); });
    itemRoot->SetActive(false);
}

void UIEventItemGetDialog::OnClickOk() {
    if (!footerRoot->IsActive()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    footerRoot->SetActive(false);
}

}
