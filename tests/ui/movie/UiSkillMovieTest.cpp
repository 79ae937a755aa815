/*
 * Tests which part of the skill movie panel is seen while a movie is chosen, loaded, played and
 * stopped. The constructor logs in and saves the characters before it makes the panel, so that
 * SetChara has data to find. The tests then tap through OnClickMovie and let frames pass, and
 * compare either the status at once or the enabled parts later.
 */
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "model/chara/CharaSkill.h"
#include "ui/movie/UiSkillMovie.h"

using namespace Orbwell;
using Status = UiSkillMovie::MovieStatus;

namespace {

class UiSkillMovieTest : public GameWorld {
protected:
    UiSkillMovieTest() {
        EXPECT_TRUE(LogIn());
        // Character 3 has neither a movie nor an image, which gives the tests a panel with nothing
        // to play.
        for (const auto& [id, name] : {std::pair(1, "skill_plum"), {2, "skill_sun"}, {3, ""}}) {
            const auto chara = std::make_shared<Net::Chara>();
            chara->Id = id;
            chara->CharaSkill = std::make_shared<Net::CharaSkill>();
            chara->CharaSkill->PlayMovieName = name;
            chara->CharaSkill->PlayMovieImage = id < 3 ? "Chara_Sprite_Plum" : "";
            GlobalDataManager::I()->Data.Chara.Save(chara);
        }
        panel = Instantiate<UiSkillMovie>(world.AddScene("Panel"));
    }

    std::string Seen() {
        // Looking takes time: the twenty frames let a load that is under way come to its end
        // before the parts are read.
        Frames(20);
        std::string names;
        for (const auto& part : panel->Object().Children())
            if (part->GetComponent<Graphic>()->IsEnabled()) names += part->name;
        return names;
    }

    Ref<UiSkillMovie> panel;
};

TEST_F(UiSkillMovieTest, ATapPlaysTheMovieAndAnotherStopsIt) {
    panel->SetChara(1);
    EXPECT_EQ(Seen(), "PreviewNotice");
    panel->OnClickMovie();
    EXPECT_EQ(panel->Status(), Status::Loading);
    // A second tap during the load doesn't call it off; the movie is still seen afterwards.
    panel->OnClickMovie();
    EXPECT_EQ(Seen(), "Movie");
    panel->OnClickMovie();
    EXPECT_EQ(Seen(), "PreviewNotice");
    panel->OnClickMovie();
    // No frame runs between the tap and this check, so the panel has to play at once, without a
    // second load.
    EXPECT_EQ(panel->Status(), Status::Playing) << "its pack is still there";

    panel->SetChara(3);
    panel->OnClickMovie();
    EXPECT_EQ(Seen(), "Notice");
}

TEST_F(UiSkillMovieTest, APackThatComesForAnotherCharacterIsLetGo) {
    panel->SetChara(1);
    panel->OnClickMovie();
    // The character changes before a frame has run, so the first pack is still on its way.
    panel->SetChara(2);
    EXPECT_EQ(Seen(), "PreviewNotice");
    panel->SetChara(1);
    panel->OnClickMovie();
    EXPECT_EQ(Seen(), "Movie");
}

TEST_F(UiSkillMovieTest, AFailureConcernsOnlyWhoStillWaits) {
    panel->SetMovie("missing", 0, "");
    // The round that is stopped goes first, because nothing here closes the dialog that the
    // waiting round opens.
    for (const bool isWaiting : {false, true}) {
        panel->OnClickMovie();
        if (!isWaiting) panel->StopMovie(true);
        Frames(60);
        EXPECT_EQ(CommonUIManager::I()->IsOpenNetworkErrorDialog(), isWaiting);
    }
    EXPECT_EQ(std::exchange(errors, {}).size(), 2u);  // both have failed
}

}
