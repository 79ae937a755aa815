#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/ui/Pointer.h"

namespace Orbwell {

// Tells what a template has bound to it how far a finger moves, and of presses that hardly moved.
class DragEventHandler : public Behaviour, public IPointerDown, public IPointerDrag, public IPointerClick {
public:
    void Clear(Vec2 clearPos);

    void OnPointerDown(Pointer& pointer) override { Clear(pointer.position); }
    void OnBeginDrag(Pointer& pointer) override { Clear(pointer.position); }
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer& pointer) override;
    void OnPointerClick(Pointer&) override { TellTap(); }

private:
    void TellTap();

    Event<Vec2> onDragEvent;  // by how many pixels of the screen
    Event<> noDragEvent;

    Vec2 beginDragPos{0};
    Vec2 endDragPos{0};         // so far
    bool invokeNoDrag = false;  // this press has been a tap, or has not

    REFLECT(DragEventHandler, Behaviour, Bindings(onDragEvent), Bindings(noDragEvent))
};

}
