/*
 * Lists, for each character, the faces it has shown and those still to be looked at.
 */
#pragma once
#include "data/save/SaveDataBase.h"

namespace Orbwell {

// The faces that pomms have shown, for their photos.
struct PhotoStudioSaveData : SaveDataBase<PhotoStudioSaveData, SaveData::Key::PhotoStudio> {
    struct PommData {
        int charaId = 0;
        std::vector<int> getFaces;
        std::vector<int> newFaces;  // not looked at yet

        FIELDS(charaId, getFaces, newFaces)
    };
    std::vector<PommData> pomms;

    void GetFace(int charaId, int faceType);
    // Both removals share Forget and differ only in the list they point it to. Neither touches the
    // other list.
    void RemoveGetFace(int charaId) { Forget(charaId, &PommData::getFaces); }
    void RemoveNewFace(int charaId) { Forget(charaId, &PommData::newFaces); }

    FIELDS(pomms)

private:
    void Forget(int charaId, std::vector<int> PommData::* faces);
};

}
