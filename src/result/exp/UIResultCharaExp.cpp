/*
 * Shows a pomm's picture on its panel and, for a friend's pomm, the line that names the owner.
 * Picture and pomm data are asked for with a callback, so both methods hide their part first and
 * let the callback reveal it.
 */
#include "result/exp/UIResultCharaExp.h"
#include "core/resource/ResourceManager.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "model/social/Friend.h"
#include "model/stage/AttractionUserCharaExp.h"

namespace Orbwell {

void UIResultCharaExp::SetCharaImage(const Shared<Net::UserChara>& userChara) {
    if (userChara) SetCharaImage(userChara->CharaId);
    else HideCharaImage();
}

void UIResultCharaExp::SetCharaImage(int charaId) {
    // Otherwise the previous picture would stay while the new one loads. An id of 0 or less loads
    // nothing and leaves it hidden.
    HideCharaImage();
    const auto show = [this](Ref<Sprite> face) {
        // The additive image gets the sprite too but stays disabled, ready for the flash at a
        // level-up.
        CharaImage->sprite = CharaAdditiveImage->sprite = face;
        CharaImage->SetEnabled(bool(face));
    };
    if (charaId > 0) ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

void UIResultCharaExp::HideCharaImage() {
    CharaImage->SetEnabled(false);
    CharaAdditiveImage->SetEnabled(false);
}

void UIResultFriendCharaExp::Init(Shared<Net::AttractionUserCharaExp> result, Shared<Net::UserChara>) {
    friendInfoText->Object().SetActive(false);
    if (!result || !result->Friend) return;
    // The callback holds the friend itself, so it doesn't need the result to live on until the
    // pomm's data is there.
    const auto show = [this, owner = result->Friend](Shared<Net::Chara> chara) {
        if (!chara) return;
        friendInfoText->text =
            TextOf(Message::FRIEND_CHARA_TRAINING_RESULT_FRIEND_CHARA_INFO, owner->Name, chara->Name);
        friendInfoText->Object().SetActive(true);
    };
    Data<CharaData>().GetOrRequest(result->Friend->CharaId, {this, show});
}

}
