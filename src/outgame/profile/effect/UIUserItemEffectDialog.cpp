/*
 * Shows the effects of the player's passes as a list, or a notice when there are none. The dialog
 * is filled and opened only from the success handler, so it never appears with rows still missing.
 */
#include "outgame/profile/effect/UIUserItemEffectDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "engine/ui/Label.h"
#include "model/shop/PassportEffectList.h"
#include "net/NetworkManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

void UIUserItemEffectDescriptionItem::Setup(const std::string& text, const std::string& icon) {
    descriptionText->text = text;
    iconImage->Load(icon, {}, {}, false, true);
}

void UIUserItemEffectDialog::OpenUserItemEffectDialog(Action<> onClosed) {
    Net::PassportEffectListApi api;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(this, [this, onClosed](Net::PassportEffectListResponse& response) {
        Show(response.PassportEffects);
        OpenDialog(true, {}, onClosed);
    });
    Net::NetworkManager::I()->Request(api);
}

// TakeTap decides whether this tap counts; without its consent nothing closes.
void UIUserItemEffectDialog::OnClickClose() {
    if (TakeTap()) CloseSilently();
}

void UIUserItemEffectDialog::Show(Net::List<std::string> effects) {
    itemRoot->Object().SetActive(!effects.empty());
    hasNoItemRoot->SetActive(effects.empty());
    // The lambda holds its own copy of the list, so it can still fill rows after Show has
    // returned.
    itemRoot->Init(int(effects.size()), [effects](int index, UIUserItemEffectDescriptionItem& row) {
        row.Setup(effects[index]);
        return true;
    });
    itemRoot->ResetContentPosition();
}

}
