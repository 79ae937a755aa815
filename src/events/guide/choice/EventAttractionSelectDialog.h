/*
 * Declares the dialog for choosing an attraction, and a variant of it with a walking cursor. The
 * base fills and wires the icons and runs the opening; the variant hooks in through the virtual
 * methods. Newly opened attractions go through prepare, start and unload in that order, and what
 * is loaded or made on the way stays in the members until the unload methods give it back.
 */
#pragma once
#include "engine/template/Templates.h"
#include "net/List.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

namespace Net {
enum class AttractionDifficulty : int;
struct Attraction;
struct AttractionGroup;
struct EventTopResponse;
struct GameEvent;
}

class EventAttractionDifficultyTab;
class EventAttractionSelectIcon;
class MiniCharaIcon;

// All attractions of a guide event, for a difficulty at a time. A cursor with the face of the pomm whose turn it is
// stands where the player is.
class EventAttractionSelectDialog : public DialogBase {
public:
    // groupIndex counts from 0 and, in the base, must exist among the groups of the response.
    virtual void SetUp(Shared<Net::EventTopResponse> top, int groupIndex);
    int EventId() const;
    bool HasTab() const { return bool(tab); }

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }
    void OnClickTab(int index);

    // ---- What a play has opened. It is made ready first, while the dialog is still closed

    virtual Routine PrepareOpenLocationSequence(std::vector<int> locationIds);
    virtual Routine StartOpenLocationSequence();
    virtual void UnloadOpenLocationEffects();
    const std::string& OverrideReleaseText() const { return overrideReleaseText; }

    // ---- An attraction whose stars are all won

    bool IsCompleteDirection() const { return isCompleteDirection; }
    Routine CompleteLocationSequence(int locationId);
    void UnloadCompleteEffect();

    // ---- A difficulty that has just been opened, for its lesson

    void SetUnlockTutorial(Net::AttractionDifficulty difficulty);
    Routine UnlockTutorial(Net::AttractionDifficulty difficulty);

protected:
    void OnOpen() override;
    void OnClose() override;
    void OpenAction(Action<> onComplete) override;
    float CanvasGroupFadeInDuration() const override { return 0; }
    float CanvasGroupFadeOutDuration() const override { return 0; }
    // Runs after the opener's callback, once the opening is done.
    virtual void OnCompleteOpen() {}
    // In the base, an index without an icon, such as -1, hides the cursor.
    virtual void UpdateCursorPosition(int index);
    Routine WaitUntilOpened();

    const std::vector<Ref<EventAttractionSelectIcon>>& Icons() const { return attractionIcons; }
    void FillIcons(const std::string& completeFormat);
    void SelectAttraction(Shared<Net::Attraction> attraction);

    // {0} is the stars won and {1} the total, so 3 of 9 shows a coloured 3, then a slash and the
    // 9.
    std::string StarCountFormat = "<color=#fff54f>{0}</color> /<size=22>{1}</size>";
    Ref<RectTransform> cursor;
    Shared<Net::GameEvent> cachedEvent;
    // Those of the group on show, matched with attractionIcons by place.
    Zelkor::Net::List<Net::Attraction> cachedAttractions;

private:
    struct DifficultyAttractionIcons {
        std::vector<Ref<Sprite>> Icon, Star;
        FIELDS(Icon, Star)
    };

    void SetupAttractionIcons(int groupIndex);
    void ShowGroup(int groupIndex);
    void UpdateChallengingCursor();
    int GetChallengingIdx() const;
    void UpdateCursorCharaIcon(int charaId);
    void OnUpdateTeam();
    void SetListening(bool listens);
    Ref<Animator> UnlockAnimator(Net::AttractionDifficulty difficulty) const;

    std::vector<Ref<EventAttractionSelectIcon>> attractionIcons;
    Ref<MiniCharaIcon> cursorCharaIcon;
    Vec2 cursorOffset{0};
    bool isCompleteDirection = false;
    Template<Transform> completeEffectTemplate;
    std::uint32_t completeSEId = 0;
    float completeDirectionTime = 1.5f;
    std::string overrideReleaseText;
    Ref<GameObject> eventEndRoot;
    Ref<EventAttractionDifficultyTab> tab;
    // By group index; within a group, Icon and Star go by the place of the attraction.
    std::vector<DifficultyAttractionIcons> diffIcons;
    std::vector<Ref<Animator>> diffTutorialAnimators;

    // Group index from SetUp. Choosing a tab doesn't change it, so it differs from the tab's index
    // while another difficulty is looked at.
    int cacheDifficulty = -1;
    Zelkor::Net::List<Net::AttractionGroup> cachedAttractionGroups;
    // Saved location of this event, read anew in OnOpen.
    int currentLocationId = 0;
    // Filled by PrepareOpenLocationSequence and played in this order by StartOpenLocationSequence.
    std::vector<Ref<EventAttractionSelectIcon>> openIcons;
    Guard openSounds, completeSound;
    Ref<GameObject> completeEffect;

    REFLECT(EventAttractionSelectDialog, DialogBase, attractionIcons, StarCountFormat, cursor, cursorCharaIcon,
            cursorOffset, isCompleteDirection, Optional(completeEffectTemplate), completeSEId, completeDirectionTime,
            overrideReleaseText, Optional(eventEndRoot), Optional(tab), diffIcons, diffTutorialAnimators)
    METHODS(OnClickClose, OnClickTab)
};

// Its attractions lie along a road, on which the cursor walks from each to the next. It covers the map.
class EventAttractionSelectDialog_20003 : public EventAttractionSelectDialog {
public:
    void SetUp(Shared<Net::EventTopResponse> top, int groupIndex) override;
    Routine PrepareOpenLocationSequence(std::vector<int> locationIds) override;
    Routine StartOpenLocationSequence() override;
    void UnloadOpenLocationEffects() override;

private:
    void OnCompleteOpen() override;
    void OnClose() override;
    void UpdateCursorPosition(int) override;

    std::string StarMaxCountFormat = "{0}/{1}";
    Template<Transform> trailTemplate;
    Ref<Animator> cursorAnimator;

    // While held, the map camera is off; giving it back turns the camera on.
    Guard mapHidden;
    Ref<GameObject> trail;
    // Numbers of attractions counted from 1, unlike the indices of Icons(). They name the
    // animator's states and flags, such as 2 and 2to3.
    int prevIconNo = 0, nextIconNo = 0;
    // True from the preparation to the end of the walk, and keeps UpdateCursorPosition from moving
    // the cursor meanwhile.
    bool isSequence = false;

    REFLECT(EventAttractionSelectDialog_20003, EventAttractionSelectDialog, StarMaxCountFormat, Optional(trailTemplate),
            cursorAnimator)
};

}
