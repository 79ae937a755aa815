#include "outgame/chara/view/CharaInfoAdditional.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/CharaStateRenderer.h"

namespace Orbwell {

void CharaInfoAdditional::Clear() {
    if (countDown) GlobalDataManager::I()->Time.UnsetOnCountDown(std::exchange(countDown, nullptr));
    Object().SetActive(false);
}

void CharaInfoAdditional::Show(CharaStateSign sign) {
    Object().SetActive(true);
    shownLogo = CharaStateRenderer::ShowOn(*logo, sign);
}

void CharaInfoAdditional::CountDownTo(DateTime end, Action<> onExpired) {
    countDown = GlobalDataManager::I()->Time.SetCountDown(*remainTimeText, end, std::move(onExpired),
                                                          TextOf(Message::COMMON_TIME_WAIT, ""), "", true);
}

void CharaInfoAdditional_CharaQuestRemainTime::Setup(int charaId) {
    Clear();
    const auto quest = Data().UserRequestCharaQuest.Get(charaId);
    if (!quest || quest->Status == Net::UserRequestCharaQuestStatus::Cancel) return;
    Show(CharaStateSign::Odekake);
    CountDownTo(quest->ExpireDate, {this, [this] {
                                        remainTimeText->text = TextOf(Message::TOWN_FRIEND_SEND_POMM_BACK);
                                    }});
}

}
