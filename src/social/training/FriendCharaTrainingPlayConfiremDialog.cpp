/*
 * Fills the dialog from a friend's entry and opens it without waiting: the own figure and the
 * friend's character data may still come in afterwards. The action to play is kept until the key
 * is tapped.
 */
#include "social/training/FriendCharaTrainingPlayConfiremDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "model/chara/CharaSkill.h"
#include "model/player/User.h"
#include "model/social/Friend.h"
#include "model/social/FriendCharaTraining.h"
#include "ui/widget/CharaIcons.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

void FriendCharaTrainingPlayConfiremDialog::OpenConfirm(const Net::FriendCharaTrainingFriendChara& entry,
                                                        Action<> play) {
    // While it is up, another call changes nothing, so the kept action still belongs to the friend
    // on show.
    if (!IsClosed()) return;
    onPlay = std::move(play);
    const int charaId = entry.Friend->CharaId;
    plate->Show(*entry.Friend, false);
    sklillLevelText->text = TextOf(Message::FRIEND_CHARA_TRAINING_CHARA_PLAY_CONFIRM_SKILL_LEVEL, entry.SkillLevel);
    notPossessedIcon->SetActive(!Data<UserCharaData>().Get(charaId));
    RestartRoutine(ownLoad, charaImage->SetupAsync(GlobalDataManager::I()->User().CharaId));
    const auto showChara = [this](const Shared<Net::Chara>& chara) {
        // The dialog is used again for other friends, so a missing character or skill must empty
        // the texts instead of leaving the last ones.
        friendCharaNameText->text = chara ? chara->Name : "";
        skillDescriptionText->text = chara && chara->CharaSkill ? chara->CharaSkill->Desc : "";
    };
    Data<CharaData>().GetOrRequest(charaId, {this, showChara});
    PlayOpenSE();
    OpenDialog();
}

// It stays open: whoever starts the play leaves all of this.
void FriendCharaTrainingPlayConfiremDialog::OnClickPlay() {
    if (TakeTap()) onPlay();
}

}
