/*
 * Tests the life of objects and components: the order of notices, activation, destruction, moves
 * in the tree, transforms and singletons. Most tests use Diary, which writes each notice into one
 * shared list; a test causes something, takes the text and compares it with the expected order.
 * Its callback lets a test change the tree in the middle of a notice.
 */
#include "TestWorld.h"
#include "engine/object/Singleton.h"
#include "engine/object/Transform.h"

using namespace Engine;

namespace {

// Writes down what happens to it, as in "a.wake".
class Diary : public Behaviour {
public:
    // Shared by all diaries, so the order between objects shows too. The fixture empties it, as it
    // would otherwise carry over from test to test.
    inline static std::vector<std::string> lines;
    std::function<void(const std::string& notice)> onNotice;

    // Empties the list as it reads, so each call returns only what happened since the last one.
    static std::string Take() {
        std::string all;
        for (const auto& line : std::exchange(lines, {})) all += (all.empty() ? "" : " ") + line;
        return all;
    }

protected:
    void OnWake() override { Note("wake"); }
    void OnEnable() override { Note("enable"); }
    void OnDisable() override { Note("disable"); }
    void OnFirstFrame() override { Note("first"); }
    void OnFrame() override { Note("frame"); }
    void OnLateFrame() override { Note("late"); }
    void OnDestroy() override { Note("destroy"); }

private:
    void Note(const std::string& notice) {
        // Written before the callback runs, so whatever the callback causes appears after its
        // cause.
        lines.push_back(Object().name + "." + notice);
        if (onNotice) onNotice(notice);
    }
    REFLECT(Diary, Behaviour)
};

class ObjectTest : public TestWorld {
protected:
    ObjectTest() { Diary::lines.clear(); }

