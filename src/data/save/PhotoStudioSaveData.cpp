/*
 * Adds shown faces to a character's record and clears them again, saving after each change.
 */
#include "data/save/PhotoStudioSaveData.h"

namespace Orbwell {

static auto Find(std::vector<PhotoStudioSaveData::PommData>& pomms, int charaId) {
    return std::find_if(pomms.begin(), pomms.end(), [&](const auto& pomm) { return pomm.charaId == charaId; });
}

void PhotoStudioSaveData::GetFace(int charaId, int faceType) {
    auto pomm = Find(pomms, charaId);
    // insert returns a valid iterator even if the vector had to move its elements.
    if (pomm == pomms.end()) pomm = pomms.insert(pomm, {.charaId = charaId});
    pomm->getFaces.push_back(faceType);
    pomm->newFaces.push_back(faceType);
    Save();
}

void PhotoStudioSaveData::Forget(int charaId, std::vector<int> PommData::* faces) {
    const auto pomm = Find(pomms, charaId);
    if (pomm == pomms.end() || ((*pomm).*faces).empty()) return;
    ((*pomm).*faces).clear();
    // With both lists empty the record goes too. If face 2 is in both, clearing one list keeps the
    // record and clearing the other removes it.
    if (pomm->getFaces.empty() && pomm->newFaces.empty()) pomms.erase(pomm);
    Save();
}

}
