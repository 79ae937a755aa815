/*
 * Fills the presentation of a battle's rival and passes the battle's numbers on to the score
 * comparer. Setup is a routine that waits for the display name and later for the sound, so the
 * direction is ready once both are done. Without a battle or a rival it switches itself off before
 * anything is shown.
 */
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "ingame/SE_ID.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/direction/ranking/BattleEventScoreComparer.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/chara/Chara.h"
#include "model/event/EventPrepares.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/player/Item.h"
#include "platform/kolo/DisplayName.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

// Presents the rival of a battle, and then stays to compare the two.
class BattleEventRival : public StartDirectionControl {
    Routine OnSetup() override {
        const auto prepare = EventParam().battleEventPrepare;
        // A missing event and a missing status both end as null, so one check covers them, and
        // past it prepare is known to be set.
        status = prepare ? prepare->UserBattleEventStatus : nullptr;
        if (!status || !status->Rival) co_return SwitchOff();
        SetRival(*status->Rival);
        // The name comes through ShowName, not as a result. The icons below wait until this is
        // done.
        co_await TellDisplayName(status->Rival->KoloId, status->Rival->UserName, {this, &BattleEventRival::ShowName});
        ShowChara(*charaIconRootTrans, status->Rival->CharaId);
        ShowChara(*selfIconRootTrans, status->CharaId);
        ShowChara(*rivaliconRootTrans, status->Rival->CharaId);
        // The comparer's OnEnable starts watching only when it finds these numbers, so they must
        // be there before it is enabled.
        scoreComparer->SetRival(*prepare, scoreComparerAnimator);
        if (const auto sound = SoundManager::I())
            co_await sound->LoadSESync(SE_ID::EVENT_START_BATTLE);  // its clip plays it
    }

    void SetRival(const Net::BattleEventUser& rival) {
        const auto chara = Data<CharaData>().Get(rival.CharaId);
        // The two marks exclude each other: a best friend who is also a friend gets just the
        // second one.
        friendImage->SetEnabled(rival.IsFriend && !rival.IsBestFriend);
        realFriendImage->SetEnabled(rival.IsBestFriend);
        // A character that isn't found in the data gets no mark instead of failing.
        sRareImage->SetEnabled(chara && chara->IsSRarity());
        // A rival with user id 0 shows no name in this label, although ShowName fills it all the
        // same.
        nameTextRightAligned->SetEnabled(rival.UserId != 0);
        levelText->text = "Lv" + Utility::FormatNumber(rival.CharaLevel);
        plusText->text = "+" + Utility::FormatNumber(rival.CharaStackCnt);
        // With a stack count of 0 the label would read +0, so it is hidden.
        plusText->Object().SetActive(rival.CharaStackCnt > 0);
    }

    // Both labels get the same text, as this doesn't depend on which of them is enabled.
    void ShowName(std::string name) { nameText->text = nameTextRightAligned->text = name; }

    static void ShowChara(GameObject& root, int charaId) {
        ItemIcon::Create(root).SetItem(Net::ItemType::Chara, 0, std::to_string(charaId));
    }

    void OnPlay() override {
        // The root is optional. Where there is one, it is moved to its parent's origin when the
        // play begins.
        if (rootTrans) rootTrans->SetLocalPosition(Vec3(0));
    }

    void ToResult() override { Hide(); }

    Ref<RectTransform> rootTrans;
    Ref<GameObject> charaIconRootTrans, selfIconRootTrans, rivaliconRootTrans;
    Ref<Image> friendImage, realFriendImage, sRareImage;
    Ref<Label> nameText, nameTextRightAligned, levelText, plusText;
    Ref<Animator> scoreComparerAnimator;
    Ref<BattleEventScoreComparer> scoreComparer;
    Shared<Net::UserBattleEventStatus> status;

    REFLECT(BattleEventRival, StartDirectionControl, Optional(rootTrans), charaIconRootTrans, selfIconRootTrans,
            rivaliconRootTrans, friendImage, realFriendImage, sRareImage, nameText, nameTextRightAligned, levelText,
            plusText, scoreComparerAnimator, scoreComparer)
};

}
