#pragma once
#include "town/rooms/RoomManager.h"
#include "town/scene/SceneRooms.h"

namespace Engine {
class PointerEvents;
}

namespace Orbwell {

namespace Net {
struct CollectionRoomReceiveDecoRewardResponse;
struct Item;
}

class DecoViewerCameraControl;
class DecoViewerDecoManager;
class DecoViewerUIManager;

// Shows one decoration close up, and pomms who act in it. Some wish for that: whoever's turn it is gets his wish and
// gives a reward for it, in a viewer of the decoration that he wants.
class DecoViewerManager : public RoomManager {
public:
    static Ref<DecoViewerManager> I() { return Ref<DecoViewerManager>::From(RoomManager::I()); }

    Routine Prepare(Shared<SceneParam> param) override;
    Routine PlayEntry() override;
    void MoveTo(SceneType neighbour) override;

    // Another viewer in place of this one.
    void ReloadDecoViewer(int decoId, bool receiveReward, float delay = 0);

    int DecoId() const { return viewed->decoId; }
    // Without the one that is received here. The first one's turn is now.
    std::vector<Shared<Net::DecoReward>> AvailableDecoRewards() const;
    Shared<Net::DecoReward> CurrentAvailableDecoReward() const;

    Ref<DecoViewerDecoManager> Deco() const { return deco; }
    Ref<DecoViewerCameraControl> Control() const { return control; }
    Ref<DecoViewerUIManager> UI() const { return ui; }

private:
    using Received = Net::CollectionRoomReceiveDecoRewardResponse;

    Routine BringUI();
    Routine PlayRewardEffect(Shared<Received> received);
    void ShowOther(int decoId) { ReloadDecoViewer(decoId, false); }

    Ref<DecoViewerDecoManager> deco;
    Ref<DecoViewerCameraControl> control;
    Ref<PointerEvents> touch;  // on whatever no screen covers

    Shared<SceneDecoViewer::Param> viewed;
    Ref<DecoViewerUIManager> ui;

    REFLECT(DecoViewerManager, RoomManager, deco, control, touch)
};

}
