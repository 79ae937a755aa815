/*
 * Plays several tweens on one time line. The Sequence methods work out a start time and put the
 * tween into a SequenceState, which keeps its items sorted by start. Forward passes run in
 * PlayPass from one stop to the next; backward ones only place the items through Show. Rewind
 * takes the items back before a forward pass repeats.
 */
#include "engine/tween/TweenState.h"

namespace Engine {

namespace {

struct SequenceState : Tween::State {
    struct Item {
        double start;
        std::shared_ptr<State> tween;
    };

    SequenceState() : State(nullptr, 0) { ease = Ease::Linear; }

    std::vector<Item> items;  // by their starts
    double latestStart = 0;   // of the one that was added last

    void Insert(double start, const Tween& added) {
        if (!added.state) return;
        if (added.state->passes < 0) return LogError("an endless tween can't be part of a sequence");
        added.state->isNested = true;
        Extend(start, start + added.state->Length());
        // Items with equal starts stay in the order in which they were added, as upper_bound goes
        // behind them.
        items.insert(std::ranges::upper_bound(items, start, {}, &Item::start), {start, added.state});
    }

    void Extend(double from, double to) {
        // An interval moves this too: after a tween of 2 seconds and an interval of 1, Join starts
        // at 2 and Append at 3.
        latestStart = from;
        duration = std::max(duration, float(to));
    }

    bool HasHadTarget() const override {
        return std::ranges::any_of(items, [](const Item& item) { return item.tween->HasHadTarget(); });
    }

    bool HasTarget() const override {
        return std::ranges::any_of(items, [](const Item& item) { return item.tween->HasTarget(); });
    }

    double NextStop() const override {
        double next = State::NextStop();
        // The stops of the items are on the sequence's own clock only while it runs forward and
        // linearly.
        if (!hasBegun || ease != Ease::Linear || IsBackward(pass)) return next;
        for (const Item& item : items)
            next = std::min(next, delay + pass * double(duration) + item.start + item.tween->NextStop());
        return next;
    }

private:
    // From stop to stop, so that all callbacks come in the order of their times however long the frame is.
    void PlayPass(double placeInPass) override {
        if (IsBackward(pass)) return Show(pass, placeInPass);
        const double end = ease == Ease::Linear ? placeInPass : EasedAt(pass, placeInPass) * duration;
        // A callback may act on this sequence too. Once turn has changed, the rest of this pass is
        // given up.
        const std::uint32_t thisTurn = turn;
        double stop;
        do {
            stop = end;
            // With item stops at 0.2 and 0.5 and an end of 0.6, all are played to 0.2, then 0.5,
            // then 0.6. An item's NextStop must move on after PlayTo, or the loop would not end.
            for (const Item& item : items) stop = std::min(stop, item.start + item.tween->NextStop());
            for (std::size_t i = 0; i < items.size() && items[i].start <= stop + TOLERANCE; ++i) {
                const Item item = items[i];  // its callbacks may add others
                item.tween->PlayTo(stop - item.start);
                if (turn != thisTurn) return;
            }
        } while (stop < end);
    }

    bool GoesOnForCallbacks() const override { return passes > 0; }

    void Show(int inPass, double placeInPass) override {
        // A backward pass counts from the end: 0.5 into a pass of 2 seconds is place 1.5. Items
        // that start later than the place get a negative one.
        const double place = IsBackward(inPass) ? duration - placeInPass : placeInPass;
        for (std::size_t i = items.size(); i-- > 0;) items[i].tween->Place(place - items[i].start);
    }

    // The latest first, so that each value ends up where it was before the first tween that moves it.
    void Rewind() override {
        for (std::size_t i = items.size(); i-- > 0;) items[i].tween->Restart(true);
    }

    void BeginNextPass() override {
        if (!IsBackward(pass)) Rewind();
    }

    void Release() override {
        State::Release();
        for (const Item& item : items) item.tween->Release();
    }
};

// ---- The public face

// Of a sequence that can still play.
SequenceState& StateOf(Sequence& sequence) {
    // An ended sequence that isn't reusable is replaced in this handle by a new, empty one. Copies
    // of the handle keep the old state, and settings such as the id are not carried over.
    if (!sequence.IsActive() && !sequence.state->isReusable) sequence = Sequence();
    return static_cast<SequenceState&>(*sequence.state);
}

}

Sequence::Sequence() : Tween(Tweens::I().Add(std::make_shared<SequenceState>())) {}

Sequence& Sequence::Insert(float seconds, Tween tween) {
    StateOf(*this).Insert(seconds, tween);
    return *this;
}

Sequence& Sequence::Append(Tween tween) { return Insert(StateOf(*this).duration, std::move(tween)); }
Sequence& Sequence::Join(Tween tween) { return Insert(float(StateOf(*this).latestStart), std::move(tween)); }

Sequence& Sequence::AppendInterval(float seconds) {
    SequenceState& plan = StateOf(*this);
    plan.Extend(plan.duration, plan.duration + seconds);
    return *this;
}

Sequence& Sequence::AppendCallback(Action<> action) { return Append(CallLater(nullptr, 0, std::move(action))); }

Sequence& Sequence::InsertCallback(float seconds, Action<> action) {
    return Insert(seconds, CallLater(nullptr, 0, std::move(action)));
}

}
