#include "core/ui/CommonUIManager.h"
#include "ingame/hud/UIManager.h"

namespace Orbwell {

// The back key while a stage is played: it closes what is open, and else pauses.
class IngameEscapeHandler : public Behaviour {
    void OnFrame() override {
        using Mode = GameManager::Mode;
        const auto common = CommonUIManager::I();
        const auto game = GameManager::I();
        if (!common || !game || !common->GetDownEscape() || common->IsFadeShown()) return;
        const Mode mode = game->CurrentMode();
        if (mode != Mode::PREPARE && mode != Mode::PLAYING && mode != Mode::PAUSE) return;
        if (common->EscapeUIList().empty()) UIManager::I()->OnClickPause();
        else common->CloseCurrentEscapeTargetUI();
    }

    REFLECT(IngameEscapeHandler, Behaviour)
};

}
