/*
 * Fills a stage's dialog before opening it. Show keeps the id and the callback that the play
 * button uses later, so it has to come first.
 */
#include "outgame/map/UIStageTop.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "model/map/Stage.h"

namespace Orbwell {

void UIStageTop::Show(const Net::Stage& stage, int number, Action<int> newOnPlay) {
    stageId = stage.Id;
    onPlay = std::move(newOnPlay);
    stageName->text = TextOf(Message::STAGE_NUM, number);
    // With 2 stars won, indices 0 and 1 light up; without UserStage, none do.
    for (std::size_t i = 0; i < stars.size(); ++i)
        stars[i]->SetActive(stage.UserStage && int(i) < stage.UserStage->ClearStarAmount);
    PlayOpenSE();
    OpenDialog();
}

void UIStageTop::OnClickPlay() {
    PlayOpenSE();
    onPlay(stageId);
}

void UIStageTop::OnClickClose() {
    PlayCloseSE();
    CloseDialog();
}

}
