/*
 * Shows the offer of a rewarded video and takes the player through it. A tap leads to the
 * confirmation, unless a saved setting skips it, then to the video and to a message with the
 * reward. Closing that message tells the owner, shows the next offer and passes the changed
 * missions to the hub.
 */
#include "outgame/mission/UIAdMission.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/save/SaveData.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/control/Selectable.h"
#include "model/mission/AdMission.h"
#include "model/player/Item.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/mission/AdMovie.h"
#include "ui/message/UIMovieSizeConfirmDialog.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

void UIAdMission::Setup(Shared<Net::AdMission> mission, float itemSize, Action<bool> onFinishMovie) {
    onFinishMovieAction = std::move(onFinishMovie);
    isPlayingMovie = false;
    UpdateAdMissionInfo(std::move(mission), itemSize);
}

void UIAdMission::UpdateAdMissionInfo(Shared<Net::AdMission> mission, float itemSize) {
    adMission = std::move(mission);
    // The size counts only when the icon is created; later updates reuse the icon as it is.
    if (!itemIcon) {
        itemIcon = ItemIcon::Create(*rewardRoot);
        itemIcon->Object().AddComponent<LayoutElement>().minSize = Vec2(itemSize);
    }
    itemIcon->SetItemData(adMission->RewardItem, ItemIcon::DEFAULT_ICON_SIZE, false);
    adMissionTitleText->text = adMission->LimitText;
    adMissionNameText->text = adMission->Name;
    remainText->text = TextOf(Message::AD_MOVIE_REMAIN_COUNT, adMission->RemainCount);
    // With nothing left, the button is disabled and the time of the next chance appears.
    const bool isLeft = adMission->RemainCount > 0;
    playButton->isInteractable = isLeft;
    unAvailableImage->SetActive(!isLeft);
    nextWatchAvailableText->SetEnabled(!isLeft);
    nextWatchAvailableText->text =
        TextOf(Message::AD_MOVIE_NEXT_WATCHABLE,
               GlobalDataManager::I()->Time.GetRemainTimeText(adMission->ResetAt, false, false));
}

void UIAdMission::OnClickPlayAdMovie() {
    if (isPlayingMovie || adMission->RemainCount < 1) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The default of 0 asks the player first; a saved value above 0 starts the video directly.
    if (SaveData::GetInt(SaveData::Key::PlayMovieConfirm, {}, 0) > 0) {
        StartRoutine(PlayMovie());
        return;
    }
    CommonUIManager::I()->OpenMovieSizeConfirmDialog({this, [this](bool isWanted) {
                                                          if (isWanted) StartRoutine(PlayMovie());
                                                      }});
}

Routine UIAdMission::PlayMovie() {
    // Set before the wait, so that further taps are turned away while the video runs.
    isPlayingMovie = true;
    const auto view = co_await AdMovie::Watch(adMission->Id);
    isPlayingMovie = false;
    // Both the call and its value are checked, since a watch may end without a reward.
    if (view && view.value) Tell(*view.value);
}

void UIAdMission::Tell(const Net::GameMissionFinishAdMissionResponse& reward) {
    // The needed parts are copied, because the answer belongs to PlayMovie and is gone by the time
    // the player presses OK.
    const auto onOk = [this, next = reward.AdMission, missions = reward.AdPlayCountMissions] {
        onFinishMovieAction(true);
        // Without a next offer in the answer, the old one stays on display.
        if (next) UpdateAdMissionInfo(next, ItemSize);
        if (const auto hub = OutGameUI::I()) hub->OutgameDialog()->UpdateMissionDialogMissions(missions);
    };
    CommonUIManager::I()->OpenOKDialog(reward.DialogMessage, {this, [onOk](Dialog::Result) { onOk(); }});
}

}
