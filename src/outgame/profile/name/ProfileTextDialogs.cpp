/*
 * Gives the shared text dialog its two forms, for the player's name and for his greeting. Each
 * supplies the present text, the characters allowed, the check before sending and the request with
 * its thanks; the base decides when these are called.
 */
#include "outgame/profile/name/ProfileTextDialogs.h"
#include "core/text/MessageManager.h"
#include "core/text/PlayerName.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Utf8.h"
#include "engine/text/Markup.h"
#include "model/account/UserProfile.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr int LONGEST_INTRODUCTION = 30;  // in UTF-16 units

// ---- The name

std::string UpdateNameDialog::TextNow() const { return GlobalDataManager::I()->User().Name; }
bool UpdateNameDialog::Accepts(char32_t added) const { return PlayerName::Accepts(added); }

std::string UpdateNameDialog::FaultOf(const std::string& name) const {
    return PlayerName::FaultOf(name, "请输入2~10字符的名字");
}

void UpdateNameDialog::Send(const std::string& name) {
    Net::UserChangeNameApi api;
    api.Param.Name = name;
    // The name is escaped because the message may contain markup: a name with tags in it is shown
    // as written.
    Request(api, [](const Net::User& user) { return Format("名字已变更为\n{0}", EscapeTags(user.Name)); });
}

// ---- The greeting

std::string UpdateIntroductionDialog::TextNow() const { return GlobalDataManager::I()->User().Introduction; }

bool UpdateIntroductionDialog::Accepts(char32_t added) const {
    // Line breaks are refused as they are typed, which keeps the greeting to one line.
    return added != U'\n' && added != U'\r' && !PlayerName::IsOfEmoji(added);
}

std::string UpdateIntroductionDialog::FaultOf(const std::string& introduction) const {
    // Comes first, so a greeting that is both too long and has such a character is told of the
    // character.
    if (Utility::HasDisallowedCharacter(introduction)) return TextOf(Message::INPUT_DISALLOW_ERROR);
    // A length of 30 passes and 31 fails. Counted in UTF-16 units, a character outside the basic
    // plane takes two.
    return Utf8::Length(introduction) > LONGEST_INTRODUCTION ? "超过30个字" : "";
}

void UpdateIntroductionDialog::Refuse(const std::string& fault) {
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "", fault);
}

void UpdateIntroductionDialog::Send(const std::string& introduction) {
    Net::UserChangeIntroductionApi api;
    api.Param.Introduction = introduction;
    Request(api, [](const Net::User&) { return "简介已变更"; });
}

}
