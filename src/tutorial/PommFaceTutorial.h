#pragma once

// The pomms learn faces as they grow. When the first has one, the player is shown where to photograph it.
namespace Orbwell::PommFaceTutorial {

int CurrentPommFaceStep();  // 0 none yet, 1 to be shown, 2 shown
void StepUpPommFace();
void PommCameraTutorial();  // if it is due
void OpenMyPommMenu();

void SaveCameraInstruction(bool isCompleteInstruction);
bool CheckCameraInstruction();

}
