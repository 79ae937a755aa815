/*
 * Puts the number of the member whose turn it is on a mark, and moves the mark to a point on the
 * screen. SetLook replaces the number sprites, so ResetTeamOrder has to follow it.
 */
#include "events/guide/stage/UITeamMark.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "events/framework/data/EventStageSelectData.h"
#include "model/event/team/UserEventTeam.h"

namespace Orbwell {

void UITeamMark::SetLook(const EventStageSelectTeamUIData& look) {
    numberSprites = look.numberSprites;
    if (look.bgSprite) teamMarkBg->sprite = look.bgSprite;
    if (look.nextSprite) teamMarkNextImg->sprite = look.nextSprite;
}

void UITeamMark::ResetTeamOrder(std::uint32_t eventId) {
    const auto team = Data<UserTeamData>().Get(eventId);
    // With four sprites, an index of 4 hides the mark, as does an unknown team.
    const bool hasNumber = team && team->CurrentIndex < numberSprites.size();
    Object().SetActive(hasNumber);
    if (hasNumber) teamMarkNumberImg->sprite = numberSprites[team->CurrentIndex];
}

void UITeamMark::Relocation(Vec2 screen) {
    // The local position counts from the parent, so the point is converted into the parent's
    // space.
    Rectangle().SetLocalPosition({ScreenToLocal(RectOf(*Object().Parent()), screen), 0});
}

}
