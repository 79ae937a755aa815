#!/usr/bin/env python3
"""Writes pomm_base001.glb, the drum on which a pomm stands where a screen shows it large. Its upper side is the ground."""
import math

from pomm import File, Shape

RADIUS = .7
HEIGHT = .24
FLAGS = 14  # around the drum


def lathe(*profile, columns=48):
    """Around the upright axis, from the lowest point (radius, height) of the profile to the highest. Edges are sharp."""
    shape = Shape()
    for (r0, y0), (r1, y1) in zip(profile, profile[1:]):
        def corner(along, around, r0=r0, y0=y0, r1=r1, y1=y1):
            a, r = 2 * math.pi * around, r0 + (r1 - r0) * along
            out = (y1 - y0, r0 - r1)
            return ((r * math.sin(a), y0 + (y1 - y0) * along, r * math.cos(a)),
                    (out[0] * math.sin(a), out[1], out[0] * math.cos(a)), (0, 0), [])
        shape.grid(1, columns, corner)
    return shape


def bunting():
    """Triangles that hang from the rim."""
    shape = Shape()
    for flag in range(FLAGS):
        for step in range(4):
            first = len(shape.points)
            for at, drop in ((step, 0), (step + 1, 0), (step, 1), (step + 1, 1)):
                a = 2 * math.pi * (flag + at / 4) / FLAGS
                depth = drop * (1 - abs(at / 2 - 1)) * .62 * HEIGHT
                r = RADIUS + .006
                shape.add((r * math.sin(a), -.05 - depth, r * math.cos(a)), (math.sin(a), 0, math.cos(a)), (0, 0), [])
            shape.indices += [first, first + 2, first + 1, first + 1, first + 2, first + 3]
    return shape


PARTS = {
    "drum": (lathe((RADIUS - .03, -HEIGHT), (RADIUS, -HEIGHT + .03), (RADIUS, -.05)), (1, .52, .5)),
    "bunting": (bunting(), (1, .97, .92)),
    "rim": (lathe((RADIUS, -.055), (RADIUS + .035, -.05), (RADIUS + .045, -.025), (RADIUS + .03, 0), (RADIUS - .06, 0)), (1, .8, .29)),
    "top": (lathe((RADIUS - .06, 0), (0, 0)), (1, .97, .92)),
}

file = File()
for name, (shape, color) in PARTS.items():
    line = {"values": {"_Gloss": .3, "_OutlineWidth": .02 if name in ("drum", "rim") else 0, "_OutlineColor": "#a8324f"}}
    file.json["materials"].append({"name": "pedestal_" + name, "pbrMetallicRoughness": {"baseColorFactor": [*color, 1]}, "extras": line})
    file.json["scenes"][0]["nodes"].append(len(file.json["nodes"]))
    file.json["nodes"].append({"name": name, "mesh": file.mesh(shape, False)})
file.write("../../bundles/_characters/pomm_base001")