    Diary& Add(GameObject& parent, const std::string& name, bool active = true) {
        GameObject& object = parent.AddChild(name);
        // Set before the component is added, so that on an inactive object the diary doesn't wake
        // at once.
        object.SetActive(active);
        return object.AddComponent<Diary>();
    }
};

TEST_F(ObjectTest, LivesFromWakingToDestruction) {
    Diary& a = Add(scene, "a");
    EXPECT_EQ(Diary::Take(), "a.wake a.enable");
    Frames(2);
    EXPECT_EQ(Diary::Take(), "a.first a.frame a.late a.frame a.late");

    a.SetEnabled(false);
    // Repeating the same state must not bring a second notice.
    a.SetEnabled(false);
    Frames(1);
    EXPECT_EQ(Diary::Take(), "a.disable");
    // The component is already off, so neither this nor enabling it inside an inactive object says
    // anything. Only when both are on again does the enable notice come.
    a.Object().SetActive(false);
    a.SetEnabled(true);
    EXPECT_EQ(Diary::Take(), "");
    a.Object().SetActive(true);
    EXPECT_EQ(Diary::Take(), "a.enable");

    // Destroy switches off at once, but the destroy notice waits for the frame to run.
    a.Object().Destroy();
    EXPECT_EQ(Diary::Take(), "a.disable");
    Frames(1);
    EXPECT_EQ(Diary::Take(), "a.destroy");
}

TEST_F(ObjectTest, InactiveObjectsWakeWhenTheyFirstBecomeActive) {
    GameObject& parent = scene.AddChild("parent");
    parent.SetActive(false);
    Add(parent, "a");
    // Inactive by itself, so it sleeps on when the parent becomes active. In the end it is
    // destroyed without ever having woken, and so without a disable notice.
    Add(parent, "b", false);
    EXPECT_EQ(Diary::Take(), "");
    parent.SetActive(true);
    EXPECT_EQ(Diary::Take(), "a.wake a.enable");
    parent.DestroyNow();
    EXPECT_EQ(Diary::Take(), "a.disable a.destroy b.destroy");
}

TEST_F(ObjectTest, NoticesMayChangeWhatTheyReport) {
    Diary& a = Add(scene, "a");
    Diary& below = Add(a.Object(), "below");
    a.Object().SetActive(false);
    Diary::Take();

    // The object goes inactive again while it is being activated. The child below must then hear
    // nothing, neither enable nor disable.
    a.onNotice = [&](const std::string& notice) {
        if (notice == "enable") a.Object().SetActive(false);
    };
    a.Object().SetActive(true);
    EXPECT_EQ(Diary::Take(), "a.enable a.disable");

    a.onNotice = [&](const std::string& notice) {
        // The child is still off when it is destroyed, so it has no disable notice. The new one
        // wakes at once, because its parent already counts as active.
        if (notice == "enable") below.Object().DestroyNow(), Add(a.Object(), "new");
    };
    a.Object().SetActive(true);
    EXPECT_EQ(Diary::Take(), "a.enable below.destroy new.wake new.enable");
}

TEST_F(ObjectTest, FramesTolerateWhatTheirCallsAddAndDestroy) {
    Diary& first = Add(scene, "first");
    Add(scene, "second");
    Frames(1);
    Diary::Take();
    // In the middle of its own frame call, the first destroys the second, adds a new one and then
    // destroys itself. The second gets no frame call any more, and the new one joins only in the
    // next frame, beginning with its first-frame notice.
    first.onNotice = [&](const std::string& notice) {
        if (notice != "frame") return;
        scene.Find("second")->DestroyNow();
        Add(scene, "new");
        first.Object().DestroyNow();
    };
    Frames(2);
    EXPECT_EQ(Diary::Take(),
              "first.frame second.disable second.destroy new.wake new.enable first.disable first.destroy "
              "new.first new.frame new.late");
}

TEST_F(ObjectTest, DestroyedObjectsAreGoneForRefsButStayForCallsUnderWay) {
    Ref<Diary> child = Add(scene.AddChild("parent"), "child");
    Ref<GameObject> parent = child->Object().Parent();

    // From here on refs count as empty, and Find no longer sees the object, though it stays among
    // the children until the frame ends. Until then access through the ref still works.
    parent->Destroy();
    EXPECT_FALSE(parent);
    EXPECT_EQ(child, nullptr);
    EXPECT_EQ(scene.Children().size(), 1u);
    EXPECT_EQ(scene.Find("parent"), nullptr);
    EXPECT_EQ(child->Object().name, "child");
    // Activating can't bring a destroyed object back.
    parent->SetActive(true);
    EXPECT_FALSE(parent->IsActiveInHierarchy());

    Frames(1);
    EXPECT_EQ(scene.Children().size(), 0u);
    EXPECT_THROW(child->Object(), std::logic_error);
    // A new object may get the same memory, and the old ref must not take it for its own.
    Add(scene, "takes the free memory");
    EXPECT_FALSE(child);
}

TEST_F(ObjectTest, ExceptionsEndOnlyTheirOwnCall) {
    Diary& a = Add(scene, "a");
    Add(scene, "b");
    Diary::Take();
    // Each notice of a throws, yet b gets all of its calls and a gets its later ones. The errors
    // are logged in the order of the calls.
    a.onNotice = [](const std::string& notice) { throw std::runtime_error("no " + notice); };
    Frames(1);
    EXPECT_EQ(Diary::Take(), "a.first b.first a.frame b.frame a.late b.late");
    for (const char* notice : {"first", "frame", "late"}) EXPECT_EQ(TakeError(), std::string("Diary: no ") + notice);
    // Otherwise the notices during teardown would throw as well.
    a.onNotice = nullptr;
}

TEST_F(ObjectTest, MovesWithOrWithoutItsWorldPlacement) {
    GameObject& stage = scene.AddChild("stage");
    stage.Transform().position = {10, 0, 0};
    stage.Transform().scale = {2, 2, 2};
    GameObject& object = scene.AddChild("object");
    object.Transform().position = {4, 2, 0};

    object.SetParent(stage, Keep::WorldPlacement);
    // Seen from the stage this is (4 - 10) / 2 = -3 and 2 / 2 = 1, while the place in the world
    // stays (4, 2, 0). The next move keeps these local values, so the object then stands at (-3,
    // 1, 0) in the world.
    EXPECT_EQ(object.Transform().position, Vec3(-3, 1, 0));
    EXPECT_EQ(object.Transform().WorldPlacement().position, Vec3(4, 2, 0));
    object.SetParent(scene, Keep::LocalValues);
    EXPECT_EQ(object.Transform().WorldPlacement().position, Vec3(-3, 1, 0));

    stage.SetParent(stage.AddChild("inner"), Keep::LocalValues);
    EXPECT_EQ(TakeError(), "stage can't move into itself");
}

class Rectangle : public Transform {
    REFLECT(Rectangle, Transform)
};

TEST_F(ObjectTest, AnotherTransformTakesThePlaceOfTheFirst) {
    GameObject& object = scene.AddChild("object");
    const Ref<Transform> first = object.Transform();
    // Adding any kind of Transform replaces the present one, and refs to the old one are empty
    // right away.
    const Ref<Transform> second = object.AddComponent<Rectangle>();
    EXPECT_EQ(&object.Transform(), second.Get());
    EXPECT_FALSE(first);
}

// Writes "too early" if the instance isn't yet valid in Init, or still is in OnRelease.
class Bank : public Singleton<Bank> {
public:
    inline static std::string story;

protected:
    void Init() override { story += IsValid() ? "init " : "too early "; }
    void OnRelease() override { story += IsValid() ? "too early " : "release "; }
    REFLECT(Bank, Behaviour)
};

TEST_F(ObjectTest, FirstSingletonToWakeIsTheOne) {
    Bank::story.clear();
    Ref<Bank> first = scene.AddChild("first").AddComponent<Bank>();
    // It wakes while there is already an instance, so it gets neither Init nor OnRelease. It also
    // doesn't move up when the first is released, but lives on as a plain component.
    Ref<Bank> second = scene.AddChild("second").AddComponent<Bank>();
    EXPECT_EQ(Bank::I(), first);
    Bank::Release();
    EXPECT_FALSE(Bank::IsValid());
    Frames(1);
    EXPECT_EQ(Bank::story, "init release ");
    EXPECT_TRUE(second);
}

class Chronicle : public Singleton<Chronicle, Diary> {
    REFLECT(Chronicle, Diary)
};

TEST_F(ObjectTest, ASingletonCanHaveABaseThatWorksOn) {
    // The notices of Diary must still arrive although Singleton stands between the two classes.
    scene.AddChild("a").AddComponent<Chronicle>();
    EXPECT_TRUE(Chronicle::IsValid());
    Chronicle::Release();
    Frames(1);
    EXPECT_EQ(Diary::Take(), "a.wake a.enable a.disable a.destroy");
}

TEST_F(ObjectTest, LoadingASceneAloneSparesOnlyWhatIsKept) {
    world.templates.Describe("Boot", R"({"children": [{"name": "bank", "Bank": {}}]})");
    Bank::story.clear();
    world.LoadScene("Boot");
    Ref<Diary> kept = Add(world.Kept(), "kept");
    // The scene replaces one of the same name. The old bank has to be released before the new one
    // wakes, or the new one would find the place taken and never get its Init.
    world.LoadSceneAlone("Boot");
    EXPECT_EQ(Bank::story, "init release init ");
    EXPECT_EQ(Bank::I()->Object().Parent(), world.Scene("Boot"));
    EXPECT_TRUE(kept);
}

}
