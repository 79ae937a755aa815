/*
 * Drives shares from the card on the screen to the phone's answer, the box that the player reads
 * and the request that counts the share. The fixture logs in and hooks up two recorders, one for
 * the reward and one for the counting request, so a test can send a card, answer the box and then
 * compare both. Pictures of the screen, posts on the timeline and the static helpers of ShareTools
 * are tested on the same fixture. Choices of the phone and handlers of the server stay in force
 * until a test replaces them, so they are set before the call that needs them.
 */
#include "Screenshot.h"
#include "core/scene/GameWorld.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Files.h"
#include "engine/ui/Label.h"
#include "model/edition/YbShareUp.h"
#include "model/social/KoloTimeline.h"
#include "platform/java/JavaNames.h"
#include "platform/kolo/KoloManager.h"
#include "platform/share/KOLOShareDialog.h"
#include "platform/share/ShareManager.h"
#include "platform/share/ShareTools.h"
#include "standin/phone/PhoneBox.h"

using namespace Orbwell;

namespace {

class ShareTest : public GameWorld {
protected:
    void SetUp() override {
        ASSERT_TRUE(LogIn());
        share = ShareManager::Instance();
        share->SetShareSucceed([this](auto) { ++rewarded; }, {});
        StandIn::I().On<Net::YbShareUpApi>([this](const auto& request, auto&) { counted.push_back(request.Position); });
    }

    void Send() {
        // The object lives until the end of the method, so it spans both the share and the frame
        // that follows.
        const Graphics graphics;
        share->ShareQQScreenShot();
        Frames(1);
    }

