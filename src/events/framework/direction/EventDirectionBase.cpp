/*
 * Carries one scene of an event's top from loading to release. SetUp asks the overridable hooks
 * who comes and which states to begin with, loads backgrounds, pomms and sounds, and leaves the
 * scene hidden. A later background change fills backGrounds anew, shows the result by a cross-fade
 * or behind a covered screen, and unloads the old ones last. The light and background animator
 * lists are shared: loading appends to them, unloading erases from them, and the motion methods
 * play whatever they hold at that moment.
 */
#include "events/framework/direction/EventDirectionBase.h"
#include "core/resource/ResourceManager.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/framework/kit/SoundsOf.h"
#include "events/framework/top/EventSoundManager.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"

namespace Orbwell {

// ---- Making it

Routine EventDirectionBase::SetUp(Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource,
                                  int nextDirectionIndex) {
    eventTopResponse = std::move(response);
    eventTopResource = resource;
    nextDirectionEnumIndex = nextDirectionIndex;
    Hide();
    Prepare();
    PrepareCharaIdsData();
    const DirectionStateInfo first = PrepareStateData();
    // Only the background state is stored here, because LoadBackGroundAssets reads it to choose
    // its paths. The pomms' state must stay as it was: ChangeDirectionCharaState ignores a state
    // that is already current, so storing it now would leave them without their controllers.
    currentDirectionState.BgState = first.BgState;
    co_await LoadAssets();
    co_await ChangeDirectionCharaState(first.CharaState, true);
    co_await OnSetUp();
    HideAllBg();
    // Comes last, since IsLoadAssetsOver needs this flag as well as a loading count of 0.
    isSetUp = true;
}

// Held by whatever loads.
Guard EventDirectionBase::Loading() {
    // A count and not a flag, because loads overlap: with backgrounds and pomms under way it
    // stands at 2, and the first to finish only brings it down to 1.
    ++loading;
    return Guard({this, [this] { --loading; }});
}

Routine EventDirectionBase::LoadAssets() {
    co_await OnLoadAssets();
    // Has to precede the loading of backgrounds, which append their own lights to this list.
    lightAnimatorObjects = directionLightAnimatorObjects;
    bgAnimatorObjects.clear();
    // Backgrounds and pomms are started without waiting, so they load alongside the sounds below;
    // both are awaited at the end.
    const RoutineHandle backgrounds = StartRoutine(LoadBackGroundAssets(true));
    const RoutineHandle charas = StartRoutine(LoadCharaAssets());
    co_await LoadSe(SoundsOf(Charas()));
    co_await LoadSe(SoundsOf(directionLightAnimatorObjects));
    co_await LoadSe(SoundsOf(directionOtherAnimatorObjects));
    co_await backgrounds;
    co_await charas;
}

void EventDirectionBase::AddBackGround(const std::string& path) {
    for (int state = 0; state < int(eventTopBackGroundAssetSet.size()); ++state) AddBackGround(path, state);
}

void EventDirectionBase::AddBackGround(const std::string& path, int state) {
    // An index outside the template's list of states is ignored; no new state is made for it.
    if (!path.empty() && HasIndex(eventTopBackGroundAssetSet, state))
        eventTopBackGroundAssetSet[std::size_t(state)].eventTopBackGroundAssets.push_back(path);
}

// What can't be had is left out.
Routine EventDirectionBase::LoadBackGroundAssets(bool isActive) {
    const Guard busy = Loading();
    if (!HasIndex(eventTopBackGroundAssetSet, currentDirectionState.BgState)) co_return;
    // A copy, because AddBackGround may grow the list while a model is being awaited.
    const auto paths = eventTopBackGroundAssetSet[std::size_t(currentDirectionState.BgState)].eventTopBackGroundAssets;
    // Drops the references but destroys nothing. Whoever changes backgrounds must have copied the
    // list before, or the old ones can no longer be unloaded.
    backGrounds.clear();
    for (const std::string& path : paths) {
        const auto model = co_await Ask<Ref<GameObject>>([&](auto loaded) {
            EventUtilityBase::LoadModel(bgRoot ? bgRoot : Ref<GameObject>(Object()), path, true, loaded);
        });
        const auto background = model.value ? model.value->GetComponent<EventTopBackGroundBase>() : nullptr;
        if (!background) {
            LogError(
                fmt::format("[EventTop - Direction] Can't find EventTopBackGroundBase from background({}).", path));
            continue;
        }
        backGrounds.push_back(background);
        std::ranges::copy(background->LightAnimatorObjects(), std::back_inserter(lightAnimatorObjects));
        std::ranges::copy(background->BgAnimatorObjects(), std::back_inserter(bgAnimatorObjects));
        background->SetUp();
        // Those loaded for a change stay hidden until CrossFade or ChangeBehindFade shows them.
        if (!isActive) background->HideBackGround();
    }
    // Waits for the whole loop, as the sounds are gathered from the backgrounds that made it into
    // the list.
    co_await LoadSe(SoundsOf(backGrounds));
}

// ---- Its sounds

static Ref<EventSoundManager> SoundsOfTop() {
    const auto top = EventTopManagerBase::I();
    return top ? top->EventTopSoundManager() : nullptr;
}

Ask<> EventDirectionBase::LoadSe(std::vector<std::uint32_t> ids) {
    return Ask<>([&](auto loaded) {
        // Both branches have to lead to a call of loaded, or the routine that awaits this would
        // never go on.
        if (const auto sounds = SoundsOfTop()) sounds->LoadSe(std::move(ids), loaded);
        else loaded();
    });
}

void EventDirectionBase::UnloadSe(const std::vector<std::uint32_t>& ids) {
    if (const auto sounds = SoundsOfTop()) sounds->UnloadSe(ids);
}

// ---- Its end

void EventDirectionBase::Release() {
    // The hook runs first, while backgrounds and pomms can still be reached.
    OnRelease();
    // The member is emptied before anything is destroyed, so ShowAllBg and HideAllBg find no dead
    // backgrounds in it.
    UnloadBackGrounds(std::exchange(backGrounds, {}));
    UnloadSe(SoundsOf(Charas()));
    UnloadSe(SoundsOf(directionLightAnimatorObjects));
    UnloadSe(SoundsOf(directionOtherAnimatorObjects));
}

void EventDirectionBase::UnloadBackGrounds(const std::vector<Ref<EventTopBackGroundBase>>& old) {
    for (const auto& background : old) {
        if (!background) continue;
        // Sounds and animator objects are read from the background itself, so all of this has to
        // happen before DestroyNow.
        UnloadSe(background->GetUsedSE());
        for (const auto& light : background->LightAnimatorObjects()) std::erase(lightAnimatorObjects, light);
        for (const auto& object : background->BgAnimatorObjects()) std::erase(bgAnimatorObjects, object);
        background->Object().DestroyNow();
    }
    // Once for the whole list, after the last background is destroyed.
    ResourceManager::UnloadUnusedAssets();
}

// ---- Showing it

Ref<Camera> EventDirectionBase::BgCamera() const {
    // Looked up at each call when the template names none; inactive objects are searched too.
    return bgCamera ? bgCamera : Object().FindComponent<Camera>(Inactive::Include);
}

// Being shown means no more than that the camera is enabled. Hide leaves the objects themselves
// alone, so a hidden direction can go on loading.
bool EventDirectionBase::IsShow() const { return BgCamera() && BgCamera()->IsEnabled(); }
void EventDirectionBase::Show() { SetEnableCheck(BgCamera(), true); }
void EventDirectionBase::Hide() { SetEnableCheck(BgCamera(), false); }

Routine EventDirectionBase::PlayDirection() {
    Show();
    ShowAllBg();
    AllAnimatorControllerPlayAnimation();
    return {};
}

void EventDirectionBase::ShowAllBg() {
    for (const auto& background : backGrounds) background->ShowBackGround();
}

void EventDirectionBase::HideAllBg() {
    for (const auto& background : backGrounds) background->HideBackGround();
}

// ---- Another background

Routine EventDirectionBase::ChangeDirectionState(DirectionStateInfo target) {
    // The backgrounds wait until the pomms have changed and their sounds are loaded.
    co_await ChangeDirectionCharaState(target.CharaState);
    co_await ChangeDirectionBgState(target.BgState);
}

// One after the other: the next one begins with what this one leaves.
Routine EventDirectionBase::ChangeDirectionBgState(int state, BgChange change) {
    while (isBgChanging) co_await NextFrame();
    // Checked after the wait, against what the previous change left. If two callers ask for state
    // 2 in turn, the second finds it current and ends without loading.
    if (!HasIndex(eventTopBackGroundAssetSet, state) || state == currentDirectionState.BgState) co_return;
    isBgChanging = true;
    // Lowers the flag however the routine ends; otherwise later changes would wait forever.
    const Guard changed({this, [this] { isBgChanging = false; }});
    // Set before loading, since LoadBackGroundAssets takes its paths from the current state.
    currentDirectionState.BgState = state;
    const auto old = backGrounds;
    // all_of is true for an empty list, hence the separate test: with no old backgrounds the
    // change goes behind a covered screen. The new ones aren't asked, as they aren't loaded yet.
    const bool canFade = !old.empty() && std::ranges::all_of(old, &EventTopBackGroundBase::UseBgFade);
    if (canFade && !change.coversScreen) co_await CrossFade(old, change);
    else co_await ChangeBehindFade(old, change);
    UnloadBackGrounds(old);
    // The flag is still up here, so an override must not await another background change: that one
    // would wait for this one to end.
    co_await OnDirectionBgStateChanged(state);
}

Routine EventDirectionBase::CrossFade(std::vector<Ref<EventTopBackGroundBase>> old, BgChange change) {
    // Loaded in full and hidden before the fade begins, so no time of the fade is lost to loading.
    co_await LoadBackGroundAssets(false);
    if (change.onFadeStart) co_await change.onFadeStart();
    for (const auto& background : old) background->FadeOutBackGround(changeBgStateTime);
    for (const auto& background : backGrounds) background->FadeInBackGround(changeBgStateTime);
    // Both fades last changeBgStateTime, so one wait covers them. The caller destroys the old
    // backgrounds only afterwards.
    co_await Seconds(changeBgStateTime);
    change.onFadeOver();
}

Routine EventDirectionBase::ChangeBehindFade(std::vector<Ref<EventTopBackGroundBase>> old, BgChange change) {
    // Loading begins before onFadeStart is awaited and uses the time of the fade as well.
    const RoutineHandle loaded = StartRoutine(LoadBackGroundAssets(false));
    if (change.onFadeStart) co_await change.onFadeStart();
    Ask<> covered([&](auto reply) {
        // A negative mask type, which is the default, means the plain color; 0 and above choose a
        // mask.
        if (change.maskFadeType < 0) EventUtilityBase::ShowFade(change.fadeColor, reply);
        else EventUtilityBase::ShowFade(change.maskFadeType, reply);
    });
    // The swap needs all three waits. Without onFadeStart, a cover of 0.4 seconds and a load of
    // 0.6 swap after 1 second; a load of 2.5 seconds moves the swap to 2.5.
    co_await Seconds(1);
    co_await covered;
    co_await loaded;
    for (const auto& background : old) background->HideBackGround();
    ShowAllBg();
    change.onFadeOver();
    co_await Ask<>([](auto reply) { EventUtilityBase::HideFade(reply); });
}

// ---- Motions

static void PlayTargetAnimation(EventAnimatorGameObject& object, const std::string& state, float fadeTime,
                                bool inheritsTime, bool isRandomStart) {
    // The default fadeTime of -1, like 0, starts the motion outright. A random start only has an
    // effect there, as a cross-fade ignores it.
    if (fadeTime > 0) object.PlayAnimationCrossFade(state, 0, fadeTime, inheritsTime);
    else object.PlayAnimation(state, 0, isRandomStart ? Utility::NewRandom().Range(0.f, 1.f) : 0);
}

template<class Objects>
static void PlayAnimationTogether(const Objects& objects, const std::string& state, float fadeTime, bool inheritsTime,
                                  bool isRandomStart = false) {
    for (const auto& object : objects)
        if (object) PlayTargetAnimation(*object, state, fadeTime, inheritsTime, isRandomStart);
}

void EventDirectionBase::AllAnimatorControllerPlayAnimation(const std::string& state, float fadeTime,
                                                            bool inheritsTime) {
    AllCharaControllerPlayAnimation(state, fadeTime, inheritsTime);
    AllBgControllerPlayAnimation(state, fadeTime, inheritsTime);
    AllLightControllerPlayAnimation(state, fadeTime, inheritsTime);
    AllOtherControllerPlayAnimation(state, fadeTime, inheritsTime);
}

void EventDirectionBase::AllCharaControllerPlayAnimation(const std::string& state, float fadeTime, bool inheritsTime) {
    // Groups and their motion settings are matched by index. With three groups and two settings,
    // the third group starts without a random offset.
    for (std::size_t i = 0; i < charaControllerSet.size(); ++i)
        PlayAnimationTogether(charaControllerSet[i].charaControllers, state, fadeTime, inheritsTime,
                              i < pommStateControllers.size() && pommStateControllers[i].isRandomStart);
}

void EventDirectionBase::AllBgControllerPlayAnimation(const std::string& state, float fadeTime, bool inheritsTime) {
    PlayAnimationTogether(bgAnimatorObjects, state, fadeTime, inheritsTime);
}

void EventDirectionBase::AllLightControllerPlayAnimation(const std::string& state, float fadeTime, bool inheritsTime) {
    PlayAnimationTogether(lightAnimatorObjects, state, fadeTime, inheritsTime);
}

void EventDirectionBase::AllOtherControllerPlayAnimation(const std::string& state, float fadeTime, bool inheritsTime) {
    PlayAnimationTogether(directionOtherAnimatorObjects, state, fadeTime, inheritsTime);
}

}
