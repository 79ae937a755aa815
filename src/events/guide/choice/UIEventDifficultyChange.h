#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"

namespace Engine {
class Animator;
class Image;
}

namespace Orbwell {

namespace Net {
enum class AttractionDifficulty : int;
}

// The key to the other difficulty, where an event has two. The harder one is locked until its lesson has shown it.
class UIEventDifficultyChange : public Behaviour {
public:
    void SetUp(Net::AttractionDifficulty current, bool isUnlocked, Action<Net::AttractionDifficulty> onChange,
               Action<> onTapLocked);
    void OnClickChangeNormalButton();
    void OnClickChangeHardButton();

    void UnlockTutorial() { SetUnlocked(true); }
    Routine UnlockAnimation();

private:
    void SetUnlocked(bool isUnlocked);

    Ref<GameObject> normalRoot, hardRoot;
    Ref<Image> hardButton, lockImage;
    Ref<Animator> tutorialAnimator;

    bool isUnlockChange = false;
    Action<Net::AttractionDifficulty> changeDifficulty;
    Action<> tapLocked;

    REFLECT(UIEventDifficultyChange, Behaviour, normalRoot, hardRoot, hardButton, lockImage, tutorialAnimator)
    METHODS(OnClickChangeNormalButton, OnClickChangeHardButton)
};

// Announces a difficulty that the player has just opened, on the whole screen.
class UnlockDifficultyTitleDirection : public Behaviour {
public:
    static constexpr const char* AssetBundleName = "unlockdifficultytitledirection";
    Routine ShowTitle(Net::AttractionDifficulty difficulty);

private:
    struct TitleDirection {
        Net::AttractionDifficulty difficulty{};
        Template<Animator> animator;
        FIELDS(difficulty, animator)
    };
    std::vector<TitleDirection> titleDirections;

    REFLECT(UnlockDifficultyTitleDirection, Behaviour, titleDirections)
};

}
