/*
 * Brings the game to its map and touches it there, as the base of the map tests. EnterMap logs in
 * and lets the attractions land; Arrive and ComeBackFrom fill a SceneMap::Param and have Reopen
 * load the scene again with it. Press, MoveTo and Release go through Touch, which plays a frame
 * for each, and OnScreen turns places in the world into places for the finger. Map() and Park()
 * dereference the current SceneMap, so the map has to be loaded before they, or what builds on
 * them, are used.
 */
#pragma once

#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "model/map/AttractionDirection.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionResult.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/scene/SceneOutGame.h"
#include "scenes/PlayerWorld.h"
#include "standin/map/Map.h"

namespace Orbwell {

// The game on its map, with a finger.
class MapWorld : public PlayerWorld {
protected:
    // As a player who has been there before, until the attractions have landed.
    bool EnterMap() {
        // Set before the login, for without a guide the game opens on the guide list and not on
        // the attractions.
        AttractionSaveData().SetGuideId(1);
        return LogIn() && ReachesMap();
    }

    bool ReachesMap() {
        if (!Reaches(SceneType::OutGame)) return false;
        Frames(150);
        return bool(SceneMap::Current());
    }

    // The map is loaded anew.
    bool Reopen(Shared<SceneMap::Param> map) {
        const auto outGame = std::make_shared<SceneOutGame::Param>();
        outGame->subSceneType = SceneType::Map;
        outGame->subSceneParam = std::move(map);
        SceneManager::I()->ChangeScene({SceneType::OutGame, true, outGame});
        // The scene being left may be an OutGame too, so the change gets two frames to begin
        // before Reaches looks at the type.
        Frames(2);
        return Reaches(SceneType::OutGame);
    }

    // The server hears of a win, and the map is opened as the result would open it.
    bool ComeBackFrom(int stageId, int stars) { return Arrive(stageId / 1000, stageId, Win(stageId, stars)); }

    // A new map, with what the server has now. Location 0 is the attraction top.
    bool Arrive(int locationId, int stageId = 0, Shared<Net::AttractionDirection> direction = {}) {
        // ComeBackFrom(11006, 2) comes here with location 11, as 11006 / 1000 is 11. Its Win is an
        // argument of the call, so the server knows the result before the map is loaded.
        const auto map = std::make_shared<SceneMap::Param>();
        map->SelectLocationId = locationId;
        map->PrevStageId = stageId;
        if (direction) map->Direction = direction;
        return Reopen(map);
    }

    // Tells the server of a win without playing it. Tests that only need cleared stages drop the
    // direction; given to Arrive, it lets the map show what the win has changed.
    static Shared<Net::AttractionDirection> Win(int stageId, int stars) {
        Net::AttractionFinishResponse answer;
        answer.AttractionResult = std::make_shared<Net::AttractionResult>();
        StandInMap::RememberStage(stageId, stars, answer);
        answer.AttractionDirection->PrevClearStartAmount = answer.AttractionResult->PrevClearStarAmount;
        answer.AttractionDirection->ClearStartAmount = stars;
        return answer.AttractionDirection;
    }

    // Looked up at each call, since Reopen puts another SceneMap in place and references from
    // before it go stale.
    static MapManager& Map() { return *SceneMap::Current()->MapManager(); }
    static UIMapAttraction& Park() { return *Map().MapAttraction(); }
    static GlobalDataManager& All() { return *GlobalDataManager::I(); }
    static int Tickets() { return OutGameUI::I()->Header()->TicketCount(); }

    template<class T>
    Ref<T> Any() {
        return world.Root().FindComponent<T>();
    }

    template<class T>
    bool IsUp() {
        return Any<T>() && Any<T>()->IsOpened();
    }

    // Tests the condition before each frame, so one that holds already costs no time, and once
    // more at the end; it has to bear being asked repeatedly.
    template<class Condition>
    bool Within(float seconds, Condition condition) {
        for (int i = 0; i < int(seconds / STEP) && !condition(); ++i) Frames(1);
        return condition();
    }

    // By the server's clock, which then ticks.
    void LetPass(double seconds) {
        All().Time.SetServerTime(All().Now() + TimeSpan::FromSeconds(seconds));
        Frames(90);
    }

    // ---- The finger

    static Vec2 OnScreen(const Component& inWorld) {
        return Map().MapCamera()->WorldToScreen(inWorld.Object().Transform().WorldPosition());
    }

    using PlayerWorld::Press;
    // The using above keeps the base's Press callable, which this overload would hide.
    void Press(Vec2 place) {
        Touch([&](Input& input) { input.Press(place); });
    }
    void MoveTo(Vec2 place) {
        Touch([&](Input& input) { input.Move(place); });
    }
    void Release() {
        Touch([&](Input& input) { input.Release(); });
    }

    void Tap(Vec2 place, int framesAfter = 60) {
        Press(place);
        Release();
        Frames(framesAfter);
    }

    void TapAttraction(int locationId) { Tap(OnScreen(*Park().GetAttractionIcon(locationId))); }
    void TapStage(int stageId) { Tap(OnScreen(*Map().MapStage()->GetStageIconByStageId(stageId))); }

    // ---- Message boxes

    // Of the one that is open, which is then confirmed; "" where there is none.
    std::string Confirm(Dialog::Result result = Dialog::Result::OK) {
        // The labels are read before the button is pressed, while the box is still open.
        for (const Ref<Dialog>& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>()) {
            if (!dialog->IsOpened()) continue;
            std::string text;
            for (const Ref<Label>& label : dialog->Object().FindComponents<Label>()) text += label->text;
            dialog->OnButton(result);
            Frames(60);
            return text;
        }
        return "";
    }

    // Whether one came up that says that.
    bool Answer(const std::string& text, Dialog::Result result = Dialog::Result::OK) {
        return WaitsFor(text) && Confirm(result).find(text) != std::string::npos;
    }

private:
    template<class Step>
    void Touch(Step step) {
        // The step gets one frame to itself; BeginFrame after it keeps later frames from taking
        // the same press or release as new.
        Input::I().BeginFrame();
        step(Input::I());
        Frames(1);
        Input::I().BeginFrame();
    }
};

}
