#pragma once
#include <deque>
#include "ingame/bubble/IntLotteryTable.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class LaunchPad;
class LaunchSite;

// The queue of characters that are shot: one on the launch pad, the next one on the bench, and those behind it. When
// nobody waits, the next one is drawn.
class PlayerManager : public Singleton<PlayerManager>, public IStagePart {
public:
    Routine PrepareStage(Shared<InGameParam> param) override;
    void PrepareWave();

    // ---- The queue

    Ref<BubbleChara> FeedNextChara();  // for the pad; another one comes to the bench
    Ref<BubbleChara> NextWaitBubbleChara() const { return nextWaitBubbleChara; }
    bool ChangeNextChara();  // pad and bench change places, unless the pad is busy
    Ref<BubbleChara> ChangeFirstWaitChara(Ref<BubbleChara> turnChara);
    void AddFirstBubbleChara(Ref<BubbleChara> chara);
    void AddLastBubbleChara(Ref<BubbleChara> chara);
    void HideNextWaitBubbleChara();
    void HideLaunchPadChara();

    Ref<LaunchPad> GetCurrentLaunchPad() const;
    Ref<LaunchSite> Site() const { return launchSite; }

    // ---- Who is there

    Ref<BubbleChara> CurrentBubbleChara() const { return currentBubbleChara; }  // on the pad
    void SetCurrentBubbleChara(Ref<BubbleChara> chara);
    Event<Ref<BubbleChara>> onChangeCurrentBubbleChara;
    LISTENERS(ChangeCurrentBubbleChara, currentBubbleChara)

    Ref<BubbleChara> CurrentSelectedBubbleChara() const { return currentSelectedBubbleChara; }  // in the player's hand
    void SetCurrentSelectedBubbleChara(Ref<BubbleChara> chara);
    Event<Ref<BubbleChara>> onChangeCurrentSelectedBubbleChara;
    LISTENERS(ChangeCurrentSelectedBubbleChara, currentSelectedBubbleChara)

    // ---- Shots

    Event<Ref<BubbleChara>> onShotBubbleChara;
    void EnqueueShotBuff(BubbleChara::ShotBuff buff) { shotBuffQueue.push_back(buff); }  // one a shot

protected:
    void Init() override;

private:
    Ref<BubbleChara> GetNextBubbleChara();
    void AppearNextWaitBubbleChara();
    void Seat(Ref<BubbleChara> chara);
    void OnShotChara(Ref<BubbleChara> chara);
    void OnChangeMode(GameManager::Mode mode);
    void OnUpdateRestShootCount(int count);

    Ref<GameObject> playerSpace;
    Ref<LaunchSite> launchSite;

    IntLotteryTable shootCharaLotteryTable;
    std::vector<int> initialSequence;
    Ref<BubbleChara> nextWaitBubbleChara;
    std::deque<Ref<BubbleChara>> waitBubbleCharaList;
    std::deque<BubbleChara::ShotBuff> shotBuffQueue;
    Ref<BubbleChara> currentBubbleChara, currentSelectedBubbleChara;

    REFLECT(PlayerManager, Behaviour)
};

}
