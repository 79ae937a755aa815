/*
 * Fills the places for pomms who are out and keeps their remaining time running. The list hands
 * each place a quest or null, and the place keeps it and rewrites its label frame by frame until
 * the street is gone or its time check is stopped.
 */
#include "town/outing/UI_StreetQuestPommList.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "town/street/StreetManager.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void UI_StreetQuestPmomItem::Set(Shared<Net::RequestCharaQuest> newQuest) {
    quest = std::move(newQuest);
    pommIcon->Show(quest ? quest->CharaId : 0);
    noneBG->SetActive(!quest);
    expireText->SetEnabled(bool(quest));
    if (quest) UpdateExpiredText();
}

void UI_StreetQuestPmomItem::OnFrame() {
    const auto street = StreetManager::I();
    if (quest && street && !street->StreetTimeCheckStop) UpdateExpiredText();
}

void UI_StreetQuestPmomItem::UpdateExpiredText() {
    // Needs a quest, so both callers test for one first. With a start of 1000 and 600 seconds to
    // run, 300 are left at 1300; from 1600 on the text for fetching him back stands there.
    const std::int64_t left =
        quest->ExpireStartTime + quest->ExpireSec - GlobalDataManager::I()->Time.CurrentUnixTime();
    const bool isAway = quest->Status == Net::UserRequestCharaQuestStatus::Requested && left > 0;
    expireText->text = isAway ? TextOf(Message::COMMON_TIME_WAIT,
                                       Format("<size=20>{0}</size>",
                                              TimeManager::SetRemainTime(TimeSpan::FromSeconds(double(left)), true)))
                              : TextOf(Message::TOWN_FRIEND_SEND_POMM_BACK);
}

void UI_StreetQuestPommList::Set(const RequestCharaQuestData& quests) {
    pommsRoot->SetActive(!quests.empty());
    allNoneRoot->SetActive(quests.empty());
    // Goes by the places, not the quests, so a place left over is set as well and drops what it
    // showed before.
    for (int i = 0; i < int(items.size()); ++i) items[std::size_t(i)]->Set(quests.GetByIndex(i));
}

}
