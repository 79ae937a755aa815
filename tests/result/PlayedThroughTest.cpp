/*
 * Plays stages from the first shot to the map and checks what the labels said on the way.
 * PlayToTheMap() shoots, takes away the remaining shots to end the play, then calls ReadAndGoOn()
 * turn after turn until the map's scene is current. ReadAndGoOn() gathers label texts in `said`
 * before it clicks onward, so the tests look into `said` once PlayToTheMap() has returned.
 */
#include "Screenshot.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "ingame/ServedStage.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "result/UIResultControl.h"
#include "standin/events/PartyLobby.h"
#include "standin/world/Roster.h"

// Whole plays, with what the stand-in for the server makes of them.
namespace Orbwell {

class PlayedThroughTest : public ServedStage {
protected:
    std::set<std::string> said;  // on the result screen

    bool PlayToTheMap(int stageId) {
        if (!Begin(stageId)) return false;
        for (int turn = 0; turn < 15; ++turn) {
            ShootOnce();
            Frames(75);
        }
        // However many shots the stage still grants, the play ends here, after at most fifteen.
        GameManager::I()->SetRestShootCount(0);
        if (!PlayOut() || !Verdict()) return false;
        const auto isOnMap = [] {
            const auto scene = SceneManager::I()->CurrentScene();
            return scene && scene->Type() == SceneType::OutGame;
        };
        // Sixty turns bound the loop, so a screen without a known button fails the test instead of
        // hanging it.
        for (int turn = 0; turn < 60 && !Comes(isOnMap, 2); ++turn) {
            if (std::getenv("RESULT_PICTURES")) TakeScreenshot(fmt::format("result/played-{}-{:02}", stageId, turn));
            ReadAndGoOn();
        }
        return isOnMap();
    }

    void ReadAndGoOn() {
        Ref<Button> onward;
        for (const auto& label : world.Root().FindComponents<Label>()) {
            if (!label->IsEnabled() || !label->Canvas() || !label->Canvas()->IsShown()) continue;
            said.insert(label->text);
            // A skip button counts just while nothing better has turned up; a later confirming
            // label replaces it, and a skip found after one is ignored.
            if (label->text == "确定" || label->text == "下一步" || label->text == "收下" ||
                (label->text == "跳过" && !onward))
                onward = label->Object().FindComponentAbove<Button>();
        }
        if (onward) onward->Click();
    }
};

TEST_F(PlayedThroughTest, AFirstScoreAttackOvertakesAFriend) {
    EXPECT_TRUE(PlayToTheMap(SCORE_ATTACK_SHORTCUT));
    const auto friends = Roster::I().Friends();
    EXPECT_TRUE(std::any_of(friends.begin(), friends.end(), [this](auto& one) { return said.contains(one.Name); }));
}

TEST_F(PlayedThroughTest, APartyBringsPoints) {
    EXPECT_TRUE(PlayToTheMap(PARTY_SHORTCUT));
    EXPECT_TRUE(said.contains(PartyLobby::I().Played->PartyEventUsers[1].Name) && said.contains("参加派对"));
    for (const std::string& text : said)  // the others bring more than 300 together, which isn't the player's doing
        EXPECT_FALSE(text.ends_with("只") && std::atoi(text.c_str()) >= 300) << text;
}

}
