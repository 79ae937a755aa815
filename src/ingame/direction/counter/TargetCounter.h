#pragma once
#include "ingame/direction/StartDirectionControl.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
enum class PuzzleStartDirectionType : int;
}

// Shows how far the task of an adventure stage has come, over all its plays. The event tells the task as
// "type:data:progress:target"; "5:101,102:3:20" asks for 20 pomms with the tag 101 or 102, of which 3 have dropped.
class TargetCounter : public StartDirectionControl {
protected:
    using Type = Net::PuzzleStartDirectionType;

    // Begins to count. False for a task that isn't of its kind: then it stays hidden.
    virtual bool SetUpData(Type type, const std::string& data) = 0;

    int ProgressCount() const { return progressCount; }
    void SetProgressCount(int count);
    void AddProgressCount(int count) { SetProgressCount(progressCount + count); }

    // Nothing, and a line in the log, where one of them is no number.
    static std::optional<std::vector<int>> ReadIds(const std::string& data);

private:
    void OnStartDirectionEventStart() final;
    void ToResult() final { Hide(); }
    bool SetUpCommonData();

    Ref<Label> targetCountText, progressCountText;
    int targetCount = 0;
    int progressCount = 0;

    REFLECT(TargetCounter, StartDirectionControl, targetCountText, progressCountText)
};

}
