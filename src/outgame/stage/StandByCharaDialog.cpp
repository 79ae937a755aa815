/*
 * Presents one expected pomm with its bonuses and score, and offers to make it the partner. Set
 * shows at once what is known and requests the rest, which ShowChara fills in when it comes. The
 * tap on the button only runs the callback given to Set.
 */
#include "outgame/stage/StandByCharaDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/User.h"
#include "model/town/RequestCharaQuest.h"

namespace Orbwell {

constexpr const char* BonusCaptionColorFormat = "<color=#FFFF00>{0}</color>";

void StandByCharaDialog::Set(Ref<Sprite> sprite, int charaId, const Net::Stage& stage, Action<> onChange) {
    onClickCharaChange = std::move(onChange);
    shownCharaId = charaId;
    charaImage->sprite = sprite;
    charaImage->SetEnabled(bool(sprite));
    for (std::size_t i = 0; i < bonuses.size(); ++i) bonuses[i].Show(stage, i, BonusCaptionColorFormat);

    // Emptied before the request, since the texts of the pomm shown earlier would otherwise stand
    // there until the answer comes.
    charaNameText->text = charaAppearanceText->text = charaScoreText->text = "";
    charaRarityImage->SetEnabled(false);
    const auto show = [this](Shared<Net::Chara> chara) {
        // A late answer for a pomm shown before is dropped: if 5 was requested and 8 is shown by
        // now, only the data of 8 count.
        if (chara && chara->Id == shownCharaId) ShowChara(*chara);
    };
    Data<CharaData>().GetOrRequest(charaId, {this, show});

    const bool isOwned = Data<UserCharaData>().ContainsKey(charaId);
    const bool isAway = Data<UserRequestCharaQuestData>().ContainsKey(charaId);
    changeCharaButton->isInteractable = isOwned && !isAway && charaId != GlobalDataManager::I()->User().CharaId;
    // A pomm that isn't owned is named as such before being away is considered. The current
    // partner gets the usual text, on a dead button.
    changeCharaButtonText->text = TextOf(!isOwned ? Message::NO_POSSESSION_TEXT
                                         : isAway ? Message::STAGE_POMM_CHANGE_FAILED_GO_OUT
                                                  : Message::CHANGE_MYPOMM_TEXT);
}

void StandByCharaDialog::ShowChara(const Net::Chara& chara) {
    const auto series = Data<CharaAppearanceData>().Get(chara.AppearanceId);
    const auto own = Data<UserCharaData>().Get(chara.Id);
    charaNameText->text = chara.Name;
    if (series) charaAppearanceText->text = TextOf(Message::MYPOMM_PHOTO_FROM_SERIES, series->Title);
    charaRarityImage->SetEnabled(chara.IsSRarity());
    // A pomm that the player doesn't own shows the score its data hold for that case.
    charaScoreText->text = std::to_string(own ? own->Score : chara.NoPossessionScore);
}

void StandByCharaDialog::OnClickMyChara() {
    if (IsOpened()) onClickCharaChange();
}

}
