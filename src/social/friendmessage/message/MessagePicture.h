#pragma once
#include "engine/content/Assets.h"
#include "social/friendmessage/texturize/Texturizer.h"

namespace Engine {
class RawImage;
}

namespace Orbwell {

namespace Net {
struct UserFriendMessage;
}

// Where the parts of a campaign's messages stand: the main asset of the bundle "friendmessageresource_1", for the first
// campaign.
class FriendMessageResource : public Asset {
public:
    TexturizeModelConfig charaModelConfig;
    TexturizeSpriteConfig backgroundSpriteConfig;
    TexturizeSpriteConfig messageSpriteConfig;
    REFLECT(FriendMessageResource, Asset, charaModelConfig, backgroundSpriteConfig, messageSpriteConfig)
};

// Messages travel without a picture: as a background, a phrase and a pomm.
struct MessageParts {
    int charaId = 0;
    int friendMessageId = 0;
    std::string backgroundAssetName;  // a bundle, or empty
    std::string phraseAssetName;

    static MessageParts Of(const Net::UserFriendMessage& message);
};

// Puts a message together and shows it on the image beside this. Another one takes its place, also while it is drawn.
class MessagePicture : public Behaviour {
public:
    void Show(MessageParts parts);
    void Show(Shared<Texture> picture);  // one that is drawn already
    void Clear();
    bool IsRendering() const { return rendering.IsRunning(); }
    const Shared<Texture>& Picture() const { return picture; }

private:
    Routine Render(MessageParts parts);

    Ref<RawImage> image;

    Shared<Texture> picture;
    RoutineHandle rendering;

    REFLECT(MessagePicture, Behaviour, Own(image))
};

}
