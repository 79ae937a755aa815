#pragma once
#include "core/Game.h"
#include "engine/draw/Picture.h"

namespace Orbwell {

// Stands in for the phone and the publisher where there are none. The Java classes in this folder answer the game as a
// device would, and ask the player here whatever a device would ask him.
class Phone : public Service {
public:
    Phone();
    static Phone& I() { return World::I().Get<Phone>(); }

    static constexpr const char* USER_ID = "10001";  // of its one account at the publisher
    static void RememberLogin();                     // with that; it isn't asked for any more

    MEMBER_ENUM(Topic, int, Login, Pay, Permission, Settings, Share, Picker, Page, Quit)

    // The first choice is the one that goes on, the second cancels. A third one is what only a test can choose: a
    // failure.
    enum Choice { YES, NO, FAILURE };
    struct Question {
        Topic topic;
        std::string title;
        std::string text;
        std::string yes, no = "";
        std::string picture = "";  // a path
    };

    // The answer never comes inside the call.
    void Ask(Question question, Action<Choice> onAnswer = {});

    // Else nobody is there, and the answer is that of `choices`, or yes.
    bool showsBoxes = false;
    std::map<Topic, Choice> choices;
    std::vector<Question> asked;

    // The settings name sites that don't exist yet. It says so itself, where the browser would show an error.
    void OpenAddress(const std::string& address, const Action<std::string>& browser);

    // ---- Permissions, by their names on the phone. After two refusals it doesn't ask any more.

    void AskPermission(const std::string& permission, Action<bool> onAnswer);
    bool IsGranted(const std::string& permission) const { return granted.contains(permission); }
    bool WasRefusedOnce(const std::string& permission) { return !IsGranted(permission) && refusals[permission] == 1; }
    void OpenSettings();

    // ---- Cameras. The one on the back lies on its side, as in most phones

    // What that one sees from now on. Before that it is what lies in the phone's folder as "camera_back.png" or
    // "camera_front.png", else a view that we have drawn. So it is again after a picture that is shown for some
    // seconds.
    void ShowToCamera(bool isFront, const Picture& upright, double seconds = std::numeric_limits<double>::infinity());

    // ---- Messages from the game's push service: what it is about, and its text where that is left to the sender

    void Push(int action, const std::string& text = "");

    // ---- What it is set to

    std::string startParam;
    float systemBrightness = 0.8f;
    float windowBrightness = -1;  // follows the system's
    bool isAutoBrightness = false;
    std::string PicturesFolder() const;

    // ---- What the publisher has been told

    std::string roleName;
    int secondsPlayed = 0;
    int secondsAllowed = std::numeric_limits<int>::max();  // less for a minor

private:
    Shared<const Picture> LookThrough(bool isFront);

    struct View {
        Shared<const Picture> picture;  // as the camera delivers it
        double end = 0;
    };
    View views[2];  // of the back and the front camera
    std::set<std::string> granted;
    std::map<std::string, int> refusals;
};

// The Java class of the game's activity.
constexpr const char* ACTIVITY_CLASS = "com.orbwell.pomms.MainActivity";

}
