/*
 * Keeps a bar on which the values of party members add up towards the stars of the mission. Init
 * must run first: it fills the targets, ties bars to members and registers the callbacks. From
 * then on the player's own value comes from the recorder and the others' from the server's
 * progress; both end in UpdateFill, which tweens the bars. OnFrame reads what the bars show and
 * from it places the icon and lights stars, so a star follows the picture, not the newest value.
 * At game over, unless a request failed, the member dialog opens; the end performance closes it.
 */
#include "ingame/hud/party/MultiUserClearConditionProgress.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "ingame/hud/Pictures.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/party/MultiUserProgressComment.h"
#include "ingame/hud/party/PartyMemberProgress.h"
#include "ingame/mission/MissionManager.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/StageMissionInGame.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

using Self = MultiUserClearConditionProgress;

constexpr float increaseBarDuration = 0.3f;
constexpr float STAR_SCALE = 1.5f, STAR_SECONDS = 0.25f;
constexpr float MEMBERS_STAY_SECONDS = 2;
constexpr std::uint32_t MEMBERPROGRESS_OPEN_SE = 201403;

static int PlayerId() { return GlobalDataManager::I()->User().Id; }

// ---- Preparation

void Self::Init(const Net::InGameData& ingameData, Shared<Net::PartyLobbyInfo> lobby) {
    // Without a lobby or a mission the object is switched off and Init returns before it registers
    // anything; partyMemberProgress stays null then, which OnFrame checks.
    const auto mission = lobby ? lobby->PartyEventMission : nullptr;
    Object().SetActive(ingameData.IsMultiUserPlay() && mission && mission->StageMission);
    if (!Object().IsActive()) return;

    for (std::size_t i = 0; i < std::min(scale.targets.size(), mission->MissionSteps.size()); ++i)
        scale.targets[i] = mission->MissionSteps[i].TargetValue;
    progressComment->Init(*mission->StageMission);
    progressComment->UpdateTargetComment(scale, 0);
    partyMemberProgress = partyMemberProgressTemplate.Instantiate(UIManager::I()->GameActive()->Object());
    partyMemberProgress->SetMembers(lobby->PartyEventUsers, mission->StageMission->UnitText);

    // Empties every bar before the resize below drops the spare ones, which would otherwise keep
    // their fill on screen. Afterwards the last entry belongs to the last member shown, as OnFrame
    // needs.
    for (const EachUserProgressBar& bar : eachUserProgressBars) bar.slicedImageFill->SetFillAmount(0);
    eachUserProgressBars.resize(std::min(eachUserProgressBars.size(), lobby->PartyEventUsers.size()));
    for (std::size_t i = 0; i < eachUserProgressBars.size(); ++i) {
        const Net::PartyEventUser& member = lobby->PartyEventUsers[i];
        eachUserProgressBars[i].userId = member.UserId;
        if (member.UserId == PlayerId()) StartRoutine(ShowFace(iconImage, member.CharaId));
    }

    GameManager::I()->SetOnChangeCurrentMode(this, &Self::OnChangeMode);
    GameManager::I()->SetGameEndPerformance([this] { return OnPlayGameEndPerformance(); });
    MultiProgressRecorder& recorder = *MissionManager::I()->multiProgressRecorder();
    recorder.MultiMissionProgressUpdater()->UpdateProgress.Add(this, &Self::OnUpdateMultiUserProgress);
    recorder.SetOnUpdateMissionValue(this, &Self::OnUpdateMyProgress);
    if (const auto sound = SoundManager::I()) sound->LoadSE(MEMBERPROGRESS_OPEN_SE);
}

// ---- The bar

void Self::OnUpdateMyProgress(int missionValue) {
    for (EachUserProgressBar& bar : eachUserProgressBars)
        if (bar.userId == PlayerId()) bar.ownMissionValue = missionValue;
    UpdateFill();
}

