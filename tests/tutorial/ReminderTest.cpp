/*
 * Checks which reminder is offered and what the server hears of the answer. Answer logs in,
 * replaces the list of reminders, plays them, clicks through the given method and returns the
 * saved statuses in order; each test compares these and whether a lesson then runs.
 */
#include "Screenshot.h"
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/account/UserCheckToken.h"
#include "tutorial/RemindTutorial.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

using namespace Orbwell;

namespace {

class ReminderTest : public GameWorld {
protected:
    static Net::RemindTutorial About(int id, std::string asset, bool isUsed = false) {
        return {.Id = id, .TutorialAssetName = std::move(asset), .Used = isUsed};
    }

    // The first is used, the second says nothing, and the third can be offered. Gives what the server has heard.
    std::vector<int> Answer(void (GuideCustomDialog::*answer)()) {
        std::vector<int> heard;
        StandIn::I().Also<Net::RemindTutorialSaveApi>([&](const Net::RemindTutorialSaveRequest& request, auto&) {
            EXPECT_EQ(request.Id, 3);
            heard.push_back(int(request.Status));
        });
        if (!LogIn()) return {};
        Frames(240);
        // Set only after the login, so that the test's own list is the one that is played.
        Data().RemindTutorials = {About(1, "tutorial/remind_friends", true), About(2, ""),
                                  About(3, "tutorial/remind_friends"), About(4, "tutorial/remind_friends")};
        TutorialManager::I()->StartRoutine(RemindTutorial::Play());
        Frames(60);
        const auto question = Ref<GuideCustomDialog>::From(TutorialCommonUIManager::I().NowGuideDialog());
        EXPECT_TRUE(question);
        TakeScreenshot("lessons/reminder");
        // ASSERT_TRUE can't be used in a function that returns a value, so a missing dialog is
        // reported above and skipped here.
        if (question) ((*question).*answer)();
        Frames(60);
        EXPECT_TRUE(Data().RemindTutorials[2].Used);
        // The fourth could be offered too, but one playing asks only one question.
        EXPECT_FALSE(Data().RemindTutorials[3].Used);
        return heard;
    }
};

TEST_F(ReminderTest, WhoeverDeclinesIsLeftAlone) {
    // Status 1 is sent whatever the answer; 2 follows only when the player declines.
    EXPECT_EQ(Answer(&GuideCustomDialog::OnClickNo), (std::vector{1, 2}));
    EXPECT_FALSE(TutorialManager::I()->IsTutorialPlaying);
}

TEST_F(ReminderTest, WhoeverAgreesSeesItsLesson) {
    EXPECT_EQ(Answer(&GuideCustomDialog::OnClickYes), (std::vector{1}));
    EXPECT_TRUE(TutorialManager::I()->IsTutorialPlaying);
}

}
