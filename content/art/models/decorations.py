#!/usr/bin/env python3
"""Writes the parts of the street's decorations, which the templates in bundles/_town/_decorations put together. Their front
is where +z points to. A decoration has 3 units for itself, and a pomm is one unit high."""
import math
import pathlib

from shapes import Shape, curve, turned, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_town/_decorations/_models"
LINE = .03  # width of the outlines
CREAM, PLUM, GOLD = (1, .97, .92), (.74, .62, .96), (1, .8, .29)
WATER, FOAM = (.42, .76, 1), (.86, .96, 1)
BARK, LEAF, YOUNG = (.72, .47, .3), (.36, .8, .5), (.55, .88, .5)
CORAL, SKY, ROSE, GLOW = (1, .52, .5), (.4, .72, 1), (1, .7, .8), (1, .92, .55)


def balls(*all):
    shape = Shape()
    for center, radius in all:
        is_large = max(radius if isinstance(radius, tuple) else (radius,)) > .25  # one sees its corners in the viewer
        shape.ball(center, radius, rows=18 if is_large else 10, columns=34 if is_large else 18)
    return shape


def tubes(*all):
    shape = Shape()
    for points, radius in all:
        shape.tube(curve(*points), radius, rows=8, columns=10)
    return shape


# ---- The fountain: a pomm rides on its jet, and another one looks into the mirror beside it

def basin():
    wall = turned((.66, .34), (.66, .42), (.8, .42), (.8, .34), (.74, .34), (.68, .08), (.76, .08), (.76, 0))
    return [(turned((0, .34), (.66, .34)), WATER, None), (wall, PLUM, None), (turned((.64, .43), (.82, .43), (.82, .35)), CREAM, None)]


def jet():
    """One unit high, and stretched to the height of the water."""
    column = Shape()
    column.lathe((0, 0, 0), lambda down, _: (.13 + .1 * (1 - down) ** 4 + .05 * down ** 3, 1 - down), rows=10)
    return [(column, WATER, None)]


def foam():
    ring = [((.24 * math.cos(a), -.02, .24 * math.sin(a)), .11) for a in (math.pi * i / 4 for i in range(8))]
    return [(balls(((0, -.03, 0), (.27, .09, .27)), *ring), FOAM, None)]


def frame():
    rim = Shape()
    rim.tube(lambda t: (.42 * math.cos(2 * math.pi * t), .88 + .6 * math.sin(2 * math.pi * t), 0), .055, rows=40, columns=8)
    legs = tubes((((-.3, .44, 0), (-.34, .03, .12)), .045), (((.3, .44, 0), (.34, .03, .12)), .045), (((0, .4, -.02), (0, .03, -.35)), .045))
    return [(rim, GOLD, "#b0650f"), (legs, GOLD, "#b0650f"), (balls(((0, 1.52, .02), .09)), CORAL, "#a8324f")]


def glass():
    """What a camera sees lies on it the other way round."""
    def corner(out, around):
        a = 2 * math.pi * around
        x, y = out * math.cos(a), out * math.sin(a)
        return (.4 * x, .88 + .58 * y, 0), (0, 0, 1), (1 - x, -y), ()
    shape = Shape()
    shape.grid(4, 40, corner)
    return [(shape, (1, 1, 1), None)]


# ---- The wishing tree: a swing hangs from its branch. With each grade there is more in its crown

def trunk():
    wood = Shape()
    wood.tube(curve((-.76, 0, -.1), (-.76, 1.1, -.1), (-.6, 2.3, -.1)), lambda t: .23 - .1 * t + .1 * (1 - t) ** 8, rows=12, columns=14)
    wood.tube(curve((-.66, 1.75, -.08), (-.1, 2.1, -.04), (1.12, 2.06, 0)), lambda t: .12 - .05 * t, rows=10, columns=10)
    return [(wood, BARK, "#8a4a20")]


def crown():
    low = balls(((-.95, 2.3, -.25), .42), ((-.1, 2.42, -.3), .46), ((.72, 2.34, -.25), .38))
    return [(low, LEAF, "#17705e"), (balls(((-.5, 2.68, -.2), .45), ((.32, 2.66, -.25), .42)), YOUNG, "#17705e")]


