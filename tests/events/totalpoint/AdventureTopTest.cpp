#include "Screenshot.h"
#include "engine/ui/Label.h"
#include "events/EventWorld.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/reward/UIEventAdventureRewardDialog.h"
#include "model/event/EventTop.h"
#include "model/player/Item.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

using Type = Net::AdventureEventStageRewardType;

class AdventureTopTest : public EventWorld {};

TEST_F(AdventureTopTest, ARowSaysWhatItsStageTakes) {
    GameObject& screen = OutGameUI::I()->Object().FindComponent<Canvas>()->Object();
    int row = 0;
    for (const auto& [type, text] : {std::pair(Type::Normal, "1,200pt"),
                                     {Type::Special, "特别任务2"},
                                     {Type::FoundChara, "1,200pt 新伙伴"},
                                     {Type::JigsawComplete, ""}}) {
        Ref<UIEventAdventureRewardListItem> item;
        EventUtilityBase::LoadModel(screen, "totalpoint_stage_row", true, [&](Ref<GameObject> made) {
            item = made->GetComponent<UIEventAdventureRewardListItem>();
        });
        // The row is handed over in a callback, so it may not be there yet; stopping here keeps a
        // null item from being used below.
        ASSERT_TRUE(Within(10, [&] { return bool(item); }));
        // The mission index counts from zero: 1 has to be read as "特别任务2".
        Net::AdventureEventStageReward reward{
            .MissionIndexOfContinuousType = 1, .AdventureEventStageRewardType = type, .Id = 1, .RequirePoints = 1200};
        reward.Item = std::make_shared<Net::Item>();
        reward.Item->Name = "金币";
        reward.Item->Type = Net::ItemType::Coin;
        item->Set(reward);
        item->Rectangle().SetAnchoredPosition({0, 200.f - 130.f * float(row++)});
        std::string shown;
        // The texts are joined with nothing between them, so the blank in "1,200pt 新伙伴" must come
        // from a label itself.
        for (const Ref<Label>& label : item->Object().FindComponents<Label>())
            if (label->Object().name == "Points" || label->Object().name == "Special" ||
                label->Object().name == "Found")
                shown += label->text;
        EXPECT_EQ(shown, text);
    }
    Frames(30);
    TakeScreenshot("totalpoint/adventure-rows");
}

class BareTopTest : public EventWorld, public testing::WithParamInterface<int> {};

TEST_P(BareTopTest, WhatTheServerLeavesOutKeepsNobodyHere) {
    ASSERT_TRUE(GoToEvent(std::to_string(GetParam())));
    // Must be set before the event is opened, for opening it asks for the top.
    StandIn::I().Also<Net::EventTopApi>([](const auto&, Net::EventTopResponse& response) {
        response.AdventureEvent = nullptr;
        response.TotalPointEvent = nullptr;
    });
    EventGate::OpenEventList(GetParam());
    const auto isFree = [] { return EventTopManagerBase::I() && EventTopManagerBase::I()->CanEscape(); };
    if (!Within(20, isFree)) Press("知道啦");  // an invitation comes first
    EXPECT_TRUE(Within(60, isFree));
    PressBack();
    EXPECT_TRUE(ComesToMap());
    // Takes out just this message; other errors stay in the list.
    std::erase(errors, "piece is null");  // a jigsaw without pieces says so
}

INSTANTIATE_TEST_SUITE_P(Editions, BareTopTest, testing::Values(10011, 10012, 10013));

}
