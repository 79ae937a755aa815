/*
 * Fills a row of the present box, watches the present's time limit, and plays the row's two ways
 * of leaving. Both ways empty the button's action, and SetUp gives it back.
 */
#include "outgame/inbox/UIPresentNode.h"
#include "core/text/Amount.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/inbox/UserPresent.h"
#include "tutorial/marker/ElementMarkers.h"
#include "ui/list/RowExit.h"
#include "ui/text/TimeLeft.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr std::string_view UNBROKEN_SPACE = "\u00A0";
constexpr float FADE_DELAY = 0.25f;
constexpr float FADE_TIME = 0.375f;

static std::string TitleOf(const Net::UserPresent& present) {
    std::string title;
    // Keeps a title from being broken at its spaces. Going byte by byte is fine in UTF-8, where no
    // byte of a longer letter equals a plain space.
    for (const char letter : AmountText(present.Name, present.Amount))
        letter == ' ' ? title.append(UNBROKEN_SPACE) : title.append(1, letter);
    return title;
}

bool UIPresentNode::SetUp(const Net::UserPresent& present, Action<> onReceive, int index) {
    // Set even for the same present, since a row that has faded out lost its action and may come
    // back unchanged.
    onClickReceive = std::move(onReceive);
    if (std::exchange(presentId, present.Id) == present.Id) return false;
    presentTitleText->text = TitleOf(present);
    presentDetailText->text = present.Comment;
    // The icon is made once and then reused for whatever present the row shows next.
    if (!itemIcon) itemIcon = ItemIcon::Create(*itemIconRoot);
    itemIcon->SetItem(present, ItemIcon::DEFAULT_ICON_SIZE, false);
    SetExpire(present);
    marker->SetIndex(index);
    return true;
}

void UIPresentNode::SetExpire(const Net::UserPresent& present) {
    // The row may have shown an expired present before, which left the button off.
    receiveButton->isInteractable = true;
    presentExpired->Show(present.ExpireAt,
                         {.before = TextOf(Message::PRESENT_LIMIT_EXPRIE),
                          .after = "</color>",
                          .over = TextOf(Message::PRESENT_LIMIT_EXPRIE_OVER)},
                         {this, [this] { receiveButton->isInteractable = false; }});
}

Tween UIPresentNode::PlayRemoveAnimation() {
    // A tap during the animation must not ask for the same present again.
    onClickReceive = {};
    return PlayRowExit(Rectangle(), *canvasGroup);
}

Tween UIPresentNode::PlayFadeOutAnimation() {
    onClickReceive = {};
    // Starts from the present alpha and ends after 0.25 + 0.375 = 0.625 seconds.
    return TweenField(*canvasGroup, canvasGroup->alpha, 0, FADE_TIME).SetDelay(FADE_DELAY).SetEase(Ease::InQuad);
}

}
