/*
 * Gives the full names by which the Java helper classes are looked up. They must match the Java
 * side letter for letter. A listener is nested in its class, so `$` joins the two names.
 */
#pragma once

// Helper classes on the Java side of the app.
namespace Zelkor::Plugins::JavaNames {

constexpr const char* PERMISSION_MANAGER = "com.zelkor.plugins.RuntimePermissionManager";
constexpr const char* PERMISSION_REQUEST = "com.zelkor.plugins.PermissionRequest";
constexpr const char* PERMISSION_LISTENER = "com.zelkor.plugins.PermissionRequest$OnFinishedListener";
constexpr const char* IMAGE_PICKER = "com.zelkor.plugins.ImagePicker";
constexpr const char* IMAGE_PICKER_LISTENER = "com.zelkor.plugins.ImagePicker$ImagePickerListener";
constexpr const char* BITMAP_LOADER = "com.zelkor.plugins.BitmapLoader";
constexpr const char* BITMAP_LOADER_LISTENER = "com.zelkor.plugins.BitmapLoader$BitmapLoaderListener";

}
