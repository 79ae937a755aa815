/*
 * Follows the publisher's SDK manager through log-in, payment, play time, frame rate, notices and
 * start parameters on the simulated phone. Most tests set what the phone will answer or report,
 * call the manager, and compare what its callbacks wrote into the shared record.
 */
#include "engine/device/Device.h"
#include "platform/PhoneWorld.h"
#include "platform/sdk/YbSdkManager.h"

using namespace Orbwell;

namespace {

class PublisherTest : public PhoneWorld {
protected:
    // The words are written without a space, so an answer that came twice would read inin and fail
    // the comparison.
    std::string LogIn(Phone::Choice choice) {
        phone.choices[Topic::Login] = choice;
        sdk.ShowLoginView([this](auto) { heard += "in"; }, [this](auto) { heard += "cancelled"; },
                          [this](auto) { heard += "failed"; });
        return Heard();
    }

    YbSdkManager& sdk = YbSdkManager::Instance();
};

TEST_F(PublisherTest, ALogInHasOneAnswerAndLastsUntilTheAccountIsSwitched) {
    EXPECT_EQ(LogIn(Phone::NO), "cancelled");
    EXPECT_EQ(LogIn(Phone::FAILURE), "failed");
    EXPECT_FALSE(sdk.HasLogined);
    EXPECT_EQ(LogIn(Phone::YES), "in");
    // The phone would now say no, but the log-in still stands and counts. Only after the switch
    // below does the same choice cancel again.
    EXPECT_EQ(LogIn(Phone::NO), "in");
    EXPECT_TRUE(sdk.HasLogined);

    sdk.SetSwitchAccountCallBack(Hear("switched"));
    sdk.SwitchAccount();
    EXPECT_EQ(Heard(), "switched ");
    EXPECT_EQ(LogIn(Phone::NO), "cancelled");
}

TEST_F(PublisherTest, APaymentHasOneOfThreeAnswers) {
    sdk.SetOnPurchaseProductSucceed(Hear("paid"));
    sdk.SetOnPurchaseProductFailed(Hear("failed"));
    sdk.SetOnPurchaseProductUnknow(Hear("unknown"));
    for (const auto [choice, answer] :
         {std::pair{Phone::YES, "paid:7 "}, {Phone::NO, "failed:7 "}, {Phone::FAILURE, "unknown:7 "}}) {
        phone.choices[Topic::Pay] = choice;
        sdk.ShowPayView("7", "gold", "Gold", "6", "", "");
        EXPECT_EQ(Heard(), answer);
    }
}

TEST_F(PublisherTest, PlayTimeIsReportedEveryFiveMinutes) {
    phone.secondsAllowed = 600;
    sdk.SetOnAddGameTimeCallBack([this](const YbSdkManager::GameTimeData& report) { heard += report.addictionStatus; });
    // 6100 frames of 0.1 make 610 seconds, just past the second mark of five minutes, so exactly
    // two reports are due. The first carries status 0 and the second, with the 600 allowed seconds
    // used up, status 1.
    for (int i = 0; i < 6100; ++i) world.Frame(0.1f);
    EXPECT_EQ(Heard(), "01");
    // Broken JSON must end in a logged error and not in a call with a half filled report.
    world.Send("YbSdkManager", "onAddGameTimeCallBack", "{");
    EXPECT_EQ(Heard(), "");
    EXPECT_NE(TakeError(), "no error");
}

TEST_F(PublisherTest, TheFrameRateFollowsTheMemory) {
    // The two sizes lie on either side of the limit: 3993 gives 30 and 3994 gives 45.
    for (const int megabytes : {3993, 3994}) {
        Device::I().memoryMegabytes = megabytes;
        sdk.SetPhoneLevel(Hear(""));
    }
    EXPECT_EQ(heard, ":30 :45 ");
}

TEST_F(PublisherTest, NoticesWaitAsPushMessagesOneOfEachAction) {
    Frames(1);
    for (const char* notice : {R"({"message": "abc", "action": "1"})", R"({"message": "Hello", "action": "7"})",
                               R"({"message": "again", "action": "1"})"})
        sdk.onPrivateCallback(notice);
    while (const auto push = manager.EnqueuePushNotificationMessage()) Hear(push->action)(push->body, push->actionargs);
    // Of the two notices with action 1 the earlier one stays and the later one is dropped. The
    // loop ends when no message is left to take.
    EXPECT_EQ(heard, "1:TestMessage:abc 7:Hello！: ");
}

TEST_F(PublisherTest, MessagesMayComeAsAList) {
    const auto read = &NativeReceiver::JsonHelper::ListFromJson<PushNotificationMessage>;
    EXPECT_TRUE(read("[]").empty());
    EXPECT_EQ(read(R"([{"title": "a"}, {"action": "7"}])").at(1).action, "7");
    // A single object is refused, while entries inside a list may lack fields.
    EXPECT_ANY_THROW(read("{}"));
}

TEST_F(PublisherTest, AStartParameterStaysUntilItIsTakenOrAnotherComes) {
    phone.startParam = "/bf?code=1";
    Frames(1);
    // The parameter is read again when the game returns to the foreground. An empty one leaves the
    // earlier value in place, and a new one replaces it.
    for (const auto [given, kept] : {std::pair{"", "/bf?code=1"}, {"/bf?code=2", "/bf?code=2"}}) {
        phone.startParam = given;
        world.onPause(false);
        EXPECT_EQ(manager.LeatestStartParam(), kept);
    }
}

}
