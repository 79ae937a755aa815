/*
 * Tests the life of an order without a shop around it: it is made, paid at the publisher, searched
 * for at the server and, if its outcome is in doubt, kept for a later try. Answer scripts the
 * searches with one character for each, and Buy runs a purchase to its end while it confirms
 * notices and types the password. OpenOrders remembers orders nobody is sure of, and the later
 * tests put orders there to check when they are kept or dropped. The count of searches is shared
 * by the handler and the tests, so it has to be reset between purchases.
 */
#include "engine/ui/control/InputField.h"
#include "model/account/TimeTopApi.h"
#include "model/account/UserSetting.h"
#include "model/shop/YbPayments.h"
#include "model/stage/AttractionPrepare.h"
#include "outgame/account/PasswordInputDialog.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/shop/order/OpenOrders.h"
#include "outgame/shop/order/PurchaseManager.h"
#include "standin/account/Account.h"
#include "standin/shop/Orders.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using End = Purchase::End;

class OrderTest : public HubWorld {
protected:
    // What the server says to each search: paid, not yet, or nothing that could be read.
    void Answer(std::string searches) {
        // The n-th search gets the n-th character: + is paid, x is refused, - is not yet paid, and
        // so is everything past the end of the string. The count goes up before the refusal is
        // thrown, so refused searches count as well.
        StandIn::I().On<Net::YbPaymentsSearchOrderApi>([=, this](const auto& request, auto& response) {
            EXPECT_EQ(request.OrderId, PurchaseManager::I()->currentOrderId);
            const char answer = std::size_t(asked) < searches.size() ? searches[asked] : '-';
            ++asked;
            if (answer == 'x') throw StandIn::Refusal{.message = "忙碌中"};
            response.PayResult = answer == '+';
            response.GoldNum = 777;
        });
    }

    Purchase Buy(const std::string& productId = "continue_6") {
        asked = noticesRead = 0;
        int ended = 0;
        Purchase purchase;
        Hub().StartRoutine(Wait(productId, [&](const Purchase& now) {
            purchase = now;
            ++ended;
        }));
        // Runs up to 60 rounds of 20 frames. Each round confirms a notice if there is one and
        // fills in the password prompt, as the purchase would otherwise wait for the player
        // without end.
        for (int second = 0; second < 60 && !ended; ++second) Frames(20), noticesRead += PressOk(), TypePassword();
        // More frames after the end would bring out a second call of onEnd, which the check for
        // exactly one then catches.
        Frames(120);
        EXPECT_EQ(ended, 1);
        return purchase;
    }

    static Routine GoOn() { co_await PurchaseManager::I()->RequestOrder("continue_6"); }

    int asked = 0, noticesRead = 0;
    std::string password;  // that the player knows

private:
    void TypePassword() {
        const auto prompt = CommonUIManager::I()->Object().FindComponent<PasswordInputDialog>();
        // A purchase without a parents' password never shows the prompt, and a closed one may
        // still be found, so both cases are passed over.
        if (!prompt || !prompt->IsOpened()) return;
        prompt->Object().FindComponent<InputField>()->SetText(password);
        prompt->OnTapOK();
    }

    // The parameters are taken by value because the coroutine goes on after its caller's arguments
    // are gone; a reference would dangle after the first wait.
    static Routine Wait(std::string productId, Action<const Purchase&> onEnd) {
        onEnd((co_await PurchaseManager::I()->RequestPurchase(productId)).value);
    }
};

TEST_F(OrderTest, IsSearchedUntilTheServerKnowsOfItsPayment) {
    struct Case {
        std::string searches;
        End end;
        int asked;
    };
    // Refused searches use up tries like any others, so -xx+ takes four. Twenty misses may still
    // be followed by a hit on search 21, and that is the last: an empty script ends there as
    // Unconfirmed.
    const Case CASES[] = {
        {"+", End::Paid, 1},        {"--+", End::Paid, 3},
        {"-xx+", End::Paid, 4},     {std::string(20, '-') + "+", End::Paid, 21},
        {"", End::Unconfirmed, 21},
    };
    All().User().Gold = 0;
    for (const Case& one : CASES) {
        Answer(one.searches);
        const Purchase purchase = Buy();
        EXPECT_EQ(purchase.end, one.end) << one.searches;
        EXPECT_EQ(asked, one.asked) << one.searches;
        // The right side is 0 or 1, so the two refusals in -xx+ may bring up only one notice.
        EXPECT_EQ(noticesRead, one.searches.find('x') != std::string::npos) << one.searches;
        // The gold is read and set back to 0 in one step, so each case starts from nothing.
        EXPECT_EQ(std::exchange(All().User().Gold, 0), purchase ? 777 : 0);
        EXPECT_FALSE(PressOk());
    }
}

