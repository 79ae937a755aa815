#pragma once
#include "engine/flow/Event.h"
#include "ingame/record/PlayInfoRecorder.h"
#include "model/puzzle/BubbleCharaData.h"

namespace Orbwell {

namespace Net {
struct PuzzlePlayLog;
}

class BubbleObject;
struct FlyOutInfo;

// Collects what the server is told about a play, besides its score.
class InGameRecorder : public Engine::Referable, public PlayInfoRecorder {
public:
    void RegisterEvents();
    void InitBubbleCharaDropCount(const CharaList& charas);

    void AddShootCount(int count) { shootCount += count; }
    int ShootCount() const { return shootCount; }

    // An item or gimmick has broken and done its work.
    void AddBubbleItemInvokeCount(int itemId, const Net::List<int>& tagIds, int count);
    void AddGimmickInvokeCount(int gimmickId, const Net::List<int>& tagIds, int count);

    Engine::Event<int, int> onAllCharaDrop;  // the character's place in the deck, and how many of it
    Engine::Event<int> onMyCharaDrop;
    Engine::Event<int, const Net::List<int>&, int> onBreakItemBubble, onBreakGimmickBubble;

    // All but the time of play.
    void Fill(Net::PuzzlePlayLog& log) const;

private:
    struct Counting {
        int id = 0;
        int count = 0;
    };

    void OnBreakBubble(Engine::Ref<BubbleObject> bubble);
    void OnFlyOut(const FlyOutInfo& info);
    void AddBubbleCharaDropCount(int charaIndex, int count);
    static void Add(std::vector<Counting>& list, int id, int count);
    static std::string Describe(const std::vector<Counting>& list);

    int shootCount = 0;
    std::vector<Counting> bubbleCharaDropCounts;                    // by the characters' places in the deck
    std::vector<Counting> bubbleItemInvokeList, gimmickInvokeList;  // in the order of first use
};

}
