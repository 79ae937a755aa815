/*
 * Takes name plates from two pools, one for plain names and one for friends', and returns them so
 * that the caller can hide or remove them later. Text goes through the virtual Rows, which breaks
 * a friend's long name in two.
 */
#include "town/ui/UI_TownPommName.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Label.h"
#include "town/pomm/TownPomm.h"

namespace Orbwell {

constexpr float LONG_NAME = 160;
constexpr float FIRST_ROW = 120;

// ---- One

void UI_TownPommNameControl::SetUp(TownPomm& pomm, const std::string& name) {
    isWanted = true;
    UpdateNameText(name);
    FollowPomm(pomm);
}

void UI_TownPommNameControl::SetWanted(bool wanted) {
    isWanted = wanted;
    Place();
}

const std::string& UI_TownPommNameControl::NameText() const { return nameText->text; }
void UI_TownPommNameControl::UpdateNameText(const std::string& name) { nameText->text = Rows(name); }
void UI_TownPommNameControl::SetFontSize(int size) { nameText->fontSize = size; }

// ---- A friend's

void UI_TownFriendPommNameControl::SetIsBestFriend(bool isBestFriend) {
    // Both icons are set each time, since a pooled plate may still show the other one.
    bestFriendIcon->SetActive(isBestFriend);
    normalIcon->SetActive(!isBestFriend);
}

std::string UI_TownFriendPommNameControl::Rows(const std::string& name) const {
    if (nameText->PreferredSize(name).x < LONG_NAME) return name;
    // Cut by code points, as a cut between UTF-8 bytes could split a letter.
    const std::u32string letters = Utf8::Decode(name);
    // Letters are dropped from the end until the first row is narrower than 120. With ten letters
    // of 20 each, six still measure 120, so five stay and five go below.
    std::size_t kept = letters.size();
    const auto first = [&] { return Utf8::Encode(std::u32string_view(letters).substr(0, kept)); };
    while (kept > 0 && nameText->PreferredSize(first()).x >= FIRST_ROW) --kept;
    return first() + "\n" + Utf8::Encode(std::u32string_view(letters).substr(kept));
}

// ---- All

void UI_TownPommName::OnWake() {
    nameList.Make(nameTemplate, Object(), poolCount);
    friendNameList.Make(friendNameTemplate, Object(), friendPoolCount);
}

Ref<UI_TownPommNameControl> UI_TownPommName::ShowName(TownPomm& pomm, const std::string& name) {
    UI_TownPommNameControl& plate = nameList.Get();
    plate.SetUp(pomm, name);
    return plate;
}

Ref<UI_TownPommNameControl> UI_TownPommName::ShowFriendName(TownPomm& pomm, const std::string& name,
                                                            bool isBestFriend) {
    UI_TownFriendPommNameControl& plate = friendNameList.Get();
    plate.SetUp(pomm, name);
    plate.SetIsBestFriend(isBestFriend);
    return plate;
}

}
