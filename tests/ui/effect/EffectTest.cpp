/*
 * Checks effects that depend on time or on the moment of rendering: how long an effect plays and
 * when it reports its end, which light is on while a camera draws, and when the bubble of a button
 * appears and bursts. Time passes by running frames, about 60 to the second. Where components need
 * their fields before they wake, the object is kept inactive until those are set.
 */
#include "TestWorld.h"
#include "core/view/LightManager.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/ui/Graphic.h"
#include "ui/effect/AutoDisableLightForCamera.h"
#include "ui/effect/EffectControl.h"
#include "ui/effect/UIFooterButton.h"

using namespace Orbwell;

namespace {

using EffectTest = TestWorld;

TEST_F(EffectTest, AnEffectIsSeenForItsTimeAndThenTells) {
    auto& effect = scene.AddChild("stars").AddComponent<EffectControl>();
    int ends = 0;
    effect.SetLifeTime(0.5f);
    // Counts an end only if the effect passes itself, so the final count checks the argument as
    // well.
    effect.AddEvent([&](EffectControl& ended) { ends += &ended == &effect; });
    EXPECT_FALSE(effect.IsPlaying());
    effect.Play();
    Frames(15);
    // Had this started the effect anew, it would still be playing after the 20 frames that follow.
    // Counted from the first call, those 35 frames are more than its half second.
    effect.Play();  // changes nothing
    Frames(10);
    EXPECT_TRUE(effect.IsPlaying());
    Frames(10);
    EXPECT_FALSE(effect.IsPlaying());
    effect.Play();
    effect.Stop();
    Frames(60);
    // The one end is from the first play. Stopping the second one must not tell, even after its
    // time would have been over.
    EXPECT_EQ(ends, 1);
}

TEST_F(EffectTest, AnEffectOfATemplateThatSleepsCanBePlayedAtOnce) {
    GameObject& object = scene.AddChild("stars");
    object.SetActive(false);
    auto& effect = object.AddComponent<EffectControl>();
    effect.Play();
    EXPECT_TRUE(effect.IsPlaying());
}

TEST_F(EffectTest, ACameraWithALightOfItsOwnLeavesTheOthersTheirs) {
    GameObject& object = scene.AddChild("camera");
    // Both components are to find their lights when they wake, so the object sleeps until the
    // fields are filled.
    object.SetActive(false);
    auto& common = scene.AddChild("light").AddComponent<Light>();
    auto& own = scene.AddChild("sun").AddComponent<Light>();
    FieldsOf(object.AddComponent<LightManager>()).Get("directionalLight").As<Ref<Light>>() = common;
    auto& camera = object.AddComponent<Camera>();
    FieldsOf(object.AddComponent<AutoDisableLightForCamera>()).Get("ownLight").As<Ref<Light>>() = own;
    object.SetActive(true);
    const auto lit = [&] { return std::pair(common.IsEnabled(), own.IsEnabled()); };
    EXPECT_EQ(lit(), std::pair(true, false));
    // The hooks are called by hand, as the camera would around its rendering, so the state in
    // between can be seen.
    camera.onBeforeRender();
    EXPECT_EQ(lit(), std::pair(false, true));
    camera.onAfterRender();
    EXPECT_EQ(lit(), std::pair(true, false));
}

// Forms for a second and bursts for 0.8.
class FooterButtonTest : public TestWorld {
protected:
    // The members below are initialized before this body runs, so the button already exists, on an
    // object that sleeps. It is woken in the last line, when its templates and its bubble are in
    // place.
    FooterButtonTest() {
        for (const auto& [field, seconds] : {std::pair("createEffectTemplate", 1.f), {"breakEffectTemplate", 0.8f}}) {
            auto& effect = scene.AddChild(field).AddComponent<ParticleSystem>();
            effect.duration = seconds;
            static_cast<Ref<ParticleSystem>&>(FieldsOf(button).Get(field).As<Template<ParticleSystem>>()) = effect;
        }
        FieldsOf(button).Get("bubbleBgRenderers").As<Ref<Graphic>>() = bubble;
        object.SetActive(true);
    }
    GameObject& AddSleeping(const char* name) {
        GameObject& added = scene.AddChild(name);
        added.SetActive(false);
        return added;
    }
    // Runs up to a time on the world's clock, not for a length of time. The numbers in a test
    // therefore have to rise, and a time that has passed runs no frame.
    void Until(float seconds) {
        while (world.clock.Time() < seconds) Frames(1);
    }

    GameObject& object = AddSleeping("button");
    Image& bubble = scene.AddChild("bubble").AddComponent<Image>();
    UIFooterButton& button = object.AddComponent<UIFooterButton>();
};

TEST_F(FooterButtonTest, ItsBubbleFormsAfterItsParticles) {
    button.SetCreateEffectEnabled(false);
    button.PlayCreateEffect();
    Until(2);
    EXPECT_EQ(bubble.rendererAlpha, 0);
    button.SetCreateEffectEnabled(true);
    button.PlayCreateEffect();
    // The effect starts at 2 and lasts a second, so the bubble is still unseen just before 3. It
    // then fades in, partly there at 3.2 and whole by 3.4.
    Until(2.98f);
    EXPECT_EQ(bubble.rendererAlpha, 0);
    Until(3.2f);
    EXPECT_GT(bubble.rendererAlpha, 0);
    Until(3.4f);
    EXPECT_EQ(bubble.rendererAlpha, 1);
}

TEST_F(FooterButtonTest, ItsBubbleBurstsAndComesBack) {
    button.EnableBubbleSprite();
    button.PlayBreakEffect(false);
    // The bubble outlasts the 0.8 seconds of the burst and vanishes between 1.35 and 1.5. It stays
    // away at least until 4.15 and is whole again by 4.6.
    Until(1.35f);
    EXPECT_EQ(bubble.rendererAlpha, 1);
    Until(1.5f);
    EXPECT_EQ(bubble.rendererAlpha, 0);
    Until(4.15f);
    EXPECT_EQ(bubble.rendererAlpha, 0);
    Until(4.6f);
    EXPECT_EQ(bubble.rendererAlpha, 1);
}

}
