#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct AttractionUserCharaExp;
struct UserChara;
}

// What one pomm of the deck has got from a stage.
class UIResultCharaExp : public Behaviour {
public:
    // Either may be missing.
    virtual void Init(Shared<Net::AttractionUserCharaExp>, Shared<Net::UserChara>) {}
    virtual void Empty() {}
    virtual void DontHaveChara() {}
    virtual void MoveExpGauge(Action<> onComplete) { onComplete(); }

    void SetCharaImage(const Shared<Net::UserChara>& userChara);
    void SetCharaImage(int charaId);

protected:
    void HideCharaImage();

    Ref<Image> CharaImage;
    Ref<Image> CharaAdditiveImage;  // flashes over it

    REFLECT(UIResultCharaExp, Behaviour, CharaImage, CharaAdditiveImage)
};

// A friend's pomm only tells whose it is.
class UIResultFriendCharaExp : public UIResultCharaExp {
public:
    void Init(Shared<Net::AttractionUserCharaExp> result, Shared<Net::UserChara>) override;

private:
    Ref<Label> friendInfoText;

    REFLECT(UIResultFriendCharaExp, UIResultCharaExp, friendInfoText)
};

}
