/*
 * Shows the rewards that are waiting after a stage, each dialog opening once the one before it has
 * closed. ShowRewards starts with the chapter reward from UntoldNews, then goes through the
 * guide's star rewards and at last the sub star rewards of the direction. A star reward is struck
 * from its list only after its dialog, so one that is interrupted is still listed.
 */
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/Untold.h"
#include "edition/funnel/YbClientDataLog.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/GuideReward.h"
#include "model/map/AttractionDirection.h"
#include "model/player/Item.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/stage/UIMapStage.h"

// What a stage and its stars have brought, one dialog after the other.
namespace Orbwell {

Routine UIMapStage::ShowRewards(Param param) {
    co_await ShowChapterReward(param->Direction->StageId);
    co_await ShowRewardGetDialog(param);
}

Routine UIMapStage::ShowChapterReward(int stageId) {
    UntoldNews& news = Data<UntoldNews>();
    // Taken out of the news before the dialog opens, so a second run finds nothing and leaves at
    // once.
    const auto reward = std::exchange(news.StageReward, nullptr);
    if (!reward) co_return;
    co_await Ask<>(
        [&](auto closed) { MapDialog::OpenItemGetDialog("通关奖励", *reward, news.StageRewardCharas, closed); });
    Untold::Keep();
    YbClientDataLog::Reach(stageId,
                           reward->GivesChara() ? LevelType::ClickLevelPuuPuuOkReward : LevelType::ClickLevelOkReward);
}

Routine UIMapStage::ShowRewardGetDialog(Param param) {
    const auto direction = param->Direction;
    const auto dialogs = mapManager->MapDialog();
    const auto top = mapManager->EventTopResponse();
    // The event may name its stars; without an event or a name, the general word is used.
    std::string starName = top && !top->GuideEvent->StarName.empty() ? top->GuideEvent->StarName : "星星";

    for (const auto& reward : SharesOf(direction->GuideClearStarRewards)) {
        co_await Ask<>([&](auto closed) {
            if (!reward->Item) return;
            // Buildings get the dialog that shows them standing; other items go to the common item
            // dialog, with the amount of stars in its title.
            if (reward->Item->Type == Net::ItemType::Building)
                return dialogs->OpenGuideRewardGetDialog("", starName, *reward, nullptr, closed);
            MapDialog::OpenItemGetDialog(fmt::format("累积{}{}个的报酬", starName, reward->ClearStarAmount),
                                         *reward->Item, direction->ResultCharas, closed);
        });
        Untold::Forget(direction->GuideClearStarRewards, reward);
    }

    // The parts of an event have stars of their own.
    std::string attractionName = mapManager->CurrentEventAttraction() ? mapManager->CurrentEventAttraction()->Name : "";
    // In a guide event the name of the attraction is left out, and the stars are named by a
    // message whose key ends in the current sub star id.
    if (const auto event = param->gameEventData; event && event->EventType == Net::GameEventType::Guide) {
        attractionName = "";
        starName = MessageManager::I()->GetSubMessage(
            event->Id, fmt::format("SUB_CLEAR_STAR_REWARD_NAME_{}", mapManager->SubClearStarId()));
    }
    Shared<Net::ResultRewardChara> chara;
    std::size_t nextChara = 0;
    for (const auto& sub : SharesOf(direction->GuideSubClearStarRewards)) {
        if (!sub->Item) continue;
        // Matched by order, not by id: the first reward that gives a chara takes entry 0 of
        // ResultCharas, the next takes entry 1. The bound keeps the index inside the list.
        if (sub->Item->GivesChara() && nextChara < direction->ResultCharas.size())
            chara = direction->ResultCharas.Share(nextChara++);
        // Sub rewards are a type of their own, so their values are copied into a GuideReward that
        // the same dialog can show.
        Net::GuideReward reward;
        reward.Id = sub->Id;
        reward.ClearStarAmount = sub->SubClearStarAmount;
        reward.Item = sub->Item;
        co_await Ask<>(
            [&](auto closed) { dialogs->OpenGuideRewardGetDialog(attractionName, starName, reward, chara, closed); });
        Untold::Forget(direction->GuideSubClearStarRewards, sub);
    }
}

}
