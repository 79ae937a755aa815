/*
 * Declares the click targets of mini banners: a base that is asked for a click and for expiry, and
 * one class for each of event, portal and friend training. Create returns the fitting one, and
 * each holds a shared pointer to its model object, so the target outlives the banner that named
 * it.
 */
#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct FriendCharaTraining;
struct GameEvent;
struct MiniBanner;
struct Portal;
}

// Where a mini banner leads.
class UIMiniBannerButtonBase {
public:
    // None where the banner names nothing that we know.
    static std::unique_ptr<UIMiniBannerButtonBase> Create(const Net::MiniBanner& banner);

    // Buttons are owned and deleted through the base type, so this must stay virtual.
    virtual ~UIMiniBannerButtonBase() = default;
    virtual void OnClick() const = 0;
    virtual bool ShouldHide() const = 0;  // there is nothing left to lead to
};

class UIEventMiniBannerButton : public UIMiniBannerButtonBase {
public:
    explicit UIEventMiniBannerButton(Shared<Net::GameEvent> gameEvent) : gameEvent(std::move(gameEvent)) {}

    // Dereferences without a check; Create makes this button only for a banner whose event is set.
    const Net::GameEvent& GameEvent() const { return *gameEvent; }
    bool NeedShowGateEffect() const;

    void OnClick() const override;
    bool ShouldHide() const override;

private:
    const Shared<Net::GameEvent> gameEvent;
};

class UIPortalMiniBannerButton : public UIMiniBannerButtonBase {
public:
    explicit UIPortalMiniBannerButton(Shared<Net::Portal> portal) : portal(std::move(portal)) {}

    void OnClick() const override;
    bool ShouldHide() const override;

private:
    const Shared<Net::Portal> portal;
};

class UIFriendCharaTrainingMiniBannerButton : public UIMiniBannerButtonBase {
public:
    explicit UIFriendCharaTrainingMiniBannerButton(Shared<Net::FriendCharaTraining> training)
        : friendCharaTraining(std::move(training)) {}

    void OnClick() const override;
    bool ShouldHide() const override;

private:
    const Shared<Net::FriendCharaTraining> friendCharaTraining;
};

}
