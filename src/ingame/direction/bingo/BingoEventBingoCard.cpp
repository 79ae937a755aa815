/*
 * Keeps its own copy of the bingo missions for one play, follows their progress and shows them in
 * a dialog on demand. The progress manager is built from that copy at the start event and reports
 * achievements back, which sets off the badge animation. A click pauses the game, brings the
 * copied missions up to date and hands them to a new dialog, whose closing resumes the game.
 */
#include "core/sound/SE_ID.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "events/bingo/BingoMissionProgress.h"
#include "ingame/SE_ID.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/direction/bingo/BingoEventBingoCardDialog.h"
#include "ingame/stage/InGameEventParam.h"

namespace Orbwell {

// The button of the bingo card. Its badge counts the missions that this play has achieved.
class BingoEventBingoCard : public StartDirectionControl {
    void OnStartDirectionEventStart() override {
        // Without bingo data the progress manager stays empty, so nothing below may run for such a
        // stage.
        if (!EventParam().bingoCardDirectionData) return SwitchOff();
        data = CopyOf(*EventParam().bingoCardDirectionData);
        Net::List<Net::BingoEventMission> missions;
        for (const Net::BingoEventMission& mission : data.missions) missions.Add(mission);
        // The friend's mission is counted along with the player's own, so the manager needs it in
        // the same list.
        if (data.challengingMission) missions.Add(*data.challengingMission->Mission);
        bingoMissionProgressManager.emplace(missions, data.missionBonusPercentage);
        bingoMissionProgressManager->SetOnUpdateAchievedMission(this, &BingoEventBingoCard::OnUpdateMission);
        UpdateBadgeText();
    }

    // Progress is written into its missions, and a stage that is begun anew must find them as they were.
    static BingoEventBingoCardDirectionData CopyOf(const BingoEventBingoCardDirectionData& original) {
        BingoEventBingoCardDirectionData copy = original;
        copy.missions = {};
        for (const Net::BingoEventMission& mission : original.missions) copy.missions.Add(mission);
        // The assignment above copied just the pointer, which still leads to the original request.
        // It is dropped here, and a request without a mission stays null, so other methods may use
        // Mission whenever challengingMission is set.
        copy.challengingMission = nullptr;
        if (const auto& request = original.challengingMission; request && request->Mission) {
            copy.challengingMission = std::make_shared<Net::BingoEventRequestMission>(*request);
            // The copied request still points to the original's mission, so that needs a copy of
            // its own before the flag below is set on it.
            copy.challengingMission->Mission = std::make_shared<Net::BingoEventMission>(*request->Mission);
            copy.challengingMission->Mission->IsChallengingMission = true;
        }
        return copy;
    }

    // ---- The badge. Its animation tells when the number changes.

    void OnUpdateMission(int count) {
        // The label isn't touched here: it keeps the old number until UpdateBadgeText runs.
        achievedMissionCount = count;
        bingoCardAnimator->Play("BingoInGameBadgeAnimation");
        PlaySE(SE_ID::BINGO_BADGE);
    }

    void UpdateBadgeText() {
        missionBadge->SetActive(achievedMissionCount > 0);
        missionBadgeText->text = std::to_string(achievedMissionCount);
    }

    // ---- The dialog, which is made anew each time

    void OnClickBingoCardButton() {
        if (IsPausedGame()) return;
        PauseGame();
        // Pausing may not take effect. Without this second check a dialog would open over a
        // running game, and its closing would resume a pause that it never began.
        if (!IsPausedGame()) return;
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        // The dialog is set up from these very missions, so their progress must be written first.
        UpdateMissionProgress();
        BingoEventBingoCardDialog& dialog = dialogTemplate.Instantiate(*dialogRoot);
        dialog.SetOnClosedOpenAction({&dialog, [&dialog] { dialog.Object().Destroy(); }});
        dialog.SetUp(data, {this, &BingoEventBingoCard::ResumeGame});
    }

    void UpdateMissionProgress() {
        for (Net::BingoEventMission& mission : data.missions) bingoMissionProgressManager->Update(mission, false);
        if (data.challengingMission) bingoMissionProgressManager->Update(*data.challengingMission->Mission, true);
    }

    Ref<GameObject> dialogRoot;
    Template<BingoEventBingoCardDialog> dialogTemplate;
    Ref<GameObject> missionBadge;
    Ref<Label> missionBadgeText;
    Ref<Animator> bingoCardAnimator;

    BingoEventBingoCardDirectionData data;
    std::optional<BingoMissionProgressManager> bingoMissionProgressManager;
    int achievedMissionCount = 0;

    REFLECT(BingoEventBingoCard, StartDirectionControl, dialogRoot, dialogTemplate, missionBadge, missionBadgeText,
            Own(bingoCardAnimator))
    METHODS(OnClickBingoCardButton, UpdateBadgeText)
};

}
