#!/usr/bin/env python3
"""Writes the things that the scenery of all events shares. A pomm is one unit high."""
import math
import pathlib

from shapes import Shape, turned, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_scenery/_models"
LINE = .025  # width of the outlines
CREAM, PLUM, GOLD, CORAL, GLOW = (1, .97, .92), (.74, .62, .96), (1, .8, .29), (1, .52, .5), (1, .92, .55)


def balls(*all):
    shape = Shape()
    for center, radius in all:
        shape.ball(center, radius, rows=12, columns=20)
    return shape


def hat():
    """For a party. It stands on its brim."""
    return [(turned((.11, .12), (.17, 0)), CORAL, "#a8324f"), (turned((.055, .24), (.11, .12)), CREAM, "#a8324f"),
            (turned((.001, .36), (.055, .24)), CORAL, "#a8324f"), (balls(((0, .37, 0), .06)), GOLD, "#b0650f")]


def lantern():
    post = turned((.05, 1.5), (.05, .16), (.12, .14), (.26, .08), (.28, 0))
    return [(post, PLUM, "#5b3f9c"), (balls(((0, 1.84, 0), (.36, .34, .36))), GLOW, "#b0650f"),
            (turned((.001, 2.3), (.06, 2.22), (.2, 2.16), (.22, 2.1)), PLUM, "#5b3f9c"),
            (turned((.19, 1.56), (.15, 1.48), (.05, 1.46)), PLUM, "#5b3f9c")]


def basket():
    """Full of flowers. It sits on a head."""
    weave = turned((.3, .2), (.34, .24), (.22, 0), (.001, 0))
    handle, flowers = Shape(), balls(*(((.2 * math.cos(a), .26, .2 * math.sin(a)), .11) for a in (0, 1.26, 2.51, 3.77, 5.03)), ((0, .32, 0), .12))
    handle.tube(lambda t: (.31 * math.cos(math.pi * t), .2 + .42 * math.sin(math.pi * t), 0), .03, rows=14)
    return [(weave, GOLD, "#b0650f"), (handle, GOLD, "#b0650f"), (flowers, PLUM, "#5b3f9c")]


for make in hat, lantern, basket:
    write_model(FOLDER / f"event_{make.__name__}.glb", make(), LINE)
