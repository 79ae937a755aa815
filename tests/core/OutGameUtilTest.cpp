/*
 * Exercises the helpers of OutGameUtil one by one: waits for models and sounds, sound ids in
 * animation cues, counting numbers, score bonuses, and the answers of a phone's store. The waits
 * run as routines on the data manager and need frames to get on. The cue, bonus and store helpers
 * give their results at once.
 */
#include "core/ContentWorld.h"
#include "core/sound/SoundManager.h"
#include "core/util/OutGameUtil.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "model/map/StandbyBonus.h"
#include "model/player/Item.h"
#include "model/shop/BillingPack.h"
#include "model/shop/PaymentsDeposit.h"

using namespace Orbwell;

using OutGameUtilTest = ContentWorld;

TEST_F(OutGameUtilTest, ModelsAndSoundsEndTheirWait) {
    auto& data = scene.AddComponent<GlobalDataManager>();
    const auto chara = std::make_shared<Net::Chara>();
    chara->Id = 5;
    chara->AssetSuffix = "sun";
    data.Data.Chara.Save(chara);
    std::vector<std::string> models;
    const auto keep = [&](GameObject& model) { models.push_back(model.name); };
    data.StartRoutine(OutGameUtil::LoadMiddleCharacter(5, keep));
    data.StartRoutine(OutGameUtil::LoadLowCharacter(5, keep));
    Frames(10);
    // The two loads may end in either order.
    std::ranges::sort(models);
    EXPECT_EQ(models, (std::vector<std::string>{"chara_low_sun", "chara_mid_sun"}));

    scene.AddComponent<SoundManager>();
    const RoutineHandle sound = data.StartRoutine(OutGameUtil::LoadAsyncSE(12345));
    EXPECT_TRUE(sound.IsRunning());
    Frames(60);
    // The wait must end even for a sound that can't be found. Each error left has to name it, with
    // the id 12345 filled up to six digits.
    EXPECT_FALSE(sound.IsRunning()) << "there is no such sound";
    while (!errors.empty()) EXPECT_NE(TakeError().find("se_012345"), std::string::npos);
}

TEST_F(OutGameUtilTest, CuesNameTheirSounds) {
    OutGameUtil::SoundIds ids;
    for (const std::vector<std::string>& parameters :
         std::vector<std::vector<std::string>>{{"PlaySE", "12"},
                                               {"PlaySE", "12"},
                                               {"PlayConditionSE", "1", "12", "13"},
                                               {"PlayConditionSE", "1"},
                                               {"PlaySE"}})
        OutGameUtil::SetAnimationEventSEFromParameters(parameters, ids);
    // 12 is named three times and kept once. The "1" after PlayConditionSE isn't taken for a
    // sound, and cues that lack a sound add nothing.
    EXPECT_EQ(ids, (OutGameUtil::SoundIds{12, 13}));
    EXPECT_THROW(OutGameUtil::SetAnimationEventSEFromParameters({"PlaySE", "-1"}, ids), std::exception);
}

TEST_F(OutGameUtilTest, NumbersCountToTheirEnd) {
    std::vector<std::int64_t> values;
    bool isComplete = false;
    // 2^60 + 1 has more digits than a double can hold, so the last value is exact only if it
    // doesn't come out of floating-point interpolation.
    constexpr std::int64_t MANY = (std::int64_t(1) << 60) + 1;
    OutGameUtil::CommonTween<std::int64_t>(
        5, MANY, 0.5f, [&](std::int64_t value) { values.push_back(value); }, [&] { isComplete = true; });
    Frames(40);
    EXPECT_TRUE(isComplete);
    EXPECT_EQ(values.front(), 5);
    EXPECT_EQ(values.back(), MANY);
    EXPECT_TRUE(std::ranges::is_sorted(values));
}

TEST_F(OutGameUtilTest, WaitingPommsAddToTheScore) {
    const auto add = [](int baseScore, int id, const char* amount) {
        Net::StandbyBonus bonus;
        bonus.Id = id;
        Net::StandbyBonusParam param;
        param.Params.Add(amount);
        return OutGameUtil::GetStandByBonusAddScore(baseScore, bonus, param);
    };
    // Bonus 1 is a percentage, rounded down: 15% of 999 is 149.85, which gives 149. Bonus 2 adds
    // its amount as it is, and 3 adds nothing.
    EXPECT_EQ(add(999, 1, "15"), 149);
    EXPECT_EQ(add(999, 2, "300"), 300);
    EXPECT_EQ(add(999, 3, "15"), 0);
}

TEST_F(OutGameUtilTest, ThePhonesStoreAnswers) {
    // The value of "result" isn't valid JSON, yet the fields before it must still be read. The
    // fraction of the gold is cut off, 120.9 to 120, and the unknown "more" is passed over.
    const auto result = OutGameUtil::DeserializePurchaseDepositResult(
        "{\"code\": 100, \"gold\": 120.9,\n\"billingMenus\": [{\"productId\": \"gold_1\", \"price\": 6, \"more\": "
        "true}],\n"
        "\"result\": what the store says}\n}");
    EXPECT_EQ(result->Code, Net::PaymentResult::Ok);
    EXPECT_EQ(result->Gold, 120);
    ASSERT_EQ(result->BillingMenus.size(), 1);
    EXPECT_EQ(result->BillingMenus[0].ProductId, "gold_1");
    EXPECT_EQ(result->BillingMenus[0].Price, 6);
    // A number in quotes is refused rather than converted.
    EXPECT_THROW(OutGameUtil::DeserializePurchaseDepositResult("{\"gold\": \"120\"}"), std::exception);
    EXPECT_THROW(OutGameUtil::DeserializePurchaseDepositResult(""), std::exception);

    // Despite its name this reads a point from text. An expireAt of 0 is the Unix epoch.
    const Net::PaymentPoint point =
        OutGameUtil::SerializePaymentPoint("{\"id\": 3, \"itemName\": \"点数\", \"expireAt\": 0}");
    EXPECT_EQ(point.Id, 3);
    EXPECT_EQ(point.ItemName, "点数");
    EXPECT_EQ(point.ExpireAt.ToUtc(), DateTime::UNIX_EPOCH);
}
