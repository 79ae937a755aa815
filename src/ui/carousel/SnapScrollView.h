#pragma once
#include "core/time/Time.h"
#include "ui/carousel/ScrollAbstract.h"

namespace Orbwell::UI {

// A carousel: it comes to rest with one row in the middle of its view.
template<class T>
class SnapScrollView : public ScrollAbstract<T>, public IPointerDrag {
public:
    MEMBER_ENUM(SnapState, int, Idle, Dragging, Inertia, Snapping)

    void MoveNextIndex(float moveTime = 1) {
        if (CanMoveNext()) this->SetPositionByIndex(_currentIndex + this->Columns(), moveTime);
    }
    void MovePrevIndex(float moveTime = 1) {
        if (CanMovePrev()) this->SetPositionByIndex(_currentIndex - this->Columns(), moveTime);
    }
    bool CanMoveNext() const { return this->isLoop || _currentIndex < this->DataCount() - 1; }
    bool CanMovePrev() const { return this->isLoop || _currentIndex > 0; }

    // Where a release would go: a quick flick counts for one step.
    int GetCurrentDragIndex(const Pointer& pointer) const;

    void OnBeginDrag(Pointer&) override {
        if (this->DataCount() == 0) return;
        _state = SnapState::Dragging;
        _pressTime = 0;
        this->scrollView->hasInertia = _enableInertia;
    }
    void OnDrag(Pointer&) override {
        if (_state == SnapState::Dragging) _pressTime += Time::DeltaTime();
    }
    void OnEndDrag(Pointer&) override {
        if (_state == SnapState::Dragging) _state = SnapState::Inertia;
    }

protected:
    // ---- For kinds of carousels. Their index is that of a record, also when the list goes round.

    virtual void SnapAction(T&, float) {}  // each frame: 1 for what is in the middle, 0 from the edges on
    virtual void OnSnapStart(int) {}       // with the one that is left
    virtual void OnSnapEnd(int) {}         // with the one that is reached

    // Counts on when the list goes round.
    int CurrentIndex() const { return _currentIndex; }
    int DataIndex() const { return this->DataCount() > 0 ? this->Wrapped(_currentIndex, this->DataCount()) : 0; }

    void OnInitBegin(int) override {
        float& before = this->axis == Axis::Vertical ? this->padding.top : this->padding.left;
        before -= std::nearbyint(this->ItemLength() / 2);
    }
    void OnInitEnd(int defaultIndex) override {
        if (this->DataCount() == 0) return;
        _currentIndex = defaultIndex;
        _targetPosition = this->ScrollOffset();
        UpdateSnapItems();
    }
    void OnUpdate() override;
    void OnSetContentPosition(float offset, float moveTime) override {
        if (this->DataCount() == 0) return;
        SetNext(offset);
        if (moveTime > 0) return;
        ApplyNext();
        UpdateSnapItems();
    }

private:
    static constexpr float SLOW = 100;            // what is slower looks for its row
    static constexpr float LONGEST_FLICK = 0.3f;  // seconds

    void SetNext(float offset) {
        OnSnapStart(DataIndex());
        _currentIndex = this->GetIndexByPosition(offset) * this->Columns();
        _state = SnapState::Snapping;
        _targetPosition = this->GetPositionByIndex(_currentIndex);
    }
    void ApplyNext() {
        this->SetScrollOffset(_targetPosition);
        _state = SnapState::Idle;
        OnSnapEnd(DataIndex());
    }
    void UpdateSnapItems();

    float _snapSpeed = 10;  // the share of the way that is done in a second, as it were
    bool _enableInertia = false;

    SnapState _state = SnapState::Idle;
    int _currentIndex = 0;
    float _targetPosition = 0;  // an offset
    float _pressTime = 0;

    REFLECT(SnapScrollView, ScrollAbstract<T>, _snapSpeed, _enableInertia)
};

template<class T>
void SnapScrollView<T>::OnUpdate() {
    if (_state == SnapState::Idle) return;
    UpdateSnapItems();
    if (_state == SnapState::Inertia) {
        if (_enableInertia && glm::length(this->scrollView->velocity) >= SLOW) return;
        this->scrollView->hasInertia = false;
        SetNext(this->ScrollOffset());
    }
    if (_state != SnapState::Snapping) return;
    const float offset = this->ScrollOffset();
    if (std::abs(_targetPosition - offset) < 1) return ApplyNext();
    this->SetScrollOffset(glm::mix(offset, _targetPosition, std::min(_snapSpeed * Time::DeltaTime(), 1.f)));
}

template<class T>
void SnapScrollView<T>::UpdateSnapItems() {
    if (this->ViewLength() <= 0) return;
    for (const auto& item : this->Pool()) {
        const Vec2 position = item.CacheRect->AnchoredPosition();
        const float middle = this->axis == Axis::Vertical ? -position.y : position.x;
        const float place = std::clamp((middle - this->ScrollOffset()) / this->ViewLength(), 0.f, 1.f);
        SnapAction(static_cast<T&>(*item.Item), 1 - 2 * std::abs(place - 0.5f));
    }
}

template<class T>
int SnapScrollView<T>::GetCurrentDragIndex(const Pointer& pointer) const {
    const int nearest = this->GetIndexByPosition(this->ScrollOffset()) * this->Columns();
    if (nearest != _currentIndex || _pressTime >= LONGEST_FLICK) return nearest;
    const Vec2 way =
        ScreenToLocal(this->Rectangle(), pointer.position) - ScreenToLocal(this->Rectangle(), pointer.pressPosition);
    const float onwards = this->axis == Axis::Vertical ? way.y : -way.x;
    if (std::abs(onwards) <= this->ItemLength() * _pressTime) return nearest;
    const int next = nearest + (onwards > 0 ? 1 : -1);
    return this->isLoop ? next : std::clamp(next, 0, std::max(this->DataCount() - 1, 0));
}

}
