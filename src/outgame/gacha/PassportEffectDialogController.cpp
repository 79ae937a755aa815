/*
 * Shows one coupon in a dialog and lets the caller wait until it is closed. Setup must come first:
 * it finds the parts, fills the text and works out the icon's name, which OpenAndWaitForClose then
 * loads. OnClickOk just starts the closing; the waiting routine ends when the dialog reports that
 * it is closed.
 */
#include "outgame/gacha/PassportEffectDialogController.h"
#include "assets/AssetBundleLoader.h"
#include "assets/binding/AssetBundleContext.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/Item.h"
#include "outgame/treasure/SE_ID.h"
#include "ui/loading/Waiting.h"
#include "ui/screen/ButtonInputOnlyDialog.h"

namespace Orbwell {

constexpr const char* COUPON_ICON = "itemiconsprite_{0}_{1}_medium";

void PassportEffectDialogController::Setup(const Net::Item& item) {
    // Read unchecked, so the object must carry this context. The parts looked up in it may be
    // missing.
    const AssetBundleContext& context = *Object().GetComponent<AssetBundleContext>();
    dialog = context.GetComponent<ButtonInputOnlyDialog>("dialog").Component;
    couponIcon = context.GetComponent<Image>("couponIcon").Component;
    if (const auto effect = context.TryGetBinder("backgroundEffect")) backgroundEffect = effect->Object();
    if (const auto text = context.GetComponent<Label>("description").Component)
        text->text = TextOf(Message::GACHAPASSPORT_AS_COUPON_DESCRIPTION_FORMAT, item.Name, item.Amount);
    if (const auto ok = context.GetComponent<Button>("okButton").Component)
        ok->onClick.Add(this, &PassportEffectDialogController::OnClickOk);
    // Type 3 with attribute 12 gives "itemiconsprite_3_12_medium".
    iconAssetName = Format(COUPON_ICON, int(item.Type), item.Attribute);
}

// A picture that can't be had keeps nobody waiting.
Routine PassportEffectDialogController::OpenAndWaitForClose() {
    if (!dialog) co_return;
    {
        // Given back at the end of this block, before the player has to press a key.
        const Guard waiting = Waiting::Shielded();
        const auto icon = co_await LoadOptional<Sprite>(iconAssetName);
        if (couponIcon) Utility::DrawSprite(*couponIcon, icon.value, bool(icon.value), false);
    }
    Utility::SetActiveSceneObject(backgroundEffect, false);
    dialog->OpenDialog();
    PlaySE(SE_ID::TICKET_GET_JINGLE);
    // Closed counts as well, or a dialog that shuts before it is seen open would hold this up for
    // good.
    co_await Until([this] { return dialog->IsOpened() || dialog->IsClosed(); });
    Utility::SetActiveSceneObject(backgroundEffect, dialog->IsOpened());
    co_await Until([this] { return dialog->IsClosed(); });
}

void PassportEffectDialogController::OnClickOk() {
    // Off first, so that a second press during the closing does nothing.
    dialog->ChangeEnabledAllButtons(false);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    Utility::SetActiveSceneObject(backgroundEffect, false);
    dialog->CloseDialog();
}

}