TEST_F(OrderTest, ThatBringsNoDiamondsTakesNone) {
    // The answer says paid but names no amount of gold. The balance must then stay at 50 and not
    // be overwritten.
    StandIn::I().On<Net::YbPaymentsSearchOrderApi>([](const auto&, auto& response) { response.PayResult = true; });
    All().User().Gold = 50;
    EXPECT_TRUE(Buy());
    EXPECT_EQ(All().User().Gold, 50);
}

TEST_F(OrderTest, IsOnlySearchedWhenThePublisherHasTheMoney) {
    Answer("+");
    // A plain no means the payment failed, a failure at the publisher leaves the outcome unknown,
    // and a product that doesn't exist doesn't get as far as an order.
    Phone::I().choices[Phone::Topic::Pay] = Phone::NO;
    EXPECT_EQ(Buy().end, End::Failed);
    Phone::I().choices[Phone::Topic::Pay] = Phone::FAILURE;
    EXPECT_EQ(Buy().end, End::Unknown);
    EXPECT_EQ(Buy("nothing").end, End::None);
    EXPECT_EQ(asked, 0);
}

// Only after a lost answer can it be used up, and only a refusal tells. What the server says of itself is none.
TEST_F(OrderTest, OutlivesEveryAnswerButARefusalAfterALostOne) {
    using Type = Net::ExceptionType;
    const auto error = [](Type type, int code) {
        Net::Error error;
        error.Type = int(type);
        error.Code = code;
        return error;
    };
    const Net::Error lost = error(Type::Default, 0);
    for (const Type other : {Type::Default, Type::BackToTitle, Type::Retryable, Type::Refresh, Type::OutdatedVersion})
        for (const Type refusal : {Type::Notification, Type::Custom}) {
            // Each letter stands for one answer: - for a lost one with code 0, b for an error that
            // is no refusal, x for a refusal. Both loops together try every pairing of the other
            // errors with the two kinds of refusal.
            std::map<char, Net::Error> answers{{'-', lost}, {'b', error(other, 7)}, {'x', error(refusal, 7)}};
            // In -bx the first answer is lost, so the server may have used the order up, and the
            // later refusal confirms it: the order is dropped. In xbx the refusals come without a
            // lost answer before them, so they say nothing about the order and it is kept.
            for (const auto& [told, isKept] :
                 {std::pair("-b", true), {"-bb", true}, {"-bx", false}, {"-x", false}, {"bx", true}, {"xbx", true}}) {
                OpenOrders::Keep({.product = "continue_6", .id = "1", .isPaid = true});
                Net::AttractionProceedApi api;
                OpenOrders::EndBy(api, "1");
                // Replays the answers by hand in the order of a real request, sending first and
                // then the error, since the order's fate depends on what came before.
                for (const char answer : std::string_view(told)) {
                    api.onBeforeSend();
                    api.onError(&answers[answer]);
                }
                Hub().StartRoutine(OpenOrders::EndIfDoubted("1"));
                Frames(5);
                EXPECT_EQ(OpenOrders::Has("1"), isKept) << told << " " << int(other);
                // An order that is still kept counts as gone in one case only: after a lost answer
                // the server led to the title twice.
                for (const OpenOrder& order : OpenOrders::Of("continue_6"))
                    EXPECT_EQ(order.IsGone(), other == Type::BackToTitle && told == std::string_view("-bb"))
                        << told << " " << int(other);
            }
        }
}

