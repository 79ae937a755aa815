/*
 * Takes screenshots of the profile screens and their dialogs, one after another, for a person to
 * look at. Apart from entering the map it asserts nothing about them. Each screen gets some frames
 * to settle before its picture, and is closed with back before the next one opens.
 */
#include "Screenshot.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapWorld.h"
#include "outgame/profile/UIProfileDialog.h"
#include "outgame/profile/UIUserProfileDialog.h"
#include "outgame/profile/medal/UIUserMedalDetailDialog.h"
#include "model/player/UserMedal.h"
#include "outgame/profile/effect/UIUserItemEffectDialog.h"
#include "outgame/scoreattack/ScoreAttackFriendRankingDialog.h"
using namespace Orbwell;
class LookTest : public MapWorld {};
TEST_F(LookTest, Look) {
    ASSERT_TRUE(EnterMap());
    auto& hub = *OutGameUI::I()->OutgameDialog();
    hub.OpenOwnProfile();
    Frames(40);
    // Eight pictures, 20 frames apart, follow the animation of the own profile over 160 frames.
    for (int i = 0; i < 8; ++i) {
        TakeScreenshot(fmt::format("look/pose{}", i));
        Frames(20);
    }
    TakeScreenshot("look/own");
    auto& card = *Any<UIUserProfileDialog>();
    card.OnClickChangeNameButton();
    Frames(40);
    TakeScreenshot("look/name");
    PressBack();
    card.OnClickItemEffectShowButton();
    Frames(60);
    TakeScreenshot("look/effects");
    // The first back closes the effects, the second the own profile beneath them.
    PressBack();
    PressBack();
    hub.OpenProfileDialog(30001, {.state = FriendWindowState::SearchWindow});
    Frames(120);
    TakeScreenshot("look/friend");
    PressBack();
    // The medal is filled in by hand, so the detail dialog can be shown whether or not the player
    // owns one.
    Net::UserMedal medal;
    medal.EventType = Net::GameEventType::FixedTermRanking;
    medal.Rank = 1; medal.MedalId = 11; medal.Name = "全国大奖赛"; medal.Description = "在全国大奖赛中获得S级"; medal.EventRecord = "第128位";
    hub.Kept<UIUserMedalDetailDialog>().OpenDialog(medal);
    Frames(60);
    TakeScreenshot("look/medal");
    PressBack();
    hub.Kept<UIProfileDialog>().OpenDialog();
    Frames(60);
    TakeScreenshot("look/small");
    PressBack();
    hub.Kept<ScoreAttackFriendRankingDialog>().OpenRequest(1);
    Frames(60);
    TakeScreenshot("look/castle-friends");
}
