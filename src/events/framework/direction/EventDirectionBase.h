#pragma once
#include <functional>
#include "core/Game.h"
#include "engine/animation/AnimatorController.h"
#include "events/framework/kit/EventPommController.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
struct EventTopResponse;
}

class EventAnimatorGameObject;
class EventTopBackGroundBase;
class EventTopDataBase;

// How the backgrounds of a direction change. They fade into each other where all of them can, else the screen is
// covered meanwhile.
struct BgChange {
    bool coversScreen = false;
    Color fadeColor{0, 0, 0, 1};
    int maskFadeType = -1;                 // of the top's masks, in place of the color
    std::function<Routine()> onFadeStart;  // they wait for its end
    Action<> onFadeOver;
};

// A scene of an event's top: a camera, pomms, things that move, and backgrounds. It has a state for the motions of its
// pomms and one for its backgrounds, which change while it is shown. All that it says here is told by its template, so
// a kind only overrides what is special about it: who comes, and what happens when.
class EventDirectionBase : public Behaviour {
public:
    struct DirectionStateInfo {
        int CharaState = -1;
        int BgState = -1;
    };

    // ---- As the top's model manager sees it

    // Leaves it loaded and hidden.
    Routine SetUp(Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource, int nextDirectionIndex);
    void Release();  // before it is destroyed
    bool IsLoadAssetsOver() const { return isSetUp && loading == 0; }

    bool IsShow() const;
    void Show();
    void Hide();
    Ref<Camera> BgCamera() const;

    // Ends when the UI may come. What it awaits ends with the direction.
    virtual Routine PlayDirection();
    virtual void PlayGameStartDirection(Action<> onComplete) { onComplete(); }
    void OnUpdateCharacter();  // the player has another partner, or another team

    int GetDirectionEnumIndex() const { return directionIndex; }
    void SetDirectionEnumIndex(int index) { directionIndex = index; }

    // For the things of the template that can be tapped.
    virtual void OnClick(int) {}

    // ---- Its states. One that it has already, or doesn't know, changes nothing

    const DirectionStateInfo& GetDirectionStateInfo() const { return currentDirectionState; }

    // The motions go on where they are, or begin anew.
    Routine ChangeDirectionCharaState(int state, bool isResetAnimator = false);

    Routine ChangeDirectionBgState(int state, BgChange change = {});

    void ShowAllBg();
    void HideAllBg();

    // ---- Motions, by the name of their state. Without one: that which each begins with

    void AllAnimatorControllerPlayAnimation(const std::string& state = "", float fadeTime = -1,
                                            bool inheritsTime = false);
    void AllCharaControllerPlayAnimation(const std::string& state, float fadeTime = -1, bool inheritsTime = false);
    void AllBgControllerPlayAnimation(const std::string& state, float fadeTime = -1, bool inheritsTime = false);
    void AllLightControllerPlayAnimation(const std::string& state, float fadeTime = -1, bool inheritsTime = false);
    void AllOtherControllerPlayAnimation(const std::string& state, float fadeTime = -1, bool inheritsTime = false);

    // ---- Only other editions call these

    void ShowAllChara();
    void HideAllChara();
    Routine ChangeDirectionState(DirectionStateInfo target);

protected:
    static constexpr int RANDOM_POMM = 0;  // the id of whoever is to be drawn

    // ---- For the kinds

    virtual void Prepare() {}

    // Who comes. Here it is the player's partner, and with him some of his other pomms.
    virtual void PrepareCharaIdsData();
    virtual void OnUpdateCharacterId();
    virtual std::vector<int> RandomPommExclude() const { return {}; }

    virtual DirectionStateInfo PrepareStateData() const { return {0, 0}; }  // that it begins with
    virtual Routine OnLoadAssets() { return {}; }                           // before all else is loaded
    virtual Routine OnSetUp() { return {}; }                                // when all is there
    virtual void OnRelease() {}
    virtual Routine OnDirectionCharaStateChanged(int, bool) { return {}; }
    virtual Routine OnDirectionBgStateChanged(int) { return {}; }

    // The top keeps the sounds. Without one, nothing has to be waited for.
    virtual Ask<> LoadSe(std::vector<std::uint32_t> ids);
    virtual void UnloadSe(const std::vector<std::uint32_t>& ids);

    // ---- Its pomms. Another model is another controller, which then stands here

