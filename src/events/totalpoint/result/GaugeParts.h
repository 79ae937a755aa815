#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"
#include "events/framework/result/PointRows.h"
#include "events/totalpoint/SE_ID.h"
#include "net/Model.h"

namespace Engine {
class Animator;
class Image;
}

// What the gauges of several editions are made of.
namespace Orbwell {

namespace Net {
struct Item;
struct ProgressValue;
struct TotalPointEventResultPointData;
}

class SlicedImageFillHorizon;
struct CharaFigure;

// A number that runs evenly, for as long as somebody waits for it.
Routine RunNumber(RefBase owner, double from, double to, float seconds, std::function<void(double)> show);

// An effect that goes with the step which has called for it. Nothing where the edition has none.
[[nodiscard]] Guard ShowEffect(const Template<Transform>& effect, Ref<GameObject> root);

// How far it is to a reward or through a mission. Who rides on it moves along.
class ResultGauge : public Behaviour {
public:
    void Show(double value, int full);
    void Complete();  // and there is nothing left to count

private:
    Ref<SlicedImageFillHorizon> fill;
    Ref<Label> ratioText;
    std::string GaugeRatioFormat = "<color=#fc2d59>{0}</color>/{1}";
    Ref<RectTransform> rider;

    REFLECT(ResultGauge, Behaviour, fill, ratioText, GaugeRatioFormat, Optional(rider))
};

// Opens as it appears, with the first motion of its animator, and closes with "End".
class ResultWindow : public Behaviour {
public:
    Routine Open();
    Routine Close();
    Routine CloseLater();  // once it has been read
    void CloseSoon();      // the same by itself, while the next step plays
    void Hide() { Object().SetActive(false); }

private:
    std::uint32_t openSEId = SE_ID::EVENT_RESULT_SHOW_DETAIL;

    REFLECT(ResultWindow, Behaviour, openSEId)
};

// Where the points of the play have come from. Each row takes its share of the time, whether all are there or not.
class ResultPointWindow : public ResultWindow {
public:
    Routine Play(Net::List<Net::TotalPointEventResultPointData> points, float seconds);

private:
    void ShowSum(std::int64_t points);

    Ref<Label> pointGetText;
    std::vector<PointRow> rows;
    std::string GetPointFormat = "{0} <size=40>GET</size>";

    REFLECT(ResultPointWindow, ResultWindow, pointGetText, rows, GetPointFormat)
};

// An item of the event, and how many the player has of it.
class UIEventResultGaugeChallengeItem : public Behaviour {
public:
    void Setup(int amount);
    void Setup(int amount, int totalAmount);
    Routine SetupIconSprite(int eventId, std::string itemId);  // over at once for what is no event's item

private:
    Ref<Label> countText;
    Ref<Image> iconImage;
    std::string iconAssetFormat = "event_{0}_{1:D2}";  // of the event and the item

    REFLECT(UIEventResultGaugeChallengeItem, Behaviour, countText, iconImage, iconAssetFormat)
};

// The items that the play has brought.
class ResultItemWindow : public ResultWindow {
public:
    Routine Play(Net::List<Net::Item> items, int eventId, float seconds);

private:
    Ref<GameObject> itemRoot;
    Template<UIEventResultGaugeChallengeItem> itemTemplate;

    REFLECT(ResultItemWindow, ResultWindow, itemRoot, itemTemplate)
};

// Where the pomm of a reward appears. What it has shown stays until it is hidden.
class ResultPommStage : public Behaviour {
public:
    Routine Load(std::vector<int> charaIds);
    Routine Play(int charaId, std::string state = {});  // of the stage; without one, its first
    void Hide();

private:
    std::string stageName, motionsName;  // their bundles

    Ref<GameObject> stage;  // none where it hasn't come
    std::map<int, Shared<CharaFigure>> figures;

    REFLECT(ResultPommStage, Behaviour, stageName, motionsName)
};

// A special mission has opened.
class ResultMissionNotice : public Behaviour {
public:
    Routine Play(std::uint32_t seId);

private:
    Ref<GameObject> occurEffect, occurUI;

    REFLECT(ResultMissionNotice, Behaviour, occurEffect, occurUI)
};

}
