/*
 * Checks MakeVeteran, which turns the player into one who has cleared the stages of both maps and
 * owns things of many kinds. One test holds him against the maps and the catalogue, the other
 * makes him again after he has spent something and compares the whole record.
 */
#include "data/DataWorld.h"
#include "engine/base/Text.h"
#include "model/chara/Chara.h"
#include "model/map/Map.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/stage/Stage.h"
#include "standin/inbox/Presents.h"
#include "standin/map/Map.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"
#include "standin/world/Veteran.h"

namespace Orbwell {

using VeteranTest = DataWorld;

TEST_F(VeteranTest, HasWonEveryStageAndOwnsSomeOfEverything) {
    MakeVeteran();
    for (int guideId = 1; guideId <= 2; ++guideId)
        for (const Net::Attraction& attraction : StandInMap::MapOf(guideId).Attractions)
            for (const Net::Stage& stage : attraction.Stages) EXPECT_TRUE(stage.IsClear()) << stage.Id;
    EXPECT_TRUE(StandInMap::Castle().CanPlay);
    for (const Net::Item& item : Catalogue::Everything())
        if (item.Type != Net::ItemType::Chara)
            EXPECT_GT(ThePlayer().AmountOf(item.Type, LeadingNumber(item.Attribute)), 0)
                << NameOf(item.Type) << " " << item.Attribute;
    // Compares both ways: he must own each chara whose AppearanceId is not 3, and none that has a
    // 3.
    for (const Net::Chara& chara : Catalogue::Charas())
        EXPECT_EQ(bool(ThePlayer().Owned(chara.Id)), chara.AppearanceId != 3) << chara.Name;  // some are left to win
    ThePlayer().Pay(Net::ItemType::GachaCoupon, 5, 12);
}

// Each start makes him one: that gives back what he has spent, and no more.
TEST_F(VeteranTest, IsTheSameWhenMadeAgain) {
    MakeVeteran();
    // From no gold, the next making brings him to its own level, and that is what `before` holds.
    ThePlayer().User->Gold = 0;
    MakeVeteran();
    const std::string before = ThePlayer().ToJson();
    const auto presents = Presents::I().Waiting.size();
    ThePlayer().Pay(Net::ItemType::Gold, 15'000);
    ThePlayer().Pay(Net::ItemType::SupportItem, 15, 11);
    MakeVeteran();
    EXPECT_EQ(ThePlayer().ToJson(), before);
    EXPECT_EQ(Presents::I().Waiting.size(), presents);
}

}
