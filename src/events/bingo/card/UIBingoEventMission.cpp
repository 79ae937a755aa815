/*
 * Fills the panel for one bingo mission and fades it in and out. Setup writes at once what the
 * mission record holds, then starts a routine for the friend's line, which waits for the name from
 * the messaging service and after that for the face. A new Setup stops the routine of the former
 * one, so a late answer cannot put the wrong friend beside the new mission.
 */
#include "events/bingo/card/UIBingoEventMission.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/text/Markup.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "ingame/hud/Pictures.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/social/Friend.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell {

using Status = Net::BingoEventMissionStatus;

// With a count of 3, a bonus of 2 and 10 required, the description receives "3 + 2", the bonus
// part coloured, and "10". When hasBonus is set, a bonus of 0 is written too, as "3 + 0".
std::string DescriptionText(const Net::BingoEventMission& mission, bool hasBonus) {
    std::string progress = Utility::FormatNumber(mission.CurrentCount);
    if (hasBonus || mission.MissionBonusCount > 0)
        progress += fmt::format("<color=#ff8888> + {}</color>", Utility::FormatNumber(mission.MissionBonusCount));
    return Format(mission.Description, progress, Utility::FormatNumber(mission.RequiredCount));
}

// The name is kept in the shared friend record, so once it is found later calls end at the first
// line. If the profile is not found the name stays empty, and the next call asks again.
Routine FetchKoloName(Shared<Net::Friend> who) {
    if (!who || who->KoloId.empty() || !who->KoloName.empty() || !KoloManager::IsLinked()) co_return;
    co_await KoloManager::I()->GetProfileAsync(who->KoloId, [who](bool isFound, const KoloProfile& profile) {
        if (isFound) who->KoloName = KoloManager::GetShortenedDisplayName(&profile);
    });
}

void UIBingoEventMission::Setup(Mission mission, Request request, Request challengingMission) {
    bingoMission = mission;
    bingoRequestingMission = request;
    const bool isAchieved = mission->MissionStatus == Status::Achieved;
    const bool hasBonus = mission->IsEnableAchieved && missionBonusPercentage > 0;
    nameText->text = mission->Name;
    descriptionText->text = DescriptionText(*mission, hasBonus);
    descriptionText->SetEnabled(!request && !isAchieved);
    backgroundImage->sprite = challengingMission ? friendMissionBackgroundSprite : missionBackgroundSprite;
    missionClearImage->SetEnabled(isAchieved);
    missionBonusRoot->SetActive(!request && hasBonus);
    SetActiveCheck(requestButton, !request && !challengingMission && !isAchieved && !isEventFinished);
    SetActiveCheck(cancelButton, bool(request));
    SetActiveCheck(friendMissionButton, bool(challengingMission));

    // The friend being helped goes before the player's own request when both are given.
    const Request shared = challengingMission ? challengingMission : request;
    friendRoutine.Stop();
    friendIconImage->SetEnabled(false);
    // ShowFriend writes this text only after its first wait, so the former mission's line must be
    // cleared here.
    missionStatusText->text.clear();
    friendInfoLayout->SetActive(bool(shared));
    if (shared) friendRoutine = StartRoutine(ShowFriend(shared->Friend, bool(challengingMission)));
}

// All friends have no face.
Routine UIBingoEventMission::ShowFriend(Shared<Net::Friend> who, bool isHelped) {
    co_await FetchKoloName(who);
    const std::string name = who ? EscapeTags(who->DisplayName()) : InChinese("フレンド");
    const bool isAccepted =
        bingoRequestingMission && bingoRequestingMission->Mission->MissionStatus == Status::Accepted;
    missionStatusText->text =
        isHelped ? TextOf(Message::BINGO_FRIEND_REQUEST, name)
                 : MessageManager::I()->GetSubMessage(
                       isAccepted ? "50000_BINGO_MISSION_ACCEPTED" : "50000_BINGO_MISSION_REQUESTED", name);
    if (who) co_await ShowFace(friendIconImage, who->CharaId);
}

void UIBingoEventMission::SetAssetBundleUI(Ref<Sprite> missionClear) {
    if (missionClear) missionClearImage->sprite = missionClear;
}

bool UIBingoEventMission::IsOpened() const { return canvasGroup->isInteractable; }

void UIBingoEventMission::Fade(bool opens, float fadeTime) {
    // Touches follow the new state at once, not at the end of the fade, so a panel that is fading
    // out takes no more taps and IsOpened already says false.
    canvasGroup->isInteractable = canvasGroup->blocksTouches = opens;
    fade.Kill();
    if (fadeTime > 0) fade = TweenField(*canvasGroup, canvasGroup->alpha, opens, fadeTime);
    else canvasGroup->alpha = opens;
}

}
