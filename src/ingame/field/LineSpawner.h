#pragma once
#include <deque>
#include "ingame/bubble/IntLotteryTable.h"
#include "ingame/field/SpawnBubbleInfo.h"
#include "ingame/stage/Pause.h"

namespace Orbwell {

namespace Net {
struct PuzzleData;
struct PuzzleFixedBubbleLine;
}

// Keeps the field filled: when too little is left in it, new lines of bubbles rise until there is enough.
class LineSpawner : public Behaviour, public IPauser {
public:
    void SetSpawnPoints(std::vector<Vec2> points) { spawnPoints = std::move(points); }
    void Setup(const Net::PuzzleData& puzzle);

    // Before a line is made, whoever listens may change what it will hold.
    Event<std::vector<SpawnBubbleInfo>&> OnOverrideLineBubbleInfos;

    void OnPause() override { isPause = true; }
    void OnResume() override { isPause = false; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;

private:
    // What the next lines are drawn from.
    struct LotteryTableInfo {
        int restApplicableTimes = 0;
        IntLotteryTable charaLotteryTable, charaSizeLotteryTable, itemLotteryTable, itemCountLotteryTable;
    };

    void OnBreakBubble(Ref<BubbleObject>) { SetEnabled(true); }
    void OnFlyOut(const FlyOutInfo&) { SetEnabled(true); }
    void OnChangeMode(GameManager::Mode mode);
    void UpdateLotteryTable();
    void PlanNormalLine();
    void PlanSpecificLine(const Net::PuzzleFixedBubbleLine& line);
    void PlanChara(SpawnBubbleInfo& info) const;
    void PlaceItems();
    int LotteryItem();
    void SpawnLine();

    float maxAngleGap = 0;
    float minEmitSpeed = 3.4f;
    float maxEmitSpeed = 3;

    int minBubbleCount = 0;
    int maxBubbleCount = 0;
    std::deque<LotteryTableInfo> lotteryTableQueue;  // the first one is in force, the last one for good
    int restSpawnRepairShotCountByLot = 0;
    Net::List<Net::PuzzleFixedBubbleLine> specificLineSpawnInfos;
    std::vector<Vec2> spawnPoints;
    std::vector<SpawnBubbleInfo> lineBubbleInfos;
    int spawnedLineCount = 0;
    float remainingIntervalTime = 0;
    bool isPause = false;

    REFLECT(LineSpawner, Behaviour, maxAngleGap, minEmitSpeed, maxEmitSpeed)
};

}
