/*
 * Turns the parts of a message into one texture and shows it. Show with parts blanks the image and
 * restarts Render, which loads the campaign's layout, the two pictures and the model, has them
 * drawn, and gets the result back in the other Show. That one also serves textures drawn
 * elsewhere.
 */
#include "social/friendmessage/message/MessagePicture.h"
#include "assets/AssetBundleLoader.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Graphic.h"
#include "model/friendmessage/UserFriendMessageSubmit.h"

namespace Orbwell {

constexpr int WIDTH_OF_MESSAGE = 400;
constexpr int HEIGHT_OF_MESSAGE = 470;
constexpr const char* RESOURCE_OF_CAMPAIGN = "friendmessageresource_{0}";

MessageParts MessageParts::Of(const Net::UserFriendMessage& message) {
    // By position, so it must follow the order of the fields: two ints and two strings, and a swap
    // within either pair would still compile.
    return {message.CharaId, message.FriendMessageId, message.BackgroundAssetName, message.MessageAsset};
}

// The former one goes at once: nobody shall send it, should this one fail.
void MessagePicture::Show(MessageParts parts) {
    Show(Shared<Texture>());
    RestartRoutine(rendering, Render(std::move(parts)));
}

void MessagePicture::Show(Shared<Texture> drawn) {
    picture = std::move(drawn);
    image->texture = picture.get();
    image->SetEnabled(bool(picture));
}

void MessagePicture::Clear() {
    // Stopped first, or a drawing under way could still put its picture on the emptied image.
    rendering.Stop();
    Show(Shared<Texture>());
}

// A part that can't be had is left out.
Routine MessagePicture::Render(MessageParts parts) {
    const auto loader = AssetBundleLoader::I();
    auto resource = loader->LoadSync<FriendMessageResource>(Format(RESOURCE_OF_CAMPAIGN, parts.friendMessageId));
    auto phrase = LoadOptional<Sprite>(parts.phraseAssetName);
    auto background = LoadOptional<Sprite>(parts.backgroundAssetName);
    const auto chara = co_await Data<CharaData>().GetOrRequest(parts.charaId);

    const auto places = (co_await resource).value;
    // Without the layout nothing can be placed. The image stays blank, as Show left it.
    if (!places) co_return;
    TexturizeScene scene;
    scene.pictures.push_back({(co_await phrase).value, places->messageSpriteConfig});
    scene.pictures.push_back({(co_await background).value, places->backgroundSpriteConfig});
    if (chara.value) {
        const auto model = co_await LoadOptional<GameObject>(chara.value->ModelMiddleAssetName());
        scene.models.push_back({model.value, places->charaModelConfig});
    }
    co_await Texturize(std::move(scene), WIDTH_OF_MESSAGE, HEIGHT_OF_MESSAGE,
                       {this, [this](Shared<Texture> drawn) { Show(std::move(drawn)); }});
}

}
