/*
 * Keeps a single saved record of the jigsaw pieces won and of those already shown. SaveJigsawIndex
 * adds pieces to ReleaseIndexes, and Released moves them to OpenedIndexes; both write the save at
 * once.
 */
#include "events/jigsaw/JigsawSaveData.h"
#include "data/save/SaveData.h"

namespace Orbwell {

void JigsawOpenInfo::AddIndex(const std::vector<int>& indexes) {
    ReleaseIndexes.insert(ReleaseIndexes.end(), indexes.begin(), indexes.end());
}

void JigsawOpenInfo::Release() {
    OpenedIndexes.insert(OpenedIndexes.end(), ReleaseIndexes.begin(), ReleaseIndexes.end());
    ReleaseIndexes.clear();
}

UserJigsaw JigsawOpenInfo::BeforeNew() const {
    // Waiting pieces 7, 5 and 6 give 5, and with none waiting the index is 0.
    const auto first = std::ranges::min_element(ReleaseIndexes);
    return {.Id = JigsawId, .CurrentIndex = first == ReleaseIndexes.end() ? 0 : *first};
}

static void SaveInfo(JigsawOpenInfo info) {
    SaveData::SetData(SaveData::Key::Jigsaw, {}, info);
    SaveData::Save();
}

JigsawOpenInfo JigsawSaveData::GetOpenInfo(int eventId) {
    const auto info = SaveData::GetData<JigsawOpenInfo>(SaveData::Key::Jigsaw);
    return info.EventId == eventId ? info : JigsawOpenInfo();
}

void JigsawSaveData::SaveJigsawIndex(int eventId, int jigsawId, const std::vector<int>& indexes) {
    JigsawOpenInfo info = GetOpenInfo(eventId);
    // Another event's record comes back blank with JigsawId 0, so a nonzero jigsawId starts a new
    // record here and gives it its EventId.
    if (info.JigsawId != jigsawId) info = {.EventId = eventId, .JigsawId = jigsawId};
    info.AddIndex(indexes);
    SaveInfo(info);
}

void JigsawSaveData::Released(JigsawOpenInfo info) {
    info.Release();
    SaveInfo(info);
}

void JigsawSaveData::Delete() { SaveData::DeleteKey(SaveData::Key::Jigsaw); }

}
