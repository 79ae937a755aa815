/*
 * Leads the player from a pomm's first face to the place where it can be photographed. A step in
 * the saved record says how far he is, and `PommCameraTutorial` acts at step 1 alone. It then
 * gives the full lesson or asks a question, depending on whether the camera's own lesson is done,
 * and moves the step on.
 */
#include "tutorial/PommFaceTutorial.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "social/friends/UIFriendWindow.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialSaveData.h"
#include "ui/screen/OutGamePanel.h"

namespace Orbwell {

constexpr std::string_view FACE_LESSON = "outgame_pommcamera_face", CAMERA_LESSON = "outgame_pommcamera";

static TutorialSaveData TutorialRecord() { return SaveData::GetData<TutorialSaveData>(SaveData::Key::Tutorial); }

// `TutorialRecord` gives a copy, so a change has no effect until it has come through here.
static void Keep(TutorialSaveData record) {
    record.Save();
    SaveData::Save();
}

int PommFaceTutorial::CurrentPommFaceStep() { return TutorialRecord().pommFaceStep; }

void PommFaceTutorial::StepUpPommFace() {
    TutorialSaveData record = TutorialRecord();
    // The step goes from 0 to 1 to 2 and stays there; further calls write nothing.
    if (record.pommFaceStep > 1) return;
    ++record.pommFaceStep;
    Keep(record);
}

// Who knows the camera is only asked whether he wants to go there.
void PommFaceTutorial::PommCameraTutorial() {
    if (CurrentPommFaceStep() != 1) return;
    if (!LocalTutorials::CheckSaveData(CAMERA_LESSON)) {
        StepUpPommFace();
        return LocalTutorials::LocalSaveTutorialInstructionBoot(FACE_LESSON);
    }
    const auto answer = [](Dialog::Result result) {
        if (result == Dialog::Result::Yes) OpenMyPommMenu();
    };
    // Runs on closing, whatever the answer was. A No therefore settles the matter too: the lesson
    // is marked as done and the step goes to 2.
    const auto onClosed = [] {
        LocalTutorials::SaveInstructionFlag(FACE_LESSON);
        StepUpPommFace();
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "", TextOf(Message::MYPOMM_PHOTO_POMM_FACE_GET), answer,
                                     {}, onClosed);
}

void PommFaceTutorial::OpenMyPommMenu() {
    const auto hub = OutGameUI::I();
    if (!hub) return;
    // Windows that are open are closed first, since the last line acts on the footer as a tap
    // would.
    if (hub->TreasureWindow() && hub->TreasureWindow()->IsOpen()) hub->CloseTreasure();
    if (const auto friends = hub->OutgameDialog()->Find<UIFriendWindow>(); friends && friends->IsOpen())
        friends->Close();
    if (hub->Footer()->IsShow()) hub->Footer()->ShowImmediate();  // it takes no taps while it slides
    hub->Footer()->OnClickPomm();
}

void PommFaceTutorial::SaveCameraInstruction(bool isCompleteInstruction) {
    TutorialSaveData record = TutorialRecord();
    record.cameraInstruction = isCompleteInstruction;
    Keep(record);
}

bool PommFaceTutorial::CheckCameraInstruction() { return TutorialRecord().cameraInstruction; }

}
