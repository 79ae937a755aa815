/*
 * Shows the tower in sceneries that follow one another. OnSetup fills gaps in the server's answer,
 * gathers the news and enters the first piece of it, or the present state of the fight if there is
 * none; OnOpen then plays the news in turn and ends at the present state. Whatever is entered is
 * kept in the member scene, from which the cast is placed. The battle panel exists only for a
 * fight that is still going on, and the steps after the news depend on it.
 */
#include "events/totalpoint/edition10009/EventTop10009.h"
#include "assets/Fetch.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SoundManager.h"
#include "core/util/Collections.h"
#include "data/save/SaveData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/EventEffectController.h"
#include "events/framework/scenes/EventUtil.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/edition10009/Event10009OutGameData.h"
#include "events/totalpoint/edition10009/UIEventTop10009Submission.h"
#include "events/totalpoint/edition10009/UIEventTop10009VSVillains.h"
#include "events/totalpoint/top/UIEventTop10001.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "outgame/hub/OutGameUI.h"

namespace Orbwell {

using Who = Event10009PommModelType;

constexpr int ROOF_STEP = 4;
constexpr float BEHIND_HOLE = 1;
// Bounds each walk along the prisoners. JAILED_1 to JAILED_3 are followed directly by RESCUED_1,
// so a fourth prisoner would be taken for a freed one.
constexpr std::size_t CAGES = 3;
constexpr const char* NEWS = "Show";  // the motion of all who take part in it

Color Event10009OutGameData::GetColorFromCharaId(int charaId) const {
    const auto villain = std::ranges::find(villains, charaId, &Villain::charaId);
    return villain == villains.end() ? WHITE : villain->color;
}

// ---- Who is where

void EventTop10009::FillInFight() {
    // The list copies the shared pointers and not the villains, so a new record lands in the
    // answer itself. The battle panel reads it without a check.
    for (const auto& villain : {Top().EventChallenge, Top().PrevEventChallenge})
        if (villain && !villain->HpProgressValue) villain->HpProgressValue = std::make_shared<Net::ProgressValue>();
    for (const auto* prisoners : {&Top().EventSubChallenges, &Top().PrevEventSubChallenges})
        for (Net::TotalPointEventSubChallenge& prisoner : *prisoners) FillInSubmission(prisoner);
}

// Relies on the order of Event10009PommModelType: JAILED_1 with index 2 is JAILED_3. New names
// must not be put between those of a group.
static Who Number(Who first, std::size_t index) { return Who(int(first) + int(index)); }

static void Add(TowerCast& cast, Who first, const Net::List<Net::TotalPointEventSubChallenge>& prisoners) {
    for (std::size_t i = 0; i < std::min(prisoners.size(), CAGES); ++i) cast[Number(first, i)] = prisoners[i].CharaId;
}

// The player is in the cast even without a villain. On the roof up to three more villains join the
// one in BOSS.
TowerCast EventTop10009::CastOf(const Shared<Net::TotalPointEventChallenge>& villain, int charaId) const {
    TowerCast cast{{Who::MYPOMM, charaId}};
    if (!villain) return cast;
    cast[Who::BOSS] = villain->BossId;
    if (villain->BossStep == ROOF_STEP)
        for (std::size_t i = 0; i < std::min<std::size_t>(tower->roofVillains.size(), 3); ++i)
            cast[Number(Who::ROOF_BOSS_FIRST, i)] = tower->roofVillains[i];
    return cast;
}

// The fight as it stands now. Between two fights the next villain already lends his color, but the
// hall stays 0, and so no sky is loaded.
EventTop10009::Scene EventTop10009::Place() const {
    const auto villain = Top().EventChallenge;
    const auto waiting = villain ? villain : Top().NextEventChallenge;
    Scene place{.scenery = SceneryName(),
                .cast = CastOf(villain, MyCharaId()),
                .hall = villain ? villain->BossStep : 0,
                .color = waiting ? tower->GetColorFromCharaId(waiting->BossId) : WHITE};
    for (std::size_t i = 0; i < std::min(Top().EventSubChallenges.size(), CAGES); ++i) {
        const Net::TotalPointEventSubChallenge& prisoner = Top().EventSubChallenges[i];
        // The number stays with the prisoner: the second one, at index 1, moves from JAILED_2 to
        // RESCUED_2 when his mission is done. The place he has left isn't in the cast and is
        // switched off.
        place.cast[Number(IsCompletedSubmission(prisoner) ? Who::RESCUED_1 : Who::JAILED_1, i)] = prisoner.CharaId;
    }
    return place;
}

// ---- What is new

static bool IsFirstTime(SaveData::Key key, const std::string& what) {
    // Asking is what marks it as seen, so a second call with the same name returns false. Ask only
    // when the thing will really be shown.
    if (SaveData::GetInt(key, what) > 0) return false;
    SaveData::SetInt(key, what, 1);
    SaveData::Save();
    return true;
}

// The roof has one entrance for whoever waits there: in event 12 its key is
// "12.RoofBattle.IsPlayed", while a lower hall's key bears its villain's name.
static std::string EntranceOf(int eventId, const Net::TotalPointEventChallenge& villain) {
    return fmt::format("{}.{}.IsPlayed", eventId, villain.BossStep == ROOF_STEP ? "RoofBattle" : villain.BossName);
}

static std::string AdmissionOf(int eventId, const Net::TotalPointEventChallenge& villain) {
    return fmt::format("{}.{}.Admission.IsPlayed", eventId, villain.BossName);
}

// A villain who is still ahead will be news when he comes, also where the player has met him the last time that the
// event was here.
static void ForgetVillain(int eventId, const Net::TotalPointEventChallenge& villain) {
    for (const std::string& what : {EntranceOf(eventId, villain), AdmissionOf(eventId, villain)})
        SaveData::DeleteKey(SaveData::Key::EventSpecialStart, what);
}

// Puts the news in order: opening, defeat, entrance. It writes to the save data although it is
// const; a second call would find the opening and the entrance already seen, but would bring the
// defeat again, which hangs on the answer alone.
std::vector<EventTop10009::Scene> EventTop10009::TakeNews() const {
    std::vector<Scene> found;
    const std::string& direction = eventTopResponse->DirectionBackgroundAsset;
    const auto villain = Top().EventChallenge, beaten = Top().PrevEventChallenge;
    if (Top().NextEventChallenge) ForgetVillain(Event().Id, *Top().NextEventChallenge);
    // IsFirstTime comes last in the condition, so the opening isn't marked as seen while points or
    // a missing scenery rule it out.
    if (Top().UserPointEventStatus->Point == 0 && !direction.empty() &&
        IsFirstTime(SaveData::Key::EventStart, fmt::format("{}.Opening.IsPlayed", Event().Id)))
        found.push_back({.scenery = direction, .cast = CastOf(villain, MyCharaId()), .bgmId = tower->openingBgmId});
    if (beaten) {
        // Without a recorded winner, the pomm the player has now stands in.
        const int winner = Top().PrevClearedCharaId > 0 ? Top().PrevClearedCharaId : MyCharaId();
        Scene defeat{.scenery = beaten->BossStep == ROOF_STEP ? tower->roofDefeat : tower->defeat,
                     .cast = CastOf(beaten, winner),
                     .hall = beaten->BossStep,
                     .color = tower->GetColorFromCharaId(beaten->BossId)};
        // Every cage of the beaten villain counts as opened here; unlike in Place, the progress
        // isn't asked for.
        Add(defeat.cast, Who::RESCUED_1, Top().PrevEventSubChallenges);
        Add(defeat.cast, Who::JAILED_1, Top().EventSubChallenges);  // the next one has caught them already
        found.push_back(defeat);
    }
    if (villain && !direction.empty() && !IsOver()) {  // then nobody fights him any more
        // Only the scenery differs from Place: prisoners, sky and color are already those of the
        // new fight.
        Scene entrance = Place();
        entrance.scenery = direction;
        if (IsFirstTime(SaveData::Key::EventSpecialStart, EntranceOf(Event().Id, *villain))) found.push_back(entrance);
    }
    return found;
}

// ---- Sceneries

Routine EventTop10009::OnSetup() {
    tower = Ref<Event10009OutGameData>::From(outgameResource);
    if (!tower) co_return LogError("the tower has lost its data");
    // Must come before TakeNews and Place, since both may ask IsCompletedSubmission, which reads
    // the progress without a check.
    FillInFight();
    Screen()->SetHideButtonEnable(IsOver() || Top().isCompleteReward());
    news = TakeNews();
    // The first piece of news is entered here, so OnOpen plays it without changing to it.
    co_await Enter(news.empty() ? Place() : news[0]);
    // Without a fight to show, battle stays empty, and OnOpen stops after the news.
    if (!Top().EventChallenge || IsOver() || Top().isCompleteReward()) co_return;
    battle = tower->battlePanel.Instantiate(*Screen()->GetUIRoot());
    battle->Setup(Top());
}

// The scene is stored first, because CastOthers takes the cast from the member.
Routine EventTop10009::Enter(Scene next) {
    scene = std::move(next);
    // Both views look into the member, as next has been moved from. "hall|smoke" is cut into the
    // scenery "hall" and the effect "smoke".
    std::string_view effect = scene.scenery;
    const std::string_view scenery = CutItem(effect, '|');
    co_await CreateBackground(std::string(scenery));
    const auto background = Screen()->GetBackgroundObject();
    if (!background) co_return;
    if (!effect.empty()) co_await EventUtilityBase::LoadModel<Transform>(*background, std::string(effect));
    // Halls count from 1 and skies from 0: hall 1 takes skies[0], and hall 0 gives -1 and so no
    // sky.
    if (Cast() && HasIndex(tower->skies, scene.hall - 1))
        co_await EventUtilityBase::LoadModel<Transform>(*background, tower->skies[std::size_t(scene.hall) - 1]);
    // Asked again, because the background may have gone while the models were loading.
    if (!background) co_return;
    // Comes after the loads and includes what is inactive, so an effect that is switched on later
    // has its color already.
    for (const auto& shine : background->FindComponents<EventEffectController>(Inactive::Include))
        shine->SetEffectColor(scene.color);
}

// Looked up anew at each call, since every change of scenery brings another background.
Ref<EventTop10009PommModelReplacer> EventTop10009::Cast() const {
    const auto background = Screen()->GetBackgroundObject();
    return background ? background->GetComponent<EventTop10009PommModelReplacer>() : nullptr;
}

Routine EventTop10009::SetupCharacter(int charaId) {
    if (const auto cast = Cast()) co_await cast->ReplaceAsync(Who::MYPOMM, charaId);
    else co_await TotalPointTopBase::SetupCharacter(charaId);
}

Routine EventTop10009::CastOthers(Ref<GameObject> background, int myCharaId) {
    // The player is in scene.cast already, so myCharaId is needed only by the base.
    if (const auto cast = Cast()) co_await cast->ReplaceAsync(scene.cast);
    else co_await TotalPointTopBase::CastOthers(background, myCharaId);
}

// He may be one of those who are there already.
void EventTop10009::OnUpdateCharacter(int charaId) {
    // Kept in the scene as well, so that placing the cast again doesn't bring back the former
    // pomm.
    scene.cast[Who::MYPOMM] = charaId;
    TotalPointTopBase::OnUpdateCharacter(charaId);
}

// ---- Before the player may do anything

static Guard PlayMeanwhile(int bgmId) {
    // A scene with bgmId -1 gets an empty guard: the music isn't touched, and there is nothing to
    // restore.
    if (bgmId < 0) return {};
    const int before = SoundManager::I()->CurrentBGMID();
    SoundManager::I()->PlayBGM(bgmId);
    // The guard may end when the sound manager is already gone, hence the question.
    return Guard([before] {
        if (SoundManager::IsValid()) SoundManager::I()->PlayBGM(before);
    });
}

// With two pieces of news it plays the first, changes to the second, plays that and changes to
// Place(). Without any, the player is in Place() since OnSetup.
Routine EventTop10009::OnOpen() {
    if (!tower) co_return;
    for (std::size_t i = 0; i < news.size(); ++i) {
        Guard music = PlayMeanwhile(news[i].bgmId);
        co_await PlayNews();
        // The guard moves along, so that the former music returns while the hole is closed and not
        // as soon as the motion ends.
        co_await ChangeTo(i + 1 < news.size() ? news[i + 1] : Place(), std::move(music));
    }
    if (!battle) co_return;
    // Done after the last change, as the signs follow places that belong to the present
    // background. A battle also means that there is a villain, so EventChallenge can be read
    // below.
    if (const auto cast = Cast()) battle->Follow(cast->Object().FindComponent<Camera>(), *cast);
    const std::string logo = AdmissionOf(Event().Id, *Top().EventChallenge);
    if (IsFirstTime(SaveData::Key::EventSpecialStart, logo)) co_await AnnounceVillain();
}

// As long as the scenery itself moves.
Routine EventTop10009::PlayNews() {
    const auto background = Screen()->GetBackgroundObject();
    if (!background) co_return;
    // Whoever lacks the motion is left as he is. The wait below is for an animator of the
    // background, not for each motion started here.
    for (const auto& moving : background->FindComponents<EventAnimatorGameObject>())
        if (const auto animator = moving->AnimatorUnit(); animator && animator->HasState(NEWS))
            moving->PlayAnimation(NEWS);
    if (const auto animator = background->FindComponent<Animator>()) co_await animator->OnePass();
}

// What is behind the hole has been fetched before it closes.
Routine EventTop10009::ChangeTo(Scene next, Guard music) {
    // Holds the bundles until this routine ends, and so through the whole of Enter.
    const auto fetched = std::make_shared<std::vector<BundleHolder>>();
    co_await Fetch(Split(next.scenery, '|'), fetched);
    const auto hub = OutGameUI::I();
    const Guard opens({hub.Get(), [hub] { hub->FadeIn(); }});  // however it ends
    // This is still the scene that is being left; Enter replaces it further down. Its own music
    // stops before the hole closes.
    if (scene.bgmId >= 0) SoundManager::I()->StopBGM();
    co_await Ask<>([&](auto closed) { hub->FadeOut(closed); });
    music.GiveBack();
    co_await Enter(std::move(next));
    co_await Seconds(BEHIND_HOLE);
    co_await Ask<>([&](auto open) { hub->FadeIn(open); });
}

Routine EventTop10009::AnnounceVillain() {
    if (!tower->admissionTemplate) co_return;
    GameObject& logo = tower->admissionTemplate.Instantiate(Screen()->Get3DRoot()).Object();
    // Takes the logo away even if the routine is broken off during the motion.
    const Guard away({&logo, [&logo] { logo.Destroy(); }});
    if (const auto canvas = logo.GetComponent<Canvas>()) canvas->camera = OutGameUI::I()->UiCamera();
    if (const auto animator = logo.FindComponent<Animator>()) co_await animator->OnePass();
}

// The start key's bubble forms anew when the ticket flies, and not at the tap.
void EventTop10009::EventPlayAnimation(Action<> onComplete) {
    Screen()->CreatePlayEffect();
    TotalPointTopBase::EventPlayAnimation(std::move(onComplete));
}

// From the top of the world the way leads straight down to the park.
void EventTop10009::OnClick(const std::string& name) {
    if (name == "Play") SceneManager::I()->Dispatch(SceneType::EventTop, "OnSelectStart");
    else TotalPointTopBase::OnClick(name == "Back" ? "BackMap" : name);
}

// ---- Lessons, between the event's invitation and its news

Routine EventTop10009::PlayTutorialProcess() {
    const auto event = eventTopResponse->Event;
    // Remembered for the end: the help opens by itself only where the start effect has been
    // played.
    const bool isNew = EventUtil::IsOpenEventStartEffect(event);
    if (isNew) co_await EventUtil::EventStartEffectRoutine(event, false);
    const auto next = Top().NextReward;
    co_await PlayLessons({{"event_10014_special_mission", next && next->IsMission()},
                          {"event_10014_outgame_interval_tips", Top().UserPointEventStatus->Point <= 0}});
    if (isNew) OnClick("Help");
}

}
