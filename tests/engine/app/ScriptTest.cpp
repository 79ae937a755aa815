/*
 * Plays input scripts into Input frame by frame and compares what happened with its description as
 * text, which is itself a valid script. Play joins the two directions, Script::Play and
 * Script::Describe, so a recording can be fed back and has to come out unchanged. Further tests
 * cover recording to a disk file, two fingers made from one mouse, and the messages for bad script
 * lines and command line options.
 */
#include <fstream>
#include "TestFolder.h"
#include "TestWorld.h"
#include "engine/app/InputRecording.h"
#include "engine/app/MouseFingers.h"
#include "engine/app/Options.h"
#include "engine/app/Script.h"
#include "engine/device/Files.h"
#include "engine/ui/control/InputField.h"

using namespace Engine;

class ScriptTest : public TestWorld {
protected:
    // What each frame of the script does, as a recording tells it.
    static std::string Play(const Script& script, std::uint64_t frames) {
        std::string lines;
        Input& input = Input::I();
        // Frames count from 1, as in the scripts. BeginFrame has to come before the script plays,
        // and Describe after it, to see the input of this one frame.
        for (std::uint64_t frame = 1; frame <= frames; ++frame) {
            input.BeginFrame();
            script.Play(frame, input);
            lines += Script::Describe(frame, input);
        }
        return lines;
    }
};

TEST_F(ScriptTest, ARecordingPlaysTheSameAgain) {
    // The lines need not be in the order of their frames. A tap lasts two frames, and the drag
    // takes finger 0 from 300 400 over 310 410 to 320 420, then releases it a frame later. The
    // move in frame 9 belongs to finger 0 as well and changes where that release happens. A #
    // within a typed text starts no comment.
    const std::string lines = Play(Script(R"(
        # a tap, then two fingers
        2 tap 100 200
        6 press 10 20 1
        9 move 330 430
        6 drag 300 400 320 420 2
        7 release 1
        8 key Escape
        8 type a #1
        9 type " "
        9 scroll 0 -3
    )"),
                                   10);
    EXPECT_EQ(lines, R"(2 press 100 200 0
4 move 100 200 0
4 release 0
6 press 10 20 1
6 press 300 400 0
7 move 10 20 1
7 release 1
7 move 310 410 0
8 move 320 420 0
8 key Escape
8 type "a #1"
9 move 330 430 0
9 release 0
9 type " "
9 scroll 0 -3
)");
    // The description has spelled out taps and drags as single steps, so playing it must give
    // exactly the same text.
    EXPECT_EQ(Play(Script(lines), 10), lines);
}

TEST_F(ScriptTest, ARecordingKeepsNoPasswords) {
    const TestFolder folder;
    const std::string path = folder.path + "/touches.txt";
    // The file exists already and is open to everybody, to show that the recording replaces the
    // text and also narrows the permissions to the owner.
    std::ofstream(path) << "an old one that all can read";
    std::filesystem::permissions(path, std::filesystem::perms(0666));

    InputField& field = scene.AddComponent<InputField>();
    InputRecording recording(path);
    const Script script("1 key h\n1 type h\n2 key Return\n");
    Input& input = Input::I();
    // Runs on through both rounds while the script starts anew at 1, so the password round is
    // recorded as frames 3 and 4.
    std::uint64_t frame = 0;
    for (const auto content : {InputField::Content::Standard, InputField::Content::Password}) {
        field.content = content;
        field.Activate();
        for (const std::uint64_t step : {1, 2}) {
            input.BeginFrame();
            script.Play(step, input);
            // Write comes before the frame in which the field handles the input, so it sees the
            // field as it is when the keys arrive.
            recording.Write(++frame, input);
            Frames(1);
        }
    }
    // Both letters arrived in the field, but frame 3 is absent from the recording: neither the key
    // nor the text typed into a password is written, while Return still is.
    EXPECT_EQ(field.Text(), "hh");
    recording = InputRecording(folder.path + "/another.txt");  // closes it
    EXPECT_EQ(Files::ReadText(path), "1 key h\n1 type \"h\"\n2 key Return\n4 key Return\n");
    EXPECT_EQ(std::filesystem::status(path).permissions(), std::filesystem::perms(0600));
    EXPECT_THROW(InputRecording(folder.path + "/nowhere/a.txt"), std::runtime_error);
}

