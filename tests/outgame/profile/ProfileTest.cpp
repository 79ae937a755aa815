/*
 * Drives the profile card from the map scene and checks both what is on the screen and which
 * requests went out. The fixture enters the map before each test, and a card is then opened as the
 * player's own or as another player's in a given state. An entry in refusals makes the next
 * request to that path fail, and the request after it succeeds. Steps are spaced by frames,
 * because dialogs need time to open before a click or a text can reach them.
 */
#include "Screenshot.h"
#include "core/view/LightManager.h"
#include "engine/text/Markup.h"
#include "model/player/User.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapWorld.h"
#include "outgame/profile/UIUserProfileDialog.h"
#include "outgame/profile/effect/UIUserItemEffectDialog.h"
#include "outgame/profile/medal/UIUserMedalListDialog.h"
#include "outgame/profile/name/ProfileTextDialogs.h"

using namespace Orbwell;
using State = FriendWindowState;

namespace {

class ProfileTest : public MapWorld {
protected:
    void SetUp() override { ASSERT_TRUE(EnterMap()); }

    static UIOutGameDialog& Hub() { return *OutGameUI::I()->OutgameDialog(); }
    UIUserProfileDialog& Card() { return *Any<UIUserProfileDialog>(); }

    void OpenOwn() {
        Hub().OpenOwnProfile();
        Frames(60);
        ASSERT_TRUE(IsUp<UIUserProfileDialog>());
    }

    template<class T>
    void Submit(const std::string& text) {
        Type<T>({text});
        Press("确定");
    }

    static bool SeesPomm() { return OutGameUI::I()->CharaCamera()->IsEnabled(); }

    std::string ButtonsFor(State state) {
        // Every press of a button is counted in answers, so a test can tell a card that was
        // answered from one that was merely closed.
        Hub().OpenProfileDialog(30001, {.state = state, .onButton = [this] { ++answers; }});
        Frames(60);
        std::string names;
        // Hidden buttons stay among the children, so inactive ones are skipped. Each name is
        // followed by a space, which is why the expected strings end in one.
        for (const Ref<GameObject>& button : Card().Object().Find("Box/Buttons")->Children())
            if (button->IsActive()) names += button->name + " ";
        return names;
    }

    int answers = 0;
};

TEST_F(ProfileTest, ThePlayerChangesWhatOthersReadAboutHim) {
    OpenOwn();
    Card().OnClickChangeNameButton();
    Frames(MOTION);
    Submit<UpdateNameDialog>("云");
    EXPECT_TRUE(Answer("请输入2~10字符的名字"));
    // U+200B has no width: the name looks like two plain characters and is long enough, but it is
    // still turned down.
    Submit<UpdateNameDialog>("云\u200b游");
    EXPECT_TRUE(Answer(TextOf(Message::INPUT_DISALLOW_ERROR)));
    // The refusal is used up by one request, so the same name is refused first and accepted when
    // it is submitted again.
    refusals["/api/user/change-name"] = {.message = "not now"};
    const std::string name = "<b>云游";  // is no tag
    Submit<UpdateNameDialog>(name);
    EXPECT_TRUE(Answer("not now"));
    EXPECT_NE(All().User().Name, name);
    Submit<UpdateNameDialog>(name);
    // The box reads markup, so the name has to appear escaped there, while the card says it as
    // typed.
    EXPECT_TRUE(Answer("名字已变更为\n" + EscapeTags(name)));
    EXPECT_TRUE(IsUp<UIUserProfileDialog>() && Says(name));
    // Four names were submitted but only two requests went out: the short name and the one with
    // the invisible character are stopped before the server is asked.
    EXPECT_EQ(Asked("/api/user/change-name"), 2);

    Card().OnClickChangeIntroductionButton();
    Frames(MOTION);
    // One character over the limit of 30.
    Submit<UpdateIntroductionDialog>(std::string(31, 'a'));
    EXPECT_TRUE(Answer("超过30个字"));
    // An empty introduction is accepted, and the card then shows a standard greeting in its place.
    Submit<UpdateIntroductionDialog>("");
    EXPECT_TRUE(Answer("简介已变更"));
    EXPECT_TRUE(Says("请多指教"));

    Card().OnClickMedalListButton();
    Frames(MOTION);
    const auto medals = Hub().Find<UIUserMedalListDialog>();
    EXPECT_TRUE(std::ranges::any_of(medals->Object().FindComponents<Label>(),
                                    [&](const Ref<Label>& label) { return label->text == name; }));
}

TEST_F(ProfileTest, ThePommStepsBackForWhatLiesOverTheCard) {
    const SceneLightType light = LightManager::I()->CurrentSceneLightType();
    OpenOwn();
    EXPECT_TRUE(SeesPomm());
    // If the list is refused, nothing comes to lie over the card, so the camera must stay enabled.
    refusals["/api/medal/list"] = {.message = "not now"};
    Card().OnClickMedalListButton();
    EXPECT_TRUE(Answer("not now"));
    EXPECT_TRUE(SeesPomm());

    Card().OnClickMedalListButton();
    Frames(MOTION);
    // The card is still there below the medal list, but its buttons must not open a second dialog
    // over it.
    Card().OnClickChangeNameButton();
    Frames(MOTION);
    EXPECT_TRUE(IsUp<UIUserMedalListDialog>());
    EXPECT_FALSE(IsUp<UpdateNameDialog>());
    EXPECT_FALSE(SeesPomm());

    // The first press closes only the list and brings the camera back; the second closes the card,
    // which turns the camera off and restores the light from before.
    PressBack();
    EXPECT_TRUE(SeesPomm());
    PressBack();
    EXPECT_FALSE(SeesPomm());
    EXPECT_EQ(LightManager::I()->CurrentSceneLightType(), light);
}

TEST_F(ProfileTest, TheButtonsAreThoseOfTheScreenThatOpenedIt) {
    struct Case {
        State state;
        const char* buttons;
        int answersByTheBackKey = 0;
    };
    // Of these states only Readonly counts an answer when the back key closes the card; the others
    // close without one.
    for (const Case& each :
         {Case{State::FriendListWindow, "Delete "}, Case{State::Apply, "Cancel "}, Case{State::SearchWindow, "Apply "},
          Case{State::OpenMap, "Ok "}, Case{State::Readonly, "Ok ", 1}, Case{State::Pending, "Refuse Accept "}}) {
        answers = 0;
        EXPECT_EQ(ButtonsFor(each.state), each.buttons) << NameOf(each.state);
        PressBack();
        EXPECT_EQ(answers, each.answersByTheBackKey) << NameOf(each.state);
        EXPECT_FALSE(IsUp<UIUserProfileDialog>());
    }
}

TEST_F(ProfileTest, WhatThePlayersItemsBringIsListed) {
    OpenOwn();
    Hub().Kept<UIUserItemEffectDialog>().OpenUserItemEffectDialog();
    EXPECT_TRUE(WaitsFor("每天得到1张抽10次的优惠券"));
    TakeScreenshot("gallery/item-effects");
}

}
