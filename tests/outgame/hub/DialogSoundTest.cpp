/*
 * Checks which sounds are heard when a key of a hub dialog is tapped. SetUp brings the bundles
 * that are asked for, has the sounds told and points std::clog at a string stream. SoundsOf opens
 * a dialog, taps the key and picks the names of the sounds out of that stream. The log is emptied
 * just before the tap, so what opening the dialog wrote doesn't count.
 */
#include <iostream>
#include "engine/app/Options.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/header/UITicketCheckDialog.h"
#include "outgame/profile/effect/UIUserItemEffectDialog.h"
#include "outgame/profile/name/ProfileTextDialogs.h"
#include "photo/studio/PhotoModeSelect.h"
#include "social/training/select/FriendCharaTrainingCharaSelect.h"
#include "town/parade/offer/ParadeWindows.h"

using namespace Orbwell;

namespace {

class DialogSoundTest : public HubWorld {
protected:
    void SetUp() override {
        HubWorld::SetUp();
        for (const char* bundle : {"photo_mode", "profiles", "friend_training", "paradeoffer"}) {
            bool isThere = false;
            Hub().OutgameDialog()->Bring(bundle, [&] { isThere = true; });
            ASSERT_TRUE(Await([&] { return isThere; }));
        }
        Options::I().tellsSounds = true;
        // Setting a buffer returns the one used until now. TearDown has to put it back, because
        // log dies with the fixture while std::clog lives on.
        before = std::clog.rdbuf(log.rdbuf());
    }
    void TearDown() override { std::clog.rdbuf(before); }

    // What is heard from a tap on that key until the dialog has gone.
    template<class T>
    std::vector<std::string> SoundsOf(std::string_view key) {
        DialogBase& dialog = Hub().OutgameDialog()->Kept<T>();
        dialog.OpenDialog();
        Frames(40);
        log.str("");
        Tap(dialog, key);
        EXPECT_TRUE(dialog.IsClosed()) << key;
        constexpr std::string_view SIGN = "[sound:Trace] ";
        std::vector<std::string> sounds;
        std::istringstream lines(log.str());
        // From "[sound:Trace] se_000013 x" the 14 characters of SIGN are dropped and the rest is
        // cut at the next space, which leaves "se_000013". Without such a space the rest of the
        // line is taken.
        for (std::string line; std::getline(lines, line);)
            if (line.starts_with(SIGN))
                sounds.push_back(line.substr(SIGN.size(), line.find(' ', SIGN.size()) - SIGN.size()));
        return sounds;
    }

    std::ostringstream log;
    std::streambuf* before = nullptr;
};

TEST_F(DialogSoundTest, AChoiceIsHeardOnceAlsoWhereItClosesItsDialog) {
    using Sounds = std::vector<std::string>;
    const Sounds chosen{"se_000013"}, closed{"se_000018"};
    EXPECT_EQ(SoundsOf<UITicketCheckDialog>("Box/Close"), closed);
    EXPECT_EQ(SoundsOf<UITicketCheckDialog>("Box/Go"), chosen);
    // The log still holds the lines of the last tap, as it is emptied only before the next one.
    EXPECT_NE(log.str().find("UITicketCheckDialog::OnClickButton"), std::string::npos) << log.str();
    EXPECT_EQ(SoundsOf<SelectPhotoModeDialog>("Box/Album"), chosen);
    EXPECT_EQ(SoundsOf<SelectPhotoModeDialog>("Box/Close"), closed) << "after a choice";
    EXPECT_EQ(SoundsOf<UpdateNameDialog>("Box/Ok"), chosen) << "the name is as it was";
    EXPECT_EQ(SoundsOf<UIUserItemEffectDialog>("Box/Ok"), chosen);
    EXPECT_EQ(SoundsOf<HoldNormalParadeConfirmDialog>("Box/Yes"), chosen);
    EXPECT_EQ(SoundsOf<FriendCharaTrainingCharaSelectConfiremDialog>("Box/Yes"), Sounds()) << "the answer is heard";
}

}