TEST_F(ScriptTest, ATouchWithinOneFrameEndsInTheNext) {
    // Both lines are for frame 1, yet the release is put off to frame 2 and comes with a move to
    // the last place, as other releases do.
    EXPECT_EQ(Play(Script("1 press 5 5\n1 release"), 3), "1 press 5 5 0\n2 move 5 5 0\n2 release 0\n");
}

TEST_F(ScriptTest, AHeldKeyGivesTheMouseASecondFingerAcrossFromIt) {
    MouseFingers mouse;
    Input& input = Input::I();
    // Gathers the fingers that are still down, by id. The comparison relies on the phases that end
    // a touch standing last in the enum.
    const auto places = [&] {
        std::map<int, Vec2> held;
        for (const Touch& touch : input.touches)
            if (touch.phase < Touch::Phase::Ended) held[touch.id] = touch.position;
        return held;
    };
    mouse.Move(input, {100, 100});
    mouse.HoldSecond(input, true);
    mouse.Move(input, {110, 100});
    EXPECT_TRUE(places().empty());
    mouse.Press(input, {110, 100});
    input.BeginFrame();
    mouse.Move(input, {100, 140});
    // The centre is where the mouse was when the second finger was asked for, (100, 100). The
    // second finger mirrors the first: 2 * 100 - 140 = 60.
    EXPECT_EQ(places(), (std::map<int, Vec2>{{0, {100, 140}}, {1, {100, 60}}}));
    mouse.HoldSecond(input, false);
    EXPECT_EQ(places(), (std::map<int, Vec2>{{0, {100, 140}}}));
}

TEST_F(ScriptTest, NamesTheLineThatIsWrong) {
    // A frame that is no number, an unknown command, a missing coordinate and one that is no
    // number. The valid line before them must not be the one that is named.
    for (const char* line : {"x tap 1 2", "3 dance", "3 tap 1", "3 tap 1 b"}) {
        try {
            Script script(std::string("1 key A\n") + line);
            ADD_FAILURE() << line;
        } catch (const std::invalid_argument& error) {
            EXPECT_NE(std::string(error.what()).find(line), std::string::npos) << error.what();
        }
    }
}

TEST(OptionsTest, ReadsWhatItUnderstands) {
    // An --at belongs to the screenshot before it. The -3 is taken as the value of --seed in spite
    // of its dash.
    const char* const all[] = {"--offscreen", "--size", "320x568",      "--screenshot", "a.png",    "--at", "7",
                               "--seed",      "-3",     "--screenshot", "b.png",        "--frames", "90"};
    const Options options = Options::Read(all);
    EXPECT_TRUE(options.isOffscreen);
    EXPECT_EQ(options.size, Vec2(320, 568));
    EXPECT_EQ(options.screenshots.front().frame, 7u);
    EXPECT_EQ(options.screenshots.back().file, "b.png");
    EXPECT_EQ(options.seed, -3);
    EXPECT_EQ(options.frames, 90u);

    // Some of these are well formed but make no sense: a width of 0, a frame without a screenshot
    // to take, and a screenshot in frame 10 of a run that ends after 9.
    const std::vector<std::vector<const char*>> wrong{
        {"--dance"},        {"--size"},           {"--size", "3"},
        {"--size", "0x5"},  {"--at", "3"},        {"--frames", "1e3"},
        {"--stage", "abc"}, {"--server", "game"}, {"--frames", "9", "--screenshot", "a.png", "--at", "10"}};
    for (const auto& arguments : wrong) EXPECT_THROW(Options::Read(arguments), std::invalid_argument) << arguments[0];
}
