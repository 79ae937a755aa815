/*
 * Fills the figures and rows that stand for a party's members in the result. AvatarChara loads a
 * figure for one seat and remembers the user's id, by which the result picks whom to animate;
 * EachUserResultWidgetItem fills one row from a member and his progress. Both take the name from
 * ShownName, so the player is called the same in both places.
 */
#include "events/party/PartyMembers.h"
#include "core/resource/ResourceManager.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/User.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "ui/model/CharaFigure.h"

namespace Orbwell {

static bool IsSelf(const Net::PartyEventUser& member) { return member.UserId == GlobalDataManager::I()->User().Id; }

static std::string ShownName(const Net::PartyEventUser& member) {
    return IsSelf(member) ? MessageManager::I()->GetSubMessage("70000_PARTY_SELF_NAME") : member.Name;
}

Routine AvatarChara::Prepare(Shared<Net::PartyEventUser> member, Color seatColor) {
    // An empty seat is only hidden: userId keeps its old value, -1 at first, and no figure is
    // loaded.
    Object().SetActive(bool(member));
    if (!member) co_return;
    userId = member->UserId;
    nameText->text = ShownName(*member);
    nameText->fontSize = IsSelf(*member) ? selfNameFontSize : othersNameFontSize;
    stand->color = seatColor;

    const auto figure = std::make_shared<CharaFigure>();
    // chara is set only after this wait, so Prepare has to be over before PlayAnimation can reach
    // the figure.
    co_await CharaFigure::Load(member->CharaId, animatorController, figure);
    chara = figure->Instantiate(*charaRoot);
}

void AvatarChara::PlayAnimation(std::string_view motion) const { PlayMotion(chara, motion); }

void EachUserResultWidgetItem::Prepare(const Net::PartyEventUser& member, Color seatColor,
                                       const Net::InGameMissionProgress& progress, const std::string& unit,
                                       bool isMvp) {
    backgroundImage->color = seatColor;
    nameText->text = ShownName(member);
    selfIndicateArrowImage->SetActive(progress.IsMyProgress());
    mvpTextImage->SetActive(isMvp);
    // The value and the notice of a lost connection exclude each other. Both texts are filled
    // anyway, and only these switches decide which one is seen.
    missionValueText->Object().SetActive(!progress.HasLostConnectionWithNoProgress());
    missionValueText->text = Format("{0:N0}{1}", progress.MissionValue, unit);
    lostConnectionText->Object().SetActive(progress.HasLostConnectionWithNoProgress());
    lostConnectionText->text = MessageManager::I()->GetSubMessage("70000_PARTY_LOST_CONNECTION");
    const auto show = [this](Ref<Sprite> face) { Utility::DrawSprite(*userCharaImage, face, true, false); };
    // The row does not wait for the face; the holder passes it to show, which draws it.
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(member.CharaId, {this, show});
}

}
