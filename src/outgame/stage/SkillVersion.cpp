/*
 * Lets the player go on to a stage at once, or asks first when the partner's skill needs another
 * version of the game.
 */
#include "outgame/stage/SkillVersion.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "model/chara/CharaSkill.h"
#include "model/player/User.h"
#include "platform/native/Native.h"

namespace Orbwell {

void CheckSkillVersion(std::uint32_t goOnSound, Action<> play, Action<> leave) {
    const auto all = GlobalDataManager::I();
    const auto partner = Data<UserCharaData>().Get(all->User().CharaId);
    // A partner that isn't on record, has no skill or states no version gives null here and counts
    // as playable.
    const auto version = partner && partner->Skill ? partner->Skill->PlayableVersion : nullptr;
    if (!version || version->IsPlayable()) return play();

    const auto onAnswer = [=](Dialog::Result result) {
        // No is the answer that fetches the update; any other result goes on to play.
        const bool wantsUpdate = result == Dialog::Result::No;
        PlaySE(wantsUpdate ? SE_ID::TAP_CLOSE : goOnSound);
        if (!wantsUpdate) return play();
        Native::launchMyselfMarket();
        leave();
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "", TextOf(Message::USE_SKILL_VERSION_UPDATE),
                                     onAnswer);
}

}
