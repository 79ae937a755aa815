#pragma once
#include "ui/marker/LockableMarker.h"

// What stands in the town. Each marker is on the object of what it marks.
namespace Orbwell {

class ParadeBubble;
class RoomDisplay;
class StreetSlotObject;
class TownCharaModelBubble;
class TownPomm;
class TownPommEmotion;
class TownPommParts;

// Takes something of the world out of the finger's reach, also where its own code puts it back meanwhile.
class WorldMarker : public LockableMarker, public CheckClickInterface {
public:
    bool CheckClickable() const override { return CheckEnable() && Object().IsActiveInHierarchy() && IsReachable(); }

protected:
    virtual bool IsReachable() const = 0;
    virtual void SetReachable(bool reachable) = 0;
    bool IsOutOfReach() const { return isLocked() && !IsExceptionUnLock(); }
    void LockImpl() override { Apply(false); }
    void UnLockImpl() override { Apply(true); }

private:
    void OnFrame() override {
        if (IsOutOfReach()) Apply(false);
    }
    void Apply(bool reachable) {
        if (CheckEnable() && IsReachable() != reachable) SetReachable(reachable);
    }

    REFLECT(WorldMarker, LockableMarker)
};

// A house, or its plot.
class StreetBuildMarker : public WorldMarker {
public:
    bool CheckOnClick() override;
    void ResetOnClick() override { CheckOnClick(); }
    bool CheckEnable() const override;

protected:
    Ref<StreetSlotObject> Slot() const;

private:
    bool IsReachable() const override;
    void SetReachable(bool reachable) override;

    REFLECT(StreetBuildMarker, WorldMarker)
};

// A decoration: which one, tells its slot.
class StreetDecoBaseMarker : public StreetBuildMarker, public UniqueIdMarkerInterface {
public:
    int GetId() const override;

    REFLECT(StreetDecoBaseMarker, StreetBuildMarker)
};

// The balloon above a pomm, and he himself with it. While it is locked, nobody sees it.
class TownPommEmotionMarker : public WorldMarker {
public:
    Ref<TownPomm> Pomm() const;

    bool CheckOnClick() override;
    void ResetOnClick() override { CheckOnClick(); }
    bool CheckEnable() const override { return bool(Pomm()); }

private:
    bool IsReachable() const override;
    void SetReachable(bool reachable) override;
    Ref<TownPommParts> Parts() const;

    REFLECT(TownPommEmotionMarker, WorldMarker)
};

// The soap bubble in which somebody floats. It hears of a finger as soon as that is down.
class TownPommBubbleMarker : public WorldMarker {
public:
    bool CheckOnClick() override;
    void ResetOnClick() override {}
    bool CheckEnable() const override { return bool(Bubble()); }

private:
    bool IsReachable() const override { return isReachable; }
    void SetReachable(bool reachable) override;
    Ref<TownCharaModelBubble> Bubble() const;

    bool isReachable = true;

    REFLECT(TownPommBubbleMarker, WorldMarker)
};

// ---- Elsewhere

// What hangs or stands in a room.
class RoomDisplayMarker : public WorldMarker {
public:
    bool CheckOnClick() override;
    void ResetOnClick() override { CheckOnClick(); }
    bool CheckEnable() const override { return bool(Display()); }

private:
    bool IsReachable() const override;
    void SetReachable(bool reachable) override;
    Ref<RoomDisplay> Display() const;

    REFLECT(RoomDisplayMarker, WorldMarker)
};

// A bubble of the parade.
class ParadeBubbleMarker : public WorldMarker {
public:
    bool CheckOnClick() override;
    void ResetOnClick() override { CheckOnClick(); }
    bool CheckEnable() const override { return bool(Bubble()); }

private:
    bool IsReachable() const override;
    void SetReachable(bool reachable) override;
    Ref<ParadeBubble> Bubble() const;

    REFLECT(ParadeBubbleMarker, WorldMarker)
};

}