// What the server knows of the player is older than what is known here.
void Self::OnUpdateMultiUserProgress(const Net::PartyProgress& progress) {
    if (GameManager::I()->CurrentMode() == GameManager::Mode::PREPARE) return;
    for (const Net::InGameMissionProgress& member : progress.InGameMissionProgresses)
        for (EachUserProgressBar& bar : eachUserProgressBars)
            if (bar.userId == member.UserId && !member.IsMyProgress()) bar.ownMissionValue = member.MissionValue;
    UpdateFill();
    partyMemberProgress->UpdateProgress(progress.InGameMissionProgresses, partyMemberProgress->IsOpen());
}

// Each bar ends where its member's part ends, so the fills are running sums. With values of 30, 10
// and 60 and a total progress of 0.5, they become 0.15, 0.2 and 0.5. At a total of 0 all become 0,
// without dividing.
void Self::UpdateFill() {
    int total = 0, aimingMissionValue = 0;
    for (const EachUserProgressBar& bar : eachUserProgressBars) total += bar.ownMissionValue;
    const float totalProgress = scale.CalcMissionProgress(total);
    for (EachUserProgressBar& bar : eachUserProgressBars) {
        aimingMissionValue += bar.ownMissionValue;
        const float fill = total > 0 ? totalProgress * (float(aimingMissionValue) / float(total)) : 0;
        const auto image = bar.slicedImageFill;
        // The old tween must stop first, or two would write the same image. The new one begins at
        // the fill now shown.
        bar.filling.Kill();
        bar.filling = TweenValue<float>(
            image, [image] { return image->FillAmount(); }, [image](float now) { image->SetFillAmount(now); }, fill,
            increaseBarDuration);
    }
    progressComment->UpdateProgress();
}

void Self::OnFrame() {
    if (!partyMemberProgress || eachUserProgressBars.empty()) return;
    UpdateIconPosition();
    OnUpdateFillRate(eachUserProgressBars.back().slicedImageFill->FillAmount());
}

// The icon goes to the middle of the player's part: if that reaches from 0.15 to 0.2 and the width
// is 400, x becomes 400 * 0.35 / 2 = 70.
void Self::UpdateIconPosition() {
    const float maxMoveRange = RectOf(*icon->Object().Parent()).Size().x;
    float start = 0;
    for (const EachUserProgressBar& bar : eachUserProgressBars) {
        const float end = bar.slicedImageFill->FillAmount();
        if (bar.userId == PlayerId()) icon->position.x = maxMoveRange * (start + end) / 2;
        start = end;
    }
}

// ---- The stars

int Self::PerformancedMissionCount() const {
    return int(std::ranges::count(missionBorderStars, true, &MissionBorderStar::isPerformanced));
}

void Self::OnUpdateFillRate(float fillRate) {
    for (MissionBorderStar& star : missionBorderStars) {
        // Below the border the exchange is skipped, so the flag is set only when the star is
        // reached; once set, it keeps later frames out.
        if (fillRate < star.borderRate || std::exchange(star.isPerformanced, true)) continue;
        GameManager::I()->NotifyClearMission(star.orderInMission);
        star.starImage->Object().SetActive(true);
        Sequence()
            .Append(ScaleTo(star.starImage->Rectangle(), Vec3(STAR_SCALE), STAR_SECONDS))
            .Append(ScaleTo(star.starImage->Rectangle(), Vec3(1), STAR_SECONDS));
        // The flag is set already, so the count includes this star: after the first one it passes
        // 1.
        progressComment->UpdateTargetComment(scale, PerformancedMissionCount());
    }
}

// ---- The start and the end

void Self::OnChangeMode(GameManager::Mode mode) {
    if (mode == GameManager::Mode::PLAYING) progressComment->Appear();
    if (mode != GameManager::Mode::GAME_OVER || MissionManager::I()->ProgressRecorder().HasRequestError()) return;
    PlaySE(MEMBERPROGRESS_OPEN_SE);
    partyMemberProgress->OpenDialog(true);
}

Routine Self::OnPlayGameEndPerformance() {
    co_await Seconds(MEMBERS_STAY_SECONDS);
    partyMemberProgress->CloseDialog();
}

}
