/*
 * Fills a label and a face from the event's data during setup, then listens to the score in play
 * and destroys its object as soon as the shown value is beaten or the display is hidden.
 */
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/hud/Pictures.h"
#include "ingame/hud/UIManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventPrepares.h"

namespace Orbwell {

// The player's best score in the ranking, and the pomm that made it, until it is beaten.
class GlobalRankingHighScore : public StartDirectionControl {
    Routine OnSetup() override {
        const auto prepare = EventParam().fixedTermRankingEventPrepare;
        // isViewing stays false here, and OnPlay takes that as the sign to remove the object.
        if (!prepare || prepare->DisplayCharaId < 1) co_return;
        isViewing = true;
        highScore = prepare->HighScore;
        scoreText->text = Utility::FormatNumber(highScore);
        co_await ShowFace(charaImage, prepare->DisplayCharaId);
    }

    void OnPlay() override {
        if (isViewing) UIManager::I()->SetOnUpdateScore(this, &GlobalRankingHighScore::OnHighScore);
        else Object().Destroy();
    }

    void OnHighScore(int score) {
        // A tie leaves it up: with 5000 shown, 5000 changes nothing and 5001 removes it.
        if (score > highScore) Object().Destroy();
    }

    void OnHide() override { Object().Destroy(); }

    Ref<Image> charaImage;
    Ref<Label> scoreText;
    bool isViewing = false;
    int highScore = 0;

    REFLECT(GlobalRankingHighScore, StartDirectionControl, charaImage, scoreText)
};

}
