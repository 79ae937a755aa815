#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Canvas;
}

namespace Orbwell {

class TownCameraManager;
class TownPomm;

// A widget that stays over something in the town, however the view moves. It is free when it was let go, or when what
// it was over has gone.
class WorldWidget : public UiBehaviour {
public:
    bool IsFree() const;

    // Takes it, and places it at once. Without a target, the offset is the place itself.
    void Follow(Ref<Transform> newTarget, Vec3 newOffset = Vec3(0));
    void Release();
    Ref<Transform> Target() const { return target; }
    bool IsSeen() const;

protected:
    void StopFollowing() { isFollowing = false; }  // it stays there until something else moves it
    void Place();

    virtual bool IsTargetShown() const { return true; }
    virtual Ref<TownCameraManager> TownCamera() const;  // of the street
    void OnLateFrame() override { Place(); }

    Vec2 screenOffset{0};
    bool outlivesTarget = false;  // it has something to finish

private:
    bool IsTargetGone() const { return target.WasSet() && !target; }

    Ref<Canvas> canvas;  // its own: what is hidden goes on with what it does
    Ref<Transform> target;
    Vec3 offset{0};
    bool isFollowing = false;

    REFLECT(WorldWidget, UiBehaviour, canvas)
};

// One that is over a pomm, and seen with him.
class PommWidget : public WorldWidget {
public:
    void FollowPomm(TownPomm& newPomm, Vec3 newOffset = Vec3(0));
    Ref<TownPomm> Pomm() const { return pomm; }

protected:
    bool IsTargetShown() const override;

private:
    Ref<TownPomm> pomm;

    REFLECT(PommWidget, WorldWidget)
};

// Some widgets of a kind. When all are taken, there is another one.
template<class T>
class WorldWidgets {
public:
    void Make(const Template<T>& newPattern, GameObject& newParent, int count) {
        pattern = newPattern;
        parent = newParent;
        while (count-- > 0) Add();
    }

    T& Get() {
        for (const Ref<T>& widget : widgets)
            if (widget->IsFree()) return *widget;
        return Add();
    }
    const std::vector<Ref<T>>& All() const { return widgets; }

private:
    T& Add() {
        T& widget = pattern.Instantiate(*parent);
        widget.Object().SetActive(false);
        widgets.push_back(widget);
        return widget;
    }

    Template<T> pattern;
    Ref<GameObject> parent;
    std::vector<Ref<T>> widgets;
};

}
