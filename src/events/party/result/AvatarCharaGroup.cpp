/*
 * Seats the party's characters for the result screen and makes them react to the outcome. The
 * group's Prepare pairs each seat with a lobby member, a friend relation and a look, and finishes
 * one avatar before it starts the next. The motions for the grade and the MVP are chosen from the
 * result stored there, so Prepare has to come first.
 */
#include "events/party/result/AvatarCharaGroup.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/User.h"
#include "model/puzzle/PartyProgress.h"
#include "ui/model/CharaFigure.h"

namespace Orbwell {

constexpr const char *REWARDED = "Reward", *APPLAUDS = "ApplauseMyPomm";

// ---- One

Routine AvatarChara::Prepare(Resource resource, CommonResource common, Shared<Net::PartyEventUser> member,
                             Shared<Net::Friend> relation) {
    // A member with the id 0 counts as an empty seat too. The avatar is then hidden and nothing is
    // loaded for it.
    const bool isThere = member && member->UserId != 0;
    Object().SetActive(isThere);
    if (!isThere) co_return;
    userId = member->UserId;
    co_await Net::FetchDisplayName(member);
    nameText->text = ShownNameOf(*member);
    nameText->largestSize = member->IsSelf() ? selfNameFontSize : othersNameFontSize;
    nameText->color = resource.PlayerNameColor;
    friendMark.ShowOn(*friendIcon, relation ? relation->GetFriendType() : Net::Friend::FriendType::NotFriend);

    if (resource.StandTemplate) Utility::InstantiateSceneObject(*resource.StandTemplate, standRoot);
    // PlayMVPDireciton switches this object on later. Without a template it stays null and the MVP
    // gets only the motion.
    if (common.MvpDirectionTemplate)
        mvpDirectionObject = Utility::InstantiateSceneObject(*common.MvpDirectionTemplate, mvpDirectionRoot, false);
    const auto figure = std::make_shared<CharaFigure>();
    // The awaited load fills the figure, so the character can be instantiated only after it.
    co_await CharaFigure::Load(member->CharaId, resource.AnimatorController, figure);
    chara = figure->Instantiate(*charaRoot);
    co_await CharaFigure::LoadSEs(chara);
}

void AvatarChara::PlayAnimation(std::string_view motion) const { PlayMotion(chara, motion); }

void AvatarChara::PlayMVPDireciton() const {
    PlayAnimation(REWARDED);
    if (mvpDirectionObject) mvpDirectionObject->SetActive(true);
}

// ---- All

Routine AvatarCharaGroup::Prepare(Resource resource, Shared<Net::PartyEventResult> result) {
    resultData = result;
    const auto& members = result->PartyLobbyInfo->PartyEventUsers;
    for (std::size_t seat = 0; seat < avatars.size(); ++seat) {
        // Seats past the end of the member list get null, which hides their avatar: with two
        // members, seats 0 and 1 are filled and seat 2 is empty.
        const auto member = seat < members.size() ? members.Share(seat) : nullptr;
        const auto relation =
            Find(result->Friends, [&](const Net::Friend& known) { return member && known.UserId == member->UserId; });
        // A seat without a look of its own gets the default one, with a white name and no stand.
        const auto look = HasIndex(resource.AvatarCharaResources, int(seat)) ? resource.AvatarCharaResources[seat]
                                                                             : AvatarChara::Resource();
        co_await avatars[seat]->Prepare(look, resource.AvatarCommonResource, member, relation);
    }
}

void AvatarCharaGroup::PlayAnimationAll(std::string_view motion) const {
    for (const auto& avatar : avatars) avatar->PlayAnimation(motion);
}

void AvatarCharaGroup::PlaySuccessGradeAnimation() const {
    // The clamp keeps the name within the four motions from SuccessGrade0 to SuccessGrade3; a step
    // of 5 would still play SuccessGrade3.
    PlayAnimationAll(fmt::format("SuccessGrade{}", std::clamp(int(resultData->GetMissionStep()), 0, 3)));
}

void AvatarCharaGroup::ApplauseMvpPlayer() const {
    // This is a list because several members can be the best at once; each of them is celebrated
    // and the others applaud.
    const std::vector<int> best = resultData->PartyProgress->MvpUserIds();
    for (const auto& avatar : avatars)
        if (std::ranges::count(best, avatar->UserId())) avatar->PlayMVPDireciton();
        else avatar->PlayAnimation(APPLAUDS);
}

void AvatarCharaGroup::ApplauseMyChara() const {
    for (const auto& avatar : avatars)
        avatar->PlayAnimation(avatar->UserId() == GlobalDataManager::I()->User().Id ? REWARDED : APPLAUDS);
}

}
