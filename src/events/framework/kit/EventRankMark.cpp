/*
 * Shows a medal for each rank that has a picture, and the text beyond: with three pictures, rank 2
 * takes the second and rank 4 the text.
 */
#include "events/framework/kit/EventRankMark.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void EventRankMark::Show(int rank, const std::string& text) {
    const bool hasMedal = rank > 0 && rank <= int(rankImages.size());
    medal->SetEnabled(hasMedal);
    if (hasMedal) medal->sprite = rankImages[std::size_t(rank - 1)];
    rankText->text = rank > int(rankImages.size()) ? text : "";
}

void EventRankMark::Say(const std::string& text) {
    Show(0, "");
    rankText->text = text;
}

}
