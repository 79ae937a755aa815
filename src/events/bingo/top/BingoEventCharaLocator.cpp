/*
 * Puts the partner and some other pomms behind the card, and plays their animations, the
 * background and the ending. SetUp must come first, as it keeps the event's data and fills the
 * places; the pomms are afterwards looked up by place each time they have to do something. The
 * list of those placed beside the partner decides whether a change of partner moves them, too. The
 * camera is raised for as long as a guard is held.
 */
#include "events/bingo/top/BingoEventCharaLocator.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "events/framework/data/BingoEventData.h"
#include "events/framework/kit/PommPlace.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr const char *IDLE = "Idle", *ENDING = "Ending", *ENDING_START = "Ending_Start";
constexpr const char* IS_ENDING_PLAYED = "IsEndingPlayed";
constexpr float LATEST_ENDING = 0.5f, BACKGROUND_WITHOUT_ENDING = 3, AFTER_ENDING = 4;
constexpr float RISING_SECONDS = 0.5f;

// ---- Who stands there

Routine BingoEventCharaLocator::SetUp(Ref<BingoEventOutGameData> data) {
    look = data;
    const int partnerId = GlobalDataManager::I()->User().CharaId;
    co_await PlaceEventCharas(partnerId);
    co_await PutPomm(myCharaRoot, partnerId, IDLE);
}

// Those of the event, if they come today. Others take the places that are left.
std::vector<int> BingoEventCharaLocator::ChooseEventCharas(int partnerId) const {
    std::vector<int> ids;
    // A draw from 1 upwards is held against the possibility: with 30, a draw of 30 still brings
    // them and 31 doesn't. With 0 they can't come.
    if (look->eventCharaAppearPossibility >= Utility::NewRandom().Range(1, 101)) ids = look->eventCharaIds;
    // The partner goes out before the list is cut, or he could cost another one a place. With
    // three places, ids 5, 7 and 9 and partner 7, there remain 5 and 9, and one more is drawn who
    // is none of the three.
    std::erase(ids, partnerId);
    ids.resize(std::min(ids.size(), eventCharaRoots.size()));
    std::vector<int> excluded = ids;
    excluded.push_back(partnerId);
    const int missing = int(eventCharaRoots.size() - ids.size());
    std::ranges::copy(Utility::GetRandomIds(missing, Data<CharaData>().GetAllRegularCharaIds(), excluded),
                      std::back_inserter(ids));
    return ids;
}

Routine BingoEventCharaLocator::PlaceEventCharas(int partnerId) {
    placed = ChooseEventCharas(partnerId);
    // If fewer ids were found than there are places, the last places are passed over.
    for (std::size_t i = 0; i < std::min(placed.size(), eventCharaRoots.size()); ++i)
        co_await PutPomm(eventCharaRoots[i], placed[i], IDLE);
}

void BingoEventCharaLocator::OnUpdateMyChara(int charaId) {
    RestartRoutine(changing, PutPomm(myCharaRoot, charaId, IDLE));
    // The others change only if the new partner already stands among them, since he would be seen
    // twice. They are then all chosen anew, with a new draw for those of the event.
    if (std::ranges::count(placed, charaId) > 0) RestartRoutine(placing, PlaceEventCharas(charaId));
}

// ---- What they do

std::vector<Ref<EventPommController>> BingoEventCharaLocator::Everybody() const {
    std::vector<Ref<EventPommController>> pomms;
    for (const auto& place : eventCharaRoots) pomms.push_back(PommAt(place));
    pomms.push_back(PommAt(myCharaRoot));
    std::erase_if(pomms, [](const auto& pomm) { return !pomm; });
    return pomms;
}

void BingoEventCharaLocator::Play(const std::string& state) const {
    for (const auto& pomm : Everybody()) pomm->PlayAnimation(state);
}

Guard BingoEventCharaLocator::MakeRoom() {
    Raise(rise);
    return Guard({this, [this] { Raise(0); }});
}

void BingoEventCharaLocator::Raise(float by) {
    Transform& camera = view->Transform();
    // The resting height is taken once, before the first move. Taken later, it could be a height
    // halfway up, and the camera wouldn't come home.
    if (!height) height = camera.position.y;
    // The old move has to end first, or two would write the same height. The new one starts from
    // where the camera is: with a rest at 2 and a rise of 1.5, a guard given back at 3 leads from
    // 3 to 2.
    rising.Kill();
    rising = TweenField(camera, camera.position.y, *height + by, RISING_SECONDS).SetEase(Ease::InOutQuad);
}

void BingoEventCharaLocator::SetBackground(Ref<GameObject> object) {
    background = object ? object->FindComponent<Animator>(Inactive::Include) : nullptr;
}

void BingoEventCharaLocator::PlayBackground(BgState state) const {
    // The state is an index into the event's names. An event that names only the first has no
    // Ending or Complete, and its background stays as it is.
    if (background && std::size_t(state) < look->bgStateName.size())
        background->Play(look->bgStateName[std::size_t(state)]);
}

// ---- The ending: the others follow the partner one by one

Routine BingoEventCharaLocator::PlayLater(Ref<GameObject> place, std::string state) {
    co_await Seconds(Utility::NewRandom().Range(0.f, LATEST_ENDING));
    // The pomm is looked up after the wait, because the place may have got another one meanwhile.
    if (const auto pomm = PommAt(place)) pomm->PlayAnimation(state);
}

Routine BingoEventCharaLocator::PlayEnding() {
    const auto partner = PommAt(myCharaRoot);
    // The partner decides for everybody: if he lacks the state Ending, all play Ending_Start.
    // Without a partner it is Ending.
    const char* ending = partner && !partner->AnimatorUnit()->HasState(ENDING) ? ENDING_START : ENDING;
    if (partner) partner->PlayAnimation(ending);
    for (const auto& place : eventCharaRoots) StartRoutine(PlayLater(place, ending));
    // This is the longest delay in PlayLater, so all have been told to start before the background
    // does.
    co_await Seconds(LATEST_ENDING);
    const std::string name = look->bgStateName.size() > 1 ? look->bgStateName[std::size_t(BgState::Ending)] : "";
    if (background && !name.empty() && background->HasState(name)) co_await background->PlayOnce(name);
    else co_await Seconds(BACKGROUND_WITHOUT_ENDING);
    for (const auto& pomm : Everybody()) pomm->AnimatorUnit()->SetBool(IS_ENDING_PLAYED, true);
    co_await Seconds(AFTER_ENDING);
}

}
