/*
 * Holds the built-in looks of the controls as a table from a template's name to a JSON text. Each
 * text lists components by type name with the fields to set on them, and nested objects under
 * "children". Fields that refer to another object give its path from the object that holds them,
 * such as "Box/Checkmark" in the Toggle, so renaming a child means changing the paths to it as
 * well. The names of components and fields are plain text to the compiler: after renaming a
 * reflected field in C++, such as `placeholder` of InputField, its name has to be changed here
 * too.
 */
#include "engine/ui/control/PlainControls.h"

namespace Engine {

// Builds the whole table anew with each call. Some numbers belong together: in the Slider, the -36
// in the sizeDelta of "Way" matches the handle's width of 36, and in the InputField, "Text" and
// "Placeholder" share size and alignment, so that the hint lies where the writing will appear. The
// caret isn't part of that template, since InputField adds it below its label when it is first
// needed. "Graphic" and "Image" are two names for the same description, so a change to one is
// usually due in the other.
Descriptions PlainControls() {
    // The pivot of "Content" decides where a short list rests, as ScrollView::ContentRect shares
    // out the missing room by it. In the ScrollView it is [0, 1]: content 300 high in a view of
    // 480 gets all 180 added below and stays at the top left. In PlainWindow it is [0.5, 1], which
    // shares the width evenly. Heights matter to touches, too: at a scale of 1, a Toggle 52 high
    // is also hit from up to 5.5 units above or below, half of what it lacks to FINGER_SIZE in
    // TouchTargets.cpp.
    return {
        // ---- What shows

        {"Graphic", R"({"Image": {"keepsAspect": true}, "RectTransform": {"sizeDelta": [96, 96]}})"},
        {"Image", R"({"Image": {"keepsAspect": true}, "RectTransform": {"sizeDelta": [96, 96]}})"},
        {"RawImage", R"({"RawImage": {}, "RectTransform": {"sizeDelta": [200, 200]}})"},
        {"Label", R"({
            "RectTransform": {"sizeDelta": [520, 36]},
            "Label": {"color": "#3a2747", "isTouchTarget": false},
            "LayoutElement": {"minSize": [-1, 36]}
        })"},

        // ---- What is pressed

        {"Button", R"({
            "RectTransform": {"sizeDelta": [400, 60]},
            "Image": {"color": "#ffd04a"},
            "Button": {},
            "LayoutElement": {"preferredSize": [-1, 60]},
            "children": [
                {"name": "Text", "RectTransform": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [-20, 0]},
                 "Label": {"color": "#3a2747"}}
            ]
        })"},
        {"Toggle", R"({
            "RectTransform": {"sizeDelta": [400, 52]},
            "TouchArea": {},
            "Toggle": {"targetGraphic": "Box", "checkmark": "Box/Checkmark"},
            "LayoutElement": {"preferredSize": [-1, 52]},
            "children": [
                {"name": "Box", "Image": {"color": "#d9c8ee"},
                 "RectTransform": {"anchorMin": [0, 0.5], "anchorMax": [0, 0.5], "position": [26, 0, 0], "sizeDelta": [44, 44]},
                 "children": [
                    {"name": "Checkmark", "Image": {"color": "#7e4ccb"}, "RectTransform": {"sizeDelta": [26, 26]}}
                 ]},
                {"name": "Text", "RectTransform": {"anchorMin": [0, 0], "anchorMax": [1, 1], "position": [30, 0, 0], "sizeDelta": [-60, 0]},
                 "Label": {"color": "#3a2747", "alignment": "MiddleLeft"}}
            ]
        })"},

        // ---- What is dragged

        {"Slider", R"({
            "RectTransform": {"sizeDelta": [400, 48]},
            "TouchArea": {},
            "Slider": {"targetGraphic": "Way/Handle", "fill": "Track/Fill", "handle": "Way/Handle"},
            "LayoutElement": {"preferredSize": [-1, 48]},
            "children": [
                {"name": "Track", "Image": {"color": "#d9c8ee"},
                 "RectTransform": {"anchorMin": [0, 0.5], "anchorMax": [1, 0.5], "sizeDelta": [0, 16]},
                 "children": [{"name": "Fill", "Image": {"color": "#b587f3"}, "RectTransform": {"sizeDelta": [0, 0]}}]},
                {"name": "Way", "RectTransform": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [-36, -8]},
                 "children": [{"name": "Handle", "Image": {"color": "#7e4ccb"}, "RectTransform": {"sizeDelta": [36, 0]}}]}
            ]
        })"},
        {"Scrollbar", R"({
            "RectTransform": {"sizeDelta": [14, 400]},
            "Image": {"color": "#d9c8ee"},
            "Scrollbar": {"targetGraphic": "Handle", "handle": "Handle"},
            "children": [{"name": "Handle", "Image": {"color": "#b587f3"}, "RectTransform": {"sizeDelta": [0, 0]}}]
        })"},
        {"ScrollView", R"({
            "RectTransform": {"sizeDelta": [560, 480]},
            "Image": {"color": "#ffffff60"},
            "Mask": {},
            "ScrollView": {"content": "Content"},
            "LayoutElement": {"preferredSize": [-1, 480]},
            "children": [
                {"name": "Content",
                 "RectTransform": {"anchorMin": [0, 1], "anchorMax": [0, 1], "pivot": [0, 1], "sizeDelta": [560, 480]}}
            ]
        })"},

        // ---- What is written in

        {"InputField", R"({
            "RectTransform": {"sizeDelta": [400, 60]},
            "Image": {"color": "#ffffff"},
            "InputField": {"label": "Text", "placeholder": "Placeholder"},
            "LayoutElement": {"preferredSize": [-1, 60]},
            "children": [
                {"name": "Text", "RectTransform": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [-24, 0]},
                 "Label": {"color": "#3a2747", "alignment": "MiddleLeft", "isRich": false}},
                {"name": "Placeholder", "RectTransform": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [-24, 0]},
                 "Label": {"color": "#3a274780", "alignment": "MiddleLeft"}}
            ]
        })"},

        // ---- What holds others

        {"Canvas", R"({
            "RectTransform": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0]},
            "Canvas": {},
            "LayoutElement": {"ignoresLayout": true}
        })"},
        {"LayoutGroup", R"({"LinearLayout": {"isVertical": true}})"},
        {"PlainPart", R"({
            "RectTransform": {"sizeDelta": [560, 0]},
            "LinearLayout": {"isVertical": true, "spacing": 6, "childAlignment": "UpperCenter", "controlsHeight": true}
        })"},
        {"PlainWindow", R"({
            "name": "Window",
            "RectTransform": {"sizeDelta": [600, 0]},
            "Image": {"color": "#fff7eae8"},
            "Mask": {},
            "ScrollView": {"content": "Content", "isHorizontal": false},
            "children": [
                {"name": "Content",
                 "RectTransform": {"anchorMin": [0, 1], "anchorMax": [1, 1], "pivot": [0.5, 1], "sizeDelta": [0, 0]},
                 "LinearLayout": {"isVertical": true, "spacing": 6, "childAlignment": "UpperCenter", "controlsHeight": true,
                    "padding": {"left": 20, "right": 20, "top": 20, "bottom": 20}},
                 "ContentFitter": {}}
            ]
        })"},
    };
}

}
