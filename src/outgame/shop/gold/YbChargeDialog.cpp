/*
 * Shows a pack's name, price, contents and picture, and hands a confirmed tap to the caller's
 * action. ShowInfo fills the dialog anew for each pack, while the picture comes later from its
 * bundle.
 */
#include "outgame/shop/gold/YbChargeDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/Item.h"
#include "model/shop/BillingPack.h"
#include "net/NetworkManager.h"
#include "outgame/shop/content/ContentList.h"
#include "outgame/shop/gold/GoldChargeItem.h"
#include "outgame/web/UIWebView.h"

namespace Orbwell {

constexpr std::string_view PICTURE_IN_ITS_ICON = "IconImage_New";

void YbChargeDialog::ShowInfo(const Net::BillingPack& pack, Action<> confirm) {
    // If the dialog doesn't open, nothing is changed, and the action given before stays.
    if (!OpenDialog(false)) return;
    onConfirm = std::move(confirm);
    linkUrl = pack.LinkUrl;
    // OnClickConfirm switches the button off, so each showing must switch it on again.
    Confirmbtn->isInteractable = true;
    DetailBtn->Object().SetActive(!linkUrl.empty());
    NameText->text = pack.Name;
    CurPriceText->text = Format("￥{0}", pack.YbBillingMenu->Price);
    descriptionGroup->Show(pack.Detail);

    const auto show = [this](Ref<GameObject> icon) {
        const auto picture = icon ? icon->Find(PICTURE_IN_ITS_ICON) : nullptr;
        imgPath->SetEnabled(bool(picture));
        if (picture) imgPath->sprite = picture->GetComponent<Image>()->sprite;
    };
    // Off until the new picture has come, or an earlier pack's could be seen. It stays off if the
    // bundle has no such child.
    imgPath->SetEnabled(false);
    AssetBundleLoader::I()->Load<GameObject>(GoldChargePackItem::PictureBundle(pack.ImagePath), {this, show},
                                             [](const auto&) {});
}

// Once: it can't be bought twice by two quick taps.
void YbChargeDialog::OnClickConfirm() {
    if (!TakeTap()) return;
    Confirmbtn->isInteractable = false;
    onConfirm();
}

void YbChargeDialog::OnClickDetail() {
    if (TakeTap()) CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->Page(linkUrl));
}

}
