#pragma once
#include "core/Game.h"

namespace Orbwell {

// Counts how long the player has played, across runs, until a stage's log has told the server.
class PlayTimeManager : public Singleton<PlayTimeManager> {
public:
    void SetStart();  // goes on from what was saved; with each login
    void Stop() { startTime.reset(); }

    float GetFloat();  // in seconds
    int GetInt() { return int(GetFloat()); }
    float Seconds() const { return seconds; }  // as of the last count

    void Sub(float sub) { seconds = std::max(seconds - sub, 0.f); }  // has been told
    void Clear() { seconds = 0; }

    void SaveCurrent();

protected:
    void OnRelease() override { SaveCurrent(); }

private:
    std::optional<double> startTime;  // of what hasn't been counted yet
    float seconds = 0;
    bool isKnown = false;  // whether `seconds` holds what was saved

    REFLECT(PlayTimeManager, Behaviour)
};

}
