#!/usr/bin/env python3
"""Writes the drums on which pomms stand where a screen shows them large. The upper side of those is the ground; what is
below a drum begins at its lower side."""
import math
import pathlib

from shapes import Shape, turned, write_model

CHARACTERS = pathlib.Path(__file__).resolve().parents[2] / "bundles/_characters"
HEIGHT = .24
CORAL, GOLD, CREAM = (1, .52, .5), (1, .8, .29), (1, .97, .92)
SKY, MINT, PLUM = (.36, .68, 1), (.27, .8, .62), (.62, .45, .93)


def bunting(radius, top, length, flags):
    """Triangles that hang from the rim."""
    shape = Shape()
    for flag in range(flags):
        def corner(down, across, flag=flag):
            a = 2 * math.pi * (flag + .5 + (across - .5) * (1 - down)) / flags
            r = radius + .006
            return (r * math.cos(a), top - length * down, r * math.sin(a)), (math.cos(a), 0, math.sin(a)), (0, 0), ()
        shape.grid(4, 4, corner)
    return shape


def drum(color, radius, top=0, height=HEIGHT, flags=14, cover=CREAM):
    rim = turned((radius - .06, top), (radius + .03, top), (radius + .045, top - .025), (radius + .035, top - .05), (radius, top - .055))
    return [(turned((radius, top - .05), (radius, top - height + .03), (radius - .03, top - height)), color, None),
            (bunting(radius, top - .05, .6 * height, flags), CREAM, None), (rim, GOLD, None), (turned((0, top), (radius - .06, top)), cover, None)]


PEDESTALS = {
    "pomm_base001": drum(CORAL, .7),
    "pomm_base005": drum(SKY, .82, top=-HEIGHT, height=.2, flags=20, cover=(.8, .92, 1)),  # below it
    "pomm_base006": drum(PLUM, .82, top=-HEIGHT, height=.2, flags=20, cover=(.92, .87, 1)),  # the same for teams
    "pomm_base007": drum(MINT, .7),
    "pomm_base008": drum(PLUM, .7),
}

for bundle, parts in PEDESTALS.items():
    write_model(CHARACTERS / f"{bundle}.glb", parts, 0, gloss=.3)
