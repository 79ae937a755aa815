#include "Screenshot.h"
#include "engine/template/Templates.h"
#include "outgame/hub/HubWorld.h"
#include "social/friendmessage/message/MessagePicture.h"

using namespace Orbwell;

namespace {

class MessagesTest : public HubWorld {};

TEST_F(MessagesTest, AMessageIsPutTogetherAndThePlayerSeesOnlyTheLastOne) {
    MessagePicture& shown = Instantiate<MessagePicture>(Hub().OutgameDialog()->Object());
    MessagePicture& other = Instantiate<MessagePicture>(Hub().OutgameDialog()->Object());
    const Graphics graphics;
    shown.Show({1002, 1, "message_back_night", "message_phrase_play"});
    other.Show({1003, 1, "message_back_party", ""});
    ASSERT_TRUE(Await([&] { return !other.IsRendering(); }));
    shown.Show({1001, 1, "message_back_meadow", "message_phrase_thanks"});
    ASSERT_TRUE(Await([&] { return !shown.IsRendering(); }));
    const Picture picture = shown.Picture()->Read();
    EXPECT_EQ(picture.width, 400);
    const auto png = picture.ToPng();
    std::filesystem::create_directories(ScreenshotFolder() / "friends");
    std::ofstream(ScreenshotFolder() / "friends/message.png", std::ios::binary)
        .write(reinterpret_cast<const char*>(png.data()), std::ptrdiff_t(png.size()));
}

}
