/*
 * Keeps the characters of a team standing in an event's background, and places the mark over the
 * next one to play. Reload takes the latest team, PlaceTeam exchanges only the characters that
 * differ, then loads their sounds and calls OnCreatePomm, where the equipped variant hands out its
 * objects. Mark and gauge come from outside through Join and may be absent. The order of places
 * and the index of the next member both depend on isChangePommByOrder and have to agree.
 */
#include "events/guide/stage/EventBgModel.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/draw/Camera.h"
#include "events/framework/kit/EventPommController.h"
#include "events/framework/kit/SoundsOf.h"
#include "events/guide/stage/UIPartsTeamStageProgress.h"
#include "events/guide/stage/UITeamMark.h"
#include "model/event/team/UserEventTeam.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

void EventBgModel::Join(Ref<UITeamMark> teamMark, Ref<UIPartsTeamStageProgress> progress) {
    mark = teamMark;
    gauge = progress;
}

void EventBgModel::OnDestroy() {
    // The sound manager may already be gone when the scene is torn down.
    if (const auto sounds = SoundManager::I()) sounds->UnloadSEs(bgSoundIDs);
}

// ---- The team

Routine EventBgModel::Reload(Action<> onComplete) {
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    if (const auto team = Data<UserTeamData>().GetLastUpdateTeam(); team && team->EventTeam) {
        if (mark) mark->ResetTeamOrder(team->GetKey());
        co_await PlaceTeam(team);
    } else LogError("the team has no data");
    // Called without a team as well, so the caller never waits in vain; the shield is still held
    // at this point.
    onComplete();
}

Routine EventBgModel::PlaceTeam(Shared<Net::UserEventTeam> team) {
    const std::vector<int> order = GetTeamOrder(*team);
    if (pommControllers.empty()) LogError(fmt::format("{} has no places for pomms", Object().name));
    else if (pommControllers.size() < order.size())
        LogError(fmt::format("{} has too few places for pomms", Object().name));

    // The shorter of the two lists sets the limit, so too few places leave members out after the
    // logged error.
    for (std::size_t i = 0; i < std::min(order.size(), pommControllers.size()); ++i) {
        const int charaId = int(team->Members[std::size_t(order[i])].CharaId);
        const auto before = pommControllers[i];
        // Places without a controller, and those that already show the right character, are passed
        // over, which keeps a repeated Reload cheap.
        if (!before || before->CharaID() == charaId) continue;
        // Waits until the exchange reports back. The controller it hands over takes the old one's
        // place in the list, so later code must read pommControllers[i] and not before.
        co_await Ask<>([&](Reply<std::monostate> changed) {
            before->ChangeChara(charaId, {this, [=, this](EventPommController& now) {
                                              pommControllers[i] = now;
                                              changed();
                                          }});
        });
        if (isResetAnimatorWhenModelChanged && pommControllers[i]) pommControllers[i]->PlayAnimation();
    }
    // Follows the loop because the sounds are collected from the controllers that are now in
    // place.
    co_await LoadSE();
    OnCreatePomm();
}

Routine EventBgModel::LoadSE() {
    // Ids gather over several reloads without duplicates, so OnDestroy can release them together.
    for (const std::uint32_t id : SoundsOf(pommControllers))
        if (std::ranges::count(bgSoundIDs, id) == 0) bgSoundIDs.push_back(id);
    return SoundManager::I()->LoadSEsSync(bgSoundIDs);
}

std::vector<int> EventBgModel::GetTeamOrder(const Net::UserEventTeam& team) const {
    const int count = std::min(int(team.EventTeam->MemberAmount), int(team.Members.size()));
    std::vector<int> order;
    // With three members and CurrentIndex 1, the order is 1, 2, 0: the next one stands in front.
    // With no members the loop doesn't run, so there is no modulo by zero.
    for (int i = 0; i < count; ++i) order.push_back(isChangePommByOrder ? (i + team.CurrentIndex) % count : i);
    return order;
}

int EventBgModel::GetNextPommIndex() const {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    // When places rotate, the next member is already at place 0; otherwise the place is the
    // member's own index.
    return isChangePommByOrder || !team ? 0 : team->CurrentIndex;
}

Ref<EventPommController> EventBgModel::NextPomm() const {
    const std::size_t index = std::size_t(GetNextPommIndex());
    return index < pommControllers.size() ? pommControllers[index] : nullptr;
}

std::vector<EventBgModel::Member> EventBgModel::Members() const {
    std::vector<Member> members;
    for (const auto& pomm : pommControllers)
        if (pomm && pomm->CharaID() > 0) members.push_back({pomm->CharaID(), pomm->CharaRoot()});
    return members;
}

Ref<GameObject> EventBgModel::NextMemberRoot() const { return NextPomm() ? NextPomm()->CharaRoot() : nullptr; }

void EventBgModel::SetPlaying(bool playing) {
    for (const auto& pomm : pommControllers) {
        // An ID below 1 means the place has no character, the same test by which Members leaves it
        // out.
        if (!pomm || pomm->CharaID() < 1) continue;
        if (playing) pomm->PlayAnimation();
        else pomm->StopAnimation();
    }
}

// ---- The mark, and the gauge

Vec3 EventBgModel::GetNextPommMarkPosition() const {
    const auto pomm = NextPomm();
    if (!pomm) return Vec3(0);
    const Vec3 place = pomm->Object().Transform().WorldPosition();
    const auto body = pomm->CharaMovePoint();
    const Vec3 moving = body ? body->Transform().WorldPosition() : place;
    // The height comes from the background and not from the character, so the mark stays level
    // while the body moves. Sideways and in depth it follows the body only where the flags say so.
    return {pommMarkFollowX ? moving.x : place.x,
            Object().Transform().WorldPosition().y + nextPommMarkOffsetY - POMM_HEIGHT,
            pommMarkFollowZ ? moving.z : place.z};
}

Vec2 EventBgModel::NextMarkScreenPosition() const { return modelCamera->WorldToScreen(GetNextPommMarkPosition()); }

void EventBgModel::SetupPommMarkPosition() {
    if (mark && mark->Object().IsActive()) mark->Relocation(NextMarkScreenPosition());
}

void EventBgModel::SetupProgress(const std::vector<std::uint32_t>& points, const Net::StageClearMission& mission,
                                 int currentIndex) {
    if (gauge) gauge->SetupProgress(mission, {points.begin(), points.end()}, currentIndex);
}

// ---- What they hold

void EventBgModelWithEquipment::OnCreatePomm() {
    // This runs after each placing, even if no character has changed, so the earlier objects must
    // go first or they would pile up.
    Utility::DestroySceneObjects(held);
    held.clear();
    // Equipment belongs to the place and not to the character: piece i goes to whoever stands at
    // place i.
    for (std::size_t i = 0; i < std::min(equipments.size(), pommControllers.size()); ++i) {
        const Equipment& piece = equipments[i];
        if (!piece.equipment || !pommControllers[i]) continue;
        GameObject& object = pommControllers[i]->InstantiateObjectInJoint(piece.equipment->Object(), piece.jointName);
        // Set after the object is attached, so offset and rotation apply relative to the joint.
        object.Transform().position = piece.equipmentOffset;
        object.Transform().SetEulerAngles(piece.equipmentRotation);
        // The held object takes the background's layer, so that it is drawn along with it.
        object.SetLayerOfAll(Object().layer);
        held.push_back(object);
    }
}

}
