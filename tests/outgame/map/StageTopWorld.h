/*
 * A base for map tests: every test starts on a map already entered, and a failed entry ends it in
 * SetUp. From there a test reaches the stage icons, the server's own record of a stage and the
 * visible texts of an object. The finger helpers turn a part's place in the world into a screen
 * point through the camera of its canvas, and tap there.
 */
#pragma once
#include "model/map/Map.h"
#include "model/stage/Stage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapWorld.h"

namespace Orbwell {

// The same, for the screens and dialogs that lie over the attractions.
class StageTopWorld : public MapWorld {
protected:
    void SetUp() override { ASSERT_TRUE(EnterMap()); }

    static UIMapStage& StageTop() { return *Map().MapStage(); }
    static StageIcon& Icon(int stageId) { return *StageTop().GetStageIconByStageId(stageId); }

    // As the server has it.
    static Net::Stage& StageOf(int stageId) {
        // The thousands of an id pick the attraction, counted from 11, and the rest picks the
        // stage, counted from 1. So 11001 is Attractions[0].Stages[0] and 12003 is
        // Attractions[1].Stages[2]. The id must belong to a stage that exists, as no range is
        // checked here.
        return StandInMap::MapOf(1).Attractions[stageId / 1000 - 11].Stages[stageId % 1000 - 1];
    }

    template<class T>
    bool Opens() {
        return Within(20, [&] { return IsUp<T>(); });
    }

    static std::string TextsOf(const GameObject& object) {
        std::string texts;
        for (const auto& label : object.FindComponents<Label>())
            if (label->IsEnabled() && !label->text.empty()) texts += label->text + "|";
        return texts;
    }

    // ---- The finger

    static Vec2 InCanvas(const GameObject& object) {
        const RectTransform& rect = *object.Transform().AsRect();
        const Vec3 middle = rect.WorldPlacement().At(Vec3(rect.LocalRect().Center(), 0));
        return object.FindComponentAbove<Canvas>()->ActiveCamera()->WorldToScreen(middle);
    }

    void TapPart(const Component& screen, std::string_view path, int framesAfter = 60) {
        Tap(InCanvas(*screen.Object().Find(path)), framesAfter);
    }

    void Drag(Vec2 from, Vec2 way, int frames) {
        Press(from);
        // The finger moves in equal steps and ends exactly at from + way: with 4 frames it stops
        // at a quarter, a half, three quarters and the whole. Without the casts, 1 / 4 would be 0
        // and it would jump only at the last step.
        for (int i = 1; i <= frames; ++i) MoveTo(from + way * (float(i) / float(frames)));
        Release();
    }

    void PressBackKey() {
        Input::I().keys = {"Escape"};
        Frames(1);
        Input::I().BeginFrame();
    }
};

}
