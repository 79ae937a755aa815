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

// Both know the roads and errors of MishapTest.cpp.
const Road& RoadCalled(std::string_view name);
bool IsExpectedOnARoad(std::string_view error);

// What he sees that he owns, if the server says otherwise.
std::string Mistake();

// A stranger who wants to play. He follows no script, so he can go on from wherever a mishap has left him.
class Traveller {
public:
    explicit Traveller(Road road);
    virtual ~Traveller() = default;

    // From the title to a result, back to the map and into the next stage; where a veteran only looks around, into the
    // next stage. Empty, or what went wrong.
    std::string Travel();

    // From wherever he is. At each of these goals he must own what the server says he does.
    std::string PlayOn(bool toResult = true);

    static void Tell(std::string_view what);  // with MONKEY_TELLS
    std::string_view NextWish() const { return wishesDone < road.wishes.size() ? road.wishes[wishesDone] : ""; }

    Stranger player;
    std::string_view keyToTitle;  // of the network's next message: he presses it
    bool isLost = false;          // and the title never came
    bool isKilled = false;        // before his next step
    int glances = 0;              // since he last had a reason to hope

protected:
    virtual bool GoOnUntil(const std::function<bool()>& isThere);
    void Step();

    Road road;
    std::size_t wishesDone = 0;

private:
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

    std::vector<Stranger::Key> keys;
    std::size_t triesOfWish = 0, tries = 0;
    int waited = 0;           // glances at screens that he might leave
    bool wantsToPlay = true;  // not only home
};
