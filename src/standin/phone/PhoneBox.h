#pragma once
#include "standin/phone/Phone.h"

namespace Engine {
class Label;
class RawImage;
class Texture;
}

namespace Orbwell {

// A question of the phone, over all that the game shows. It goes with its answer.
class PhoneBox : public Behaviour {
public:
    void Show(const Phone::Question& question, Action<Phone::Choice> onAnswer);
    void OnClickYes() { Answer(Phone::YES); }
    void OnClickNo() { Answer(Phone::NO); }

private:
    void ShowPicture(const std::string& path);
    void TakeBackKey();
    void Answer(Phone::Choice choice);

    Ref<Label> title, text, yesText, noText;
    Ref<RawImage> picture;
    Shared<Texture> texture;
    Action<Phone::Choice> onAnswer;

    REFLECT(PhoneBox, Behaviour, title, text, yesText, noText, picture)
    METHODS(OnClickYes, OnClickNo)
};

}
