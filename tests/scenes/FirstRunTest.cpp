/*
 * Walks through a new player's first start: choosing a name, registering, watching the opening
 * movie, and the ways back to the title. The fixture's constructor boots without local movie files
 * and waits for the name dialog, so each FirstRunTest begins there. Movie tests then call
 * StartMovie(), which puts the dialog aside and starts download and playback. Delays and failures
 * are produced through Latency, `refusals` or a replaced server answer, which have to be set
 * before the request they concern is sent.
 */
#include "assets/DownloadList.h"
#include "assets/bundle/BundleCache.h"
#include "core/Constant.h"
#include "engine/draw/Camera.h"
#include "engine/http/Latency.h"
#include "engine/ui/control/Toggle.h"
#include "scenes/PlayerWorld.h"
#include "scenes/firstrun/ScenePrepareOpening.h"
#include "scenes/firstrun/UICutAnimation.h"
#include "scenes/firstrun/UIOpeningMovieLoadingWindow.h"
#include "scenes/firstrun/UIOpeningNameInputDialog.h"
#include "ui/message/UIMovieSizeConfirmDialog.h"

using namespace Orbwell;

namespace {

class FirstRunTest : public PlayerWorld {
protected:
    FirstRunTest() {
        // Cleared before Boot(), so that no packed file is found locally.
        Zelkor::AssetBundles::BundleCache::I().localStreamingAssetCPKDic.clear();
        Boot();
        SceneManager::I()->ChangeScene({SceneType::PrepareOpening});
        WaitsFor("你叫什么名字");
    }

