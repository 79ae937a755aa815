/*
 * Declares the pull-down menu of difficulties and its items. The menu holds the template and the
 * data to fill it with; an item keeps a copy of its Param and hands its difficulty and open state
 * back through OnChosen, without knowing the menu.
 */
#pragma once
#include "engine/template/Templates.h"
#include "model/map/Attraction.h"
#include "ui/select/PullDownBase.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class MapManager;

// A difficulty of a guide event in the menu of them.
class ChangeDifficultyMenuItem : public UiBehaviour {
public:
    struct Param {
        Net::AttractionDifficulty difficulty{};
        Ref<Sprite> sprite;  // none: it isn't offered
        std::string name;
        FIELDS(difficulty, Optional(sprite), name)
    };

    void Setup(const Param& param, bool isOpen, Action<Net::AttractionDifficulty, bool> onChosen);
    Net::AttractionDifficulty Difficutly() const { return cachedParam.difficulty; }
    void OnUpdateChallengingDifficulty(Net::AttractionDifficulty difficulty);
    void OnClick() { OnChosen(cachedParam.difficulty, isOpened); }

    // ---- It has just been opened. The clip says when it looks so

    void UpdateButtonEnable(bool opened, bool updateLock);
    // Listed in METHODS, for the clip to call by name. It leaves the lock image alone and makes a
    // tap choose the difficulty again.
    void Unlock() { UpdateButtonEnable(true, false); }
    Routine UnlockDirection();
    void UnableUnlockDirections();

private:
    void OnDestroy() override;

    Ref<Image> buttonImage, challengingImage, buttonLockImage;
    Ref<Label> nameText;
    // Tint of the button while it is locked, against WHITE when it is open.
    Color unableButtonColor{0.6f, 0.6f, 0.66f, 1};
    Ref<Animator> unlockAnimator;
    Ref<GameObject> unlockEffectRoot;

    Param cachedParam;
    // Goes along with a tap, and is false during the unlock effect until Unlock runs.
    bool isOpened = false;
    Action<Net::AttractionDifficulty, bool> OnChosen;

    REFLECT(ChangeDifficultyMenuItem, UiBehaviour, buttonImage, challengingImage, buttonLockImage, nameText,
            unableButtonColor, unlockAnimator, Optional(unlockEffectRoot))
    METHODS(OnClick, Unlock)
};

// Changes the difficulty of a guide event that has one attraction for each.
class ChangeDifficultyPullDownMenu : public PullDownBase {
public:
    void Setup(Ref<MapManager> map);
    void UnableUnlockDirections();
    Routine UnlockDifficultyDirection(Net::AttractionDifficulty difficulty);

private:
    void ChangeEventDifficulty(Net::AttractionDifficulty difficulty, bool isOpened);
    // Folding stops the effects, so an item isn't still in the middle of one when the menu unfolds
    // again.
    void OnCollapse(Sequence&) override { UnableUnlockDirections(); }

    Template<ChangeDifficultyMenuItem> menuItem;
    std::vector<ChangeDifficultyMenuItem::Param> itemParams;
    Ref<Label> currentName;

    std::vector<Ref<ChangeDifficultyMenuItem>> menuItems;
    Ref<MapManager> cachedMapManager;

    REFLECT(ChangeDifficultyPullDownMenu, PullDownBase, menuItem, itemParams, currentName)
};

}
