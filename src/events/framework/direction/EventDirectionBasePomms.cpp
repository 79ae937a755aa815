/*
 * Decides who stands in a direction, loads the models and sets the motions. Ids are written to the
 * controllers first; LoadCharaAssets then draws a pomm for each controller marked RANDOM_POMM and
 * updates the others. A changed model brings another controller, which a callback puts into the
 * old one's place in charaControllerSet, the list that the other methods start from. A change of
 * motion state goes through the groups by index and renews the sounds.
 */
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "events/framework/direction/EventDirectionBase.h"
#include "events/framework/kit/SoundsOf.h"
#include "model/player/User.h"

namespace Orbwell {

// Collected anew at each call and without empty places. A list kept across a model change may
// still name the old controllers.
std::vector<Ref<EventPommController>> EventDirectionBase::Charas() const {
    std::vector<Ref<EventPommController>> charas;
    for (const auto& group : charaControllerSet)
        std::ranges::copy_if(group.charaControllers, std::back_inserter(charas),
                             [](const auto& one) { return bool(one); });
    return charas;
}

// Unlike Charas, this keeps empty places, so an index here is the place in the group. An unknown
// group gives an empty list.
std::vector<Ref<EventPommController>> EventDirectionBase::CharaGroup(int group) const {
    if (!HasIndex(charaControllerSet, group)) return {};
    return charaControllerSet[std::size_t(group)].charaControllers;
}

void EventDirectionBase::ShowAllChara() {
    for (const auto& chara : Charas()) chara->ShowChara();
}

void EventDirectionBase::HideAllChara() {
    for (const auto& chara : Charas()) chara->HideChara();
}

// ---- Who comes

void EventDirectionBase::PrepareCharaIdsData() {
    // Marks all that aren't static to be drawn. OnUpdateCharacterId must follow, as it takes the
    // mark off the first of them for the partner.
    for (const auto& chara : Charas())
        if (!chara->IsStatic()) chara->SetCharaId(RANDOM_POMM);
    OnUpdateCharacterId();
}

void EventDirectionBase::OnUpdateCharacterId() {
    const auto partner = Find(Charas(), [](const auto& chara) { return !chara->IsStatic(); });
    if (!partner) return;
    // With the mark left on, LoadCharaAssets would draw someone at random in place of the partner.
    if (partner->CharaID() == RANDOM_POMM) partner->SetCharaId(-1);
    partner->SetCharaTargetId(GlobalDataManager::I()->User().CharaId);
}

void EventDirectionBase::Cast(int group, const std::vector<int>& ids) const {
    const auto places = CharaGroup(group);
    // With three places and the ids 5 and 8, the third place gets -1. Ids beyond the last place
    // are ignored.
    for (std::size_t i = 0; i < places.size(); ++i)
        if (places[i]) places[i]->SetCharaTargetId(i < ids.size() ? ids[i] : -1);
}

void EventDirectionBase::OnUpdateCharacter() {
    OnUpdateCharacterId();
    // Not awaited: the caller goes on at once, and IsLoadAssetsOver is false while the models
    // load.
    StartRoutine(LoadCharaAssets());
}

std::vector<int> EventDirectionBase::GetRandomPommId(int count, const std::vector<int>& excluded,
                                                     bool isFromUserChara) {
    std::vector<int> all, own = Data<UserCharaData>().GetAllUserCharaIds();
    for (const auto& chara : Data<CharaData>().GetAllWithoutExtraPomm()) all.push_back(chara.Id);
    // A player without pomms falls back to all of them, even if his own were asked for.
    const std::vector<int>& candidates = isFromUserChara && !own.empty() ? own : all;
    const auto drawn = Utility::GetRandomIds(count, candidates, excluded);
    // When the exclusions leave nobody, they are dropped, since a pomm seen twice is better than
    // an empty place.
    return drawn.empty() ? Utility::GetRandomIds(count, candidates, {}) : drawn;
}

// ---- Their models

Routine EventDirectionBase::LoadCharaAssets() {
    const Guard busy = Loading();
    std::vector<Ref<EventPommController>> drawn;
    std::vector<RoutineHandle> known;
    // Pomms with a known id load side by side; those to be drawn are collected and follow one
    // after the other.
    for (const auto& chara : Charas())
        if (chara->CharaID() == RANDOM_POMM) drawn.push_back(chara);
        else known.push_back(StartRoutine(UpdateCharaModel(chara)));
    co_await SetCharaModelRandom(drawn);
    for (const RoutineHandle& one : known) co_await one;
}

Routine EventDirectionBase::UpdateCharaModel(Ref<EventPommController> chara) {
    co_await Ask<>([&](auto updated) { chara->UpdateChara(InPlaceOf(chara, updated)); });
}

Routine EventDirectionBase::SetCharaModel(int charaId, Ref<EventPommController> chara) {
    co_await Ask<>([&](auto changed) { chara->ChangeChara(charaId, InPlaceOf(chara, changed)); });
}

Routine EventDirectionBase::SetCharaModelRandom(std::vector<Ref<EventPommController>> charas) {
    std::vector<int> excluded = RandomPommExclude();
    // Both the present and the wanted id are excluded, so a pomm whose model is still on its way
    // isn't drawn a second time.
    for (const auto& chara : Charas()) excluded.insert(excluded.end(), {chara->CharaID(), chara->WantedCharaID()});
    const auto ids = GetRandomPommId(int(charas.size()), excluded, true);
    // If fewer ids come back than there are controllers, the remaining controllers are left as
    // they are.
    for (std::size_t i = 0; i < std::min(ids.size(), charas.size()); ++i)
        if (charas[i]) co_await SetCharaModel(ids[i], charas[i]);
}

// By its place in the list: the old one is gone when the new one comes.
EventPommController::OnUpdated EventDirectionBase::InPlaceOf(Ref<EventPommController> chara, Action<> onUpdated) {
    // The search happens now, while the old controller is still listed; the callback only keeps
    // the two indices. The groups must therefore not be reordered or shortened while a model
    // loads.
    for (std::size_t set = 0; set < charaControllerSet.size(); ++set) {
        const auto& group = charaControllerSet[set].charaControllers;
        const std::size_t place = std::size_t(std::ranges::find(group, chara) - group.begin());
        if (place < group.size())
            return {this, [=, this](EventPommController& now) {
                        charaControllerSet[set].charaControllers[place] = now;
                        onUpdated();
                    }};
    }
    // A controller that stands in no group is not stored anywhere, but whoever waits must still be
    // told.
    return [onUpdated](EventPommController&) { onUpdated(); };
}

// ---- Their motions

Routine EventDirectionBase::ChangeDirectionCharaState(int state, bool isResetAnimator) {
    const Guard busy = Loading();
    // Gathered before the controllers change, as the old sounds can't be asked for afterwards. The
    // new ones are loaded before these are given up. If the state doesn't change, the same sounds
    // are loaded once and unloaded once.
    const auto old = SoundsOf(Charas());
    co_await SetDirectionCharaState(state, isResetAnimator);
    co_await LoadSe(SoundsOf(Charas()));
    UnloadSe(old);
}

Routine EventDirectionBase::SetDirectionCharaState(int state, bool isResetAnimator) {
    if (!HasIndex(pommStateControllers, state) || state == currentDirectionState.CharaState) co_return;
    currentDirectionState.CharaState = state;
    for (std::size_t i = 0; i < std::min(charaControllerSet.size(), pommStateControllers.size()); ++i) {
        const auto& [isRandomStart, controllers] = pommStateControllers[i];
        // A group without a controller for this state keeps the motions it has.
        if (!HasIndex(controllers, state) || !controllers[std::size_t(state)]) continue;
        // A group with a random start is reset even when the caller wanted its motions to go on.
        for (const auto& chara : charaControllerSet[i].charaControllers)
            if (chara)
                chara->ChangeAnimatorController(controllers[std::size_t(state)], isResetAnimator || isRandomStart,
                                                isRandomStart);
    }
    co_await OnDirectionCharaStateChanged(state, isResetAnimator);
}

}
