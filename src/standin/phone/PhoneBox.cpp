#include "standin/phone/PhoneBox.h"
#include "engine/device/Files.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"

namespace Orbwell {

constexpr float PICTURE_SIZE = 440;  // of its longer side

void PhoneBox::Show(const Phone::Question& question, Action<Phone::Choice> newOnAnswer) {
    onAnswer = std::move(newOnAnswer);
    World::I().onInput.Add(this, &PhoneBox::TakeBackKey);
    title->text = question.title;
    text->text = question.text;
    yesText->text = question.yes;
    noText->text = question.no;
    noText->Object().SetActive(!question.no.empty());
    if (!question.picture.empty()) Protect("the phone's picture", [&] { ShowPicture(question.picture); });
}

void PhoneBox::ShowPicture(const std::string& path) {
    texture = std::make_shared<Texture>();
    texture->Set(Picture::Decode(Files::Read(path).value()));
    picture->texture = *texture;
    const Vec2 size(texture->Width(), texture->Height());
    picture->Object().GetComponent<RectTransform>()->sizeDelta = size * (PICTURE_SIZE / std::max(size.x, size.y));
    picture->Object().Parent()->SetActive(true);
}

// The game below doesn't hear of it.
void PhoneBox::TakeBackKey() {
    if (std::erase(Input::I().keys, "Escape") > 0) Answer(Phone::NO);
}

void PhoneBox::Answer(Phone::Choice choice) {
    Object().Destroy();
    std::exchange(onAnswer, {})(choice);
}

}
