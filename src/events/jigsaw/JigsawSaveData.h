#pragma once
#include "engine/reflect/Field.h"
#include "model/event/jigsaw/JigsawEventTop.h"

namespace Orbwell {

// Which pieces the player has won, and which of them he has seen being put into place. For events whose server doesn't
// keep that.
struct JigsawOpenInfo {
    int EventId = 0;
    int JigsawId = 0;
    std::vector<int> OpenedIndexes, ReleaseIndexes;  // seen, and still to be shown

    void AddIndex(const std::vector<int>& indexes);
    void Release();                // all of them have been shown
    UserJigsaw BeforeNew() const;  // the board without those that are still to be shown

    FIELDS(EventId, JigsawId, OpenedIndexes, ReleaseIndexes)
};

// One event at a time: another one takes its place.
namespace JigsawSaveData {

JigsawOpenInfo GetOpenInfo(int eventId);
void SaveJigsawIndex(int eventId, int jigsawId, const std::vector<int>& indexes);
void Released(JigsawOpenInfo info);
void Delete();

}

}
