#pragma once
#include "TestFolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Random.h"
#include "engine/ui/control/Selectable.h"
#include "journeys/Stopwatch.h"
#include "journeys/Waits.h"

// All of the game's content has to be downloaded.
void ForgetOwnBundles();

// Somebody with a phone on which the game is installed. He knows only what he sees, and has only a finger and a key.
class Stranger {
public:
    using Vec2 = Engine::Vec2;

    // What he can press now: nothing covers it.
    struct Key {
        std::string name;  // of its object
        std::string caption;
        Vec2 place;
        Engine::Ref<Engine::GameObject> object;
    };

    explicit Stranger(Vec2 screenSize = {640, 1136}, bool hasNotch = false);
    ~Stranger();

    // ---- The phone

    void Start(std::optional<int> stageId = {});  // with one, as by --stage
    void Kill();                                  // without a word to the game
    void PutAway(float seconds);

    // A copy of the process goes on by itself, with a copy of the phone. 0 in the copy, as by fork().
    int Fork();

    bool hasNetwork = true;
    struct {
        int answerFrames = 1;        // until a server answers
        int kilobytesPerSecond = 0;  // over which all content comes; 0: it comes with the program
        int framesPerSecond = 60;    // where the game wants as many
        int usedMegabytes = 512;     // of 4096
        int secondsBetweenCalls =
            0;  // on average. Each takes him away from the game for up to a minute; 0: nobody calls
        bool hasRichServer = false;
    } conditions;
    std::function<void()> beforeStart;  // may give the game other servers
    std::function<void()> afterFrame;
    std::vector<std::string> errors;

    // ---- Time

    void Wait(float seconds);
    float TimeOfAnswers(int count) const;                                        // more than where the network is quick
    void LetHoursPass(int hours) { now += Engine::TimeSpan::FromHours(hours); }  // at once
    void SetClock(int ahead) { clockAhead = Engine::TimeSpan::FromHours(ahead); }  // the phone's alone
    bool WaitUntil(const std::function<bool()>& condition, std::optional<float> seconds = {});

    // ---- Eyes

    std::vector<Key> Keys() const;
    bool Sees(std::string_view text) const;
    std::string Read() const;   // all that is written there, a text a line
    std::string Scene() const;  // the innermost one, once it is ready
    std::string Describe() const;

    // ---- Ears

    bool Hears(int tune) const;

    // ---- Hands

    void Tap(Vec2 place);
    void Drag(Vec2 from, Vec2 to, int frames);  // in 60ths of a second
    void Press(const std::string& key);
    void Type(const std::string& text);
    bool Shoot(bool isAimed);  // false while he can't

private:
    int FramesPerSecond() const;
    float Step() const { return 1.f / float(FramesPerSecond()); }
    void Frame(float secondsAway = 0);

    const Vec2 screenSize;
    const bool hasNotch;
    Engine::DateTime now{2026, 3, 5, 2, 0, 0, Engine::DateTime::Kind::Utc};  // ten in the morning
    Engine::TimeSpan clockAhead;
    Engine::Random luck;
    Engine::ErrorSink oldSink;
    Stopwatch stopwatch;
    Waits waits;
    std::optional<Engine::World> world;
    std::optional<TestFolder> folder;
    int copies = 0;
};
