#pragma once
#include "data/save/SaveDataBase.h"

namespace Orbwell {

// What the device keeps of the tutorials, beside the bits that have keys of their own.
struct TutorialSaveData : SaveDataBase<TutorialSaveData, SaveData::Key::Tutorial> {
    std::uint32_t localSaveTutorialFlag = 0;  // the oldest tutorials that were seen, a bit for each
    std::int64_t lastUploadDate = 0;          // seconds since 1970
    int pommFaceStep = 0;                     // 1: a pomm has learnt a face, and the player is to be told where it is
    bool cameraInstruction = false;           // he has been shown the camera
    bool isAdvanceLogin = false;              // he has come from another device

    FIELDS(localSaveTutorialFlag, lastUploadDate, pommFaceStep, cameraInstruction, isAdvanceLogin)
};

}
