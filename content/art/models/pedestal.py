#!/usr/bin/env python3
"""Writes pomm_base001.glb, the drum on which a pomm stands where a screen shows it large. Its upper side is the ground."""
import math
import pathlib

from shapes import File, Shape

CHARACTERS = pathlib.Path(__file__).resolve().parents[2] / "bundles/_characters"
RADIUS = .7
HEIGHT = .24
FLAGS = 14  # around the drum
CORAL, GOLD, CREAM = (1, .52, .5), (1, .8, .29), (1, .97, .92)


def turned(*profile):
    """Around the upright axis, from the uppermost point (radius, height) down. Edges are sharp."""
    shape = Shape()
    for (r0, y0), (r1, y1) in zip(profile, profile[1:]):
        shape.lathe((0, 0, 0), lambda down, _, a=(r0, y0), b=(r1, y1): (a[0] + (b[0] - a[0]) * down, a[1] + (b[1] - a[1]) * down), rows=1, columns=48)
    return shape


def bunting():
    """Triangles that hang from the rim."""
    shape = Shape()
    for flag in range(FLAGS):
        def corner(down, across, flag=flag):
            a = 2 * math.pi * (flag + .5 + (across - .5) * (1 - down)) / FLAGS
            r = RADIUS + .006
            return (r * math.cos(a), -.05 - .6 * HEIGHT * down, r * math.sin(a)), (math.cos(a), 0, math.sin(a)), (0, 0), ()
        shape.grid(4, 4, corner)
    return shape


PARTS = {
    "drum": (turned((RADIUS, -.05), (RADIUS, -HEIGHT + .03), (RADIUS - .03, -HEIGHT)), CORAL),
    "bunting": (bunting(), CREAM),
    "rim": (turned((RADIUS - .06, 0), (RADIUS + .03, 0), (RADIUS + .045, -.025), (RADIUS + .035, -.05), (RADIUS, -.055)), GOLD),
    "top": (turned((0, 0), (RADIUS - .06, 0)), CREAM),
}

file = File()
for name, (shape, color) in PARTS.items():
    material = file.add("materials", {"name": "pedestal_" + name, "pbrMetallicRoughness": {"baseColorFactor": [*color, 1]}, "extras": {"values": {"_Gloss": .3, "_OutlineWidth": 0}}})
    file.json["scenes"][0]["nodes"].append(file.add("nodes", {"name": name, "mesh": file.mesh(shape, material)}))
file.write(CHARACTERS / "pomm_base001.glb")
