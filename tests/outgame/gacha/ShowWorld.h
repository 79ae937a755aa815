/*
 * Gives tests a hub in which the show of a draw can run without the screen that sells it. Play
 * fills the response with results and starts a DrawSeller, whose routine loads the show, runs it
 * and then sets isOver. IsOver reads that flag through seller, so Play has to come first.
 */
#pragma once
#include "engine/draw/Camera.h"
#include "model/gacha/GachaResult.h"
#include "model/player/User.h"
#include "outgame/gacha/show/GachaDirectionController.h"
#include "outgame/gacha/show/GachaScenery.h"
#include "outgame/gacha/show/UICharaGetDialog.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/map/MapWorld.h"
#include "outgame/treasure/ElectedTreasureList.h"

namespace Orbwell {

// Stands in for the screen that sells the draws.
class DrawSeller : public Behaviour {
public:
    // Response and info are taken by value because the routine outlives the call that starts it;
    // references to the caller's arguments would dangle after the first wait.
    Routine Play(Net::GachaLotResponse response, GachaLotInfo info) {
        const auto show = OutGameUI::I()->GachaDirection();
        co_await show->LoadAsync(response);
        co_await show->Proc(info);
        isOver = true;
    }
    bool isOver = false;

    REFLECT(DrawSeller, Behaviour)
};

// The hub with the show of a draw.
class ShowWorld : public MapWorld {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterMap());
        // The Guard is kept in a member, so the hub's view stays hidden beyond the end of SetUp.
        view = OutGameView{.dim = false}.Hide();
        SceneManager::I()->DispatchAll("OnOpenTreasure");
    }

    static Net::GachaResult Drawn(int charaId, bool isNew = true, int rarity = 2) {
        Net::GachaResult result{.CharaId = charaId, .CharaRarity = rarity, .IsNew = isNew};
        result.PrevGachaResultParam = std::make_shared<Net::GachaResultParam>();
        result.CurrentGachaResultParam = std::make_shared<Net::GachaResultParam>();
        *result.CurrentGachaResultParam = {.StackCount = 1, .SkillExp = 100, .Score = 350};
        // A known character goes from 300 to 350, a gain of 50. For a new one the previous
        // parameters exist too, but keep their defaults.
        if (!isNew) *result.PrevGachaResultParam = {.SkillExp = 0, .Score = 300};
        return result;
    }

    void Play(const std::vector<Net::GachaResult>& results, GachaLotInfo info = {},
              Net::GachaLotResponse response = {}) {
        for (const auto& result : results) response.GachaResults.Add(result);
        seller = scene.AddChild("Seller").AddComponent<DrawSeller>();
        seller->StartRoutine(seller->Play(response, info));
    }

    static GachaDirectionController& Show() { return *OutGameUI::I()->GachaDirection(); }
    static UIGachaDirection& Overlay() { return *Show().CurrentUIGachaDirection(); }
    bool HasCard() {
        return Within(20, [] { return Overlay().IsOpenedCharaDialog(); });
    }
    bool IsOver() {
        return Within(20, [this] { return seller->isOver; });
    }

    Ref<DrawSeller> seller;
    Guard view;
};

}
