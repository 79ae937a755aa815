/*
 * Draws a team as a row of members on the button's face, along with the one who plays next. Both
 * SetMembers() calls end in SetCharas(), the first by looking up the team, the second by reducing
 * its members to their ids. Member objects are made as needed, kept in `members` and used again;
 * ids and backgrounds meet there by index, so either may be set first.
 */
#include "ui/team/UIFooterTeamButton.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/ui/Graphic.h"
#include "model/event/team/UserEventTeam.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

// ---- A member

void FooterTeamMember::Set(int charaId, bool isNext, bool hasPlayed) {
    nextBalloon->SetActive(isNext);
    black->SetActive(hasPlayed);
    memberIcon->Show(charaId);
}

void FooterTeamMember::SetIconBg(Ref<Sprite> sprite) {
    if (sprite) memberIconBg->sprite = sprite;
}

// ---- The team

void UIFooterTeamButton::InitTrans() {
    RectTransform& place = Rectangle();
    place.anchorMin = place.anchorMax = Vec2(0.5f);
    place.SetAnchoredPosition(Vec2(0));
    Object().SetAsFirstSibling();
}

void UIFooterTeamButton::SetMembers(std::uint32_t eventId) {
    const auto team = eventId == 0 ? Data<UserTeamData>().GetLastUpdateTeam() : Data<UserTeamData>().Get(eventId);
    if (team) SetMembers(team->Members, team->CurrentIndex);
}

void UIFooterTeamButton::SetMembers(const Net::List<Net::EventTeamMember>& team, int current) {
    std::vector<int> charaIds;
    for (const Net::EventTeamMember& member : team) charaIds.push_back(int(member.CharaId));
    SetCharas(charaIds, current);
}

// Unseen until they are somebody.
void UIFooterTeamButton::MakeMembers(std::size_t count) {
    // The list only grows. A shorter team hides what it doesn't need, and keeps it for later.
    while (members.size() < count) {
        members.push_back(&memberTemplate.Instantiate(*membersRoot));
        members.back()->Object().SetActive(false);
    }
}

void UIFooterTeamButton::SetCharas(const std::vector<int>& charaIds, int current) {
    MakeMembers(charaIds.size());
    for (std::size_t i = 0; i < members.size(); ++i) {
        members[i]->Object().SetActive(i < charaIds.size());
        // With `current` 1 of three, member 0 is black, member 1 has the balloon and member 2 has
        // neither.
        if (i < charaIds.size()) members[i]->Set(charaIds[i], int(i) == current, int(i) < current);
    }
    // An index at or past the end, as when three of three have played, leaves nobody next, and the
    // icon is given 0.
    const bool hasNext = current >= 0 && std::size_t(current) < charaIds.size();
    nextPommIcon->Show(hasNext ? charaIds[std::size_t(current)] : 0);
}

// ---- Its look

void UIFooterTeamButton::SetCaptionImage(Ref<Sprite> sprite) { Utility::DrawSprite(*caption, sprite, bool(sprite)); }

void UIFooterTeamButton::SetCharaIconBgImages(const std::vector<Ref<Sprite>>& sprites) {
    MakeMembers(sprites.size());
    for (std::size_t i = 0; i < sprites.size(); ++i) members[i]->SetIconBg(sprites[i]);
}

void UIFooterTeamButton::SetEnableNext(bool enable) { Utility::SetActiveAllSceneObject(disableTargetInResult, enable); }

}
