/*
 * Counts shots, lost characters and invoked items and gimmicks during a play, and writes the
 * totals into the log. BubbleManager's events pass through two private handlers into one counter
 * for characters, while items and gimmicks are reported by direct calls. InitBubbleCharaDropCount
 * has to run before bubbles break, as it makes the slots that the handlers index.
 */
#include "ingame/record/InGameRecorder.h"
#include "engine/base/Log.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/BubbleChara.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/stage/Stage.h"

namespace Orbwell {

void InGameRecorder::RegisterEvents() {
    BubbleManager::I()->onBreakBubble.Add(this, &InGameRecorder::OnBreakBubble);
    BubbleManager::I()->onFlyOut.Add(this, &InGameRecorder::OnFlyOut);
}

// ---- Characters that left the field

void InGameRecorder::InitBubbleCharaDropCount(const CharaList& charas) {
    // A new call starts again at zero. The order of charas decides which index each slot answers
    // to.
    bubbleCharaDropCounts.clear();
    for (const auto& chara : charas) bubbleCharaDropCounts.push_back({chara->CharaId, 0});
}

void InGameRecorder::OnBreakBubble(Ref<BubbleObject> bubble) {
    // A bubble that isn't a BubbleChara gives null here and is passed over.
    if (const auto chara = Ref<BubbleChara>::From(bubble))
        AddBubbleCharaDropCount(chara->CharaIndex(), chara->InnerCount());
}

void InGameRecorder::OnFlyOut(const FlyOutInfo& info) {
    AddBubbleCharaDropCount(info.charaData->Index, info.innerCount);
}

void InGameRecorder::AddBubbleCharaDropCount(int charaIndex, int count) {
    // Until the slots are made the vector is empty, so any index is refused here, with a log entry
    // and no event.
    if (charaIndex < 0 || charaIndex >= int(bubbleCharaDropCounts.size()))
        return Engine::LogError("BubbleCharaDropCounts.Length less than charaIndex");
    bubbleCharaDropCounts[charaIndex].count += count;
    onAllCharaDrop(charaIndex, count);
    if (charaIndex == 0) onMyCharaDrop(count);
}

// ---- Items and gimmicks

void InGameRecorder::Add(std::vector<Counting>& list, int id, int count) {
    // An id seen before grows in place: 5 by 2 and later 5 by 1 leave one entry, 5 with 3.
    const auto known = std::ranges::find(list, id, &Counting::id);
    if (known != list.end()) known->count += count;
    else list.push_back({id, count});
}

void InGameRecorder::AddBubbleItemInvokeCount(int itemId, const Net::List<int>& tagIds, int count) {
    onBreakItemBubble(itemId, tagIds, count);
    Add(bubbleItemInvokeList, itemId, count);
}

void InGameRecorder::AddGimmickInvokeCount(int gimmickId, const Net::List<int>& tagIds, int count) {
    onBreakGimmickBubble(gimmickId, tagIds, count);
    Add(gimmickInvokeList, gimmickId, count);
}

// ---- The log

std::string InGameRecorder::Describe(const std::vector<Counting>& list) {
    std::string text;
    // Entries {3, 2} and {7, 1} become 3:2,7:1; an empty list gives an empty text.
    for (const auto& [id, count] : list) text += fmt::format("{}{}:{}", text.empty() ? "" : ",", id, count);
    return text;
}

void InGameRecorder::Fill(Net::PuzzlePlayLog& log) const {
    log.ShootCount = shootCount;
    log.BubbleItemInvokes = Describe(bubbleItemInvokeList);
    log.GimmickInvokes = Describe(gimmickInvokeList);
    log.PlayInfoSequence = GetPlayInfoSequence();
    for (const auto& [id, count] : bubbleCharaDropCounts) log.CharaDrops.Add({.CharaId = id, .DropCount = count});
}

}