    // Its packed file comes from the content server, as none came with the program.
    void StartMovie() {
        // The dialog and the list of open windows are cleared first, so that the back key reaches
        // the movie and not the name dialog.
        Find<UIOpeningNameInputDialog>()->Active(false);
        CommonUIManager::I()->ClearUIList();
        const auto scene = Find<ScenePrepareOpening>();
        scene->DownloadOpeningMovie([=] { scene->PlayOpeningMovie(); });
        Frames(20);
    }
};

// Rows are split at the line feed alone. "a,b,c" gives the first name a and the last name b, and
// its third field is dropped. "d" has one field and becomes a last name; " e,f" keeps its space
// and its carriage return, and the empty rest after the final line feed adds an empty last name.
TEST(RandomNamesTest, RowsOfOneFieldAreOnlyEnds) {
    RandomNames names;
    names.Add("a,b,c\r\nd\n e,f\r\n");
    EXPECT_EQ(names.firstNameList, (std::vector<std::string>{"a", " e"}));
    EXPECT_EQ(names.lastNameList, (std::vector<std::string>{"b", "d", "f\r", ""}));
}

TEST_F(FirstRunTest, ANameIsDrawnAndOnlyAFitOneIsSent) {
    const Ref<InputField> field = Find<InputField>();
    EXPECT_NE(field->Text().find("的"), std::string::npos);

    field->SetText("");
    field->Activate();
    // The space and the joined emoji are filtered out while typing, which leaves the two plain
    // characters.
    Input::I().Type("云 👩\u200d👧朵");
    Frames(1);
    Input::I().BeginFrame();
    EXPECT_EQ(field->Text(), "云朵");

    const std::string disallowed = TextOf(Message::INPUT_DISALLOW_ERROR);
    // None, one and eleven characters miss the range of 2 to 10. The zero-width space is refused
    // for what it is, with a message of its own.
    const std::pair<std::string, std::string> faults[] = {
        {"", "2~10"}, {"云", "2~10"}, {"一二三四五六七八九十百", "2~10"}, {"\u200b", disallowed}};
    for (const auto& [name, refusal] : faults) {
        field->SetText(name);
        Press("就叫这个");
        EXPECT_TRUE(Says(refusal)) << name;
        Press("确定");
        // Closing the message gives the focus back, so the player can type on at once.
        EXPECT_TRUE(field->IsFocused());
    }
    EXPECT_EQ(Asked("/api/user/register"), 0);

    // Ten characters are just within the range, so this name is sent and it is the server that
    // refuses it.
    field->SetText("一二三四五六七八九十");
    refusals["/api/user/register"] = {.message = "已被使用"};
    Press("就叫这个");
    TakeError();
    Press("确定");
    EXPECT_TRUE(Says("注册失败"));
    Press("确定");

    // The second click comes while the first request is under way and must not send another: the
    // two requests counted are the refused one and this one.
    Find<UIOpeningNameInputDialog>()->OnClickOk();
    Find<UIOpeningNameInputDialog>()->OnClickOk();
    EXPECT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(Asked("/api/user/register"), 2);
}

TEST_F(FirstRunTest, NobodyTurnsBackWhileHisNameIsOnItsWay) {
    // Just the registration is slow; the delay is put back right after the press so that later
    // requests are quick again. The back key falls into this wait and must change nothing.
    Latency::I().frames = 200;
    Press("就叫这个");
    Latency::I().frames = 2;
    EXPECT_TRUE(CommonUIManager::I()->IsFadeShown());
    PressBack();
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(FirstRunTest, TheBackKeyLeadsToTheTitle) {
    PressBack();
    EXPECT_TRUE(Reaches(SceneType::Opening));
    EXPECT_TRUE(Account::I().Token.empty());
}

TEST_F(FirstRunTest, AWagonThatIsOnItsWayFinishesItsLap) {
    const auto wagon = Find<UIOpeningMovieLoadingWindow>();
    wagon->Open();
    Press("就叫这个");
    // The registration is long answered after two seconds, but the next request waits until the
    // wagon has finished its lap.
    Frames(120);
    EXPECT_TRUE(Says("正在前往布雷凡云游记"));
    EXPECT_EQ(Asked("/api/user/top"), 0);
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(FirstRunTest, ACutIsFilmedIntoItsFrame) {
    bool hasEnded = false;
    Find<UICutAnimation>()->PlayCut(3, [&] { hasEnded = true; });
    const auto camera = Find<ScenePrepareOpening>()->Object().Find("Stage/Near/Camera2");
    ASSERT_TRUE(camera);
    // The cut is drawn into a texture of its own, as wide as its frame, and not onto the whole
    // screen.
    EXPECT_EQ(camera->GetComponent<Camera>()->target->Width(), 129);
    // The cut lasts more than one second and at most two, and its callback comes at the end.
    Frames(60);
    EXPECT_FALSE(hasEnded);
    Frames(60);
    EXPECT_TRUE(hasEnded);
}

TEST_F(FirstRunTest, TheMovieCanBeSkipped) {
    StartMovie();
    PressBack();
    // Declining lets the movie run on over black. Agreeing ends it, turns the background white and
    // saves that the opening has been seen.
    Press("取消");
    EXPECT_FALSE(Find<ScenePrepareOpening>()->HasMovieEnded());
    EXPECT_EQ(Camera::Main()->backgroundColor, Constant::COLOR_BLACK);
    PressBack();
    Press("确定");
    EXPECT_TRUE(Find<ScenePrepareOpening>()->HasMovieEnded());
    EXPECT_EQ(Camera::Main()->backgroundColor, Constant::COLOR_WHITE);
    EXPECT_EQ(SaveData::GetInt(SaveData::Key::Opening), 1);
}

TEST_F(FirstRunTest, TheEndOfTheMovieTakesTheQuestionAway) {
    StartMovie();
    PressBack();
    EXPECT_TRUE(Says(Message::DIALOG_SKIP_OP_CONFIRMATION));
    // Nobody answers the question: the movie runs out within 15 seconds and has to take the
    // question along.
    for (int i = 0; i < 900 && !Find<ScenePrepareOpening>()->HasMovieEnded(); ++i) Frames(1);
    Frames(MOTION);
    EXPECT_FALSE(Says(Message::DIALOG_SKIP_OP_CONFIRMATION));
}

TEST_F(FirstRunTest, AMovieThatCannotBeHadLeadsToTheTitle) {
    // Every asset request now fails, so the download ends in the network message, whose
    // confirmation leads to the title.
    Http::I().SetServer(Net::ServerSettings().AssetBaseUri,
                        [](const HttpRequest&) { return HttpAnswer{.status = 404}; });
    StartMovie();
    ASSERT_TRUE(WaitsFor(TextOf(Message::DIALOG_NETWORK_ERROR)));
    errors.clear();
    Press("确定");
    EXPECT_TRUE(Reaches(SceneType::Opening));
}

TEST_F(FirstRunTest, AMovieThatStallsAsksWhetherToWait) {
    // The movie's answer takes 40 seconds, longer than both waits of 16 seconds together, so it
    // can't arrive during the test. The old delay returns at once for the later requests.
    const int quickly = std::exchange(Latency::I().frames, 40 * 60);
    StartMovie();
    Latency::I().frames = quickly;
    // The question comes between 14 and 16 seconds after the start. Agreeing to wait starts the
    // same span anew; declining the second time leads to the title.
    for (const char* answer : {"确定", "取消"}) {
        Frames(14 * 60);
        EXPECT_FALSE(Says(Message::DIALOG_NETWORK_ERROR_BACK_TITLE_TOTAL));
        Frames(2 * 60);
        ASSERT_TRUE(Says(Message::DIALOG_NETWORK_ERROR_BACK_TITLE_TOTAL));
        Press(answer);
    }
    EXPECT_TRUE(Reaches(SceneType::Opening));
}

TEST_F(FirstRunTest, OnlyWhoWatchesAVideoIsNotWarnedAgain) {
    // Declining comes first, while nothing is saved yet. The box is ticked both times, but it may
    // be remembered only when the video is watched.
    for (const bool watches : {false, true}) {
        std::optional<bool> answer;
        CommonUIManager::I()->OpenMovieSizeConfirmDialog([&](bool yes) { answer = yes; });
        Frames(MOTION);
        Find<UIMovieSizeConfirmDialog>()->Object().FindComponent<Toggle>()->SetIsOn(true);
        watches ? Press("观看") : PressBack();
        // An answer that never came would leave the optional empty, which equals neither true nor
        // false.
        EXPECT_EQ(answer, watches);
        EXPECT_EQ(SaveData::GetInt(SaveData::Key::PlayMovieConfirm), watches);
    }
}

}
