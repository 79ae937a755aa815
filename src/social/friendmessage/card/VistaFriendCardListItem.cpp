/*
 * Draws one card of the collection and opens its detail on a press. Show can be called again for
 * another card, so it sets the parts anew, and OnClick calls whatever action the last Show was
 * given.
 */
#include "social/friendmessage/card/VistaFriendCardListItem.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/friendmessage/UserFriendCard.h"
#include "social/friendmessage/card/CardIllustLoader.h"
#include "ui/input/ButtonReaction.h"

namespace Orbwell {

constexpr Color MISSING_CARD{0.25f, 0.25f, 0.25f, 1};

bool VistaFriendCardListItem::Show(const Net::UserFriendCard& card, Action<> openDetail) {
    using enum Net::UserFriendCardStatus;
    onRequestOpenDetail = std::move(openDetail);
    image->SetEnabled(false);
    image->color = card.Status == NotPossessed || card.Status == NotReleased ? MISSING_CARD : WHITE;
    const auto draw = [this](Ref<Sprite> picture) { Utility::DrawSprite(*image, picture, true, false); };
    // Restarted, so that a thumbnail still loading for a former card can't land on this one.
    RestartRoutine(pictureLoad, CardIllustLoader::LoadThumbnail(card.AssetName, {this, draw}));
    releaseAtLabel->text = Format(releaseAtFormat, card.ReleaseAt.Month(), card.ReleaseAt.Day(), card.ReleaseAt.Hour());
    button->SetEnabled(card.Status == Possessed);
    reaction->SetEnabled(card.Status == Possessed);
    lockedRoot->SetActive(card.Status == NotReleased);
    newLogoRoot->SetActive(card.IsNew);
    return true;
}

void VistaFriendCardListItem::OnClick() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Hides the sign alone. The card stays new until its detail has loaded, so a failed load
    // brings the sign back with the next Show.
    newLogoRoot->SetActive(false);
    onRequestOpenDetail();
}

}
