#include "TestWorld.h"
#include "platform/java/CachedJava.h"

using namespace Engine;
using namespace Zelkor::Plugins;

namespace {

class CachedJavaTest : public TestWorld {
protected:
    using Texts = std::vector<std::string>;

    CachedJavaTest() {
        using Java::Call;
        // The signatures are in JNI notation. greet leaves out argument 0, the activity, and joins
        // the text and the float. count is 1 << 40, which doesn't fit into 32 bits, so a value cut
        // short on the way would show.
        vm.Define("test.Lamp")
            .Constructor("(I)V")
            .Field("names", "[Ljava/lang/String;")
            .StaticField("count", "J", std::int64_t(1) << 40)
            .Method("greet", "(Landroid/app/Activity;Ljava/lang/String;F)Ljava/lang/String;",
                    [](const Call& call) { return fmt::format("{} {}", call.Text(1), call.Get<float>(2)); })
            .Method("burst", "(L;)V", [](const Call& call) { throw std::runtime_error(call.Text(0)); })
            .Method("later", "(L;)V", [](const Call& call) { Java::Vm::Invoke(call.Get<Java::Object>(0), "run"); })
            .Static("nothing", "()L;", [](const Call&) { return Java::Object(); });
    }
    // Runs after the locals of the test body are gone, so whatever is still held was left behind
    // by the bridge.
    ~CachedJavaTest() override { EXPECT_EQ(vm.CountHeld(false), 0) << "local references were left"; }

    Java::Vm& vm = Java::Vm::I();
};

TEST_F(CachedJavaTest, ValuesOfEveryShapeCrossTheBridge) {
    const CachedJavaObject lamp("test.Lamp", 1);
    const auto greet = lamp.CreateMethodCache<std::string, JavaObject, std::string, float>("greet");
    EXPECT_EQ(lamp.Call(greet, AndroidUtility::Activity(), "你好", 0.5f), "你好 0.5");
    EXPECT_FALSE(lamp.Call(lamp.CreateStaticMethodCache<JavaObject>("nothing")));

    const auto names = lamp.JavaClass().CreateFieldCache<Texts>("names", false);
    // An array field that was never set is null in Java and arrives as an empty list.
    EXPECT_EQ(names->GetField(lamp), Texts());
    names->SetField(lamp, {"a", "b"});
    EXPECT_EQ(names->GetField(lamp), Texts({"a", "b"}));
    EXPECT_EQ(lamp.JavaClass().CreateFieldCache<std::int64_t>("count", true)->GetField(lamp), std::int64_t(1) << 40);
}

TEST_F(CachedJavaTest, MembersAreResolvedOnceForAllObjectsOfAClass) {
    CachedJavaClassObject type("test.Lamp");
    const auto burst = type.CreateMethodCache<void, std::string>("burst");
    type.Dispose();
    const int held = vm.CountHeld(true);
    {
        const CachedJavaObject lamp(JavaObject::New("test.Lamp", 2));
        // The cache made through the disposed type is found again through another object, so it
        // belongs to the class and not to the wrapper that first asked for it.
        EXPECT_EQ((lamp.CreateMethodCache<void, std::string>("burst")), burst);
        EXPECT_NO_THROW(burst->CheckClass(lamp));
        // burst takes a text and count is a 64-bit number, so asking with int finds no match and
        // gives an empty cache. Asking for burst as a static method throws instead.
        EXPECT_FALSE((lamp.CreateMethodCache<void, int>("burst")));
        EXPECT_FALSE(lamp.JavaClass().CreateFieldCache<int>("count", true));
        EXPECT_ANY_THROW(lamp.CreateStaticMethodCache<int>("burst"));
    }
    EXPECT_EQ(vm.CountHeld(true), held);
    EXPECT_ANY_THROW(burst->CheckClass(CachedJavaObject(AndroidUtility::Activity())));
}

TEST_F(CachedJavaTest, WhatJavaThrowsArrivesAndTheNextCallWorks) {
    const CachedJavaObject lamp("test.Lamp", 1);
    try {
        lamp.Call(lamp.CreateMethodCache<void, std::string>("burst"), "too hot");
        ADD_FAILURE();
    } catch (const CachedAndroidJavaException& error) {
        EXPECT_STREQ(error.what(), "too hot");
        EXPECT_TRUE(error.StackTrace().ends_with("at test.Lamp.burst\n"));
    }
    // JNI permits hardly any calls while an exception is pending, so these lookups also show that
    // the one from burst was cleared.
    EXPECT_THROW(JavaClass("test.Nothing"), JavaException);
    EXPECT_FALSE(AndroidUtility::FindPackage("some.other.app"));
    EXPECT_TRUE(AndroidUtility::FindPackage("com.orbwell.pomms"));
}

TEST_F(CachedJavaTest, AListenerOnJavasThreadMayCallTheSameMethodAgain) {
    const CachedJavaObject lamp("test.Lamp", 1);
    const auto later = lamp.CreateMethodCache<void, JavaProxy>("later");
    // Starts as this thread's id, so the check at the end also fails if the inner listener never
    // ran. That check directly follows the outer call, which must not return before both listeners
    // are done.
    std::thread::id inner = std::this_thread::get_id();
    lamp.Call(later, JavaProxy::Runnable(
                         [&] { lamp.Call(later, JavaProxy::Runnable([&] { inner = std::this_thread::get_id(); })); }));
    EXPECT_NE(inner, std::this_thread::get_id());
}

}
