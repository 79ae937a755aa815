#pragma once
#include "engine/draw/Texture.h"

namespace Engine {

// A camera of the phone, as whoever runs the program describes it.
struct DeviceCamera {
    std::string name;
    bool isFront = false;       // looks at the player
    int angle = 0;              // turn the picture clockwise by this, in degrees, and it stands upright
    bool isUpsideDown = false;  // and turn it over

    // The latest picture, or none yet. It is only asked while somebody looks.
    std::function<std::shared_ptr<const Picture>()> look;
};

class DeviceCameras : public Service {
public:
    static DeviceCameras& I() { return World::I().Get<DeviceCameras>(); }

    std::vector<DeviceCamera> all;

    // The first one that faces there, else the first of all. Null where there is none.
    const DeviceCamera* Find(bool isFront) const;
};

// What such a camera sees, live while it plays. It has no size before the first picture comes. Whoever drops it
// switches the camera off.
class CameraTexture : public Texture {
public:
    explicit CameraTexture(const DeviceCamera& camera);

    const DeviceCamera camera;
    bool isPlaying = true;  // else the last picture stays

private:
    void Look();

    std::shared_ptr<const Picture> shown;
};

}
