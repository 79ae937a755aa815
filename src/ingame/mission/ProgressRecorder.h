/*
 * Declares the counter behind a stage's mission and the checks of its three targets. The counting
 * and the star checks stay in this class, while the values they report are virtual, so that a
 * subclass can mix in a bonus or the progress of others. Setup comes first, as it brings the
 * targets and attaches the listeners.
 */
#pragma once
#include "core/util/Listeners.h"
#include "engine/object/Ref.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct PuzzleItem;
struct StageClearMission;
struct StageMissionInGame;
}

struct BubbleCharaData;

// Counts the one number that a stage is judged by, as one player makes it. It never falls.
class ProgressRecorder : public Engine::Referable {
public:
    // Either may be missing: then nothing can be reached, or nothing counts.
    void Setup(Shared<Net::StageClearMission> clearMission, Shared<Net::StageMissionInGame> mission, int initialValue);

    // Adds to the raw value and not to CurrentMyMissionValue, or a subclass's bonus would be
    // counted into itself with each gain. A negative amount changes nothing.
    void AddMissionValue(int value) { SetMissionValue(currentMyMissionValue + value); }
    void SetMissionValue(int value);
    Engine::Event<int> onUpdateMissionValue;
    LISTENERS(UpdateMissionValue, CurrentMyMissionValue())

    virtual int CurrentMyMissionValue() const { return currentMyMissionValue; }
    // This is the value that the targets are compared with; an override changes when a stage
    // counts as cleared.
    virtual int CurrentTotalMissionValue() const { return CurrentMyMissionValue(); }
    virtual bool HasRequestError() const { return false; }

    bool IsClearStage() const { return HasReached(1); }
    bool IsCompleteStage() const { return HasReached(MaxStarCount); }
    virtual int GetClearedStarCount() const;
    // Needs a clear mission, as it does not check for one; star counts run from 1 to MaxStarCount.
    int GetTargetValue(int starCount) const;

    static constexpr int MaxStarCount = 3;

private:
    using CharaFilter = std::function<bool(const BubbleCharaData&)>;
    using ItemFilter = std::function<bool(int id, int effectType, const Zelkor::Net::List<int>& tagIds)>;

    bool HasReached(int starCount) const;
    void Listen();
    void CountCharas(CharaFilter filter);
    void CountItems(ItemFilter filter, bool withGimmicks);
    void CountBubbles();
    void CountMaxCombo(int combo, int) { SetMissionValue(combo); }
    void CountTotalCombo(int combo, int);

    Shared<Net::StageClearMission> stageClearMission;
    Shared<Net::StageMissionInGame> mission;
    int currentMyMissionValue = 0;
    // The last combo seen, from which the next gain is measured.
    int prevCombo = 0;
};

}
