#pragma once
#include <deque>
#include "ui/screen/UI_Base.h"

namespace Engine {
class FontMaterial;
class Image;
class RichLabel;
}

namespace Orbwell {

struct PushNotificationMessage;

// The strip at the top of the out-game that tells of push messages, one after the other. It waits while a dialog is
// open, and then its icon flies to the place that the message is about. Closed, it leaves them with the phone.
class UINotificationMessage : public UI_Base {
public:
    MEMBER_ENUM(BaseType, int, Orange, Blue, Pink)
    MEMBER_ENUM(IconType, int, Pink, Orange, Ticket, Bingo, Party, Jigsaw, TeamMatch)
    MEMBER_ENUM(IconIntoType, int, None, Friend, MainStreet, BingoEvent, PartyEvent, JigsawEvent, TeamMatchEvent)

    struct NotificationMessage {
        BaseType baseType{};
        IconType iconType{};
        IconIntoType iconIntoType{};
        std::string message;
        Action<> onCompleteAction = {};  // when it has been shown
    };

    // Which toast a push makes, if any: PushToasts.cpp.
    void EnqueueNotificationMessage(const PushNotificationMessage& push);

    bool HasEscapeClose() const override { return false; }

protected:
    void Init() override;
    void OnOpen() override;
    void OnClose() override { Clean(); }
    void OnDestroyAction() override { Clean(); }
    float CanvasGroupFadeInDuration() const override { return 0.3f; }

private:
    // The letters' outline and shadow go with the strip's colour.
    struct Base {
        Ref<Sprite> sprite;
        Ref<FontMaterial> letters;
        FIELDS(sprite, letters)
    };

    void Clean();
    Routine WatchPhone();
    Routine ShowMessages();
    Routine Play(NotificationMessage toast);
    void Prepare(const NotificationMessage& toast);
    void Unroll();
    Routine WriteLetters(int count);
    Routine RollUp();
    Routine FlyInto(Ref<GameObject> target);
    static Ref<GameObject> TargetOf(IconIntoType type);

    std::vector<Base> bases;               // by their types
    std::vector<Ref<Sprite>> iconSprites;  // by theirs
    Ref<Image> messageBaseImage, iconImage, charmImage;
    Ref<GameObject> letterRoot;
    Ref<RectTransform> shadow;  // behind all of it, up to the edge of the screen

    std::vector<Ref<RichLabel>> letters;
    Vec3 iconDefaultLocalPosition{0};
    std::deque<NotificationMessage> messageQueue;
    RoutineHandle watching, showing;

    REFLECT(UINotificationMessage, UI_Base, bases, iconSprites, messageBaseImage, iconImage, charmImage, letterRoot,
            shadow)
};

}
