#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct Badge;

struct CameraTopRequest : Model<CameraTopRequest> {};

struct CameraTopResponse : Model<CameraTopResponse> {
    std::optional<std::string> ShareText;
    std::optional<std::string> AssetName;  // the bundle with the studio
};

ENDPOINT(CameraTopApi, CameraTopRequest, CameraTopResponse, Get, "/api/camera/top", authorize, checkAssetBundleManifest)

struct CameraExecRequest : Model<CameraExecRequest> {
    List<int> CharaIds;
    int FrameId = 0;  // 0: none
};

struct CameraExecResponse : Model<CameraExecResponse> {
    Shared<Net::Badge> Badge;
};

// Tells of a photo that the player has saved: who is on it, and in which frame.
ENDPOINT(CameraExecApi, CameraExecRequest, CameraExecResponse, Post, "/api/camera/exec", authorize, ignoreError)

}
