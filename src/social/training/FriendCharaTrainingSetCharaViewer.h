#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct FriendCharaTrainingTopResponse;
}

class EffectControl;
class TimeLeft;

// The player's own pomm that is out on loan, and what can be done about it.
class FriendCharaTrainingSetCharaViewer : public Behaviour {
public:
    MEMBER_ENUM(Status, int, None, Lending, Return)  // the last one waits to be taken back

    static Status StatusOf(const Net::FriendCharaTrainingTopResponse& state);

    // The place flashes when another pomm stands there than before; when it has become free, only if that is wanted.
    void UpdateInfo(Shared<Net::FriendCharaTrainingTopResponse> state, bool isPlayCharaChangeEffect);

    Action<> OnSetChara, OnReturnChara, OnHistory, OnReceive;
    void OnClickSetChara() { Press(OnSetChara); }
    void OnClickHistory() { Press(OnHistory); }
    void OnClickReceive() { Press(OnReceive); }
    void OnClickReturnChara();

private:
    static constexpr int NOTHING_YET = -1;

    void Press(const Action<>& action);
    void ShowChara(int charaId);
    void TryPlayCharaChangeEffect(int charaId, bool isWanted);

    Ref<Image> charaImage;
    Ref<GameObject> charaShadowImage, sRareImage;
    Ref<Label> charaNameText;
    std::array<Ref<GameObject>, 3> statusRoots;
    Ref<TimeLeft> remainingTime;
    Ref<Label> totalUsedCountText;
    Ref<EffectControl> charaChangeEffect;

    Shared<Net::FriendCharaTrainingTopResponse> shown;
    int currentSpriteCharaId = NOTHING_YET;

    REFLECT(FriendCharaTrainingSetCharaViewer, Behaviour, charaImage, charaShadowImage, sRareImage, charaNameText,
            statusRoots, remainingTime, totalUsedCountText, charaChangeEffect)
    METHODS(OnClickSetChara, OnClickHistory, OnClickReceive, OnClickReturnChara)
};

}
