#pragma once
#include "journeys/Stranger.h"

// One way from the title through a stage and its result.
struct Road {
    const char* name;
    bool isKnown = true;              // has played on this phone before
    bool isVeteran = false;           // and everything is open to him
    std::optional<int> stageId = {};  // as by --stage
    std::string_view event = {};      // which he plays in place of the map's stages: "30001" or "30001:last"
    // Keys that he presses in this order, when he sees them. In the town also "house 1", "pomm", "guest" and "wisher".
    std::vector<std::string_view> wishes = {};
    void (*prepare)() = nullptr;  // what else the server has for him
    int stagesWon = 0;            // of the first attraction. He plays the next, or after all of them in the castle
    bool playsWell = true;
    bool isAlwaysWon = false;  // whatever he does, the server counts it so
};

// A stranger who wants to play. He follows no script, so he can go on from wherever a mishap has left him.
class Traveller {
public:
    explicit Traveller(Road road);

    // To a result, back to the map and into the next stage; where a veteran only looks around, into the next stage. At
    // each he must own what the server says he does. Empty, or what went wrong.
    std::string Travel();
    static void Tell(std::string_view what);  // with MONKEY_TELLS
    std::string_view NextWish() const { return wishesDone < road.wishes.size() ? road.wishes[wishesDone] : ""; }

    Stranger player;
    std::string_view keyToTitle;  // of the network's next message: he presses it
    bool isLost = false;          // and the title never came
    bool isKilled = false;        // before his next step
    int glances = 0;              // since he last had a reason to hope

private:
    bool GoOnUntil(const std::function<bool()>& isThere);
    void Step();
    bool LeaveForTitle();
    bool PressWish();
    bool Grant(std::string_view wish);
    bool Press(std::string_view wanted);
    bool PressAny(std::span<const std::string_view> wanted);
    bool TryKeyOfLesson();
    bool LeaveScreen();
    bool IsDrawnToEvent() const;
    void TapGate();
    void Walk();

    Road road;
    std::vector<Stranger::Key> keys;
    std::size_t wishesDone = 0, triesOfWish = 0, tries = 0;
    int waited = 0;           // glances at screens that he might leave
    bool wantsToPlay = true;  // not only home
};
