#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Engine {
class Asset;
}

// What the result screen asks of the panels that events bring along. A step looks for its part below its own panel.
namespace Orbwell {

namespace Net {
struct BingoEventAchievedResult;
struct BingoEventLine;
struct DailyRankingEventEnemy;
}

class AudioData;
class BingoEventResultGameData;
class EventRankingResultResource;
class UIResultControl;

// Plays the whole result of a total-point, jigsaw, team match or global ranking event.
class IEventResultManager {
public:
    virtual ~IEventResultManager() = default;
    virtual Routine SetUp(Ref<UIResultControl> screen, Ref<Asset> data) = 0;
    virtual bool IsLoadedOver() const = 0;  // its sounds
    virtual Routine Proc() = 0;
    virtual void Update() {}
    virtual bool NeedOkButton() const { return false; }  // else the screen goes on by itself
    virtual void Release() {}
};

// ---- Guide events

// The head of the screen in the look of the event.
class IEventStageUI {
public:
    virtual ~IEventStageUI() = default;
    virtual void Setup(int eventId, Ref<Asset> data, int subClearStarId, Ref<GameObject> teamProgress,
                       bool isExtra) = 0;
    virtual void SetupDefault() = 0;
    virtual void CleanSprites() = 0;
    virtual Ref<AudioData> OverrideResultClearStarGetSE() const = 0;
};

// The scores of the members of a team.
class ITeamStageResult {
public:
    virtual ~ITeamStageResult() = default;
    virtual void Setup(UIResultControl& screen) = 0;
    virtual Ref<GameObject> PartsProgress() const = 0;
    virtual Routine LoadNeedSE() = 0;
    virtual Routine ScoreCountUp() = 0;
    virtual Routine ShowSpRewardDescription() = 0;
    virtual void HideMemberScore() = 0;
};

// ---- Daily ranking

// The enemy that a play damages, or the craft that it adds to.
class IRankingBattleEnemy {
public:
    virtual ~IRankingBattleEnemy() = default;
    virtual Routine Setup(int eventId, int score, Shared<Net::DailyRankingEventEnemy> enemy,
                          Ref<EventRankingResultResource> resource) = 0;
    virtual Routine PlayBattleEnemyAnimation() = 0;
};

// ---- Bingo

class IBingoEventResultPanel {
public:
    virtual ~IBingoEventResultPanel() = default;
    virtual void Setup(UIResultControl& screen, Ref<BingoEventResultGameData> data) = 0;

    virtual Routine ScoreCountup(int from, int to) = 0;
    virtual Routine ComboCountup(int from, int to) = 0;
    virtual Routine CoinCountup(int from, int to) = 0;
    virtual void StopSound() = 0;
    virtual void SetEnableEventFinishUI(bool enable) = 0;

    // Its button that leads to the card.
    virtual void SetEnableOkButton(bool enable) = 0;
    virtual bool IsClickPlayButton() const = 0;
    virtual void KeyDownEscapeAction() = 0;

    virtual Routine PlayBingoCardPerformance(Shared<Net::BingoEventAchievedResult> achieved) = 0;
    virtual Routine PlayBingoPerformance(Net::List<Net::BingoEventLine> lines) = 0;
    virtual Routine PlayReachPerformance() = 0;
    virtual void RemoveBingoLogo() = 0;
    virtual Routine PlayBingoCompletePerformance() = 0;
    virtual void PlayVanishAnimOfCompleteEffect() = 0;
    virtual Routine PlayGoBackAnim() = 0;
    virtual void RemoveCompleteLogo() = 0;

    virtual void SetEnableBingoMass(bool enable) = 0;
    virtual void SetEnableAchievedEffect(bool enable) = 0;
    virtual Ref<GameObject> CreateTapConfirmImage() = 0;  // none where the event has none
};

}
