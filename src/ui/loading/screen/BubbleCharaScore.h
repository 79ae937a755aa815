#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class CanvasGroup;
class FontMaterial;
class RichLabel;
class Label;
}

namespace Orbwell {

// One of the pomms that will play a stage, in its bubble, with its name and its score.
class BubbleCharaScore : public Behaviour {
public:
    // `isActive`: the player owns it.
    void Set(int charaId, int score, bool isActive);
    void Clear();

    bool IsReady() const { return isReady; }  // its picture is there, or won't come
    int Score() const { return score; }

    void Appear();
    void Disappear();

protected:
    void OnWake() override { Clear(); }

private:
    Routine LoadPicture();
    Routine PlayBubble();
    static Routine Pop(Ref<Graphic> graphic);
    static Routine DOScale(Ref<Transform> target, Vec3 begin, Vec3 end, float duration);

    Ref<RectTransform> bubbleRectTransform;
    Ref<CanvasGroup> bubbleCanvasGroup;
    Ref<Image> charaSprite;
    Ref<Image> activeBubbleImage;
    std::vector<Ref<Image>> inactiveBubbleImages;
    Ref<Image> inactiveMessageImage;
    Ref<Label> ScoreCaptionText;  // the name
    Ref<RichLabel> scoreText;
    Ref<FontMaterial> activeScoreMaterial, inactiveScoreMaterial;

    int charaID = 0;
    int score = 0;
    bool isActive = false;
    bool isReady = false;
    bool hasAppeared = false;
    RoutineHandle pictureLoad;

    REFLECT(BubbleCharaScore, Behaviour, bubbleRectTransform, bubbleCanvasGroup, charaSprite, activeBubbleImage,
            inactiveBubbleImages, inactiveMessageImage, ScoreCaptionText, scoreText, activeScoreMaterial,
            inactiveScoreMaterial)
};

}
