/*
 * Checks the order in which ShowResultRewardDialog presents several rewards. A small dialog writes
 * its loading and showing into story, while the test plays the user and closes whatever is open,
 * frame by frame, until the routine ends.
 */
#include "events/reward/UIEventItemGetDialog.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/player/Item.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/ReceivedRewards.h"
#include "ui/screen/DialogBase.h"

using namespace Orbwell;
using Reward = Net::TeamMatchEventReceivedDailyReward;

namespace {

// Shared at file level because the dialog is created by the code under test and can't be handed a
// reference.
std::string story;

class ResultOfTest : public DialogBase {
public:
    // Takes the reward by value, so the coroutine owns its copy across the wait.
    Routine OnLoad(Reward reward) {
        story += fmt::format("load{} ", reward.DayId);
        co_await NextFrame();
    }
    void Set(const Reward& reward) { story += fmt::format("show{} ", reward.DayId); }
    REFLECT(ResultOfTest, DialogBase)
};

class ReceivedRewardsTest : public HubWorld {};

TEST_F(ReceivedRewardsTest, EachResultIsFollowedByThePommsThatItHasBrought) {
    story.clear();
    Net::ResultRewardChara chara;
    chara.Item = std::make_shared<Net::Item>();
    static_cast<Net::IItemIconData&>(*chara.Item) = {Net::ItemType::Chara, 1, "1001", "小太阳"};
    // The first day brings the same character twice, which must still give two dialogs; the second
    // brings none.
    const Net::List<Reward> rewards = {{.DayId = 1, .ResultRewardCharas = {chara, chara}, .SeId = 13},
                                       {.DayId = 2, .SeId = 13}};
    const RoutineHandle all = Hub().StartRoutine(ShowResultRewardDialog<ResultOfTest>("portal", rewards));

    std::set<std::int64_t> pomms;
    // The bound keeps a routine that hangs from blocking the run.
    for (int i = 0; i < 3000 && all.IsRunning(); ++i, Frames(1)) {
        const auto result = Hub().OutgameDialog()->Find<ResultOfTest>();
        if (result && result->IsOpened()) result->Close();
        const auto pomm = Hub().Object().FindComponent<UIEventItemGetDialog>();
        if (!pomm) continue;
        // Day two may not even load while a dialog of day one is waiting.
        EXPECT_EQ(story, "load1 show1 ");
        // One dialog can be found on several frames, so instances are counted, not sightings.
        pomms.insert(std::int64_t(pomm->InstanceId()));
        pomm->OnClickOk();
    }
    EXPECT_FALSE(all.IsRunning());
    EXPECT_EQ(pomms.size(), 2u);
    EXPECT_EQ(story, "load1 show1 load2 show2 ");
    EXPECT_FALSE(Hub().OutgameDialog()->Find<ResultOfTest>());
}

}
