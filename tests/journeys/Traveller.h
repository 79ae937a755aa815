#pragma once
#include "journeys/Stranger.h"

// One way from the title through a stage and its result.
struct Road {
    const char* name;
    bool isKnown = true;                        // has played on this phone before
    std::optional<int> stageId = {};            // as by --stage
    std::vector<std::string_view> wishes = {};  // keys that he presses in this order, when he sees them
    int stagesWon = 0;  // of the first attraction. He plays the next, or after all of them in the castle
    bool playsWell = true;
    bool isAlwaysWon = false;  // whatever he does, the server counts it so
};

// A stranger who wants to play. He follows no script, so he can go on from wherever a mishap has left him.
class Traveller {
public:
    explicit Traveller(Road road);

    // To a result, back to the map and into the next stage. At each he must own what the server says he does. Empty, or
    // what went wrong.
    std::string Travel();

    Stranger player;
    bool givesUp = false;   // at the next question whether to try again
    bool isKilled = false;  // before his next step
    int glances = 0;        // since he last had a reason to hope

private:
    bool GoOnUntil(const std::function<bool()>& isThere);
    void Step();
    bool PressWish();
    bool Press(std::string_view wanted);
    bool TryKeyOfLesson();
    bool LeaveScreen();
    void Walk();

    Road road;
    std::vector<Stranger::Key> keys;
    std::size_t wishesDone = 0, tries = 0;
};
