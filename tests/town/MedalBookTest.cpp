/*
 * Opens the medal list and the medal details from the hub and checks paging, tapping and which
 * parts of a medal are shown. Both dialogs come through Bring, which has to finish loading before
 * OpenDialog can be called.
 */
#include "Screenshot.h"
#include "engine/animation/Animator.h"
#include "model/player/UserMedal.h"
#include "outgame/hub/HubWorld.h"
#include "standin/world/Catalogue.h"
#include "town/medalbook/MedalRoomMedalDetailDialog.h"
#include "town/medalbook/MedalRoomMedalListDialog.h"

using namespace Orbwell;

namespace {

class MedalBookTest : public HubWorld {
protected:
    template<class T>
    Ref<T> Bring() {
        Ref<T> dialog;
        // Kept is asked only inside the callback, once the dialogs are there.
        Hub().OutgameDialog()->Bring("medalbook", [&] { dialog = Hub().OutgameDialog()->Kept<T>(); });
        EXPECT_TRUE(Await([&] { return bool(dialog); }));
        return dialog;
    }
};

TEST_F(MedalBookTest, PagesTurnAndEndAtTheLastMedal) {
    auto medals = SharesOf(Catalogue::Medals());
    // Nine medals fit on a page, so 13 make two pages: nine and then four, with medals[9] first on
    // the second.
    ASSERT_EQ(medals.size(), 13u);
    medals[1]->IsNew = true;
    MedalRoomMedalListDialog& book = *Bring<MedalRoomMedalListDialog>();
    int chosen = 0, closed = 0;
    book.OpenDialog(medals, [&](const Net::UserMedal& medal) { chosen = medal.MedalId; }, [&] { ++closed; });
    EXPECT_TRUE(Hub().Shield()->IsFilled());
    Frames(80);
    EXPECT_FALSE(Hub().Shield()->IsFilled());
    TakeScreenshot("medal_book");
    EXPECT_EQ(book.PageNum(), 2);
    EXPECT_FALSE(IsShown(book, "Box/Previous"));

    // A drag must go further than 8 to turn the page: -8 leaves it, -9 turns it.
    Pointer finger;
    finger.position.x = -8;
    book.OnDrag(finger);
    EXPECT_EQ(book.Page(), 0);
    finger.position.x = -9;
    book.OnDrag(finger);
    book.OnDrag(finger);  // while that one turns
    Frames(20);
    TakeScreenshot("medal_book_turns");
    Frames(80);
    EXPECT_EQ(book.Page(), 1);
    EXPECT_TRUE(IsShown(book, "Box/Previous") && !IsShown(book, "Box/Next"));
    TakeScreenshot("medal_book_end");
    book.Object().FindComponents<MedalRoomMedalListItem>().back()->OnClick();  // an empty place
    EXPECT_EQ(chosen, 0);
    book.Object().FindComponents<MedalRoomMedalListItem>().front()->OnClick();
    EXPECT_EQ(chosen, medals[9]->MedalId);
    book.OnClickClose();
    Frames(40);
    EXPECT_EQ(closed, 1);
}

TEST_F(MedalBookTest, OnlyRankedMedalsHaveARankAndPomms) {
    MedalRoomMedalDetailDialog& details = *Bring<MedalRoomMedalDetailDialog>();
    // Rank 9 counts as ranked and lists its pomms but shows no rank image. The last case keeps
    // rank 1 without an EventType, so the type decides, not the number.
    const struct {
        int rank, pomms;
        bool isRanked, hasRank, canView;
    } CASES[] = {{1, 2, true, true, true}, {9, 2, true, false, false}, {1, 0, false, false, false}};
    for (const auto& [rank, pomms, isRanked, hasRank, canView] : CASES) {
        Net::UserMedal medal = Catalogue::Medals()[1];
        medal.Rank = rank;
        if (!isRanked) medal.EventType = {};
        // An empty Action takes the view button away.
        details.OpenDialog(medal, canView ? Action<>([] {}) : Action<>());
        Frames(60);
        if (hasRank) TakeScreenshot("medal_details");
        const auto image = [&](const char* path) { return details.Object().Find(path)->GetComponent<Image>(); };
        // The back image is missing only for a ranked medal whose rank isn't shown, here rank 9.
        EXPECT_EQ(image("Box/Back")->IsEnabled(), hasRank || !isRanked) << rank;
        EXPECT_EQ(image("Box/Rank")->IsEnabled(), hasRank) << rank;
        EXPECT_EQ(int(details.Object().Find("Box/Pomms")->Children().size()), pomms) << rank;
        EXPECT_EQ(IsShown(details, "Box/View"), canView);
        details.OnClickClose();
        Frames(40);
    }
}

}