def papers(count, high, *colors):
    """Strips with wishes."""
    parts = []
    for i, color in enumerate(colors):
        strips = [(((x, high + .08 * math.sin(3 * x), .24), (x + .02, high - .3 + .08 * math.sin(3 * x), .26)), .05)
                  for x in (-1.1 + 2 * (j + i / len(colors)) / count for j in range(count))]
        parts.append((tubes(*strips), color, None))
    return parts


def blossoms():
    places = [(-1.15, 2.45), (-.78, 2.75), (-.45, 2.5), (-.2, 2.92), (.12, 2.56), (.42, 2.86), (.75, 2.5), (.95, 2.3)]
    return [(balls(*[((x, y, .2), .085) for x, y in places]), ROSE, "#a8324f"), *papers(3, 2.28, CORAL, SKY, GLOW)]


def lanterns():
    places = [(-1.2, 1.95), (-.28, 1.82), (1.1, 1.84)]
    threads = tubes(*[(((x, y + .45, .05), (x, y, .05)), .015) for x, y in places])
    return [(threads, BARK, None), (balls(*[((x, y, .05), (.15, .17, .15)) for x, y in places]), GLOW, "#b0650f"),
            (balls(((-.1, 3.2, -.1), .16)), GOLD, "#b0650f")]


def swing():
    """Below the point that it hangs from."""
    ropes = tubes((((-.53, 0, 0), (-.53, -1.5, 0)), .022), (((.53, 0, 0), (.53, -1.5, 0)), .022))
    return [(ropes, CREAM, None), (tubes((((-.6, -1.52, 0), (.6, -1.52, 0)), .07)), CORAL, "#a8324f")]


# ---- Its small game: presents

def present():
    box = Shape()
    for axis in range(3):
        for side in (-1, 1):
            def corner(u, v, axis=axis, side=side):
                point = [.3 * (2 * u - 1), .3 * (2 * v - 1)]
                point.insert(axis, .3 * side)
                normal = [0, 0, 0]
                normal[axis] = side
                return point, normal, (0, 0), ()
            box.grid(1, 1, corner)
    band = Shape()
    for turn in range(2):
        def ring(t, turn=turn):
            a = 2 * math.pi * t
            r = .31 / max(abs(math.cos(a)), abs(math.sin(a)))
            return (r * math.cos(a), r * math.sin(a), 0) if turn else (0, r * math.sin(a), r * math.cos(a))
        band.tube(ring, .05, rows=48, columns=6)
    bow = balls(((-.13, .4, 0), (.13, .08, .07)), ((.13, .4, 0), (.13, .08, .07)), ((0, .38, 0), .06))
    return [(box, CORAL, None), (band, GLOW, None), (bow, GLOW, "#b0650f")]


# ---- The teacup, which turns with whoever sits in it

def cup():
    wall = turned((.72, .98), (.8, 1), (.84, .9), (.8, .5), (.62, .2), (.4, .12), (.4, .06))
    dots = balls(*[((.83 * math.cos(a), .66, .83 * math.sin(a)), .07) for a in (math.pi * i / 4 for i in range(8))])
    inside = turned((.74, .98), (.7, .5), (0, .42))
    handle = tubes((((.78, .82, 0), (1.45, .95, 0), (1.2, .2, 0), (.62, .34, 0)), .06))
    return [(inside, CREAM, None), (wall, CORAL, "#a8324f"), (handle, CORAL, "#a8324f"), (dots, CREAM, None)]


def saucer():
    return [(turned((1.28, .14), (1.3, .08), (.8, .02), (.8, 0)), CREAM, "#96683f"), (turned((0, .1), (.7, .08), (1.24, .15)), SKY, None)]


# ---- The balloon: below its ball hangs a basket, in which somebody looks about

def envelope():
    ball = balls(((0, 2.42, 0), (.78, .8, .78)))
    band = Shape()
    band.tube(lambda t: (.79 * math.cos(2 * math.pi * t), 2.4, .79 * math.sin(2 * math.pi * t)), .07, rows=48, columns=12)
    ropes = tubes(*[(((x, .62, z), (1.5 * x, 1.9, 1.5 * z)), .02) for x in (-.36, .36) for z in (-.2, .2)])
    return [(ball, SKY, "#2356a8"), (band, GOLD, "#b0650f"), (balls(((0, 3.2, 0), .1)), CORAL, "#a8324f"), (ropes, BARK, None)]


