/*
 * Checks two widgets made from their templates: a row that shows a friend, and posters that turn
 * page by page. The row is filled by a routine and judged by the texts and sprites seen in it, the
 * posters by their arrow and by where their strip comes to rest.
 */
#include "engine/ui/control/Selectable.h"
#include "model/social/Friend.h"
#include "ui/widget/WidgetWorld.h"
#include "unneeded/ui/widget/ChangePoster.h"
#include "unneeded/ui/widget/FriendRows.h"

using namespace Orbwell;

namespace {

using RowsTest = WidgetWorld;

TEST_F(RowsTest, AFriendOfTheGame) {
    auto& row = Instantiate<GameOnlyFriendListItemBundle>(scene);
    const auto user = std::make_shared<Net::Friend>();
    user->Name = "Mio";
    user->CharaId = 3;
    user->ClearStarCount = 27;
    // Relative to the world's own clock, so the row has a time in the past to tell, whatever the
    // day.
    user->LastLoginAt = data.Now() - TimeSpan::FromHours(3);
    row.StartRoutine(row.SetupAsync(user));
    Frames(8);
    const std::string seen = Seen(row.Object());
    // The introduction was left unset, so its default has to appear. Each part is looked for on
    // its own, so their order doesn't matter.
    for (const char* part : {"Mio ", "27 ", "前 ", "PROFILE_DEFAULT_INTRODUCTION ", "chara_sprite_sun "})
        EXPECT_NE(seen.find(part), std::string::npos) << part << " in " << seen;
}

TEST_F(RowsTest, PostersTurnBothWays) {
    auto& posters = Instantiate<ChangePoster>(scene);
    const auto fields = Engine::FieldsOf(posters);
    const Ref<Transform> strip = fields.Get("contentParent").As<Ref<Transform>>();
    const Ref<Button> right = fields.Get("listArrowRight").As<Ref<Button>>();
    posters.NextPage();
    posters.NextPage();  // there is none
    // The arrow goes at once, before the strip has moved.
    EXPECT_FALSE(right->Object().IsActive());
    Frames(20);
    // One page of 640, although two were asked for.
    EXPECT_EQ(strip->LocalPosition().x, -640);
    posters.PrevPage();
    EXPECT_TRUE(right->Object().IsActive());
    Frames(20);
    EXPECT_EQ(strip->LocalPosition().x, 0);
}

}
