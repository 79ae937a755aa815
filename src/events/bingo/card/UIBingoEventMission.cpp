#include "events/bingo/UIBingoEventMission.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/text/Markup.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "ingame/hud/Pictures.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/social/Friend.h"

namespace Orbwell {

using Status = Net::BingoEventMissionStatus;

static std::string DescriptionText(const Net::BingoEventMission& mission, bool hasBonus) {
    std::string progress = Utility::FormatNumber(mission.CurrentCount);
    if (hasBonus || mission.MissionBonusCount > 0)
        progress += fmt::format("<color=#ff8888> + {}</color>", Utility::FormatNumber(mission.MissionBonusCount));
    return Format(mission.Description, progress, Utility::FormatNumber(mission.RequiredCount));
}

static std::string StatusText(const Net::BingoEventRequestMission& request) {
    const bool isAccepted = request.Mission->MissionStatus == Status::Accepted;
    return MessageManager::I()->GetSubMessage(
        isAccepted ? "50000_BINGO_MISSION_ACCEPTED" : "50000_BINGO_MISSION_REQUESTED",
        request.Friend ? EscapeTags(request.Friend->Name) : "フレンド");
}

void UIBingoEventMission::Setup(Mission mission, Request request, Request challengingMission) {
    bingoMission = mission;
    const bool isAchieved = mission->MissionStatus == Status::Achieved;
    const bool hasBonus = mission->IsEnableAchieved && missionBonusPercentage > 0;
    nameText->text = mission->Name;
    descriptionText->text = DescriptionText(*mission, hasBonus);
    descriptionText->SetEnabled(!request && !isAchieved);
    backgroundImage->sprite = challengingMission ? friendMissionBackgroundSprite : missionBackgroundSprite;
    missionClearImage->SetEnabled(isAchieved);
    missionBonusRoot->SetActive(!request && hasBonus);

    const Request shared = challengingMission ? challengingMission : request;
    friendIconRoutine.Stop();
    friendIconImage->SetEnabled(false);
    friendInfoLayout->SetActive(bool(shared));
    if (!shared) return;
    if (shared->Friend) friendIconRoutine = StartRoutine(ShowFace(friendIconImage, shared->Friend->CharaId));
    missionStatusText->text = challengingMission ? TextOf(Message::BINGO_FRIEND_REQUEST,
                                                          shared->Friend ? EscapeTags(shared->Friend->Name) : "")
                                                 : StatusText(*request);
}

void UIBingoEventMission::SetAssetBundleUI(Ref<Sprite> missionClear) { missionClearImage->sprite = missionClear; }

bool UIBingoEventMission::IsOpened() const { return canvasGroup->isInteractable; }

void UIBingoEventMission::Fade(bool opens, float fadeTime) {
    canvasGroup->isInteractable = canvasGroup->blocksTouches = opens;
    fade.Kill();
    if (fadeTime > 0) fade = TweenField(*canvasGroup, canvasGroup->alpha, opens, fadeTime);
    else canvasGroup->alpha = opens;
}

}