def basket():
    return [(turned((.4, .6), (.46, .6), (.38, .12), (0, .12)), BARK, "#673d22"), (turned((.48, .64), (.5, .58), (.48, .5)), CREAM, "#96683f")]


# ---- The snowman, who never melts

def snow():
    return [(balls(((0, .44, 0), (.56, .5, .56)), ((0, 1.08, 0), .38), ((0, 1.6, 0), .29)), (.97, .98, 1), "#6f8fc0")]


def finery():
    scarf = Shape()
    scarf.tube(lambda t: (.28 * math.cos(2 * math.pi * t), 1.36, .28 * math.sin(2 * math.pi * t)), .075, rows=40, columns=12)
    hat = turned((0, 2.2), (.22, 2.2), (.22, 1.86), (.36, 1.86), (.36, 1.8), (0, 1.8))
    eyes = balls(((-.1, 1.66, .27), .035), ((.1, 1.66, .27), .035), ((0, 1.14, .37), .04), ((0, .96, .37), .04))
    nose = Shape()
    nose.cone((0, 1.58, .26), (0, 1.56, .55), .05)
    arms_ = tubes((((.3, 1.14, 0), (.78, 1.5, .05)), .03), (((-.3, 1.14, 0), (-.76, 1.4, .05)), .03))
    return [(scarf, CORAL, "#a8324f"), (hat, PLUM, "#553099"), (eyes, (.23, .15, .28), None), (nose, (1, .64, .3), None), (arms_, BARK, None)]


# ---- The lamp with a star, below which somebody waits for the night

def post():
    return [(turned((.06, 2.2), (.06, .3), (.3, .16), (.34, 0)), PLUM, "#553099"), (balls(((0, 2.2, 0), .1)), GOLD, "#b0650f")]


def star():
    """About its middle."""
    rays = Shape()
    for i in range(5):
        a = math.pi * (.5 + .4 * i)
        rays.cone((.12 * math.cos(a), .12 * math.sin(a), 0), (.58 * math.cos(a), .58 * math.sin(a), 0), .27, flat=.6)
    face = balls(((-.09, .03, .24), .03), ((.09, .03, .24), .03))
    return [(rays, GLOW, "#b0650f"), (balls(((0, 0, 0), (.3, .3, .22))), GLOW, None), (face, (.23, .15, .28), None)]


# ---- The cake of the opening day

def tiers():
    low, high = turned((0, .55), (1, .55), (1.02, .05), (1.02, 0)), turned((0, 1), (.64, 1), (.66, .55))
    cream = balls(*[((r * math.cos(a), y, r * math.sin(a)), .1) for r, y, n in ((.98, .56, 18), (.62, 1.01, 12)) for a in (2 * math.pi * i / n for i in range(n))])
    fruit = balls(*[((.82 * math.cos(a), .64, .82 * math.sin(a)), .1) for a in (math.pi * (i + .5) / 4 for i in range(8))])
    return [(low, ROSE, "#a8324f"), (high, CREAM, "#96683f"), (cream, (1, 1, 1), None), (fruit, CORAL, "#a8324f")]


def candles():
    sticks = tubes(*[(((x, .6, .7), (x, .98, .7)), .04) for x in (-.45, .45)])
    return [(sticks, SKY, "#2356a8"), (balls(((-.45, 1.07, .7), (.05, .09, .05)), ((.45, 1.07, .7), (.05, .09, .05))), GLOW, "#b0650f")]


PARTS = {"fountain": (basin, jet, foam, frame, glass), "tree": (trunk, crown, blossoms, lanterns, swing, present),
         "teacup": (cup, saucer), "balloon": (envelope, basket), "snowman": (snow, finery), "starlamp": (post, star), "cake": (tiers, candles)}

for decoration, parts in PARTS.items():
    for make in parts:
        write_model(FOLDER / f"deco_{decoration}_{make.__name__}.glb", make(), LINE)
