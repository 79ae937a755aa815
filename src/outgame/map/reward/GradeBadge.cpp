/*
 * Shows a building's grade, or the word for the highest one, on a badge that is hidden below a
 * given grade.
 */
#include "outgame/map/reward/GradeBadge.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"

namespace Orbwell {

void ShowGradeBadge(GameObject& badge, Label& text, const Net::Item& item, GradeTextSizes sizes, int leastGrade) {
    const int grade = item.GetBuildingGrade();
    // With the default of 2, a building of grade 1 shows no badge.
    badge.SetActive(grade >= leastGrade);
    text.text = item.IsBuildingGradeMax() ? TextOf(Message::TOWN_BUILDING_LEVEL_MAX_ONLY) : std::to_string(grade);
    text.fontSize = item.IsBuildingGradeMax() ? sizes.max : sizes.number;
}

}
