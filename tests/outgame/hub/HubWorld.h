/*
 * Brings a test to the running out-game and gives it short ways to reach and operate the screens
 * there. SetUp boots the game, fetches the player's data and changes the scene, in that order, so
 * test bodies can use the accessors straight away. The helpers run frames themselves, since
 * nothing on screen moves on between them.
 */
#pragma once
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/User.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/scene/SceneOutGame.h"
#include "ui/loading/UIShield.h"

// The out-game of a player who has logged in, with nothing but its frame: the map and its news are out of the way.
class HubWorld : public GameWorld {
protected:
    void SetUp() override {
        ASSERT_TRUE(Boot());
        bool isIn = false;
        // The scene is entered only after the player's data has arrived, since its screens draw
        // from it.
        All().Data.UserTopApi([&](auto&) { isIn = true; });
        ASSERT_TRUE(Await([&] { return isIn; }));
        const auto param = std::make_shared<Orbwell::SceneOutGame::Param>();
        param->subSceneType = Orbwell::SceneType::Campaign;
        Orbwell::SceneManager::I()->ChangeScene({Orbwell::SceneType::OutGame, false, param});
        ASSERT_TRUE(Reaches(Orbwell::SceneType::OutGame));
        Frames(30);
    }

    template<class Condition>
    bool Await(Condition condition) {
        // Tries the condition before the first frame and gives up after 900. It is evaluated once
        // more for the result, so it should be free of side effects.
        for (int i = 0; i < 900 && !condition(); ++i) Frames(1);
        return condition();
    }

    static Orbwell::GlobalDataManager& All() { return *Orbwell::GlobalDataManager::I(); }
    static Orbwell::OutGameUI& Hub() { return *Orbwell::OutGameUI::I(); }
    static Orbwell::UIGlobalHeader& Header() { return *Hub().Header(); }
    static Orbwell::UIFooterControl& Footer() { return *Hub().Footer(); }

    // Empty where it is hidden.
    static std::string TextAt(const Engine::Component& screen, std::string_view path) {
        // The path has to exist and lead to a label, as neither result is checked.
        const auto label = screen.Object().Find(path)->GetComponent<Engine::Label>();
        return label->IsEnabled() && label->Object().IsActiveInHierarchy() ? label->text : "";
    }
    static bool IsShown(const Engine::Component& screen, std::string_view path) {
        return screen.Object().Find(path)->IsActiveInHierarchy();
    }
    void Tap(const Engine::Component& screen, std::string_view path) {
        // Clicks the button directly, whether or not it can be seen, so a test that cares has to
        // check IsShown too. The frames let whatever the click opens settle.
        screen.Object().Find(path)->GetComponent<Engine::Button>()->Click();
        Frames(40);
    }

    // False where no message box is open.
    bool PressOk() {
        bool wasOpen = false;
        // Presses OK in every box that is open at this moment; one that opens during the frames
        // below is left for the next call.
        for (const auto& box : Orbwell::CommonUIManager::I()->Object().FindComponents<Orbwell::Dialog>())
            if (box->IsOpen()) box->OnClickOk(), wasOpen = true;
        Frames(40);
        return wasOpen;
    }
};
