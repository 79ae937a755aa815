/*
 * Sets one icon to several stages in turn and checks its pictures, its label and whether it
 * answers a click. Using the same icon throughout shows whether parts of an earlier stage are left
 * over.
 */
#include "TestWorld.h"
#include "engine/content/Bundle.h"
#include "engine/template/Templates.h"
#include "engine/ui/Label.h"
#include "model/stage/Stage.h"
#include "unneeded/outgame/map/stage/LocationIcon.h"

using namespace Orbwell;

namespace {

using LocationIconTest = TestWorld;

TEST_F(LocationIconTest, ItShowsOneStageAfterTheOtherAndAnswersOnlyForOpenOnes) {
    Resources::I();
    LocationIcon& icon = Instantiate<LocationIcon>(scene);
    // Counts the images that are switched on, which makes a leftover show up as one too many.
    const auto images = [&] { return std::ranges::count_if(icon.Object().FindComponents<Image>(), &Image::IsEnabled); };
    int clicks = 0;
    const auto show = [&](int id, Net::StageCondition condition, int stars) {
        icon.Set(WHITE, {.Id = id, .Condition = condition}, stars, [&] { ++clicks; });
        icon.OnClick();
        return images();
    };

    const auto plain = show(11007, Net::StageCondition::Open, 0);
    // The stage's number is the end of its id, so 12 needs one digit more than 7.
    EXPECT_EQ(show(11012, Net::StageCondition::Open, 2), plain + 3);  // a digit and two stars
    EXPECT_EQ(show(11007, Net::StageCondition::Open, 0), plain);
    EXPECT_EQ(clicks, 3);

    show(11013, Net::StageCondition::Lock, 0);
    EXPECT_EQ(icon.Object().FindComponent<Label>()->text, "13");
    // The click on the locked stage isn't counted, while the three on open ones were.
    EXPECT_EQ(clicks, 3);
}

}
