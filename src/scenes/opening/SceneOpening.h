#pragma once
#include "core/scene/SceneAbstract.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class UIOpeningTitle;

// The title. It brings the game from nothing to where a player can log in (SceneOpening.cpp), and then lets him in
// (SceneOpeningLogin.cpp).
class SceneOpening : public SceneAbstract {
public:
    struct OpeningSceneParam : SceneParam {
        bool isFromMap = false;
    };

    Routine PrepareSync() override;

    void OnClickStart();

private:
    void OnWake() override;
    Routine TapByItself();

    void OnClickStartInstance();
    void OnLoginFailed(const std::string& message);
    Routine CheckToken(std::string loginJson);
    void Refuse(const std::string& text);
    Routine PrepareToStart();
    void TakeTapsAgain();
    void OnFocus(bool) { isLogining = false; }

    Ref<Label> versionText;
    Ref<UIOpeningTitle> openingUI;
    bool isLogining = false;

    REFLECT(SceneOpening, SceneAbstract, versionText, openingUI)
};

}