    // Reads the open message box and closes it.
    std::string Told(Dialog::Result answer = Dialog::Result::OK) {
        // Sixty frames give a box the time to come up, so "nothing" means that none was open by
        // then. The first open one is answered before its text is read.
        Frames(60);
        for (const Ref<Dialog>& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (dialog->IsOpened()) {
                dialog->OnButton(answer);
                return dialog->Object().Find("Box/Window/Body")->GetComponent<Label>()->text;
            }
        return "nothing";
    }

    bool IsSeen(const std::string& path) {
        // This asks for the whole chain of parents, so an enabled star inside a hidden panel
        // doesn't count as seen.
        return share->Object().Find("ShareUIManager/ShareContent/" + path)->IsActiveInHierarchy();
    }

    Ref<ShareManager> share;
    std::vector<int> counted;
    int rewarded = 0;
};

TEST_F(ShareTest, ACardGoesOutWithoutItsButtonsAndCountsAsWhatItWas) {
    // With a box on the phone the share stays unanswered until OnClickYes, which leaves room to
    // open another card in between.
    Phone::I().showsBoxes = true;
    share->IntScore = 128400;
    share->IntMaxCombo = 23;
    share->IntClearStarNum = 2;
    share->ScoreCaptionStr = "关卡 3";
    share->LevelScore();
    Frames(60);
    EXPECT_TRUE(IsSeen("LevelScorePanel/ClearStarPanel/Stars/Star2/Enable"));
    EXPECT_FALSE(IsSeen("LevelScorePanel/ClearStarPanel/Stars/Star3/Enable"));
    TakeScreenshot("share/stage");

    Send();
    const Picture card = Picture::Decode(Files::Read(Phone::I().asked.back().picture).value());
    EXPECT_EQ(std::pair(card.width, card.height), std::pair(640, 1010));
    TakeScreenshot("share/phone");

    // The rank card replaces the stage card while the first share is still waiting. Rank 4 has no
    // row of its own and lands in Other.
    share->OpenRank("1,000", 4);
    EXPECT_TRUE(IsSeen("RankPanel/Rank/Other") && !IsSeen("RankPanel/Rank/Third") && !IsSeen("LevelScorePanel"));
    world.FindComponent<PhoneBox>()->OnClickYes();
    TakeScreenshot("share/rank");
    EXPECT_EQ(Told(), "分享成功");
    // One request with position 2 has arrived, though the rank card was the open one when the
    // answer came.
    EXPECT_EQ(counted, std::vector{2});
    EXPECT_EQ(rewarded, 1);
    EXPECT_TRUE(TakeError().starts_with("the SDK answers a share"));
}

TEST_F(ShareTest, AShareThatDoesNotGoOutSaysWhyAndCountsNothing) {
    share->Hyposthenia();
    for (const auto [choice, text] :
         {std::pair{Phone::NO, "分享已取消。"}, {Phone::FAILURE, "没有发现相应的APP，\n请查看是否安装。"}}) {
        Phone::I().choices[Phone::Topic::Share] = choice;
        Send();
        EXPECT_EQ(Told(), text);
        // Both answers are compared by prefix, so the digits after -10 may differ between a
        // cancelled and a failed share.
        EXPECT_TRUE(TakeError().starts_with("the SDK answers a share with -10"));
        Frames(30);
    }
    EXPECT_TRUE(counted.empty());
}

TEST_F(ShareTest, ARefusedShareHasFailedOnlyWhenNoTryIsLeft) {
    using enum Net::ExceptionType;
    share->SetRewardedShare();
    share->Hyposthenia();
    for (const auto [refusal, answer, text] :
         {std::tuple{Retryable, Dialog::Result::Yes, "分享成功"}, {Notification, Dialog::Result::OK, "分享失败"}}) {
        bool isFirst = true;
        StandIn::I().On<Net::YbShareUpApi>([&](const auto&, auto&) {
            // The exchange makes the first request fail and lets the next one pass, so a retry
            // succeeds where there is one.
            if (std::exchange(isFirst, false)) throw StandIn::Refusal{refusal, "no"};
        });
        Send();
        // The first box tells of the refusal. Yes on the retryable one sends the request again,
        // while OK on the other gives up, and the box after it tells how it ended.
        EXPECT_NE(Told(answer), "nothing");
        EXPECT_EQ(Told(), text);
        EXPECT_EQ(Told(), "nothing");
        EXPECT_TRUE(TakeError().starts_with("the SDK answers a share"));
    }
}

TEST_F(ShareTest, NoCameraOfACardOutlivesItsTexture) {
    // The search starts one level above the manager and includes inactive objects, so cameras
    // beside it and switched off ones are found. It runs anew with each call, as cameras come and
    // go.
    const auto drawing = [&] { return share->Object().Parent()->FindComponents<Camera>(Inactive::Include); };
    share->Setup(2);
    share->AddOneS("小阳");
    share->AddOneS("小海");
    share->SetEnableRarity(4, 1);
    share->StartRoutine(share->OpenTenLotteryEffect());
    // Three frames leave the effect for ten in the middle of its run when the other effects start
    // on top of it.
    Frames(3);
    share->OpenCannonEffect();
    share->OpenOneLotteryEffect();
    share->LotteryTen();
    EXPECT_TRUE(IsSeen("TenLotteryPanel/Two/2/Row") && !IsSeen("TenLotteryPanel/Three"));
    // An enabled camera has to draw into a texture or have depth 100. Otherwise it would draw onto
    // the screen.
    for (const Ref<Camera>& camera : drawing())
        EXPECT_TRUE(!camera->IsEnabled() || camera->target || camera->depth == 100);
    share->CloseButton();
    for (const Ref<Camera>& camera : drawing()) EXPECT_FALSE(camera->IsEnabled());
}

TEST_F(ShareTest, TheShareSheetGetsAPictureOfTheScreenOnlyWithPermission) {
    const auto param = std::make_shared<Net::ShareParam>();
    param->FileName = "result";
    std::vector<bool> ends;
    const auto shareScreen = [&](Phone::Choice permission) {
        const Graphics graphics;
        Phone::I().choices[Phone::Topic::Permission] = permission;
        CommonUIManager::I()->Share(param, [&](bool isShared) { ends.push_back(isShared); });
        // The refusal needs one frame here because Told waits for its box itself. The permitted
        // share has to run to its end within these frames.
        Frames(permission == Phone::YES ? 30 : 1);
    };
    Device::I().screenSize = {320, 568};
    shareScreen(Phone::NO);
    EXPECT_NE(Told(), "nothing");
    shareScreen(Phone::YES);
    EXPECT_EQ(ends, std::vector({false, true}));
    const auto file = Files::Read(Phone::I().asked.back().picture);
    ASSERT_TRUE(file);
    const Picture picture = Picture::Decode(*file);
    bool isOpaque = true;
    // Pixels have four bytes with alpha as the last, so the loop visits bytes 3, 7, 11 and so on.
    for (std::size_t i = 3; i < picture.pixels.size(); i += 4) isOpaque &= picture.pixels[i] == 255;
    EXPECT_TRUE(isOpaque);
    EXPECT_EQ(TakeError(), Zelkor::Plugins::JavaNames::SHARE);
}

TEST_F(ShareTest, APostOnTheTimelineIsAskedForFirst) {
    std::vector<int> posted;
    StandIn::I().On<Net::ExternalServiceTimelineKoloTimelineApi>(
        [&](const auto& request, auto&) { posted.push_back(int(request.TimelineType)); });
    std::vector<bool> failures;
    // Both calls come before a frame has passed, so the second meets the dialog of the first and
    // is called back without a click.
    for (int i = 0; i < 2; ++i)
        CommonUIManager::I()->OpenKoloShareDialog(Net::KoloTimelineType::BingoRow, Net::List<std::string>(), "?",
                                                  [&](bool hasFailed) { failures.push_back(hasFailed); });
    Frames(30);
    EXPECT_EQ(failures.size(), 1u) << "the second one finds it open";
    CommonUIManager::I()->Common<KOLOShareDialog>().OnClickYes();
    EXPECT_NE(Told(), "nothing");
    // One post went out for two calls, and BingoRow is sent as the number 50000.
    EXPECT_EQ(posted, std::vector{50000});
    EXPECT_EQ(failures, std::vector({false, false}));
}

TEST_F(ShareTest, OnlyWhoIsLoggedInPostsOnTheTimeline) {
    int posted = 0;
    StandIn::I().On<Net::ExternalServiceTimelineKoloTimelineApi>([&](const auto&, auto&) { ++posted; });
    const auto param = std::make_shared<Net::ShareParam>();
    param->KoloTimeLine = std::make_shared<Net::KoloTimeLine>();
    // The order matters because posted isn't reset: it is 0 after the round without a login and 1
    // after the other. The share ends with true in both.
    for (const bool isLoggedIn : {false, true}) {
        KoloManager::I()->IsAssociate = true;
        KoloManager::I()->IsLoggedIn = isLoggedIn;
        std::vector<bool> ends;
        CommonUIManager::I()->Share(param, [&](bool isShared) { ends.push_back(isShared); });
        Frames(30);
        EXPECT_EQ(ends, std::vector{true});
        EXPECT_EQ(posted, int(isLoggedIn));
    }
}

TEST_F(ShareTest, RewardsAreKnownForDrawsAndStagesOnly) {
    // This value is static and would reach other tests, so it is set back to 0 after the calls.
    ShareTools::levelLeft = 3;
    std::vector<int> left;
    for (const int type : {1, 2, 3})
        ShareManager::ShareYbShareInitApi(type, [&](ShareManager::shareVo reward) { left.push_back(reward.Left); });
    ShareTools::levelLeft = 0;
    // Three types were asked and two answered, with 0 and with the 3 set above. The remaining one
    // never calls back.
    EXPECT_EQ(left, std::vector({0, 3}));
    EXPECT_FALSE(ShareTools::GetLotteryShareData());
    EXPECT_EQ(TakeError(), "GetLotteryShareData has no data");
}

TEST_F(ShareTest, ANewDayIsSeenOnce) {
    int days = 0;
    // The first call finds a new day and remembers it, so the second one stays silent.
    for (int i = 0; i < 2; ++i) ShareTools::CheckNowTime([&] { ++days; });
    EXPECT_EQ(days, 1);
}

}