    std::vector<Ref<EventPommController>> Charas() const;
    std::vector<Ref<EventPommController>> CharaGroup(int group) const;
    void Cast(int group, const std::vector<int>& ids) const;  // nobody is in the places beyond the last one
    Routine SetCharaModel(int charaId, Ref<EventPommController> chara);
    Routine SetCharaModelRandom(std::vector<Ref<EventPommController>> charas);
    Routine LoadCharaAssets();

    // Of the player's, or else of all that there are. They repeat only when there are too few.
    static std::vector<int> GetRandomPommId(int count, const std::vector<int>& excluded, bool isFromUserChara);

    // ---- What the event adds to its template, before the rest is loaded

    void AddBackGround(const std::string& path);  // behind those of each state; an empty path adds nothing
    void AddBackGround(const std::string& path, int state);
    const std::vector<Ref<EventTopBackGroundBase>>& BackGrounds() const { return backGrounds; }  // of the present state
    void AddOtherAnimatorObject(Ref<EventAnimatorGameObject> object) {
        directionOtherAnimatorObjects.push_back(object);
    }
    const std::vector<Ref<EventAnimatorGameObject>>& OtherAnimatorObjects() const {
        return directionOtherAnimatorObjects;
    }

    const Shared<Net::EventTopResponse>& EventTopResponse() const { return eventTopResponse; }
    Ref<EventTopDataBase> EventTopResource() const { return eventTopResource; }
    int NextDirectionEnumIndex() const { return nextDirectionEnumIndex; }

private:
    using AnimatorObjects = std::vector<Ref<EventAnimatorGameObject>>;

    struct EventPommControllerSet {
        std::vector<Ref<EventPommController>> charaControllers;
        FIELDS(charaControllers)
    };
    struct EventPommStateController {
        bool isRandomStart = false;
        std::vector<Ref<AnimatorController>> charaStateAnimatorControllers;
        FIELDS(isRandomStart, charaStateAnimatorControllers)
    };
    struct EventTopBackGroundAssetSet {
        std::vector<std::string> eventTopBackGroundAssets;
        FIELDS(eventTopBackGroundAssets)
    };

    Guard Loading();
    Routine LoadAssets();
    Routine LoadBackGroundAssets(bool isActive);
    void UnloadBackGrounds(const std::vector<Ref<EventTopBackGroundBase>>& old);

    Routine UpdateCharaModel(Ref<EventPommController> chara);
    EventPommController::OnUpdated InPlaceOf(Ref<EventPommController> chara, Action<> onUpdated);
    Routine SetDirectionCharaState(int state, bool isResetAnimator);

    Routine CrossFade(std::vector<Ref<EventTopBackGroundBase>> old, BgChange change);
    Routine ChangeBehindFade(std::vector<Ref<EventTopBackGroundBase>> old, BgChange change);

    Ref<GameObject> bgRoot;
    Ref<Camera> bgCamera;  // none: the first one here

    // Groups of pomms, and the motions of each group in each state. There are as many states as there are entries in
    // the second list, so it may need empty ones.
    std::vector<EventPommControllerSet> charaControllerSet;
    std::vector<EventPommStateController> pommStateControllers;

    float changeBgStateTime = 3;
    std::vector<EventTopBackGroundAssetSet>
        eventTopBackGroundAssetSet;  // for each state, the bundles of its backgrounds
    AnimatorObjects directionLightAnimatorObjects, directionOtherAnimatorObjects;

    Shared<Net::EventTopResponse> eventTopResponse;
    Ref<EventTopDataBase> eventTopResource;
    int directionIndex = -1;
    int nextDirectionEnumIndex = -1;
    DirectionStateInfo currentDirectionState;
    std::vector<Ref<EventTopBackGroundBase>> backGrounds;
    AnimatorObjects bgAnimatorObjects, lightAnimatorObjects;  // of the backgrounds, and all lights
    bool isSetUp = false;
    int loading = 0;
    bool isBgChanging = false;

    REFLECT(EventDirectionBase, Behaviour, Optional(bgRoot), Optional(bgCamera), charaControllerSet,
            pommStateControllers, changeBgStateTime, eventTopBackGroundAssetSet, directionLightAnimatorObjects,
            directionOtherAnimatorObjects)
    METHODS(OnClick)
};

}
