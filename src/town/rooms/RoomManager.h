#pragma once
#include "town/scene/TownScene.h"

namespace Orbwell {

class RoomPlayer;
class RoomPommManager;
class TownCameraManager;
class TownInputManager;

// What all rooms of the town have. The player is in one of them at a time.
class RoomManager : public TownSceneManager {
public:
    static Ref<RoomManager> I() { return instance; }

    Ref<TownCameraManager> Camera() const { return camera; }
    Ref<TownInputManager> Input() const { return input; }
    Ref<RoomPlayer> Player() const { return player; }  // none where the view has no place along a wall
    Ref<RoomPommManager> Pomm() const { return pomm; }

    bool IsPrepared() const { return isPrepared; }  // until then nothing moves, and nothing is loaded for the wall
    Guard BlockInput() override;

protected:
    void OnWake() override { instance = this; }
    void OnFrame() override;

    // There is nothing to see. Whoever brings the player here has to finish first.
    Routine TurnBack(SceneType outside);

    bool isPrepared = false;

private:
    Ref<TownCameraManager> camera;
    Ref<TownInputManager> input;
    Ref<RoomPlayer> player;
    Ref<RoomPommManager> pomm;
    inline static Ref<RoomManager> instance;

    REFLECT(RoomManager, TownSceneManager, camera, input, Optional(player), pomm)
};

}
