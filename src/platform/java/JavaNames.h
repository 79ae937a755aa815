#pragma once

// The helper classes on the Java side of the app.
namespace Zelkor::Plugins::JavaNames {

constexpr const char* SCREEN_BRIGHTNESS = "com.zelkor.plugins.ScreenBrightness";
constexpr const char* SHARE = "com.zelkor.plugins.Share";

}