// Nobody knows yet whether he has paid. A server that refuses only this, or leads to the title each time he asks,
// doesn't know the order.
TEST_F(OrderTest, IsNotMadeAgainWhileTheServerIsClosed) {
    using Type = Net::ExceptionType;
    int made = 0;
    StandIn::I().Also<Net::YbPaymentsCreateOrderApi>([&](const auto&, auto&) { ++made; });
    // The columns are the kind of refusal, how often this order has already led to the title,
    // whether the server refuses everything, and whether the order must survive. A refusal of the
    // search alone ends the order, but not when the server refuses all. Being led to the title
    // ends it after two earlier times and not at the first.
    for (const auto& [type, titlesBefore, refusesAll, isKept] : {std::tuple(Type::Notification, 0, false, false),
                                                                 {Type::Notification, 0, true, true},
                                                                 {Type::BackToTitle, 2, false, false},
                                                                 {Type::BackToTitle, 0, false, true}}) {
        // Clears what the round before has left, whether it kept its old order or made a new one.
        for (const OpenOrder& left : OpenOrders::Of("continue_6")) OpenOrders::End(left.id);
        OpenOrders::Keep({.product = "continue_6", .id = "1", .sentToTitle = titlesBefore});
        StandIn::I().On<Net::YbPaymentsSearchOrderApi>([type = type](const auto& request, auto& response) {
            if (request.OrderId == "1") throw StandIn::Refusal{.type = type, .message = "服务器维护中"};
            response.PayResult = true;
        });
        // Another request, which has nothing to do with orders, shows whether the server is closed
        // or only refuses this one order.
        StandIn::I().On<Net::TimeTopApi>([refusesAll = refusesAll](const auto&, const auto&) {
            if (refusesAll) throw StandIn::Refusal{.message = "服务器维护中"};
        });
        made = 0;
        Hub().StartRoutine(GoOn());
        Frames(60);
        EXPECT_EQ(PressOk(), titlesBefore == 0);
        Frames(200);
        EXPECT_EQ(OpenOrders::Has("1"), isKept);
        // While the old order is kept no new one may be made, or the player could pay twice. Once
        // it is dropped, one new order takes its place.
        EXPECT_EQ(made, isKept ? 0 : 1);
    }
}

// He has left the publisher's page, and the money arrives all the same. Until then he can try again, and hears of no
// error.
TEST_F(OrderTest, IsNotMadeAgainWhenItIsPaidAfterAll) {
    Phone::I().choices[Phone::Topic::Pay] = Phone::NO;
    // All rounds share one order: the first makes it and the player says no, and the next ones
    // take it up again. The gold may arrive at any time, so only the round whose search says +
    // marks it as paid and goes on without a notice.
    for (const char* searches : {"", "-", "x", "+"}) {
        asked = 0;
        Answer(searches);
        Hub().StartRoutine(GoOn());
        Frames(120);
        EXPECT_EQ(PressOk(), *searches != '+');
        Frames(120);
        ASSERT_EQ(OpenOrders::Of("continue_6").size(), 1u);
        EXPECT_EQ(OpenOrders::Of("continue_6")[0].isPaid, *searches == '+');
    }
    // Three askings in four rounds: an order that turns out to be paid must not lead to the
    // publisher again.
    EXPECT_EQ(Phone::I().asked.size(), 3u);
}

// He says no where he is asked.
TEST_F(OrderTest, BeyondWhatHeMeantToSpendThisMonthHeIsAsked) {
    Answer("+");
    // The limit lies between 49,994 and 49,995 for this product. A last payment 31 days ago is in
    // an earlier month whatever the date, so that sum no longer counts, and without the reminder
    // the player isn't asked at all.
    for (const auto& [spent, daysAgo, wantsReminder, end] : {std::tuple(49'994.f, 0, true, End::Paid),
                                                             {49'995.f, 0, true, End::None},
                                                             {49'995.f, 31, true, End::Paid},
                                                             {49'995.f, 0, false, End::Paid}}) {
        Orders::I().Spent = spent;
        Orders::I().LastPaidAt = DateTime::UtcNow().AddDays(-daysAgo);
        All().Data.GetUserSetting()->IsStopper = wantsReminder;
        EXPECT_EQ(Buy().end, end) << spent << " " << daysAgo;
    }
}

TEST_F(OrderTest, NeedsThePasswordThatParentsHaveSet) {
    Answer("+");
    // The server holds only the hash, while the test types the plain password; an empty or wrong
    // one ends the purchase without an order.
    ThePlayer().ParentPassword = HashOfPassword("1234");
    All().Data.GetUserSetting()->IsParentPassword = true;
    for (const auto& [typed, end] : {std::pair("", End::None), {"4321", End::None}, {"1234", End::Paid}}) {
        password = typed;
        EXPECT_EQ(Buy().end, end) << typed;
    }
}

}
